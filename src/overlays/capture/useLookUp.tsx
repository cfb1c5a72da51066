import { useState } from 'react';
import type { QuizMeta } from '../../api/shapes/questions';
import { withLineBreaks } from '../../questions/question';
import { QuickCaptureSheet } from './QuickCaptureSheet';

type Place = Pick<QuizMeta, 'mainTopic' | 'collectionName' | 'topic' | 'subTopic'>;

/** Takes a text of the question or card shown to where it can be searched for and noted down. */
export function useLookUp({ mainTopic, collectionName, topic, subTopic }: Place) {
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
