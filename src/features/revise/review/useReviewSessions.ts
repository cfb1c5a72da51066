import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { localDateKey } from '../../../core/dates';
import { dialog } from '../../../core/dialog';
import { displayText } from '../../../core/displayText';
import { delay } from '../../../core/timeout';
import { kv } from '../../../core/kv';
import { useUncoveredCheck } from '../../../core/navigation/useUncoveredCheck';
import { useToday } from '../../../core/useToday';
import {
  MISTAKES_VERDICTS_KEY,
  takeMistakeVerdicts,
  type MistakesVerdicts,
} from '../../../questions/mistakeVerdicts';
import { startPractice, useDeck } from '../../../questions/useDeck';
import {
  poolWithoutKnown,
  poolOf,
  reviewDeck,
  sessionSummary,
  type ChapterName,
  type Pool,
  type ReviewItem,
} from './reviewPool';
import type { ReviewWords } from './reviewWords';

/** If reloading takes longer than this, the results are shown without the number of questions left. */
const PATIENCE_MS = 5_000;
const NO_VERDICTS: MistakesVerdicts = {};

interface Review<Item> {
  words: ReviewWords;
  /** The questions as last loaded. */
  pool: Pool<Item> | undefined;
  /** Resolves to undefined if loading fails. */
  reload: () => Promise<Pool<Item> | undefined>;
  /** Loads the questions of one chapter. Rejects if loading fails. */
  loadChapter: (chapter: { mainTopic: string; topic: string }) => Promise<Item[]>;
  /** The service's total still includes questions that were answered correctly today. */
  totalIncludesKnown?: boolean;
  /** Sums up a session in a few lines. */
  tally: (items: Item[], verdicts: MistakesVerdicts) => string[];
}

export interface ReviewSessions<Item> {
  /** The questions to review; undefined until they are loaded. */
  pool: Pool<Item> | undefined;
  start: (items: Item[]) => void;
  /** Loads the chapter's questions first. */
  startChapter: (chapter: ChapterName) => Promise<void>;
  /** The key of the chapter that is being loaded. */
  startingKey: string | null;
}

/** Starts sessions in the practice runner, and shows their results when the user returns. */
export function useReviewSessions<Item extends ReviewItem>(
  review: Review<Item>,
): ReviewSessions<Item> {
  const { words, reload, loadChapter, totalIncludesKnown, tally } = review;
  const navigation = useNavigation();
  const isUncovered = useUncoveredCheck();
  /** The newest session, which may be a chapter that is still loading. */
  const session = useRef<{ items: Item[]; isOver?: boolean }>({ items: [], isOver: true });

  // A question is asked only once a day. The list can be older than the last answers, because it comes from the
  // phone's cache or was already in flight: so answered questions are filtered out.
  const today = useToday();
  const [answered, setAnswered] = useState({ day: today, verdicts: NO_VERDICTS });
  const answeredToday = answered.day === today ? answered.verdicts : NO_VERDICTS;
  const leftOf = (pool: Pool<Item>, verdicts = answeredToday) =>
    totalIncludesKnown
      ? poolWithoutKnown(pool, verdicts)
      : poolOf(pool.items, pool.total, verdicts);

  function start(items: Item[]) {
    if (!items.length) return;
    session.current = { items };
    kv.delete(MISTAKES_VERDICTS_KEY);
    startPractice(reviewDeck(items, words));
  }

  const { start: startChapter, running } = useDeck(
    ({ mainTopic, topic }: ChapterName) => {
      session.current = { items: [], isOver: true };
      return loadChapter({ mainTopic, topic }).catch(() => null);
    },
    (found, { mainTopic, topic }) => {
      const left = poolOf(found ?? [], 0, answeredToday).items;
      if (left.length) start(left);
      else if (found)
        dialog.alert(words.nothingThere, words.nothingIn(displayText(topic || mainTopic)));
      else dialog.alert('Could not load chapter', 'Please try again.', { variant: 'warning' });
    },
  );

  async function finish() {
    const finished = session.current;
    if (finished.isOver) return;
    finished.isOver = true;
    const verdicts = takeMistakeVerdicts();
    const verdictsToday = { ...answeredToday, ...verdicts };
    setAnswered({ day: localDateKey(), verdicts: verdictsToday });

    const pool = await Promise.race([reload(), delay(PATIENCE_MS)]);
    const left = pool && leftOf(pool, verdictsToday);
    const summary = sessionSummary(tally(finished.items, verdicts), left, words, () => {
      if (left) start(left.items);
    });
    // The user may already be doing something else.
    const isLast = session.current === finished;
    if (summary && isLast && isUncovered()) dialog.show(summary);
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
