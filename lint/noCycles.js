// Refuses an import that leads back to its own file at run time. Imports of types don't count: the bundle has none.
const { existsSync, readFileSync, statSync } = require('node:fs');
const { dirname, relative, resolve, sep } = require('node:path');
const ts = require('typescript');

/** The route table loads a module only when its first screen opens, long after the shell has loaded. */
const lazyFolder = ['', 'src', 'shell', 'routes', ''].join(sep);

const endings = ['', '/index'].flatMap((stem) => ['.ts', '.tsx', '.web.ts', '.web.tsx'].map((end) => stem + end));

const onlyTypes = (names) => names?.elements?.length > 0 && names.elements.every(({ isTypeOnly }) => isTypeOnly);

/** The specifier that a node loads at run time, if it does. */
function specifierOf(node, file) {
  if (ts.isImportDeclaration(node)) {
    const { isTypeOnly, name, namedBindings } = node.importClause ?? {};
    return isTypeOnly || (!name && onlyTypes(namedBindings)) ? undefined : node.moduleSpecifier;
  }
  if (ts.isExportDeclaration(node))
    return node.isTypeOnly || onlyTypes(node.exportClause) ? undefined : node.moduleSpecifier;
  if (!ts.isCallExpression(node) || file.includes(lazyFolder)) return undefined;
  const loads = node.expression.kind === ts.SyntaxKind.ImportKeyword || node.expression.text === 'require';
  return loads ? node.arguments[0] : undefined;
}

/** The files that a source text loads, on the phones or in the browser, each with the place of its import. */
function importsIn(text, file) {
  const found = [];
  const visit = (node) => {
    const specifier = specifierOf(node, file);
    if (specifier?.text?.startsWith('.')) {
      const targets = endings.map((ending) => resolve(dirname(file), specifier.text + ending)).filter(existsSync);
      found.push(...targets.map((target) => ({ target, index: specifier.end })));
    }
    ts.forEachChild(node, visit);
  };
  visit(ts.createSourceFile(file, text, ts.ScriptTarget.Latest));
  return found;
}

const cache = new Map();

/** One check parses each file once; an editor's long-lived linter parses it again when it has changed. */
function importsOf(file) {
  const { mtimeMs } = statSync(file, { throwIfNoEntry: false }) ?? {};
  if (mtimeMs === undefined) return [];
  if (cache.get(file)?.mtimeMs !== mtimeMs)
    cache.set(file, { mtimeMs, imports: importsIn(readFileSync(file, 'utf8'), file) });
  return cache.get(file).imports;
}

/** The chain of imports from one file to another, or null. */
function chain(from, to, visited) {
  if (from === to) return [to];
  if (visited.has(from)) return null;
  visited.add(from);
  for (const { target } of importsOf(from)) {
    const rest = chain(target, to, visited);
    if (rest) return [from, ...rest];
  }
  return null;
}

module.exports = {
  meta: { type: 'problem', schema: [], messages: { cycle: 'Circular import: {{files}}' } },
  create: (context) => ({
    Program() {
      const { filename, sourceCode, cwd } = context;
      const visited = new Set();
      for (const { target, index } of importsIn(sourceCode.text, filename)) {
        const files = chain(target, filename, visited)?.map((file) => relative(cwd, file));
        if (files)
          context.report({
            loc: sourceCode.getLocFromIndex(index),
            messageId: 'cycle',
            data: { files: files.join(' → ') },
          });
      }
    },
  }),
};
