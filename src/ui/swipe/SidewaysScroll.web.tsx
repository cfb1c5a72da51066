import { ScrollView } from 'react-native';
import type { SidewaysScroll as SidewaysScrollType } from './types';

export const SidewaysScroll: SidewaysScrollType = (props) => (
  // Keys scroll only what can have the focus.
  <ScrollView horizontal tabIndex={0} showsHorizontalScrollIndicator={false} {...props} />
);
