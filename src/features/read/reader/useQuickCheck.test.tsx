/*
 * Runs the quick check's hook inside a screen with a faked service, and follows it from the
 * request for questions to the answers that are sent. Each test sets the service's reply through
 * openReader, calls start, and reads what the user would see from the props of the returned drill
 * element. The store is opened anew before each test, while the dialog and onDone are shared by
 * all tests and have to be reset.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { Question } from '../../../api/shapes/questions';
import { currentDialog, dialog } from '../../../core/dialog';
import { openLayer } from '../../../core/navigation/openLayers';
import { setUser } from '../../../core/session/authSlice';
import type { LockInDrillProps } from '../../../questions/LockInDrill';
import { openMaterial } from './openMaterial';
import { useQuickCheck } from './useQuickCheck';

const QUESTIONS = 'POST /quiz/questions';
const ANSWERS = 'POST /quiz/save-attempts-batch';

/**
 * The answer index is text here, as the service may send it; the saved attempt below has the
 * number 1.
 */
const known = (id: number): Question => ({ _id: `q${id}`, options: ['A', 'B'], answerIndex: '1' });
const mastered = (id: number): Question => ({
  ...known(id),
  _userStatus: { isSolved: true, isCorrect: true } as Question['_userStatus'],
});
/**
 * Both ends are included: from 8 to 12 makes five questions.
 */
const many = (make: (id: number) => Question, from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, at) => make(from + at));

let phone: ReturnType<typeof openStore>;
const onDone = jest.fn();

beforeEach(() => {
  phone = openStore({ [QUESTIONS]: {}, [ANSWERS]: { body: { success: true } } });
  phone.store.dispatch(setUser({ _id: 'user' }));
  // The dialog lives outside the store, so a message from the previous test would still be open.
  dialog.close();
  onDone.mockClear();
});
afterEach(() => phone.close());

/**
 * Null stands for a request that fails with status 400, an empty list for a successful answer
 * without questions. An undefined subTopicId takes the default.
 */
function openReader(subTopicId = 'a'.repeat(24), sent: Question[] | null = []) {
  phone.service.answers[QUESTIONS] = sent
    ? { body: { success: true, data: { subTopicData: sent } } }
    : { status: 400 };
  const { wrapper, leave } = inScreen(phone);
  const open = openMaterial(
    { subTopicId, mainTopic: 'Polity', title: 'Bills' },
    { topic: 'Parliament' },
  );
  const { result } = renderHook(() => useQuickCheck(open, onDone), { wrapper });
  return {
    result,
    leave,
    // Reads the latest render at each call. Props that were kept from an earlier call belong to an
    // older render.
    drill: () => result.current.drill!.props as LockInDrillProps,
    start: () => act(() => result.current.start()),
  };
}

test.each([
  {
    name: 'only open ones when they fill it',
    sent: [...many(known, 1, 7), ...many(mastered, 8, 12)],
    from: 7,
    count: 5,
  },
  {
    name: 'all when too few are open',
    sent: [...many(mastered, 1, 8), ...many(known, 9, 12)],
    from: 12,
    count: 5,
  },
  {
    name: 'no question without a known answer, without an id or twice',
    sent: [
      known(1),
      known(1),
      { ...known(2), answerIndex: null },
      { ...known(3), options: [] },
      { ...known(4), _id: '' },
    ],
    from: 1,
    count: 1,
  },
])('draws $name', async ({ sent, from, count }) => {
  const { drill, start } = openReader(undefined, sent);
  start();
  await waitFor(() => expect(drill().visible).toBe(true));
  const ids = drill().questions.map(({ _id }) => Number(_id.slice(1)));
  // Five of twelve questions in the second case prove that mastered ones were drawn, as only four
  // are open. In the first case seven are open, so no id may be above 7.
  expect(new Set(ids).size).toBe(count);
  expect(Math.max(...ids)).toBeLessThanOrEqual(from);
});

test('answers are sent together when the check closes', async () => {
  const { result, drill, start } = openReader(undefined, many(known, 1, 5));
  start();
  expect(result.current.isLoading).toBe(true);
  await waitFor(() => expect(drill().visible).toBe(true));
  // Nothing was answered, so closing only empties the deck, and the check can be started again.
  act(() => drill().onClose());
  expect(onDone).not.toHaveBeenCalled();

  start();
  await waitFor(() => expect(drill().visible).toBe(true));
  const [first, second] = drill().questions;
  act(() => drill().onAnswer(first!, 1, true, 4200.4));
  act(() => drill().onAnswer(second!, 0, false, 100));
  expect(phone.service.count(ANSWERS)).toBe(0);
  // Both calls use the close function of the same render. The second one must find that the
  // answers were handled already, which a ref can tell it but a state of that render couldn't.
  const { onClose } = drill();
  act(() => {
    onClose();
    onClose();
  });
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ isDone: true, isLoading: false });
  await waitFor(() => expect(phone.service.count(ANSWERS)).toBe(1));
  const { body } = phone.service.sent.find(({ line }) => line === ANSWERS)!;
  const { attempts } = JSON.parse(body) as { attempts: object[] };
  expect(attempts).toHaveLength(2);
  expect(attempts[0]).toMatchObject({
    userId: 'user',
    questionId: first!._id,
    collectionName: 'Polity',
    mainTopic: 'Polity',
    topic: 'Parliament',
    subTopic: 'Bills',
    subTopicId: 'a'.repeat(24),
    type: '',
    isCorrect: true,
    selectedAnswer: 1,
    correctAnswer: 1,
    timeSpentMs: 4200,
    source: 'quickcheck',
  });
});

test.each([
  [undefined, [], 'No questions available for this subtopic.'],
  [undefined, null, "Couldn't load questions — try again."],
])('for %s with %j it says why there is none', async (subTopicId, sent, message) => {
  const { result, drill, start } = openReader(subTopicId, sent);
  start();
  await waitFor(() => expect(currentDialog()?.message).toBe(message));
  expect(result.current.isLoading).toBe(false);
  expect(drill().visible).toBe(false);
});

// In both halves loading has to end without a visible drill, or the button would stay busy.
test('questions that load late don’t open over a sheet or another screen', async () => {
  const { result, drill, start, leave } = openReader(undefined, many(known, 1, 5));
  start();
  // Opened after the start, while the questions are still on their way.
  const closeSheet = openLayer();
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(drill().visible).toBe(false);
  closeSheet();

  start();
  act(leave);
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(drill().visible).toBe(false);
});
