import { setLanguage } from './setLanguage';

// Tests expect "Dec 31" and "1,234".
setLanguage('en-US');

jest.mock('react-native-worklets', () =>
  jest.requireActual('react-native-worklets/lib/module/mock'),
);
jest.mock('react-native-reanimated', () => jest.requireActual('react-native-reanimated/mock'));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
// The key-value store is built on it; without it the store keeps its data in memory.
jest.mock('react-native-nitro-modules', () => ({
  NitroModules: { createHybridObject: () => ({}) },
}));
// Icons would wait for their font and draw themselves anew in the middle of a test.
jest.mock('expo-font', () => ({ ...jest.requireActual('expo-font'), isLoaded: () => true }));
// Without the phone's own part it can't even be loaded. Tests speak for its page.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('expo-navigation-bar', () => ({ NavigationBar: () => null }));
