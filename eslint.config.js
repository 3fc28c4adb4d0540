/*
 * Sets the lint rules in layers: general ones for all TypeScript, Angular's and the project's own
 * for the app's sources, and template rules for HTML. A file gets the settings of each block whose
 * patterns match it, so a component in src falls under both the first and the second.
 */
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { defineConfig, globalIgnores } from 'eslint/config';
import typescript from 'typescript-eslint';
import { ionicParts } from './eslint/ionic-parts.js';
import { roomDirection } from './eslint/room-direction.js';
import { serviceNames } from './eslint/service-names.js';

/**
 * Later blocks win over earlier ones, and a block's own rules win over what it extends, which is
 * how the "off" entries take effect. The promise rules need type information, so a TypeScript file
 * must belong to one of the two listed projects. Templates written inside components are handed on
 * by the processor as HTML of their own and meet the last block too.
 */
export default defineConfig(
  globalIgnores(['dist', 'public', '.angular', 'test-results', 'playwright-report']),
  {
    files: ['**/*.ts', '**/*.mts'],
    extends: [eslint.configs.recommended, typescript.configs.recommended, typescript.configs.stylistic],
    languageOptions: { parserOptions: { project: ['tsconfig.lint.json', 'tsconfig.node.json'] } },
    rules: {
      curly: 'error',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      'no-empty-pattern': ['error', { allowObjectPatternsAsParameters: true }],
      '@typescript-eslint/no-empty-function': 'off',
      // A rejected promise that nobody waits for is an error the buyer never hears of.
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/await-thenable': 'error',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: {
      home: {
        rules: { 'ionic-parts': ionicParts, 'room-direction': roomDirection, 'service-names': serviceNames },
      },
    },
    rules: {
      'home/ionic-parts': 'error',
      'home/room-direction': 'error',
      'home/service-names': 'error',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      // Brands' styles on the backend address elements by these names.
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
    },
  },
  {
    files: ['src/**/*.html'],
    ignores: ['src/index.html'],
    extends: [angular.configs.templateRecommended],
  },
);
