import { View } from 'react-native';
import { displayText } from '../core/displayText';
import { Announcement } from '../ui/Announcement';
import { spokenNumber, type SpokenQuestion as SpokenQuestionType } from './spokenQuestionType';

// Android would read the question again whenever a part of it changes: it gets one separate text.
export const SpokenQuestion: SpokenQuestionType = ({ text, index, total, children }) => (
  <View>
    <Announcement of={index}>{`${spokenNumber(index, total)} ${displayText(text)}`}</Announcement>
    {children}
  </View>
);
