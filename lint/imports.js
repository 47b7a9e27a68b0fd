// Who may import what in `src`, who may use a browser's globals, and what no code here should say. `imports.test.ts` shows
// a case of each rule.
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

const untranslated = {
  selector: 'JSXText[value=/\\p{L}/u]',
  message:
    "Texts belong in the module's texts.ts, each in three languages. What is the same in all of them is written as an expression: {'EN'}.",
};

const parsedDate = {
  selector: "NewExpression[callee.name='Date'][arguments.length=1]",
  message:
    'Phones and browsers read a text differently: take parseDay (src/lib/days). For anything but a text, disable this line and say what it is.',
};

/** `app.state` and a screen's `this.root` are the same record, which each merge replaces. Single fields of it are free. */
const keptState = {
  selector: [
    "VariableDeclarator:matches([init.name=/^(app|root)$/], [init.property.name='app']) > ObjectPattern.id > Property[key.name='state']",
    "VariableDeclarator[id.type='Identifier'] > MemberExpression.init[property.name='state']:matches([object.name=/^(app|root)$/], [object.property.name='app'])",
    "> ObjectPattern[typeAnnotation.typeAnnotation.typeName.name=/^(RootAccess|AppHandle|Pick)$/] > Property[key.name='state']",
    "VariableDeclarator[init.type='ThisExpression'] > ObjectPattern.id > Property[key.name='root']",
    "VariableDeclarator[id.type='Identifier'] > MemberExpression.init[property.name='root'][object.type='ThisExpression']",
  ]
    .map((taken) => `:function[async=true] ${taken}`)
    .join(', '),
  message:
    'After a wait this state is out of date, and another member may have signed in: read app.state (or this.root) anew each time.',
};

const allSyntax = [wholeReactNative, rawText, untranslated, parsedDate, keptState];

/** The last entry for a file replaces the others, so each names all that these files may not say. */
const refuseSyntax = (files, { except = [] } = {}) => ({
  files,
  rules: { 'no-restricted-syntax': ['error', ...allSyntax.filter((one) => !except.includes(one))] },
});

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
      'no-restricted-globals': [
        'error',
        { globals: browserGlobals.map((name) => ({ name, message: deviceMessage })), checkGlobalObject: true },
      ],
    },
  },
  refuseSyntax(['src/**/*.{ts,tsx}']),
  refuseSyntax(['src/platform/**/*.{ts,tsx}'], { except: [wholeReactNative, rawText] }),
  refuseSyntax(['src/ui/Text.tsx', 'src/ui/TextInput.tsx'], { except: [rawText] }),
  refuseSyntax(['src/lib/**/*.ts', 'src/**/*.test.ts'], { except: [parsedDate] }),
];
