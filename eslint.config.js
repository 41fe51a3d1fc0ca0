import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { importDirections } from './scripts/lint/import-directions.js';

const noMutableField = {
  selector:
    "ClassDeclaration:has(> Decorator[expression.callee.name='Component']) > ClassBody > PropertyDefinition[accessibility!='private'][readonly!=true]",
  message: 'A template sees signals and constants only: make the field a readonly signal or private.',
};
const noTrustBypass = {
  selector: ':matches(Identifier[name=/^bypassSecurityTrust/], Literal[value=/^bypassSecurityTrust/])',
  message: 'Only src/app/core/files/trusted-url.ts marks an address as trusted; use it.',
};

const plugins =
  '^(@capacitor|@capawesome|@anuradev|@transistorsoft|(community-)?cordova-|weixin-js-sdk|@zxing)';
const pluginMessage = 'Phone plugins are imported in src/app/platform/ only; use or add a facility there.';
const noLazyPlugin = {
  selector: `ImportExpression[source.value=/${plugins}/]`,
  message: pluginMessage,
};

export default defineConfig(
  {
    ignores: [
      'dist/',
      '.angular/',
      'node_modules',
      'android/',
      'ios/',
      'test-results/',
      'playwright-report/',
    ],
  },
  { linterOptions: { reportUnusedDisableDirectives: 'error' } },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommended, tseslint.configs.stylistic],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      'no-console': ['error', { allow: ['info', 'warn', 'error'] }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { app: { rules: { 'import-directions': importDirections } } },
    rules: {
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/no-output-native': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/no-output-rename': 'off', // an event and an operation of one name
      'app/import-directions': 'error',
      'no-restricted-syntax': ['error', noMutableField, noTrustBypass, noLazyPlugin],
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            { regex: plugins, message: pluginMessage },
            {
              regex: '^@ionic/angular$',
              allowTypeImports: true,
              message:
                'The root brings all of the toolkit along: import a piece, as from @ionic/angular/ion-content.',
            },
          ],
        },
      ],
    },
  },
  {
    files: ['src/app/platform/**/*.ts'],
    rules: {
      'no-restricted-syntax': ['error', noMutableField, noTrustBypass],
      '@typescript-eslint/no-restricted-imports': 'off',
    },
  },
  {
    files: ['src/app/core/files/trusted-url.ts'],
    rules: { 'no-restricted-syntax': ['error', noMutableField, noLazyPlugin] },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
