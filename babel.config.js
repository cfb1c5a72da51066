module.exports = {
  presets: [
    [
      'babel-preset-expo',
      {
        'react-compiler': { compilationMode: 'annotation' },
        // A browser has no second thread that draws.
        web: { reanimated: false },
        // Otherwise the React Compiler brings a module format of its own, whatever metro.config.js
        // says, and more has to run before the first screen.
        disableImportExportTransform: false,
      },
    ],
  ],
  // Jest runs CommonJS, where `import()` has to become a `require`.
  env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
};
