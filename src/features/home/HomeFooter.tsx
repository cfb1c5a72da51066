import { View } from 'react-native';

export function HomeFooter() {
  return <View />;
}
