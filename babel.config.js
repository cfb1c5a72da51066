module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [
      [
        'babel-preset-expo',
        { 'react-compiler': { compilationMode: 'annotation' }, web: { worklets: false } },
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
