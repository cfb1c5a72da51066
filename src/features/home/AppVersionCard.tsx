import { View } from 'react-native';

export function AppVersionCard() {
  return <View />;
}
