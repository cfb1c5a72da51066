import { NavigationBar as PhoneNavigationBar } from 'expo-navigation-bar';
import type { NavigationBar as NavigationBarType } from './types';

export const NavigationBar: NavigationBarType = ({ isDark }) => (
  <PhoneNavigationBar style={isDark ? 'light' : 'dark'} />
);
