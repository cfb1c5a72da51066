import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { Spoken } from '../ui/Spoken';
import { withLineBreaks } from './question';
import { numberOf, type SpokenQuestion as SpokenQuestionType } from './spokenQuestionType';

/** The tap is answered first, and whoever goes on at once hears only where they stop. */
const REST_MS = 150;
/** By then a screen reader has taken the text, however long it goes on to read. */
const TAKEN_MS = 2000;

// Android would read the question anew for each of its parts that changes: it hears one text instead,
// which is gone before somebody could come upon it beside the question.
export const SpokenQuestion: SpokenQuestionType = ({ text, index, total, children }) => {
  const [words, setWords] = useState('');
  const last = useRef(index);
  const say = useEffectEvent(() => setWords(`${numberOf(index, total)} ${withLineBreaks(text)}`));
  useEffect(() => {
    if (last.current === index) return;
    last.current = index;
    const timers = [
      setTimeout(() => say(), REST_MS),
      setTimeout(() => setWords(''), REST_MS + TAKEN_MS),
    ];
    return () => timers.forEach(clearTimeout);
  }, [index]);
  return (
    <View>
      {children}
      <Spoken>{words}</Spoken>
    </View>
  );
};
