const { createRequire } = require('node:module');

/** The `require` of a package, for what that depends on: listed on its own, it could drift from the version in use. */
module.exports = (name) => createRequire(require.resolve(`${name}/package.json`));
