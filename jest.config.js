require('./scripts/pageScripts');

// Candidates live here: a day key made in UTC shows.
process.env.TZ = 'Asia/Kolkata';

const app = {
  displayName: 'app',
  preset: 'jest-expo/android',
  testEnvironment: './jest/phoneEnvironment.js',
  resolver: 'react-native-worklets/jest/resolver',
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest/setup.ts'],
  moduleNameMapper: {
    '\\.css$': '<rootDir>/jest/empty.js',
    // Its modules are in a format that Jest doesn't run.
    '^lucide-react-native/icons/(.*)$':
      '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
  transformIgnorePatterns: [
    '/node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-navigation|@react-navigation/.*|react-native-svg|@reduxjs/toolkit|immer|react-redux|uniwind))',
    '/node_modules/react-native-reanimated/plugin/',
  ],
};

/** The service is a Node program: the phone's stand-ins for fetch and timers would be wrong here. */
const service = {
  displayName: 'service',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/(service|scripts)/**/*.test.ts'],
};

// Some tests start the whole app, which takes long on a busy machine.
module.exports = {
  projects: [app, service],
  globalSetup: './jest/oneDay.js',
  testTimeout: 60_000,
};
