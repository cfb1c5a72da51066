import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { item } from '../../../jest/samplePlan';
import { currentDialog, dialog } from '../../core/dialog';
import { setCredentials } from '../../core/session/authSlice';
import { useDueTodos } from './useDueTodos';
import { usePlanQuiz } from './usePlanQuiz';

const TODAY = '2026-12-24';

let phone: ReturnType<typeof openStore>;
function signedIn(answers: Parameters<typeof openStore>[0]) {
  phone = openStore(answers);
  phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  return inScreen(phone);
}
afterEach(async () => {
  dialog.close();
  await phone.close();
});

test('what is due goes on the to-do list once, whatever is pressed and however often it fails', async () => {
  const due = [
    item('Basics', TODAY),
    // Of one title, in another chapter.
    { ...item('Basics', TODAY), topic: 'Parliament' },
    ...Array.from({ length: 10 }, (_, index) => item(`S${index}`, TODAY)),
  ];
  const made: string[] = [];
  let asked = 0;
  const { wrapper } = signedIn({
    'POST /todos': async (request) => {
      asked += 1;
      if (asked === 2 || asked === 5) return { status: 500, body: {} };
      const { text } = (await request.json()) as { text: string };
      made.push(text);
      return { body: { todo: { _id: text, text } } };
    },
  });
  const tell = jest.fn();
  const { result } = renderHook(() => useDueTodos(tell), { wrapper });
  const press = () => act(() => result.current.addTodos(due, TODAY));

  await act(async () => {
    const { addTodos } = result.current;
    await Promise.all([addTodos(due, TODAY), addTodos(due, TODAY)]);
  });
  expect(made).toHaveLength(8);
  expect(tell.mock.calls).toEqual([['error', 'To-Do', "Couldn't add to to-do list"]]);

  await press();
  expect(tell).toHaveBeenLastCalledWith(
    'success',
    'To-Do',
    "Today's syllabus added to your to-do list",
  );
  expect(made.sort()).toEqual([
    'Basics — Polity',
    'Basics — Polity',
    ...Array.from({ length: 8 }, (_, index) => `S${index} — Polity`),
  ]);
});

test('to-dos that are added late are not told over another screen', async () => {
  const { wrapper, leave } = signedIn({ 'POST /todos': { body: { todo: {} } } });
  const tell = jest.fn();
  const { result } = renderHook(() => useDueTodos(tell), { wrapper });
  await act(async () => {
    const adding = result.current.addTodos([item('Rights', TODAY)], TODAY);
    leave();
    await adding;
  });
  expect(phone.service.sent).toHaveLength(1);
  expect(tell).not.toHaveBeenCalled();
});

test.each([
  [
    'no question',
    { body: { data: { subTopicData: [] } } },
    "No questions found for today's topics.",
  ],
  ['no answer', { status: 500, body: {} }, "Couldn't start the quiz. Please try again."],
])('a quiz with %s says so', async (_, answer, message) => {
  const { wrapper } = signedIn({ 'POST /quiz/questions': answer });
  const { result } = renderHook(() => usePlanQuiz(), { wrapper });
  act(() => result.current.startQuiz([item('Rights', TODAY)], 'test'));
  expect(result.current.launching).toBe('test');
  await waitFor(() => expect(currentDialog()).toMatchObject({ title: 'Quiz', message }));
  await waitFor(() => expect(result.current.launching).toBeNull());
});
