import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import type { AttemptsBatch } from '../../../api/shapes/quiz';
import { currentDialog, dialog } from '../../../core/dialog';
import { setUser } from '../../../core/session/authSlice';
import { createAttemptQueue } from '../../../questions/attemptQueue';
import { useLockInDrill } from './useLockInDrill';

const QUESTIONS = 'POST /quiz/questions';
const meta = { subTopicId: 'a'.repeat(24) } as QuizMeta;
const questions = ['a', 'b', 'c', 'd', 'e'].map((_id): Question => ({
  _id,
  options: ['A', 'B'],
  answerIndex: '1',
}));

let phone: ReturnType<typeof openStore>;
const send = jest.fn<Promise<void>, [AttemptsBatch]>(() => Promise.resolve());
const queue = createAttemptQueue(send);
const onAnswered = jest.fn();

beforeEach(() => {
  phone = openStore({ [QUESTIONS]: { body: { success: true, data: { subTopicData: [] } } } });
  phone.store.dispatch(setUser({ _id: 'user' }));
  dialog.close();
});
afterEach(() => phone.close());

const openDeck = (deck: Question[], picked: string[] = []) => {
  const { wrapper, leave } = inScreen(phone);
  const rendered = renderHook(
    (picks: string[]) =>
      useLockInDrill({
        questions: deck,
        meta,
        origin: { dailyPeriodIndex: 7 },
        question: deck[0]!,
        isPicked: ({ _id }) => picks.includes(_id),
        queue,
        onAnswered,
      }),
    { wrapper, initialProps: picked },
  );
  return { ...rendered, leave };
};

test('three of the deck are asked at once; answers wait for the next batch', async () => {
  const { result } = openDeck(questions, ['a']);
  act(() => result.current.start());
  expect(phone.service.count(QUESTIONS)).toBe(0);
  const { drill } = result.current;
  expect(drill.visible).toBe(true);
  expect(new Set(drill.questions).size).toBe(3);

  const [asked] = drill.questions;
  act(() => drill.onAnswer(asked!, 1, true, 4200));
  expect(onAnswered).toHaveBeenCalledWith(asked, 1, true);
  expect(send).not.toHaveBeenCalled();
  await queue.drain();
  expect(send.mock.calls[0]![0].attempts).toEqual([
    expect.objectContaining({
      userId: 'user',
      questionId: asked!._id,
      subTopicId: meta.subTopicId,
      isCorrect: true,
      selectedAnswer: 1,
      correctAnswer: 1,
      timeSpentMs: 4200,
      source: 'drill',
      // The answer also counts for the daily quiz to which the deck belongs.
      dailyQuizPeriodIndex: 7,
    }),
  ]);
  act(() => drill.onClose());
  expect(result.current.drill.visible).toBe(false);
});

test('with too few left the subtopic is searched; what was answered meanwhile is not asked', async () => {
  phone.service.answers[QUESTIONS] = {
    body: { success: true, data: { subTopicData: questions.slice(0, 4) } },
  };
  const { result, rerender } = openDeck(questions.slice(0, 3), ['a']);
  act(() => result.current.start());
  expect(result.current.isSearching).toBe(true);
  rerender(['a', 'b']);
  await waitFor(() => expect(result.current.drill.visible).toBe(true));
  expect(result.current.drill.questions.map(({ _id }) => _id).sort()).toEqual(['c', 'd']);
  expect(result.current.isSearching).toBe(false);

  const { questions: asked, onAnswer } = result.current.drill;
  act(() => asked.forEach((question) => onAnswer(question, 1, true, 100)));
  await queue.drain();
  const windows = send.mock.lastCall![0].attempts!.map(({ questionId, dailyQuizPeriodIndex }) => [
    questionId,
    dailyQuizPeriodIndex,
  ]);
  expect(windows.sort()).toEqual([
    ['c', 7],
    ['d', undefined],
  ]);
});

test.each([
  {
    name: 'finds nothing',
    answer: { body: { success: true, data: { subTopicData: [] } } },
    title: 'No similar questions',
  },
  { name: 'fails', answer: { status: 400 }, title: 'Load failed' },
  { name: 'has no connection', answer: 'unreachable' as const, title: 'Load failed' },
])('a search that $name says "$title"', async ({ answer, title }) => {
  phone.service.answers[QUESTIONS] = answer;
  const { result } = openDeck(questions.slice(0, 1));
  act(() => result.current.start());
  await waitFor(() => expect(currentDialog()?.title).toBe(title));
  expect(result.current.isSearching).toBe(false);
  expect(result.current.drill.visible).toBe(false);
});

test.each([
  { then: 'is closed', found: 0 },
  { then: 'lies under another screen', found: 4 },
  { then: 'shows its summary', found: 4 },
])('a search whose deck $then by its end opens nothing', async ({ then, found }) => {
  let answer = () => {};
  phone.service.answers[QUESTIONS] = () =>
    new Promise((resolve) => {
      const body = { success: true, data: { subTopicData: questions.slice(0, found) } };
      answer = () => resolve({ body });
    });
  const { result, leave, unmount } = openDeck(questions.slice(0, 1));
  act(() => result.current.start());
  await waitFor(() => expect(phone.service.count(QUESTIONS)).toBe(1));
  if (then === 'is closed') unmount();
  else act(then === 'shows its summary' ? result.current.drill.onClose : leave);
  answer();
  await waitFor(() => {
    const [search] = Object.values(phone.store.getState().baseApi.queries);
    expect(search?.status).toBe('fulfilled');
  });
  expect(currentDialog()).toBeNull();
  expect(result.current.drill.visible).toBe(false);
});
