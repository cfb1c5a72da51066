import { View } from 'react-native';

export function SocialLinksRow() {
  return <View />;
}
