import { useWindowDimensions } from 'react-native';
import type { UseScreenWidth } from './types';

/** The width of the column in a wide window: `public/index.html` has it too. */
const COLUMN = 600;

export const useScreenWidth: UseScreenWidth = () => Math.min(COLUMN, useWindowDimensions().width);
