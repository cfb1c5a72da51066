import type { NavigationBar as NavigationBarType } from './types';

export const NavigationBar: NavigationBarType = () => null;
