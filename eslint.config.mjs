/*
 * Sets the lint rules for the whole project: the recommended TypeScript rules, those for React
 * hooks, and stricter ones that need type information, followed by exceptions for some folders and
 * file types.
 */
import hooks from 'eslint-plugin-react-hooks'
import tseslint from 'typescript-eslint'

/**
 * Order matters, since a later entry overrides an earlier one for the files it matches: the
 * exceptions for no-console and hooks must follow the entries that switch these rules on, and the
 * typed rules are taken back for .mjs files last. The first entry holds nothing but ignores, which
 * makes it apply to every entry. With null ignored, eqeqeq still permits == null, which matches
 * undefined as well.
 */
export default tseslint.config(
  {
    ignores: [
      'dist/',
      'build/',
      'pictures/',
      'test-results/',
      'node_modules/',
      'bench/node_modules/',
      '*.config.js',
      '**/*.cjs',
      'public/',
    ],
  },
  ...tseslint.configs.recommended,
  {
    plugins: { 'react-hooks': hooks },
    rules: { 'react-hooks/rules-of-hooks': 'error', 'react-hooks/exhaustive-deps': 'error' },
  },
  {
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    rules: {
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': 'error',
      '@typescript-eslint/await-thenable': 'error',
      '@typescript-eslint/no-unnecessary-type-assertion': 'error',
      '@typescript-eslint/switch-exhaustiveness-check': ['error', { considerDefaultExhaustiveForUnions: true }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-require-imports': ['error', { allow: ['\\.(png|gif|ttf|jpg)$'] }],
      'no-console': 'error',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  { files: ['scripts/**', 'standin/**', 'bench/**', 'tests/**', '*.mjs'], rules: { 'no-console': 'off' } },
  { files: ['tests/**'], rules: { 'react-hooks/rules-of-hooks': 'off' } }, // Theirs are named alike and are none.
  { files: ['**/*.mjs'], ...tseslint.configs.disableTypeChecked },
)
