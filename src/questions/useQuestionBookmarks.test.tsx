/*
 * Checks that a bookmark made in one start of the app is still shown by the next one, until its
 * mark expires. Each start builds a new store, and the question keeps its loaded `isBookmarked:
 * false`, so a true after the restart can come only from a mark kept outside the store.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import type { Question, QuizMeta } from '../api/shapes/questions';
import { authReducer, setUser } from '../core/session/authSlice';
import { createAttemptQueue } from './attemptQueue';
import { bookmarkMarksReducer } from './bookmarkMarks';
import { useQuestionBookmarks } from './useQuestionBookmarks';

/**
 * `toggle` tests the subtopic's id against `OBJECT_ID_RE`: with an id that fails, it would show an
 * alert and flip nothing.
 */
const meta = { mainTopic: 'Polity', subTopicId: 'f'.repeat(24) } as QuizMeta;
const question = { _id: 'a', _userStatus: { isBookmarked: false } } as Question;

/** Reads the bookmarks after a start of the app. */
function start() {
  const store = configureStore({
    reducer: { auth: authReducer, bookmarkMarks: bookmarkMarksReducer },
  });
  // Without a user, `toggle` returns before it does anything.
  store.dispatch(setUser({ _id: 'me' }));
  const queue = createAttemptQueue(() => Promise.resolve());
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );
  return renderHook(() => useQuestionBookmarks(meta, queue), { wrapper }).result;
}

test('a saved question stays saved in a deck that a restart brings back as it was loaded', () => {
  // The fake timers replace `Date` as well, so advancing them by 30 days also ages the mark.
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  const first = start();
  act(() => first.current.toggle(question));
  expect(start().current.isBookmarked(question)).toBe(true);
  // After a month, marks expire: no deck is resumed any more, and the service's state counts.
  jest.advanceTimersByTime(30 * 24 * 60 * 60 * 1000);
  expect(start().current.isBookmarked(question)).toBe(false);
});
