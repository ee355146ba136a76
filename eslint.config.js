/*
 * Sets the lint rules for the app, its demo backend and its scripts. Two groups of rules are
 * generated: one keeps imports between the source layers pointing downwards, the other finds
 * strict comparisons of backend codes by matching syntax and field names. The exported list
 * applies them to chosen files on top of the recommended sets.
 */
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** The layers, from the bottom up: each may import only from those before it. */
const layers = ['platform', 'common', 'store', 'components', 'features', 'pages']
/**
 * Layers spread over several folders; any other layer has one folder of its own name.
 */
const folders = { pages: ['pages', 'package', 'package2'] }
const foldersOf = (layer) => folders[layer] ?? [layer]

/**
 * The top layer has nothing above it and needs no entry. For `store`, the patterns forbid
 * `components`, `features`, `pages`, `package` and `package2`, whether by alias or relative path.
 */
const directions = layers.slice(0, -1).map((layer, index) => ({
  files: [`src/${layer}/**/*.{ts,vue}`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: layers
          .slice(index + 1)
          .flatMap(foldersOf)
          .map((folder) => ({
            group: [`@/${folder}/**`, `@/${folder}`, `../**/${folder}/**`],
            message: `src/${layer} does not reach up into src/${folder}.`,
          })),
      },
    ],
  },
}))

/**
 * The backend sends a code as 1 or as "1", so `order.is_make === 1` is a fault. Its fields are recognised by their
 * names: they have an underscore or end in "status".
 */
const field = '/^[a-z]+_[a-z]|^[a-z]*status$|^(isbefore|isqueren|pstype)$/'
/**
 * Covers three ways to write a field: `is_make`, `order.is_make` and `order?.is_make`, whose
 * optional chain wraps the member in an `expression`.
 */
const isField = (at) =>
  `:matches([${at}.name=${field}], [${at}.property.name=${field}], [${at}.expression.property.name=${field}])`
/**
 * Finds `order.is_make === 1`, `[1, 2].includes(order.status)` and `switch (order.status) { case
 * 1: }`. Only the right side, the first element and the first case are looked at, so `1 ===
 * order.is_make` passes.
 */
const strictCodes = [
  `BinaryExpression[operator=/^[!=]==$/][right.raw=/^'?[0-9]+'?$/]${isField('left')}`,
  `CallExpression[callee.property.name='includes'][callee.object.elements.0.raw=/^[0-9]+$/]${isField('arguments.0')}`,
  `SwitchStatement[cases.0.test.raw=/^[0-9]+$/]${isField('discriminant')}`,
].map((selector) => ({
  selector,
  message: 'Compare codes from the backend by value: sameCode(value, 1, 2).',
}))

/**
 * Where entries match the same file, later ones win. So `prettier` stands last to turn off
 * formatting rules, and the exception for `no-console` follows the general rule.
 */
export default ts.config(
  { ignores: ['dist', '.cache', 'node_modules', 'public', 'test-results', 'playwright-report'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    rules: {
      'no-undef': 'off',
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': 'error',
      'no-console': ['error', { allow: ['warn', 'error'] }],
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
      'vue/prop-name-casing': 'off',
      'vue/block-order': ['error', { order: ['script', 'template', 'style'] }],
      'vue/define-macros-order': 'error',
      'vue/enforce-style-attribute': ['error', { allow: ['scoped'] }],
      'vue/no-undef-components': ['error', { ignorePatterns: [] }],
    },
  },
  {
    // These can stand in a form, which a button without a type sends.
    files: ['src/{components,features}/**/*.vue'],
    rules: { 'vue/html-button-has-type': 'error' },
  },
  { files: ['demo/**', 'scripts/**', 'bench/**'], rules: { 'no-console': 'off' } },
  {
    files: ['src/**'],
    ignores: ['src/platform/**', 'src/common/lib/http.ts', '**/*.test.ts'],
    rules: {
      'no-restricted-syntax': ['error', ...strictCodes],
      'vue/no-restricted-syntax': ['error', ...strictCodes],
    },
  },
  ...directions,
  prettier,
)
