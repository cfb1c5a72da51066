import { View } from 'react-native';

/** The syllabus documents and books of the chosen exam. */
export function EbookLibraryScreen() {
  return <View />;
}
