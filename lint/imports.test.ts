import { execFileSync } from 'node:child_process';
import { join } from 'node:path';

type Case = [file: string, code: string, refusedBy: string | null];

const inModule = 'src/home/new.ts';

const inAsync = (code: string) => `export async function f(app: RootAccess) { ${code} }`;

const cases: Case[] = [
  [inModule, "import '../shell'; import '../viewers'; import '../ui'; import '../platform/links';", null],
  [inModule, "import { View, type ViewProps } from 'react-native'; export default { View } as ViewProps;", null],

  [inModule, "import '../shell/App';", 'boundaries/entry-point'],
  [inModule, "import '../shell/startup';", 'boundaries/entry-point'],
  [inModule, "import '../shell/routes/screenOf';", 'boundaries/entry-point'],
  [inModule, "import '../viewers/PDFViewer';", 'boundaries/entry-point'],
  [inModule, "export { PDFViewer } from '../viewers/PDFViewer';", 'boundaries/entry-point'],
  ['src/shell/new.ts', "import '../ui';", 'boundaries/entry-point'],
  ['src/shell/new.ts', "import '../ui/Text';", null],

  ['src/lib/new.ts', "export * from '../ui';", 'boundaries/element-types'],
  ['src/ui/new.ts', "require('../shell');", 'boundaries/element-types'],
  ['src/shell/new.ts', "void import('../viewers');", 'boundaries/element-types'],

  ['src/helpers/new.ts', 'export {};', 'boundaries/no-unknown-files'],
  [inModule, "import '../../school/server';", 'boundaries/no-unknown'],

  [inModule, "import 'expo-haptics';", 'boundaries/external'],
  [inModule, "require('react-native-screens');", 'boundaries/external'],
  [inModule, "import 'a-library-of-tomorrow';", 'boundaries/external'],
  ['src/platform/links/new.ts', "import 'expo-haptics'; import '@react-native-firebase/app';", null],
  [inModule, "export { Share } from 'react-native';", 'no-restricted-imports'],
  [inModule, "require('react-native');", 'no-restricted-syntax'],

  [inModule, 'localStorage.clear();', 'no-restricted-globals'],
  [inModule, 'globalThis.location.reload();', 'no-restricted-globals'],
  [inModule, 'export const back = (screen: { navigator: History }) => screen.navigator.back();', null],
  ['src/platform/links/new.web.ts', 'window.close();', null],

  // The module's index exports the first of these files, and src/api's the second.
  ['src/viewers/openLink.ts', "import '.';", 'local/no-cycles'],
  ['src/api/futch.ts', "export const upload = () => require('./familyUpload');", 'local/no-cycles'],
  ['src/viewers/openLink.ts', "export type { PDFViewer } from '.';", null],

  ['src/home/new.tsx', "import { Text } from '../ui'; export default <Text>Hello</Text>;", 'no-restricted-syntax'],
  ['src/home/new.tsx', "import { Text } from '../ui'; export default <Text>{'EN'} 1/2</Text>;", null],
  [inModule, "new Date('2024-03-09');", 'no-restricted-syntax'],
  ['src/platform/links/new.ts', "new Date('2024-03-09');", 'no-restricted-syntax'],
  [inModule, 'new Date(); new Date(2024, 2, 9);', null],
  ['src/lib/new.ts', 'new Date(0);', null],

  [inModule, inAsync('const { state } = app; log(state);'), 'no-restricted-syntax'],
  [inModule, inAsync('if (app) { const state = app.state; log(state); }'), 'no-restricted-syntax'],
  [inModule, 'export const f = async ({ state }: RootAccess) => state;', 'no-restricted-syntax'],
  [inModule, 'export class Page { async f() { const { root } = this; return root; } }', 'no-restricted-syntax'],
  [inModule, 'export class Page { async f() { const root = this.root; return root; } }', 'no-restricted-syntax'],
  [inModule, 'export class Page { async f() { const { state } = this.app; return state; } }', 'no-restricted-syntax'],
  [inModule, inAsync('const { language } = app.state; log(language, app.state.region);'), null],
  [inModule, 'export function f(app: RootAccess) { const { state } = app; return state; }', null],

  [inModule, '[2, 1].toSorted();', 'no-restricted-properties'],
];

// The project's own configuration, in a process of its own since it is an ES module; without types, which are slow.
const lintAll = `
  import { ESLint } from 'eslint';
  import tseslint from 'typescript-eslint';
  const eslint = new ESLint({ overrideConfig: tseslint.configs.disableTypeChecked });
  const rules = [];
  for (const [filePath, code] of JSON.parse(process.argv[1])) {
    const [{ messages }] = await eslint.lintText(code, { filePath });
    rules.push(messages.map(({ ruleId, message }) => ruleId ?? message));
  }
  console.log(JSON.stringify(rules));`;

let reported: string[][];

beforeAll(() => {
  const args = ['--input-type=module', '--eval', lintAll, JSON.stringify(cases)];
  reported = JSON.parse(execFileSync(process.execPath, args, { cwd: join(__dirname, '..'), encoding: 'utf8' }));
}, 120_000);

test.each(cases.map((one, index) => [...one, index] as const))('%s: %s → %s', (_file, _code, refusedBy, index) => {
  expect(reported[index]).toEqual(refusedBy ? [refusedBy] : []);
});
