import { Text, View } from 'react-native';
import { spokenNumber, type SpokenQuestion as SpokenQuestionType } from './spokenQuestionType';

// Browsers read out a status as a whole, and only when it changes: so the number belongs inside.
export const SpokenQuestion: SpokenQuestionType = ({ index, total, children }) => (
  <View role="status" aria-live="polite">
    <Text className="absolute size-px overflow-hidden">{spokenNumber(index, total)}</Text>
    {children}
  </View>
);
