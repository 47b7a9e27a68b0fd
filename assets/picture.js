// A picture, for tests in plain Node: there `require` can't read one.
module.exports = 1;
