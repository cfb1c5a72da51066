import { Text, View } from 'react-native';
import { numberOf, type SpokenQuestion as SpokenQuestionType } from './spokenQuestionType';

// A status is read as a whole, the number with the question, and only when it changes.
export const SpokenQuestion: SpokenQuestionType = ({ index, total, children }) => (
  <View role="status" aria-live="polite">
    <Text className="absolute size-px overflow-hidden">{numberOf(index, total)}</Text>
    {children}
  </View>
);
