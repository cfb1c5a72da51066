import { useEffect } from 'react';
import type { GestureRoot as GestureRootType } from './types';
import { scrollFromBeside } from './wheelBeside';

export const GestureRoot: GestureRootType = ({ children }) => {
  useEffect(scrollFromBeside, []);
  return children;
};
