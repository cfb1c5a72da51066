import { StyleSheet } from 'react-native';
import { Screen } from 'react-native-screens';
import type { TabPage as TabPageType } from './types';

const ON_TOP = 2;
const COVERED = 0;

export const TabPage: TabPageType = ({ isShown, children }) => (
  <Screen
    activityState={isShown ? ON_TOP : COVERED}
    aria-hidden={!isShown}
    pointerEvents={isShown ? 'box-none' : 'none'}
    style={StyleSheet.absoluteFill}
  >
    {children}
  </Screen>
);
