import { useWindowDimensions } from 'react-native';
import type { UseScreenSize } from './types';

/** The width of the column in a wide window: `public/index.html` has it too. */
const COLUMN = 600;

export const useScreenSize: UseScreenSize = () => {
  const { width, ...size } = useWindowDimensions();
  return { width: Math.min(COLUMN, width), ...size };
};
