import type { ReactNode } from 'react';
import { View } from 'react-native';

interface CardPlaceProps {
  minHeight: number;
  children?: ReactNode;
}

/** The outline of a card that is still to come. */
export const CardPlace = ({ minHeight, children }: CardPlaceProps) => (
  <View
    accessible
    role="status"
    aria-busy
    aria-label="Loading"
    className="overflow-hidden rounded-2xl border border-border"
    style={{ height: minHeight }}
  >
    {children}
  </View>
);
