import { useState } from 'react';
import type { QuizMeta } from '../../api/shapes/questions';
import { QuickCaptureSheet } from './QuickCaptureSheet';

type Place = Pick<QuizMeta, 'mainTopic' | 'collectionName' | 'topic' | 'subTopic'>;

/** Opens quick capture with a text of the current question or card, to search for it or save it. */
export function useLookUp({ mainTopic, collectionName, topic, subTopic }: Place) {
  const [line, setLine] = useState('');
  return {
    openLookUp: (text: string) => setLine(text.replace(/\s+/g, ' ').trim()),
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
