import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { useDispatch } from 'react-redux';
import { feedApi } from '../../../api/feedApi';
import { currentUserId } from '../../../core/session/session';
import { createFeedDeck, type DeckOptions, type DeckService } from './feedDeck';

type Dispatch = ThunkDispatch<unknown, unknown, UnknownAction>;

const serviceOf = (dispatch: Dispatch): DeckService => ({
  deal: (asked) =>
    dispatch(feedApi.endpoints.getFeedPage.initiate(asked, { track: false })).unwrap(),
  report(items, user) {
    // After a sign-out the last reports would count for whoever is there now.
    if (currentUserId() !== user) return;
    void dispatch(feedApi.endpoints.recordFeedSeen.initiate(items, { track: false }));
  },
});

/** The deck of an open Feed, and what can be done with it. */
export function useFeedDeck(options: DeckOptions) {
  const dispatch = useDispatch<Dispatch>();
  const [deck] = useState(() => createFeedDeck(serviceOf(dispatch), options));
  const state = useSyncExternalStore(deck.subscribe, deck.getState);
  // Before the next paint, which would show an empty deck, or the old cards under the new filters.
  useLayoutEffect(() => deck.follow(options));
  useLayoutEffect(() => deck.open(), [deck]);
  return { ...deck, ...state };
}

export type Feed = ReturnType<typeof useFeedDeck>;

/** Which card is read. Only what asks for it is drawn when the reader turns to another one. */
export const useCardIndex = ({ subscribe, getIndex }: Feed): number =>
  useSyncExternalStore(subscribe, getIndex);
