import { View } from 'react-native';

export function QuoteOfTheDayCard() {
  return <View />;
}
