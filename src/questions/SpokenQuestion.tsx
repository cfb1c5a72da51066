import { View } from 'react-native';
import { SpokenNews } from '../ui/Spoken';
import { withLineBreaks } from './question';
import { numberOf, type SpokenQuestion as SpokenQuestionType } from './spokenQuestionType';

// Android would read the question anew for each of its parts that changes: it hears one text instead.
export const SpokenQuestion: SpokenQuestionType = ({ text, index, total, children }) => (
  <View>
    <SpokenNews of={index}>{`${numberOf(index, total)} ${withLineBreaks(text)}`}</SpokenNews>
    {children}
  </View>
);
