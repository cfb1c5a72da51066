import type { GestureRoot as GestureRootType } from './types';

export const GestureRoot: GestureRootType = ({ children }) => children;
