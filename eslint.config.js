/*
 * Sets the lint rules, among them the order of the layers in `src`. The list of rooms is turned
 * into one config entry per folder, which forbids imports from the rooms that come later in the
 * list. These entries follow the general rules, and prettier's comes last so that it can switch
 * off rules about formatting.
 */
import js from '@eslint/js'
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** From the ground up: each room imports only from those before it. */
const rooms = 'platform config api utils db store log services composables components pages'.split(' ')

const upwardImports = rooms.map((room, floor) => {
  // For `api`, at floor 2, these are the eight rooms from `utils` to `pages`, with two patterns
  // each. `pages` has none above it and gets no such group.
  const above = rooms.slice(floor + 1).flatMap((other) => [`@/${other}`, `@/${other}/**`])
  const patterns = []
  if (above.length) patterns.push({ group: above, message: `"${room}" stands below it.` })
  if (floor > 0 && room !== 'store') {
    patterns.push({ group: ['@/platform/storage'], message: 'The keys of the app are typed in "@/store/storage".' })
  }
  // Both bans share one entry, since a later setting of the same rule for a file would replace the
  // earlier one.
  return {
    files: [`src/${room}/**/*.{ts,vue}`],
    ignores: ['**/*.test.ts'],
    rules: { 'no-restricted-imports': ['error', { patterns }] },
  }
})

export default ts.config(
  { ignores: ['dist*', 'node_modules'] },
  js.configs.recommended,
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    rules: {
      'no-undef': 'off',
      'no-empty-pattern': ['error', { allowObjectPatternsAsParameters: true }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      'vue/no-v-html': 'error',
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/prop-name-casing': 'off',
      'vue/custom-event-name-casing': 'off',
    },
  },
  {
    files: ['src/api/*.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'CallExpression > TemplateLiteral.arguments:first-child[expressions.length>0]',
          message: 'Values in a path come from outside: write path`…`, which encodes them.',
        },
      ],
    },
  },
  ...upwardImports,
  prettier,
)
