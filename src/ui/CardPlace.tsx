import { View } from 'react-native';

/** The outline of a card that is still to come. */
export const CardPlace = ({ minHeight }: { minHeight: number }) => (
  <View
    accessible
    role="status"
    aria-busy
    aria-label="Loading"
    className="rounded-2xl border border-border"
    style={{ height: minHeight }}
  />
);
