/*
 * Drives the queue hook of a deck against a store whose service gives scripted answers, and checks
 * that answers are neither lost nor sent twice. A test opens a deck, feeds its queue and lets time
 * pass, then looks at the requests that arrived or at the copies kept for unsent batches. The deck
 * closes before the app does, as closing sends what is left.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { unsavedBatches } from '../api/questionsApi';
import type { Attempt, AttemptsBatch, WaitingFlip } from '../api/shapes/quiz';
import { getQueueLength } from '../core/offline/queueStore';
import { baseApi } from '../core/requests/baseApi';
import { useAttemptQueue } from './useAttemptQueue';

const SAVE = 'POST /quiz/save-attempts-batch';

const passed = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

/** Opens a deck in an app whose service gives this answer. */
function openDeck(answer: Parameters<typeof openStore>[0][string]) {
  const app = openStore({ [SAVE]: answer });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={app.store}>{children}</Provider>
  );
  return { app, ...renderHook(useAttemptQueue, { wrapper }) };
}

test('answers that are in flight when another exam is chosen arrive once', async () => {
  // Does nothing until the request has arrived; from then on it releases the answer that the
  // service holds back.
  let reply = () => {};
  const { app, result, unmount } = openDeck(
    () => new Promise((resolve) => (reply = () => resolve({ body: { success: true } }))),
  );

  result.current.addAttempt({ questionId: 'a' } as Attempt);
  result.current.drainQuietly();
  await passed();
  // The batch is still unanswered when the cache is reset and the deck closes. If either made the
  // queue send it again, the count below would be 2.
  app.store.dispatch(baseApi.util.resetApiState());
  await passed();
  unmount();
  await passed();
  reply();
  await passed();
  expect(app.service.count(SAVE)).toBe(1);
  await app.close();
});

test('there is always exactly one copy of unsent answers, also after a refusal', async () => {
  const { app, result, unmount } = openDeck({ status: 500 });
  const answer = { questionId: 'a' } as Attempt;
  result.current.addAttempt(answer);
  // A lost answer gives an empty list and a doubled one two entries, so one comparison covers
  // both.
  const copies = () => unsavedBatches().flatMap(({ attempts }) => attempts);
  expect(copies()).toEqual([answer]);
  result.current.drainQuietly();
  // Checked without a wait after the drain: the copy of the queue must not go before the one in
  // flight exists.
  expect(copies()).toEqual([answer]);
  unmount();
  await passed();
  expect(copies()).toEqual([answer]);
  expect(getQueueLength()).toBe(1);
  await app.close();
});

test('a removed card is removed, though nobody knew if a question in the same batch was saved', async () => {
  const { app, result, unmount } = openDeck({ body: { success: true } });
  // The service lists the card as saved and the question as not saved, so both flips below change
  // something and must be sent.
  app.service.answers['GET /bookmarks/questions'] = ({ url }) => {
    const isCard = new URL(url).searchParams.get('itemType') === 'flashcard';
    return { body: { data: isCard ? [{ _id: 'card' }] : [], total: 1, totalPages: 1 } };
  };
  const flips = [
    { questionId: 'card', itemType: 'flashcard', isSaved: false },
    { questionId: 'question', itemType: 'mcq', isSaved: true, isUnsure: true },
  ] as WaitingFlip[];
  for (const flip of flips) result.current.flipBookmark(flip);
  await act(() => result.current.drain());
  const [saved] = app.service.sent.filter(({ line }) => line === SAVE);
  const { bookmarkOps } = JSON.parse(saved!.body) as AttemptsBatch;
  expect(bookmarkOps!.map(({ questionId }) => questionId)).toEqual(['card', 'question']);
  unmount();
  await app.close();
});
