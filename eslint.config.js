const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

module.exports = defineConfig([
  expo,
  {
    ignores: [
      'dist/**',
      'android/**',
      '.cache/**',
      '.data/**',
      'src/uniwind-types.d.ts',
      '**/*.json',
    ],
  },
  {
    files: ['**/*.ts', '**/*.tsx'],
    // The sample content imports nothing of ours, and takes long to read.
    settings: { 'import/ignore': ['node_modules', 'service/content/\\w+/'] },
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      'react-hooks/exhaustive-deps': 'error',
      'import/no-cycle': 'error',
      // The type check finds this, and much faster.
      'import/namespace': 'off',
      '@typescript-eslint/no-unnecessary-condition': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-unused-vars': 'error',
      '@typescript-eslint/no-empty-object-type': [
        'error',
        { allowInterfaces: 'with-single-extends' },
      ],
    },
  },
  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    ignores: ['src/api/shapes/**', '**/*.test.*'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              group: ['**/shapes/*'],
              allowTypeImports: true,
              message: 'Import types only: the schemas would weigh on the phone.',
            },
          ],
        },
      ],
    },
  },
]);
