import { useLayoutEffect } from 'react';
import { SAVE_GAME_PROGRESS, useGetGameProgressQuery } from '../../../api/arenaApi';
import { unsentFor } from '../../../core/offline/unsentWrites';
import { waitingFor } from '../../../core/offline/queueStore';
import { isSyncing } from '../../../core/offline/writeQueue';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { applyServerBests, applyServerDaily, applyServerWeekly, weekKey } from './records';

/** The service may lack what was just played; once it has that, it is asked again. */
const isServiceBehind = () =>
  isSyncing() || waitingFor(SAVE_GAME_PROGRESS).length + unsentFor(SAVE_GAME_PROGRESS).length > 0;

/**
 * Brings the phone's records up to those of the player's other phones. Guests have none. Gives what the
 * records wait for: until that has come, a record that isn't there may be on another phone.
 */
export function useServerRecords() {
  const isGuest = useCurrentUser() === null;
  const asked = useGetGameProgressQuery(undefined, { skip: isGuest });
  // Never those of another player of this phone.
  const { currentData: data, isFetching, isError, startedTimeStamp = 0 } = asked;

  // Before anything is drawn with the old ones.
  useLayoutEffect(() => {
    // One that came too early for an update is followed by the next request at once.
    if (!data?.progress || isFetching || isError) return;
    const { bests, dailyDone, weekly } = data.progress;
    applyServerBests(bests);
    applyServerDaily(dailyDone);
    // These replace the phone's own points. Offline, the phone gives an answer of an earlier day.
    const isKept = data.answeredAt < startedTimeStamp;
    if (isKept || isServiceBehind()) return;
    // Without points of this week it has taken none.
    const week = weekKey();
    applyServerWeekly(weekly?.key === week ? weekly : { key: week, total: 0, runs: 0 });
  }, [data, isFetching, isError, startedTimeStamp]);
  return isGuest ? [] : [asked];
}
