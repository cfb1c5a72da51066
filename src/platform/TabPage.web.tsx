import { View } from 'react-native';
import type { TabPage as TabPageType, TabPages as TabPagesType } from './types';

export const TabPages: TabPagesType = ({ children }) => children;

/** Without being drawn, a covered page keeps its layout: it is back at once. */
export const TabPage: TabPageType = ({ isShown, children }) => (
  <View
    aria-hidden={!isShown}
    className={isShown ? 'absolute inset-0' : 'absolute inset-0 [content-visibility:hidden]'}
  >
    {children}
  </View>
);
