const fs = require('node:fs');
const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

/** The folders of `src`, each using only what stands before it or in its own line. */
const LAYERS = [
  ['platform'],
  ['core'],
  ['api'],
  ['ui'],
  ['share'],
  ['questions', 'syllabus', 'organisers'],
  ['overlays'],
  ['components'],
  ['features'],
  ['app'],
];
const arrows = LAYERS.map((layer, at) => ({
  target: layer.map((name) => `./src/${name}`),
  from: LAYERS.slice(at + 1).flatMap((later) => later.map((name) => `./src/${name}`)),
  message: 'This folder stands higher: what both need moves down.',
}));

/** The rooms of `features`: none needs another one. */
const ROOMS = fs.readdirSync(`${module.path}/src/features`);
const walls = ROOMS.map((room) => ({
  target: `./src/features/${room}`,
  from: './src/features',
  except: [`./${room}`],
  message: 'Another room of the features: what both need moves down, out of them.',
}));

/** What moves and what follows a finger on the phone alone: each has a `.web` file beside it. */
const PHONE_MOTION = [
  'src/features/revise/flashStudy/TurningCard.tsx',
  'src/platform/GestureRoot.tsx',
  'src/questions/QuestionPage.tsx',
  'src/questions/useQuestionSwipeGesture.ts',
  'src/ui/Draggable.tsx',
  'src/ui/Liftable.tsx',
  'src/ui/ScrubArea.tsx',
  'src/ui/motion.tsx',
  'src/ui/swipe/SidewaysScroll.tsx',
  'src/ui/swipe/SwipeArea.tsx',
];

/**
 * Android drops a `View` that draws nothing, and announces nothing for one that only draws a background: its children
 * are then no longer in it.
 */
const SILENT_VIEWS = [
  ':has(> JSXAttribute[name.name=/^(aria-live|accessibilityLiveRegion)$/])',
  ':has(> JSXAttribute[name.name="role"]:has(Literal[value=/^(img|timer)$/])):has(> JSXAttribute[name.name="aria-label"])',
].map((spoken) => ({
  selector: `JSXOpeningElement[name.name="View"]${spoken}:not(:has(> JSXAttribute[name.name=/^(accessible|collapsable|aria-hidden)$/]))`,
  message:
    'A phone would say nothing of this: add `collapsable={false}`. Outside a button, with a text inside: `accessible`.',
}));

/** Android announces no message for its role, and React Native's `Text` ignores `aria-live`. */
const SILENT_MESSAGES = [
  ':has(> JSXAttribute[name.name="role"][value.value=/^(alert|status)$/]):not(:has(> JSXAttribute[name.name=/^(aria-live|accessibilityLiveRegion|aria-busy)$/]))',
  '[name.name="Text"]:has(> JSXAttribute[name.name="aria-live"])',
].map((silent) => ({
  selector: `JSXOpeningElement${silent}`,
  message: 'A phone would not announce this: add `accessibilityLiveRegion`.',
}));

/** Without `blurOnSubmit`, Enter would take the focus in a browser, and a phone's keyboard would close there. */
const UNKNOWN_IN_BROWSERS = {
  selector: 'JSXAttribute[name.name="submitBehavior"]',
  message: 'Browsers only know `blurOnSubmit`, and phones know it too.',
};

const circles = expo.find(({ plugins }) => plugins?.import).plugins.import.rules['no-cycle'];
/** For each import that it follows, this rule writes down all settings, a thousand globals among them. */
const noCycle = {
  ...circles,
  create(context) {
    const languageOptions = { ...context.languageOptions, globals: {}, toJSON: () => '' };
    return circles.create(Object.create(context, { languageOptions: { value: languageOptions } }));
  },
};

module.exports = defineConfig([
  expo,
  {
    ignores: [
      'dist/**',
      'android/**',
      '.cache/**',
      '.data/**',
      'src/uniwind-types.d.ts',
      '**/*.generated.ts',
      '**/*.json',
    ],
  },
  {
    files: ['**/*.ts', '**/*.tsx'],
    // The sample content imports nothing of ours, and takes long to read.
    settings: { 'import/ignore': ['node_modules', 'service/content/\\w+/'] },
    languageOptions: { parserOptions: { projectService: true } },
    plugins: { imports: { rules: { 'no-cycle': noCycle } } },
    rules: {
      'react-hooks/exhaustive-deps': 'error',
      'imports/no-cycle': 'error',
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
    files: ['src/**/*.tsx'],
    ignores: ['**/*.test.*', '**/*.web.tsx'],
    rules: {
      'no-restricted-syntax': ['error', ...SILENT_VIEWS, ...SILENT_MESSAGES, UNKNOWN_IN_BROWSERS],
    },
  },
  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    // Tests may bring the whole app.
    ignores: ['**/*.test.*'],
    rules: { 'import/no-restricted-paths': ['error', { zones: [...arrows, ...walls] }] },
  },
  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    ignores: ['**/*.test.*', ...PHONE_MOTION],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: '^react-native-(gesture-handler|reanimated|worklets)',
              message:
                'A browser would load it at its start: take a piece of src/ui, as in motion.tsx.',
            },
          ],
        },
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
