import { View } from 'react-native';
import type { TabPage as TabPageType, TabPages as TabPagesType } from './types';

export const TabPages: TabPagesType = ({ children }) => children;

/**
 * A covered page isn't drawn but keeps its layout, so that it is back at once. It lies behind the open one, which takes
 * all taps.
 */
export const TabPage: TabPageType = ({ isShown, children }) => (
  <View
    aria-hidden={!isShown}
    className={isShown ? 'absolute inset-0' : 'absolute inset-0 z-[-1] [content-visibility:hidden]'}
  >
    {children}
  </View>
);
