import { useEffect } from 'react';
import type { GestureRoot as GestureRootType } from './types';
import { clickFromBeside, scrollFromBeside } from './besideColumn';

export const GestureRoot: GestureRootType = ({ children }) => {
  useEffect(scrollFromBeside, []);
  useEffect(clickFromBeside, []);
  return children;
};
