/*
 * Checks when a requested deck may open and when a practised one resumes. Two buttons of one
 * screen share the mocked request and opener, and a test decides when a request is answered, so
 * answers can come late or out of order. The last cases need no screen: they save a session and
 * read what is left of it.
 */
import { act, renderHook } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { navigationRef } from '../core/navigation/navigationRef';
import { openLayer } from '../core/navigation/openLayers';
import type { Question } from '../api/shapes/questions';
import { deckKey, readQuizSession, saveQuizSession } from './quizSessions';
import { continuePractice, useDeck } from './useDeck';

let phone: ReturnType<typeof openStore>;
// The latest request lives in the module and outlasts a test. That has no effect on the next one,
// as it is compared by identity and a start makes a new array.
beforeEach(() => {
  phone = openStore({});
});
afterEach(() => phone.close());

/** `other` is a second button of the same screen. */
function openDecks() {
  const answer: Record<string, () => void> = {};
  const request = jest.fn(
    (name: string) =>
      new Promise<string>((resolve) => {
        // Keyed by name: asking for the same name again replaces the resolver, so only the newer
        // request can be answered.
        answer[name] = () => resolve(`${name} deck`);
      }),
  );
  const open = jest.fn();
  const { wrapper, leave } = inScreen(phone);
  const { result } = renderHook(
    () => ({ one: useDeck(request, open), other: useDeck(request, open) }),
    { wrapper },
  );
  return {
    request,
    open,
    leave,
    running: () => result.current.one.running,
    ask: (name: string, button: 'one' | 'other' = 'one') =>
      act(() => void result.current[button].start(name)),
    answer: (name: string) => act(async () => answer[name]!()),
  };
}

test('only the deck that was requested last opens, and a double tap sends one request', async () => {
  const { request, open, running, ask, answer } = openDecks();
  ask('wrong');
  ask('wrong');
  ask('correct');
  // The second tap has the same arguments as the request in flight, so it isn't sent.
  expect(request.mock.calls).toEqual([['wrong'], ['correct']]);
  await answer('wrong');
  expect(open).not.toHaveBeenCalled();
  expect(running()).toEqual(['correct']);
  await answer('correct');
  expect(open.mock.calls).toEqual([['correct deck', 'correct']]);
  expect(running()).toBeNull();
});

test('of two buttons, the one that was pressed last opens its deck', async () => {
  const { request, open, running, ask, answer } = openDecks();
  ask('cards');
  ask('questions', 'other');
  await answer('cards');
  expect(open).not.toHaveBeenCalled();
  // The first button stops waiting though its deck was dropped.
  expect(running()).toBeNull();

  // The first button's request was answered, so "cards" is sent again. "questions" is still in
  // flight and isn't, and the last tap only makes "cards" the latest again: three requests in all.
  ask('cards');
  ask('questions', 'other');
  ask('cards');
  await answer('questions');
  await answer('cards');
  expect(open.mock.calls).toEqual([['cards deck', 'cards']]);
  expect(request.mock.calls).toEqual([['cards'], ['questions'], ['cards']]);
});

test('a deck that comes late opens over neither a sheet nor another screen', async () => {
  const { open, running, leave, ask, answer } = openDecks();
  ask('first');
  const closeLayer = openLayer();
  // The answer comes while the sheet is open, which drops the deck for good: closing the sheet
  // doesn't bring it back.
  await answer('first');
  closeLayer();
  ask('second');
  // Leaving fires the blur that cancels the request.
  act(leave);
  expect(running()).toBeNull();
  // After coming back, the user is doing something else: no deck opens.
  act(() => navigationRef.goBack());
  await answer('second');
  expect(open).not.toHaveBeenCalled();
});

test.each([
  ['a deck continues where it was left', ['a'], 1],
  ['a deck that was answered begins anew', ['a', 'b'], undefined],
])('%s', (_, answered, index) => {
  const questions = ['a', 'b'].map((_id) => ({ _id }) as Question);
  const key = deckKey(questions);
  const statusMap = Object.fromEntries(answered.map((id) => [id, 'correct' as const]));
  // With one of two questions answered the session stays, at index 1; with both answered it is
  // cleared, so reading it gives undefined.
  saveQuizSession(key, { index: 1, selected: {}, statusMap });
  continuePractice({ questions });
  expect(readQuizSession(key)?.index).toBe(index);
});
