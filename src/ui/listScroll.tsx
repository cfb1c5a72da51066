import { ScrollView, type ScrollViewProps } from 'react-native';

/**
 * For the `renderScrollComponent` of a list over which other screens open. A browser reports the last scroll event
 * late: if the list is covered by then, the event says offset 0, and the list would come back blank.
 */
export const listScroll = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    {...props}
    onScroll={(event) => {
      if (event.nativeEvent.layoutMeasurement.height) onScroll?.(event);
    }}
  />
);
