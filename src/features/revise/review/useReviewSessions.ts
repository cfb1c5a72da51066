import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { localDateKey } from '../../../core/dates';
import { dialog } from '../../../core/dialog';
import { delay } from '../../../core/timeout';
import { kv } from '../../../core/kv';
import { hasOpenLayer } from '../../../core/navigation/openLayers';
import { useIsInFront } from '../../../core/navigation/useIsInFront';
import { useToday } from '../../../core/useToday';
import {
  MISTAKES_VERDICTS_KEY,
  takeMistakeVerdicts,
  type MistakesVerdicts,
} from '../../../questions/mistakeVerdicts';
import { practiseDealt, useDeck } from '../../../questions/useDeck';
import {
  poolLessKnown,
  poolOf,
  reviewDeck,
  sessionSummary,
  type ChapterName,
  type Pool,
  type ReviewItem,
} from './reviewPool';
import type { ReviewWords } from './reviewWords';

/** On a bad connection nobody waits longer for the results than this: what is left then stays out. */
const PATIENCE_MS = 5_000;
const NOTHING: MistakesVerdicts = {};

interface Review<Item> {
  words: ReviewWords;
  /** As it was last loaded. */
  pool: Pool<Item> | undefined;
  /** Loads it anew; gives nothing when that fails. */
  reload: () => Promise<Pool<Item> | undefined>;
  /** What waits in one chapter; rejects when that can't be had. */
  loadChapter: (chapter: { mainTopic: string; topic: string }) => Promise<Item[]>;
  /** The service goes on counting what was answered rightly a moment ago. */
  countsKnown?: boolean;
  /** Lines that tell how a session went. */
  tally: (items: Item[], verdicts: MistakesVerdicts) => string[];
}

export interface ReviewSessions<Item> {
  /** What waits for a review; undefined until it has loaded. */
  pool: Pool<Item> | undefined;
  start: (items: Item[]) => void;
  /** With whatever is waiting in it by now. */
  startChapter: (chapter: ChapterName) => Promise<void>;
  /** The chapter that is being loaded for its session. */
  startingKey: string | null;
}

/** Starts sessions in the practice runner, and says what they have brought when the user is back. */
export function useReviewSessions<Item extends ReviewItem>(
  review: Review<Item>,
): ReviewSessions<Item> {
  const { words, reload, loadChapter, countsKnown, tally } = review;
  const navigation = useNavigation();
  const isInFront = useIsInFront();
  /** The last one to be started, a chapter that is still loading included. */
  const session = useRef<{ items: Item[]; isOver?: boolean }>({ items: [], isOver: true });

  // No answer is asked for again on its day, but a list may be older than the last answers: the
  // phone's own copy, or one that left the service before them.
  const today = useToday();
  const [answered, setAnswered] = useState({ day: today, verdicts: NOTHING });
  const answeredToday = answered.day === today ? answered.verdicts : NOTHING;
  const leftOf = (pool: Pool<Item>, verdicts = answeredToday) =>
    (countsKnown ? poolLessKnown : poolOf)(pool.items, pool.total, verdicts);

  function start(items: Item[]) {
    if (!items.length) return;
    session.current = { items };
    kv.delete(MISTAKES_VERDICTS_KEY);
    practiseDealt(reviewDeck(items, words));
  }

  const { start: startChapter, running } = useDeck(
    ({ mainTopic, topic }: ChapterName) => {
      session.current = { items: [], isOver: true };
      return loadChapter({ mainTopic, topic }).catch(() => null);
    },
    (found, { mainTopic, topic }) => {
      const left = poolOf(found ?? [], 0, answeredToday).items;
      if (left.length) start(left);
      else if (found) dialog.alert(words.nothingThere, words.nothingIn(topic || mainTopic));
      else dialog.alert('Could not load chapter', 'Please try again.', { variant: 'warning' });
    },
  );

  async function finish() {
    const finished = session.current;
    if (finished.isOver) return;
    finished.isOver = true;
    const verdicts = takeMistakeVerdicts();
    const sinceMorning = { ...answeredToday, ...verdicts };
    setAnswered({ day: localDateKey(), verdicts: sinceMorning });

    const pool = await Promise.race([reload(), delay(PATIENCE_MS)]);
    const left = pool && leftOf(pool, sinceMorning);
    const summary = sessionSummary(tally(finished.items, verdicts), left, words, () => {
      if (left) start(left.items);
    });
    // By now the user may be doing something else.
    const isLast = session.current === finished;
    if (summary && isLast && isInFront() && !hasOpenLayer()) dialog.show(summary);
  }

  const onFocus = useEffectEvent(() => void finish());
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);

  return {
    pool: review.pool && leftOf(review.pool),
    start,
    startChapter,
    startingKey: running?.[0].key ?? null,
  };
}
