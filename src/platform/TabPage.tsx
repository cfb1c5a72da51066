import { StyleSheet } from 'react-native';
import { Screen, ScreenContainer } from 'react-native-screens';
import type { TabPage as TabPageType, TabPages as TabPagesType } from './types';

const ON_TOP = 2;
const COVERED = 0;

/** Detaches covered pages from the window: otherwise all of them would be drawn. */
export const TabPages: TabPagesType = ({ children }) => (
  <ScreenContainer style={StyleSheet.absoluteFill}>{children}</ScreenContainer>
);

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
