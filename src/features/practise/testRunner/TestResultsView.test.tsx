/*
 * Checks the result page of a finished test against a fake service: the figures for a guest, the
 * comparison with earlier tests, and a history that can't be loaded. All cases share one scored
 * summary, so the expected numbers follow from the picks below. What differs is the history that
 * the service answers with and whether a user is signed in.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import type { Question } from '../../../api/shapes/questions';
import { baseApi } from '../../../core/requests/baseApi';
import { setCredentials } from '../../../core/session/authSlice';
import { scoreTest } from './scoreTest';
import { TestResultsView } from './TestResultsView';

const HISTORY = 'GET /profile/test-history/me';

const meta = {
  mainTopic: 'Polity',
  topic: 'Constitution',
  subTopic: 'Preamble',
  subTopicId: 'f'.repeat(24),
  collectionName: 'Polity',
  type: 'subject',
} as const;
/**
 * Option 1 is right in each question. The first four are easy and the other six hard.
 */
const questions = Array.from({ length: 10 }, (_, index): Question => ({
  _id: `q${index}`,
  question: `Question ${index}`,
  options: ['No', 'Yes'],
  answerIndex: 1,
  difficulty: index < 4 ? 'EASY' : 'HARD',
}));
/**
 * Six right picks, three wrong ones, and none for q9, which is thus skipped. The score is 6 - 3 ×
 * 0.25 = 5.25, and the accuracy 6 of 10, or 60%.
 */
const picks = [1, 1, 1, 1, 1, 1, 0, 0, 0];
const summary = scoreTest({
  questions,
  meta,
  answers: Object.fromEntries(picks.map((pick, index) => [`q${index}`, pick])),
  flags: new Set(['q9']),
  time: { total: 60_000, byQuestion: {} },
  startedAt: 0,
  endedAt: 60_000,
});

let app: ReturnType<typeof openStore>;
const practised = jest.fn();
afterEach(() => app.close());

/**
 * An empty user opens the page as a guest: the default applies only to a missing argument, and the
 * empty string then skips the sign-in. The credentials are set before rendering, so the first
 * render already knows the user.
 */
function open(history: Parameters<typeof openStore>[0][string], user = 'me') {
  app = openStore({ [HISTORY]: history });
  if (user) app.store.dispatch(setCredentials({ user: { _id: user }, token: 'token' }));
  render(
    <Provider store={app.store}>
      <TestResultsView
        summary={summary}
        title="Preamble"
        fontPx={16}
        onExit={() => {}}
        onRetake={() => {}}
        onPracticeWrong={practised}
      />
    </Provider>,
  );
}
const texts = (pattern: RegExp) => screen.getAllByText(pattern).map(({ props }) => props.children);
const tests = (...all: object[]) => ({ body: { success: true, data: all } });
/**
 * The time has no zone, so JavaScript reads it as local time, and the clock text expected below is
 * the same in any time zone.
 */
const earlier = { _id: 'a', testEndTime: 1, accuracy: 40, createdAt: '2026-12-17T16:44:00' };

test('a guest sees and hears the figures of the test, and nothing is asked', async () => {
  open(tests(), '');
  await screen.findByText('Score 5.25 of 10. 6 correct, 3 wrong, 1 skipped. Accuracy 60%');
  expect(screen.getByText('Score 5.25 / 10')).toBeTruthy();
  // Only answered questions count: the hard ones have 2 right of 5, because the skipped q9 is left
  // out, and the easy ones 4 of 4.
  expect(texts(/\/\d correct$/)).toEqual(['2/5 correct', '4/4 correct']);
  expect(screen.getByText('Flagged for Review (1)')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Practice Wrong Questions (3)' }));
  // What each wrong question must carry into practice: solved, but wrong once.
  const missed = { isSolved: true, isCorrect: false, wrongCount: 1 };
  expect(practised).toHaveBeenCalledWith(
    ['q6', 'q7', 'q8'].map((_id) =>
      expect.objectContaining({ _id, _userStatus: expect.objectContaining(missed) }),
    ),
    60_000,
  );
  expect(screen.queryByRole('tab', { name: 'Test History' })).toBeNull();
  // A guest has no history to ask for, so not even one request may be sent.
  expect(app.service.sent).toEqual([]);
});

test('nothing is compared before the service has this test', async () => {
  // Neither entry has the end time of this test, 60,000, so the service doesn't have it yet.
  open(tests(earlier, { ...earlier, _id: 'b', accuracy: 10 }));
  fireEvent.press(screen.getByRole('tab', { name: 'Test History' }));
  expect(await screen.findAllByText(/^Dec 17, 2026, 04:44\sPM$/)).toHaveLength(2);
  fireEvent.press(screen.getByRole('tab', { name: 'Question Analysis' }));
  // The history has loaded by now, as the rows above prove, so the comparison is missing by choice
  // and not because data is still on its way.
  expect(screen.queryByText(/vs last|Accuracy Trend/)).toBeNull();

  // Now the newest entry ends at 60,000 like this test. Its 60% against the earlier 40% gives a
  // rise of 20%.
  app.service.answers[HISTORY] = tests({ _id: 'c', testEndTime: 60_000, accuracy: 60 }, earlier);
  // Makes the mounted query ask again, which picks up the answer replaced above.
  act(() => void app.store.dispatch(baseApi.util.invalidateTags(['TestHistory'])));
  expect(await screen.findByText('▲20% vs last')).toBeTruthy();
  expect(screen.getByText('Accuracy Trend — last 2 attempts')).toBeTruthy();
});

test('a history that fails to load is not called empty', async () => {
  open({ status: 500 });
  fireEvent.press(screen.getByRole('tab', { name: 'Test History' }));
  expect(await screen.findByText('Server error occurred. Please try again later.')).toBeTruthy();
  // Changed before the retry, so the second request succeeds with an empty list and only then may
  // the page say that there are no attempts.
  app.service.answers[HISTORY] = tests();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(await screen.findByText('No previous test attempts found')).toBeTruthy();
});
