import { View } from 'react-native';

/** One book, in the service's own viewer page. */
export function EbookPreviewScreen() {
  return <View />;
}
