import { View } from 'react-native';

export function HomeInfoSection() {
  return <View />;
}
