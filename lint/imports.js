// Who may import what in `src`, and who may use a browser's globals. `imports.test.ts` shows a case of each rule.
const boundaries = require('eslint-plugin-boundaries');
const noCycles = require('./noCycles');

/** One folder of `src` each. They know each other only through their index.ts. */
const modules = [
  'accounts',
  'aialbum',
  'albums',
  'attendance',
  'bind',
  'directory',
  'groupchat',
  'home',
  'leave',
  'media',
  'notice',
  'noticelists',
  'noticereports',
  'signin',
  'viewers',
  'wizard',
];

/** What each layer may import besides itself. Only the route table knows the modules. */
const layers = {
  lib: ['settings'],
  platform: ['lib', 'settings'],
  api: ['platform', 'lib'],
  ui: ['platform', 'lib', 'settings', 'assets'],
  shell: ['routes', 'ui', 'api', 'platform', 'lib', 'assets'],
  routes: ['module', 'shell', 'ui', 'api', 'platform', 'lib'],
  module: ['routes', 'shell', 'ui', 'api', 'platform', 'lib', 'assets'],
};

/** The parts of the shell that are no module's business: the root component, its overlays, its own screens. */
const shellInternals = ['App.tsx', 'Navigator.tsx', 'overlays/*.tsx', 'startup/index.ts', 'startup/*.tsx'];

/** The packages that ask nothing of the device. Every other one belongs in `src/platform`. */
const portablePackages = [
  '@expo/vector-icons',
  '@noble/hashes',
  '@react-navigation/*',
  'linkifyjs',
  'react',
  'react-native',
  'react-native-gesture-handler',
  'react-native-reanimated',
  'react-native-safe-area-context',
  'react-native-svg',
  'react-native-worklets',
  'react-native-zoom-toolkit',
];

/** The same for the exports of React Native; its types are free. */
const portableReactNative = [
  ...['View', 'Text', 'TextInput', 'Image', 'ImageBackground', 'Pressable', 'Switch', 'ActivityIndicator'],
  ...['ScrollView', 'FlatList', 'SectionList', 'StatusBar', 'StyleSheet', 'PixelRatio', 'useWindowDimensions'],
  ...['Animated', 'Easing', 'useAnimatedValue', 'PanResponder', 'Keyboard', 'AccessibilityInfo'],
];

/** What a page in a browser has and a phone lacks, or only pretends to have. Fields of these names are free. */
const browserGlobals = ['document', 'localStorage', 'sessionStorage', 'location', 'navigator', 'window'];

const deviceMessage = 'Only src/platform talks to the device: add the need there.';

const wholeReactNative = {
  selector:
    ":matches(CallExpression[callee.name='require'], ImportExpression) > Literal[value=/^react-native(\\W[A-Z]|$)/]",
  message: 'Import from react-native by name, so that the names can be checked.',
};

const rawText = {
  selector:
    "ImportDeclaration[source.value='react-native'][importKind='value'] ImportSpecifier[importKind='value'][imported.name=/^(Text|TextInput)$/]",
  message: "Take Text and TextInput from src/ui: they carry the app's text defaults.",
};

const entryPoints = (...more) => [
  'error',
  {
    default: 'allow',
    rules: [
      { target: 'module', disallow: '**', message: 'A module is used only through its index.ts.' },
      { target: 'module', allow: 'index.ts' },
      ...more,
    ],
  },
];

module.exports = [
  {
    files: ['src/**/*.{ts,tsx}'],
    plugins: { boundaries, local: { rules: { 'no-cycles': noCycles } } },
    settings: {
      'import/resolver': { typescript: true },
      'boundaries/dependency-nodes': ['import', 'export', 'require', 'dynamic-import'],
      'boundaries/elements': [
        { type: 'routes', pattern: 'src/shell/routes' },
        ...['lib', 'platform', 'api', 'ui', 'shell'].map((type) => ({ type, pattern: `src/${type}` })),
        { type: 'module', pattern: `src/(${modules.join('|')})`, capture: ['name'] },
        ...['settings', 'assets'].map((type) => ({ type, pattern: `${type}/**`, mode: 'full' })),
      ],
    },
    rules: {
      'boundaries/no-unknown-files': 'error',
      'boundaries/no-unknown': 'error',
      'boundaries/element-types': [
        'error',
        {
          default: 'disallow',
          message: 'Imports point one way: module → shell → ui, api → platform → lib.',
          rules: Object.entries(layers).map(([from, others]) => ({ from, allow: [from, ...others] })),
        },
      ],
      'boundaries/entry-point': entryPoints(),
      'boundaries/external': [
        'error',
        {
          default: 'disallow',
          message: `${deviceMessage} A package that doesn't goes on the list in lint/imports.js.`,
          rules: [
            { from: 'platform', allow: ['*', '@*/*'] },
            { from: ['module', 'routes', 'shell', 'ui'], allow: portablePackages },
            { from: ['api', 'lib'], allow: ['@noble/hashes', 'linkifyjs'] },
            // The browser's chunk loader.
            { from: 'routes', allow: ['expo'] },
          ],
        },
      ],
      'local/no-cycles': 'error',
    },
  },
  {
    files: [`src/{${modules}}/**/*.{ts,tsx}`],
    rules: {
      'boundaries/entry-point': entryPoints(
        { target: 'shell', disallow: shellInternals, message: "A module uses the shell's contract, not its screens." },
        { target: 'routes', disallow: '**', message: 'A module opens a screen by its route.' },
        { target: 'routes', allow: ['types.ts', 'table.ts'] },
      ),
    },
  },
  {
    files: ['src/shell/**/*.{ts,tsx}'],
    rules: {
      'boundaries/entry-point': entryPoints(
        {
          target: 'ui',
          disallow: 'index.ts',
          message: 'Name the file: the index puts all of ui into the first bundle.',
        },
        { target: 'ui', allow: 'index.ts', importKind: 'type' },
      ),
    },
  },
  {
    // Tests may use the school, the sample settings and Node.
    files: ['src/**/*.test.ts'],
    rules: { 'boundaries/no-unknown': 'off', 'boundaries/external': 'off' },
    settings: { 'boundaries/ignore': ['settings/**'] },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/platform/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: 'react-native',
              allowImportNames: portableReactNative,
              allowTypeImports: true,
              message: `${deviceMessage} For Alert and Modal, src/ui has showAlert and Portal.`,
            },
          ],
          patterns: [{ group: ['react-native/*'], message: deviceMessage }],
        },
      ],
      'no-restricted-syntax': ['error', wholeReactNative, rawText],
      'no-restricted-globals': [
        'error',
        { globals: browserGlobals.map((name) => ({ name, message: deviceMessage })), checkGlobalObject: true },
      ],
    },
  },
  {
    files: ['src/ui/Text.tsx', 'src/ui/TextInput.tsx'],
    rules: { 'no-restricted-syntax': ['error', wholeReactNative] },
  },
];
