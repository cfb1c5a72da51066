import { useState } from 'react';
import { useGetDailyQuizStatusQuery } from '../api/dailyQuizApi';
import { kv, tryStore } from '../core/kv';
import { useCurrentUser } from '../core/session/useCurrentUser';

const SEEN_KEY = 'quizSeenPeriodIndex';
const POLL_MS = 120_000;

function readSeen(): number | null {
  const text = tryStore(() => kv.getString(SEEN_KEY));
  return text === null ? null : Number(text);
}

/** The dot on the Play tab: a daily quiz has begun since the tab was last pressed. */
export function usePlayBadge() {
  const isSignedIn = useCurrentUser() !== null;
  const { current } = useGetDailyQuizStatusQuery(undefined, {
    skip: !isSignedIn,
    pollingInterval: POLL_MS,
    // The answer for a guest doesn't hold for a user who signs in.
    refetchOnMountOrArgChange: true,
    // Only this value: each answer would re-render the whole tab bar.
    selectFromResult: ({ data }) => ({ current: data?.data?.periodIndex }),
  });
  const [seen, setSeen] = useState(readSeen);

  return {
    isShown: isSignedIn && current !== undefined && (seen === null || current > seen),
    markSeen() {
      if (current === undefined) return;
      tryStore(() => kv.set(SEEN_KEY, String(current)));
      setSeen(current);
    },
  };
}
