import angular from 'angular-eslint';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import { importX } from 'eslint-plugin-import-x';
import tseslint from 'typescript-eslint';

/** Who may not import whom, at no time. */
const walls = [
  { target: './src/kit', from: './src/app', message: 'The kit reaches the app through its tokens.' },
  { target: './src/device', from: ['./src/app', './src/kit'], message: 'The device layer stands alone.' },
  {
    target: ['pages', 'modals', 'components', 'directives', 'pipes'].map((layer) => `./src/app/${layer}`),
    from: ['./src/app/data/api-sources', './src/app/data/db-sources'],
    message: 'Screens go through repositories, so that they work offline.',
  },
];

/** The layers of the app from top to bottom. Each knows only what stands beside and below it, also by type. */
const LAYERS = [
  ['pages'],
  ['modals'],
  ['components'],
  ['directives', 'pipes'],
  ['services'],
  ['data'],
  ['core'],
  ['models'],
];

const entriesOnly = [
  {
    name: '@ionic/angular',
    allowTypeImports: true,
    message: "Import a piece from its own entry ('@ionic/angular/ion-modal'), or the first page loads all.",
  },
  {
    name: '@ionic/angular/popover-controller',
    allowTypeImports: true,
    message: 'Nobody provides it: inject(POPOVERS), so that the first page need not load popovers.',
  },
];

const layerRules = LAYERS.slice(1).map((layer, above) => ({
  files: layer.map((name) => `src/app/${name}/**/*.ts`),
  rules: {
    '@typescript-eslint/no-restricted-imports': [
      'error',
      {
        paths: entriesOnly,
        patterns: [
          {
            regex: `(^@app|\\.\\.)/(${LAYERS.slice(0, above + 1)
              .flat()
              .join('|')})/`,
            message: 'Imports run downwards; a use case may open what stands above by a lazy import.',
          },
        ],
      },
    ],
  },
}));

export default tseslint.config(
  { ignores: ['dist', '.angular', 'gallery', 'android', 'ios', 'src/assets', 'node_modules'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommendedTypeChecked, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { 'import-x': importX },
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    settings: {
      'import-x/resolver-next': [createTypeScriptImportResolver({ project: './tsconfig.json' })],
    },
    rules: {
      'import-x/no-restricted-paths': ['error', { zones: walls }],
      'import-x/no-cycle': ['error', { ignoreExternal: true }],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/unbound-method': 'off',
      '@typescript-eslint/require-await': 'off',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: { arguments: false } }],
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/no-output-native': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      '@typescript-eslint/no-restricted-imports': ['error', { paths: entriesOnly }],
      'no-restricted-properties': [
        'error',
        ...['Html', 'Style', 'Script', 'Url', 'ResourceUrl'].map((kind) => ({
          property: `bypassSecurityTrust${kind}`,
          message: 'What comes from outside goes through the sanitizer pipe.',
        })),
      ],
    },
  },
  ...layerRules,
  {
    files: ['src/**/*.ts'],
    ignores: ['src/device/**', 'src/kit/dates/moment.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            { regex: '^moment', message: 'Dates come from @kit/dates/moment.' },
            { regex: '^@?cap(acitor|awesome|go)', message: 'Only @device touches the phone.' },
          ],
        },
      ],
    },
  },
  {
    files: ['**/*.spec.ts'],
    rules: {
      '@typescript-eslint/no-unsafe-assignment': 'off',
      '@typescript-eslint/no-unsafe-member-access': 'off',
    },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
