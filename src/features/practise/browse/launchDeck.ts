import type { SerializedError } from '@reduxjs/toolkit';
import { profileApi } from '../../../api/profileApi';
import { questionsApi } from '../../../api/questionsApi';
import type { RandomQuestionsAsked } from '../../../api/shapes/profile';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import type { QuestionFilter } from '../../../api/shapes/quiz';
import { listOf } from '../../../core/fields';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { failureMessage, wasAborted } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import type { AppDispatch } from '../../../core/requests/useThunkDispatch';
import { dealWithFallback } from '../../../questions/dealWithFallback';
import type { DeckMode } from '../../../questions/useDeck';
import type { BrowseLaunchTarget } from './launchTarget';

interface Asked {
  dispatch: AppDispatch;
  userId: string;
  dataName: string;
  target: BrowseLaunchTarget;
  filter: QuestionFilter;
}

interface Dealt {
  questions: Question[];
  meta: QuizMeta;
  /** Shown when there are no questions. */
  emptyText: string;
}

/** A deck that is being fetched. */
export interface Dealing {
  cancel: () => void;
  /** Null when it was cancelled. */
  result: Promise<Dealt | { failure: string } | null>;
}

type QuestionStatus = RandomQuestionsAsked['questionType'];

const FAILED = 'Failed to load questions';
/** The limit for a deck of a whole subject or topic. */
export const RANDOM_DECK_SIZE = 50;

interface Answer<Data> {
  data?: Data;
  error?: ApiError | SerializedError;
}

/** Turns an answer into a deck, or into the reason why there is none. */
const readWith =
  <Data>(deckOf: (data: Data) => Dealt) =>
  ({ data, error }: Answer<Data>) => {
    if (error) return wasAborted(error) ? null : { failure: failureMessage(error, FAILED) };
    // A sign-out empties the request cache: then there is neither data nor an error.
    return data ? deckOf(data) : null;
  };

export function dealSubtopic(subTopicId: string, { dispatch, target, ...asked }: Asked): Dealing {
  const { topic = '', subTopic = '', type } = target;
  const collectionName = target.mainTopic || target.collectionName || '';
  const { initiate } = questionsApi.endpoints.getQuestionsById;
  // A cached answer would still have the questions that were answered since.
  const request = dispatch(initiate({ ...asked, collectionName, id: subTopicId }, FORCE_REFETCH));
  return {
    cancel: () => request.abort(),
    result: request.then(
      readWith((answer) => ({
        questions: listOf((answer.data ?? answer).subTopicData),
        meta: {
          collectionName,
          mainTopic: collectionName,
          topic,
          subTopic,
          subTopicId,
          type,
        },
        emptyText:
          asked.filter === 'all'
            ? 'No questions found for this subtopic'
            : `No ${asked.filter} questions in this subtopic`,
      })),
    ),
  };
}

/** Which questions are dealt, in this order. */
const QUESTION_TYPES = {
  all: ['undone', 'wrong', 'correct'],
  unsolved: ['undone'],
  wrong: ['wrong'],
  correct: ['correct'],
} as const satisfies Record<QuestionFilter, readonly QuestionStatus[]>;

/**
 * Random questions of a subject or topic. The service deals one kind at a time: "all" takes several
 * requests.
 */
export function dealRandom(mode: DeckMode, { dispatch, target, filter, userId }: Asked): Dealing {
  const { level, mainTopic, topic, type } = target;
  const name = level === 'topic' ? topic : mainTopic;
  const { initiate } = profileApi.endpoints.getRandomQuestions;
  const kinds = QUESTION_TYPES[filter];
  let request: { abort: () => void } | undefined;
  const dealing = dealWithFallback(RANDOM_DECK_SIZE, kinds, (set) => {
    const asked = {
      userId,
      ...set,
      filterMainTopic: mainTopic,
      ...(level === 'topic' && { filterTopic: topic }),
    };
    const sent = dispatch(initiate(asked, FORCE_REFETCH));
    request = sent;
    return sent;
  });
  return {
    cancel: () => request?.abort(),
    result: dealing.then(
      readWith(({ data }) => ({
        questions: listOf(data?.questions),
        meta: {
          collectionName: `Random ${kinds[0]} - ${name}`,
          mainTopic,
          topic: mode === 'test' ? 'Test' : 'Practice',
          subTopic: `${level === 'topic' ? 'Topic' : 'Subject'}: ${name}`,
          subTopicId: `random-${level}`,
          type,
        },
        emptyText:
          data?.returned === 0
            ? `No ${filter === 'all' ? '' : `${kinds[0]} `}questions found for this ${level}`
            : FAILED,
      })),
    ),
  };
}
