import { ActivityIndicator } from 'react-native';
import type { IconComponent } from './icons';

/** In place of an icon. On a slow connection, a tile without it would look as if nobody had tapped it. */
export const Spinner: IconComponent = ({ size, color }) => (
  <ActivityIndicator size={size} color={color} />
);
