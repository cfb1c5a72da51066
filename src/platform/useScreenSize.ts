import { useWindowDimensions } from 'react-native';
import type { UseScreenSize } from './types';

export const useScreenSize: UseScreenSize = useWindowDimensions;
