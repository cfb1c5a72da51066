import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { feedApi } from '../../../api/feedApi';
import { useThunkDispatch, type AppDispatch } from '../../../core/requests/useThunkDispatch';
import { currentUserId } from '../../../core/session/session';
import { createFeedDeck, type DeckOptions, type DeckService } from './feedDeck';

const serviceOf = (dispatch: AppDispatch): DeckService => ({
  deal: (asked) =>
    dispatch(feedApi.endpoints.getFeedPage.initiate(asked, { track: false })).unwrap(),
  report(items, user) {
    // After a change of user, the last reports would count for the new one.
    if (currentUserId() !== user) return;
    void dispatch(feedApi.endpoints.recordFeedSeen.initiate(items, { track: false }));
  },
});

/** The deck of an open Feed, with its functions. */
export function useFeedDeck(options: DeckOptions) {
  const dispatch = useThunkDispatch();
  const [store] = useState(() => createFeedDeck(serviceOf(dispatch), options));
  const state = useSyncExternalStore(store.subscribe, store.getState);
  // A layout effect: the next paint would show an empty deck, or the old cards under the new filters.
  useLayoutEffect(() => store.follow(options));
  useLayoutEffect(() => store.open(), [store]);
  return { ...store, ...state };
}

export type FeedDeck = ReturnType<typeof useFeedDeck>;

/** The index of the current card. Only components that use it re-render at each turn. */
export const useCardIndex = ({ subscribe, getIndex }: FeedDeck): number =>
  useSyncExternalStore(subscribe, getIndex);
