import { ScrollView, type ScrollViewProps } from 'react-native';

/**
 * For the `renderScrollComponent` of a list that other screens open over. A browser tells of its last
 * move a moment later: covered by then, the list would take itself to be at its top, and come back blank.
 */
export const listScroll = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    {...props}
    onScroll={(event) => {
      if (event.nativeEvent.layoutMeasurement.height) onScroll?.(event);
    }}
  />
);
