import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { profileApi } from '../../../api/profileApi';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { failureMessage } from '../../../core/requests/failureMessage';
import { readSnapshotOf } from '../../../core/requests/querySnapshots';
import { useRetry } from '../../../core/requests/useRetry';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { currentUserId } from '../../../core/session/session';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import type { Ticked } from '../../../syllabus/progress';
import { figuresOf, type LevelFigures } from './levelFigures';
import type { FiguresRow } from './mastery';
import type { OpenLevel } from './openLevel';
import type { Refresh } from './useRefreshes';

type Answer = ProfileAnswers['getDetailedAnalytics'];

interface Asked {
  level: 'subjects' | 'topics' | 'subtopics';
  parentId?: string;
}

/** The requests for a level: first its own, then those of the levels above, to which Back leads. */
const askedFor = ({ main, topic }: OpenLevel): Asked[] => [
  ...(topic ? [{ level: 'subtopics', parentId: topic.topicTitle } as const] : []),
  ...(main ? [{ level: 'topics', parentId: main.mainTopic } as const] : []),
  { level: 'subjects' },
];

const keyOf = ({ level, parentId }: Asked) => `${level} ${parentId}`;
const SUBJECTS = keyOf({ level: 'subjects' });

const rowsIn = ({ analytics }: Answer, { level }: Asked): FiguresRow[] | undefined => {
  switch (level) {
    case 'subjects':
      return analytics?.hierarchicalData;
    case 'topics':
      return analytics?.hierarchicalTopics;
    case 'subtopics':
      return analytics?.hierarchicalSubtopics;
  }
};

interface Held {
  rows?: FiguresRow[];
  /** Why the last request failed. */
  failure?: string;
  /** No room is kept for the figures: they were there in the first frame, or the user was new. */
  needNoRoom?: boolean;
}

export interface Figures {
  /** Null until known. */
  figures: LevelFigures | null;
  /** Null while loading, and after a success. */
  failure: string | null;
  /** The figures come when the cards are already shown: without room, they would push those below down. */
  needRoom: boolean;
}

/**
 * The user's figures for the open level. They are held in state, because the request cache drops what no
 * screen subscribes to: going up and down the syllabus must show them at once, also offline.
 */
export function useFigures(
  open: OpenLevel,
  { count, refresh }: Refresh,
  ticked: Ticked | null,
): Figures {
  'use memo'; // Hundreds of rows, looked at again with every tap.
  const dispatch = useThunkDispatch();
  const user = useCurrentUserId();
  const [held, setHeld] = useState({ user, levels: {} as Record<string, Held> });
  if (held.user !== user) setHeld({ user, levels: {} });
  /** The number of the refresh for which each level was last requested. */
  const asked = useRef({ user, levels: new Map<string, number>() });

  const wanted = askedFor(open);
  const wantedText = JSON.stringify(wanted);

  // A layout effect, because the cards would jump if the snapshot came after the first paint.
  useLayoutEffect(() => {
    async function ask(request: Asked, isFirst: boolean) {
      const key = keyOf(request);
      const put = (change: Held) =>
        setHeld((now) => {
          // Somebody else may have signed in meanwhile.
          if (now.user !== user) return now;
          return { user, levels: { ...now.levels, [key]: { ...now.levels[key], ...change } } };
        });
      const args = { userId: user, include: 'hierarchical' as const, ...request };
      if (isFirst) {
        const lastRun = readSnapshotOf<Answer>('getDetailedAnalytics', args);
        if (lastRun) put({ rows: rowsIn(lastRun, request), needNoRoom: true });
      } else {
        put({ failure: undefined });
        // A request in flight may lack the last answers: this waits for it, then asks again.
        await dispatch(profileApi.util.getRunningQueryThunk('getDetailedAnalytics', args));
        if (currentUserId() !== user) return;
      }
      const { initiate } = profileApi.endpoints.getDetailedAnalytics;
      const { data, error } = await dispatch(initiate(args, FORCE_REFETCH));
      // After a failure, `data` is still the earlier answer.
      const rows = error || !data ? undefined : rowsIn(data, request);
      put(rows ? { rows, failure: undefined } : { failure: failureMessage(error) });
    }

    if (asked.current.user !== user) asked.current = { user, levels: new Map() };
    if (!user) return;
    for (const request of JSON.parse(wantedText) as Asked[]) {
      const key = keyOf(request);
      const last = asked.current.levels.get(key);
      if (last === count) continue;
      asked.current.levels.set(key, count);
      void ask(request, last === undefined);
    }
  }, [dispatch, user, count, wantedText]);

  const levels = held.user === user ? held.levels : {};
  const ownKey = keyOf(wanted[0]!);
  const own = levels[ownKey];
  // Cards show figures for ticks, too, so a user with ticks isn't new.
  const isNewUser =
    ticked?.size === 0 && levels[SUBJECTS]?.rows?.every(({ attempted }) => !attempted);
  // Stored, not derived: otherwise, the first answer or tick would make all cards higher.
  if (isNewUser && !own?.needNoRoom)
    setHeld({ user, levels: { ...levels, [ownKey]: { ...own, needNoRoom: true } } });
  const isFocused = useIsFocused();
  useRetry({ isError: isFocused && own?.failure !== undefined, refetch: refresh });
  return {
    figures: own?.rows ? figuresOf(open, own.rows) : null,
    failure: own?.failure ?? null,
    needRoom: !own?.needNoRoom,
  };
}
