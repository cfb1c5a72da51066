import { useNavigation } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { useGetQuestionsByIdQuery } from '../api/questionsApi';
import type { Question, QuizMeta } from '../api/shapes/questions';
import type { SubtopicAsked } from '../api/shapes/quiz';
import { useCurrentUserId } from '../core/session/useCurrentUser';
import { AuthGate } from '../ui/AuthGate';
import { Loading } from '../ui/Loading';
import { PlainScreen } from '../ui/PlainScreen';
import { metaFromPayload } from './question';
import { QuestionsErrorState } from './QuestionsErrorState';

/** A ready deck, or the subtopic whose questions are to be loaded. */
interface AskedDeck extends Partial<
  Pick<SubtopicAsked, 'collectionName' | 'dataName' | 'filter' | 'pyqOnly'>
> {
  questions?: Question[];
  meta?: QuizMeta;
  subTopicId?: string;
  title?: string;
}

interface DeckLoaderProps {
  asked: AskedDeck;
  words: Record<'signIn' | 'whySignIn' | 'loading' | 'failed', string>;
  /** Draws a deck that has questions. */
  children: (questions: Question[], meta: QuizMeta) => ReactNode;
}

const NONE: Question[] = [];

/**
 * Keeps the order in which a subtopic's questions opened. A refetch only updates each question: in a new
 * order, a tap would answer another one.
 */
function useOpenedDeck(fetched: Question[] = NONE, subtopic: string): Question[] {
  const [held, setHeld] = useState({ subtopic, fetched, deck: fetched });
  if (held.subtopic === subtopic && held.fetched === fetched) return held.deck;
  const opened = held.subtopic === subtopic ? held.deck : NONE;
  const latest = new Map(fetched.map((question) => [question._id, question]));
  const deck = opened.length ? opened.map((one) => latest.get(one._id) ?? one) : fetched;
  setHeld({ subtopic, fetched, deck });
  return deck;
}

export function DeckLoader({ asked, words, children }: DeckLoaderProps) {
  const { questions: given, collectionName, subTopicId, title, dataName, filter, pyqOnly } = asked;
  const navigation = useNavigation();
  const user = useCurrentUserId();
  const { currentData, error, isFetching, refetch } = useGetQuestionsByIdQuery(
    {
      collectionName: collectionName ?? '',
      id: subTopicId ?? '',
      userId: user,
      dataName,
      filter: filter ?? 'all',
      pyqOnly: Boolean(pyqOnly),
    },
    // The cached deck lacks what was answered since: it is shown only until the new one arrives.
    { skip: Boolean(given) || !user, refetchOnMountOrArgChange: true },
  );

  const payload = currentData?.data ?? currentData;
  const opened = useOpenedDeck(payload?.subTopicData, `${user} ${subTopicId} ${pyqOnly}`);
  const questions = given ?? opened;

  if (!given && !user) {
    return (
      <PlainScreen>
        <AuthGate title={words.signIn} message={words.whySignIn} />
      </PlainScreen>
    );
  }
  if (questions.length) {
    const place = { collectionName, title, subTopicId };
    return children(questions, asked.meta ?? metaFromPayload(payload, place));
  }
  if (!given && isFetching) return <Loading message={words.loading} />;

  return (
    <QuestionsErrorState
      error={error}
      headline={words.failed}
      onRetry={() => void refetch()}
      onBack={() => navigation.goBack()}
    />
  );
}
