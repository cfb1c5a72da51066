module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [
      [
        'babel-preset-expo',
        {
          'react-compiler': { compilationMode: 'annotation' },
          web: { worklets: false },
          // Otherwise the React Compiler brings a module format of its own, whatever metro.config.js
          // says, and more has to run before the first screen.
          disableImportExportTransform: false,
        },
      ],
    ],
    plugins: [
      // A browser runs worklets as they are: without their source as text its bundle is an eighth smaller.
      isWeb && ['react-native-worklets/plugin', { omitNativeOnlyData: true }],
    ].filter(Boolean),
    // Jest runs CommonJS, where `import()` has to become a `require`.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
