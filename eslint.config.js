import angular from 'angular-eslint';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import importX from 'eslint-plugin-import-x';
import tseslint from 'typescript-eslint';

const domains = ['things', 'places', 'users', 'scenarios', 'pairing', 'gateway', 'menu'];

/** One row: files in `target` may import only from `allowed` (and from themselves). */
function mayImport(target, allowed, message) {
  return { target, from: './src', except: allowed.map((folder) => `./${folder}`), message };
}

/** Within core, too, a folder imports only from those before it. */
const coreFolders = [
  'settings',
  'database',
  'exits',
  'backend',
  'toasts',
  'store',
  'storage',
  'registry',
  'navigation',
  'first-run',
  'startup',
];

const allData = domains.map((domain) => `${domain}/data`);
// `testing/` serves the specs.
const zones = [
  mayImport('./src/platform', ['platform'], 'platform/ imports nothing of ours.'),
  mayImport('./src/base-ui', ['platform', 'base-ui'], 'base-ui/ may import only platform/.'),
  mayImport(
    './src/controls',
    ['platform', 'base-ui', 'controls'],
    'A control knows no store and no backend.',
  ),
  mayImport(
    './src/core',
    ['platform', 'base-ui', 'controls', 'core'],
    'Domains plug into core through its tokens, in app.config.ts.',
  ),
  ...coreFolders.map((folder, position) => ({
    target: `./src/core/${folder}`,
    from: './src/core',
    except: coreFolders.slice(0, position + 1).map((allowed) => `./${allowed}`),
    message: `core/${folder}/ may import only from the folders of core that stand before it.`,
  })),
  ...domains.flatMap((domain, position) => [
    mayImport(
      `./src/${domain}/data`,
      ['platform', 'base-ui', 'core', 'testing', ...allData.slice(0, position + 1)],
      'Data knows no controls and no screens.',
    ),
    mayImport(
      `./src/${domain}/!(data){,/**/*}`,
      [
        'platform',
        'base-ui',
        'controls',
        'core',
        'testing',
        ...allData,
        ...domains.slice(0, position + 1),
      ],
      'Open screens of later domains by their registered name.',
    ),
  ]),
];

const importPatterns = [
  {
    regex: '^@hb/(platform|controls)/(?!testing$).|^@hb/(base-ui|core)/[^/]+/.',
    message: 'Import other folders through their index.ts.',
  },
  {
    regex: `^@hb/(${domains.join('|')})/(data/.|(?!data$).)`,
    message: 'Import other domains through their index.ts or data/index.ts.',
  },
];

export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'node_modules/', 'playwright-report/', 'test-results/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    plugins: { 'import-x': importX },
    processor: angular.processInlineTemplates,
    settings: {
      'import-x/resolver-next': [createTypeScriptImportResolver({ project: 'tsconfig.json' })],
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts'] },
    },
    rules: {
      'import-x/no-cycle': ['error', { ignoreExternal: true }],
      'import-x/no-restricted-paths': ['error', { zones }],
      'no-restricted-imports': ['error', { patterns: importPatterns }],
      '@typescript-eslint/consistent-type-imports': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      '@angular-eslint/prefer-signals': 'error',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: ['hb', 'hbb', 'hbc'], style: 'kebab-case' },
      ],
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: ['hb', 'hbb', 'hbc'], style: 'camelCase' },
      ],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-console': 'error',
    },
  },
  {
    files: ['src/**/*.ts'],
    ignores: ['src/core/**', 'src/*/data/**', 'src/testing/**', '**/*.spec.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            ...importPatterns,
            {
              regex: '^@hb/core/backend$',
              importNames: ['CommunicationService'],
              message: 'A screen asks a service in data/, which calls the backend.',
            },
          ],
        },
      ],
    },
  },
  {
    files: ['**/*.spec.ts', 'gallery/**/*.ts'],
    rules: {
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
    },
  },
  {
    files: [
      'bench/*.ts',
      'simulator/**/*.ts',
      'e2e/**/*.ts',
      'scripts/**/*.ts',
      'drawings/*.ts',
      'device-wizards/*.ts',
    ],
    rules: { 'no-console': 'off' },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: { '@angular-eslint/template/eqeqeq': ['error', { allowNullOrUndefined: true }] },
  },
);
