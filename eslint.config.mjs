import boundaries from 'eslint-plugin-boundaries';
import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';

/** Screens, in one folder a module. They know each other only through a module's index.ts. */
const modules =
  '(signin|home|noticelists|notice|viewers|attendance|leave|albums|groupchat|noticereports|accounts|aialbum|media|bind|directory)';

const deviceMessage = 'Only src/platform talks to the device: add the need there.';

export default tseslint.config(
  {
    ignores: [
      'node_modules/',
      'dist/',
      'android/',
      'ios/',
      '.expo/',
      'test-results/',
      'playwright-report/',
      '*.config.js',
    ],
  },
  ...tseslint.configs.recommended,
  {
    files: ['**/*.ts', '**/*.tsx'],
    ignores: ['*.config.ts'],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    plugins: { 'react-hooks': reactHooks },
    rules: {
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: { attributes: false } }],
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-require-imports': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-console': 'error',
    },
  },
  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    plugins: { boundaries },
    settings: {
      'import/resolver': { typescript: true },
      'boundaries/elements': [
        { type: 'lib', pattern: 'src/lib' },
        { type: 'platform', pattern: 'src/platform' },
        { type: 'api', pattern: 'src/api' },
        { type: 'ui', pattern: 'src/ui' },
        { type: 'routes', pattern: 'src/shell/routes', mode: 'folder' },
        { type: 'shell', pattern: 'src/shell' },
        { type: 'module', pattern: `src/${modules}`, capture: ['name'] },
      ],
    },
    rules: {
      'boundaries/element-types': [
        'error',
        {
          default: 'disallow',
          message: 'Imports point one way: module → shell → ui, api → platform → lib.',
          rules: [
            { from: 'lib', allow: ['lib'] },
            { from: 'platform', allow: ['platform', 'lib'] },
            { from: 'api', allow: ['api', 'platform', 'lib'] },
            { from: 'ui', allow: ['ui', 'platform', 'lib'] },
            { from: 'shell', allow: ['shell', 'routes', 'ui', 'api', 'platform', 'lib'] },
            { from: 'routes', allow: ['routes', 'shell', 'module', 'ui', 'api', 'platform', 'lib'] },
            { from: 'module', allow: ['module', 'shell', 'ui', 'api', 'platform', 'lib'] },
          ],
        },
      ],
      'boundaries/entry-point': [
        'error',
        {
          default: 'allow',
          message: 'One module uses another only through its index.ts.',
          rules: [
            { target: 'module', disallow: '**' },
            { target: 'module', allow: 'index.ts' },
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    ignores: ['src/platform/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: 'react-native',
              importNames: [
                'Platform',
                'Linking',
                'AppState',
                'BackHandler',
                'PermissionsAndroid',
                'NativeModules',
                'Dimensions',
                'Vibration',
              ],
              message: deviceMessage,
            },
            { name: 'react-native', importNames: ['Alert', 'Modal'], message: 'src/ui has showAlert and Portal.' },
          ],
          patterns: [
            {
              regex:
                '^(expo-|@react-native-firebase|@react-native-async-storage|react-native-(share|webview|pdf|permissions|blob-util|shared-group|view-shot|keyboard-controller))',
              message: deviceMessage,
            },
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.tsx'],
    ignores: ['src/ui/Text.tsx', 'src/ui/TextInput.tsx', 'src/platform/**'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector:
            "ImportDeclaration[source.value='react-native'] ImportSpecifier[imported.name=/^(Text|TextInput)$/]",
          message: "Take Text and TextInput from src/ui: they carry the app's text defaults.",
        },
      ],
    },
  },
  {
    files: ['scripts/**', 'school/**', 'e2e/**', 'src/platform/log/**'],
    rules: { 'no-console': 'off' },
  },
);
