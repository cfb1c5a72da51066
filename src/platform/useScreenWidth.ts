import { useWindowDimensions } from 'react-native';
import type { UseScreenWidth } from './types';

export const useScreenWidth: UseScreenWidth = () => useWindowDimensions().width;
