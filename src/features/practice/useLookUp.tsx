import { useState } from 'react';
import type { Question, QuizMeta } from '../../api/shapes/questions';
import { QuickCaptureSheet } from '../../overlays/capture/QuickCaptureSheet';
import { getOptions, optionLetter, withLineBreaks } from '../../questions/question';

/** A question with its options, as one text. */
export const wholeQuestion = (question: Question): string =>
  [
    question.question,
    ...getOptions(question).map((text, option) => `${optionLetter(option)}. ${text}`),
  ].join('\n');

/** Takes a text of the question shown to where it can be searched for and noted down. */
export function useLookUp({ mainTopic, collectionName, topic, subTopic }: QuizMeta) {
  const [line, setLine] = useState('');
  return {
    openLookUp: (text: string) => setLine(withLineBreaks(text).replace(/\s+/g, ' ').trim()),
    lookUpSheet: (
      <QuickCaptureSheet
        visible={line !== ''}
        initialMode="todo"
        initialText={line}
        initialSubject={mainTopic || collectionName}
        initialTopic={topic}
        initialSubtopic={subTopic}
        onClose={() => setLine('')}
      />
    ),
  };
}
