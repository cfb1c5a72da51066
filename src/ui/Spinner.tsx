import { ActivityIndicator } from 'react-native';
import type { IconComponent } from './icons';

/** Replaces the icon of a busy button: on a slow connection, a tap would otherwise seem to do nothing. */
export const Spinner: IconComponent = ({ size, color }) => (
  <ActivityIndicator size={size} color={color} />
);
