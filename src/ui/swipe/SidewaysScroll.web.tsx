import { ScrollView } from 'react-native';
import type { SidewaysScroll as SidewaysScrollType } from './types';

export const SidewaysScroll: SidewaysScrollType = (props) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} {...props} />
);
