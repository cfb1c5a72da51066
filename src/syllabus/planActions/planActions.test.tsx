/*
 * Tests the to-do button, the search for tasks of studied chapters and the start of a quiz. The
 * hooks run against a store whose service answers are faked. `signedIn` opens that store and has
 * to come before `openButton`, which needs its wrapper. The POST answer writes to `listed` and the
 * GET answer reads it, so a later press finds what an earlier one created.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { item, planOf, tick } from '../../../jest/samplePlan';
import type { TodoItem } from '../../api/shapes/organisers';
import type { PlanItem } from '../../api/shapes/study';
import { currentDialog, dialog } from '../../core/dialog';
import { setCredentials } from '../../core/session/authSlice';
import { buildStudiedSet } from '../plan/planUnits';
import { studiedTodos } from './dueTodos';
import { useDueTodos } from './useDueTodos';
import type { ShowMessage } from './usePlanActions';
import { usePlanQuiz } from './usePlanQuiz';

const TODAY = '2026-12-24';

/**
 * Replaced by each `signedIn`. Tests reach through it to change answers, count requests or sign in
 * another user midway.
 */
let phone: ReturnType<typeof openStore>;
function signedIn(answers: Parameters<typeof openStore>[0]) {
  phone = openStore(answers);
  // The title must equal the `exam` of the sample tasks below, as a task is matched by its text
  // and exam together.
  const user = { _id: 'a', selectedExam: { title: 'Civil Services' } as never };
  phone.store.dispatch(setCredentials({ user, token: 'token' }));
  return inScreen(phone);
}
afterEach(async () => {
  // A dialog left open would be seen by `currentDialog` in the next test.
  dialog.close();
  await phone.close();
});

/** The to-do list of the service. */
let listed: TodoItem[];
/** A task as the button creates it. */
const todo = (text: string, more: Partial<TodoItem> = {}): TodoItem => ({
  _id: `${listed.length} ${text}`,
  text,
  exam: 'Civil Services',
  priority: 'high',
  dueDate: TODAY,
  isCompleted: false,
  isPinned: false,
  pinnedAt: null,
  createdAt: `${TODAY}T06:00:00.000Z`,
  ...more,
});
const LIST = {
  'GET /todos': () => ({ body: { todos: listed, page: 1, pages: 1, total: listed.length } }),
  'POST /todos': async (request: Request) => {
    const { text, ...sent } = (await request.json()) as TodoItem;
    listed = [todo(text, sent), ...listed];
    return { body: { success: true } };
  },
};
/**
 * Sorted, as the tasks are sent at the same time and their order in the list says nothing.
 */
const texts = () => listed.map(({ text }) => text).sort();
const ADDED = "Today's syllabus added to your to-do list";
const THERE = "Today's syllabus is on your to-do list already";
const several = (count: number) =>
  Array.from({ length: count }, (_, index) => item(`S${index}`, TODAY));

beforeEach(() => {
  listed = [];
});

function openButton(wrapper: ReturnType<typeof signedIn>['wrapper']) {
  const showMessage = jest.fn<void, Parameters<ShowMessage>>();
  const { result } = renderHook(() => useDueTodos(showMessage), { wrapper });
  const press = (due: PlanItem[]) => result.current.addTodos(due, TODAY);
  // `press` waits for the whole run inside `act`. `pressOnly` leaves that to the test, which can
  // then start two runs together or leave the screen during one.
  return { press: (due: PlanItem[]) => act(() => press(due)), pressOnly: press, showMessage };
}
/**
 * Empties the mock while reading it, so a second call returns only the messages shown since the
 * first.
 */
const shownMessages = ({ showMessage }: ReturnType<typeof openButton>) =>
  showMessage.mock.calls.splice(0).map(([, , message]) => message);

test('each chapter that is due gets one task, however often it fails, on whatever screen', async () => {
  // The last one has the title of the first, in another chapter.
  const due = [...several(11), { ...item('S0', TODAY), topic: 'Parliament' }];
  // Twelve chapters are due and ten are sent at a press. As the second and fifth requests fail,
  // eight tasks are created, and the next press adds the other four.
  let requestCount = 0;
  const { wrapper } = signedIn({
    ...LIST,
    'POST /todos': async (request) => {
      requestCount += 1;
      return requestCount === 2 || requestCount === 5
        ? { status: 500, body: {} }
        : LIST['POST /todos'](request);
    },
  });
  const first = openButton(wrapper);
  await act(async () => {
    // Both presses come before the first run has ended. A second run would have sent the four
    // missing chapters and raised the count above ten.
    await Promise.all([first.pressOnly(due), first.pressOnly(due)]);
  });
  expect([requestCount, shownMessages(first)]).toEqual([10, ["Couldn't add to to-do list"]]);
  await first.press(due);
  expect(shownMessages(first)).toEqual([ADDED]);
  const all = due.map(({ subTopic }) => `${subTopic} — Polity`).sort();
  expect(texts()).toEqual(all);

  // Another instance of the hook stands for another screen. It knows the tasks only from the
  // service's list.
  const second = openButton(wrapper);
  await second.press(due);
  expect([shownMessages(second), texts()]).toEqual([[THERE], all]);
});

test('ten at a press, also if two screens add them, and what was deleted only once nothing else is left', async () => {
  const { wrapper } = signedIn(LIST);
  const due = several(21);
  const [today, planner] = [openButton(wrapper), openButton(wrapper)];
  await act(async () => {
    await Promise.all([today.pressOnly(due), planner.pressOnly(due)]);
  });
  // The runs queue up. The first adds 10 and omits 11, hence 10 of 21. The second finds those,
  // adds 10 of the 11 missing and omits one, hence 20 of 21.
  expect([shownMessages(today), shownMessages(planner)]).toEqual([
    ['10 of 21 chapters added'],
    ['20 of 21 chapters added'],
  ]);
  // Now 19 tasks are left, and S3 and S20 are missing. S3 is stored as added today, so the next
  // press adds S20 alone.
  listed = listed.filter(({ text }) => text !== 'S3 — Polity');
  // Opened again, as after a restart.
  const later = openButton(wrapper);
  await later.press(due);
  expect([shownMessages(later), texts().includes('S3 — Polity'), listed.length]).toEqual([
    [ADDED],
    false,
    20,
  ]);
  // S3 is the only one missing by now, so it is added although it was deleted.
  await later.press(due);
  expect([shownMessages(later), texts().includes('S3 — Polity'), listed.length]).toEqual([
    [ADDED],
    true,
    21,
  ]);
});

const EARLIER = '2026-12-20';

// An open task counts whatever its due day. A completed one counts only if that day isn't before
// the planned one: 24 December against 24 December does, 20 December doesn't.
test.each<[string, PlanItem, Partial<TodoItem>, isThere: boolean]>([
  ['done today', item('Rights', TODAY), { isCompleted: true }, true],
  ['still open since an earlier day', item('Rights', EARLIER), { dueDate: EARLIER }, true],
  ['put off', item('Rights', TODAY), { dueDate: '2026-12-27T00:00:00.000Z' }, true],
  [
    'done before its chapter was planned anew',
    item('Rights', TODAY),
    { dueDate: EARLIER, isCompleted: true },
    false,
  ],
  ['of another exam', item('Rights', TODAY), { exam: 'Forest Services' }, false],
])('a task that is %s', async (_, due, more, isThere) => {
  listed = [todo('Rights — Polity', more)];
  const { wrapper } = signedIn(LIST);
  const button = openButton(wrapper);
  await button.press([due]);
  // A task that counts stays the only one. Otherwise a second task is created beside it.
  expect([shownMessages(button), listed.length]).toEqual(isThere ? [[THERE], 1] : [[ADDED], 2]);
});

// A task of another exam is dropped before any chapter is compared. A reworded one finds no
// chapter under its text, which counts as not studied.
test.each<[string, string[], Partial<TodoItem>, isStudied: boolean]>([
  ['its chapter is', ['Rights'], {}, true],
  ['only another is', ['Duties'], {}, false],
  ['another exam has a chapter of that title', ['Rights'], { exam: 'Forest Services' }, false],
  ['it was reworded', ['Rights'], { text: 'Rights, again' }, false],
  ['one of two chapters with its title is', ['Writs'], { text: 'Writs — Polity' }, false],
])('a task is studied: %s', (_, titles, more, isStudied) => {
  // Has the same title and subject as the third chapter, but another topic. Only that third one is
  // ticked in the last case, so the task they share stays open.
  const twin = { ...item('Writs', TODAY), topic: 'Courts' };
  const items = [...['Rights', 'Duties', 'Writs'].map((title) => item(title, EARLIER)), twin];
  const studied = buildStudiedSet(titles.map((title) => tick(item(title, EARLIER), TODAY)));
  const task = todo('Rights — Polity', more);
  const found = studiedTodos([task], 'Civil Services', planOf({ items }), studied);
  expect(found).toEqual(isStudied ? [task] : []);
});

test('nothing is added to a list that is not known, nor to that of the next user', async () => {
  // Without the list nobody can tell which tasks are missing, so a run ends there. The first press
  // gets an error from the service, the second no connection.
  const { wrapper } = signedIn({ ...LIST, 'GET /todos': { status: 500, body: {} } });
  const button = openButton(wrapper);
  await button.press(several(1));
  phone.service.answers['GET /todos'] = 'unreachable';
  await button.press(several(1));
  expect(shownMessages(button)).toEqual([
    "Couldn't add to to-do list",
    "You're offline. Connect to the internet and try again.",
  ]);

  // The user changes while the list is on its way. The run noted its owner at the press, so it
  // stops once the answer is there, without a message.
  phone.service.answers['GET /todos'] = () => {
    phone.store.dispatch(setCredentials({ user: { _id: 'b' }, token: 'other' }));
    return LIST['GET /todos']();
  };
  await button.press(several(1));
  // The count covers all three presses of this test.
  expect([shownMessages(button), phone.service.count('POST /todos')]).toEqual([[], 0]);
});

test.each([
  ['are added late are not told over another screen', LIST['POST /todos'], null],
  [
    'are refused are told there',
    { status: 400, body: { message: 'Too many tasks.' } },
    { title: "Couldn't add to to-do list", message: 'Too many tasks.' },
  ],
])('to-dos that %s', async (_, answer, shown) => {
  const { wrapper, leave } = signedIn({ ...LIST, 'POST /todos': answer });
  const button = openButton(wrapper);
  // The screen is left while the run is still going, and only then is the run awaited.
  await act(async () => {
    const adding = button.pressOnly(several(1));
    leave();
    await adding;
  });
  // The request is sent in both cases, and neither uses the message of the screen that was left.
  expect([phone.service.count('POST /todos'), shownMessages(button)]).toEqual([1, []]);
  // With `shown` null the whole expression is null, so no dialog may be open.
  expect(currentDialog()).toEqual(shown && expect.objectContaining(shown));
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
  // Set by the press itself, before the service has answered.
  expect(result.current.launching).toBe('test');
  await waitFor(() => expect(currentDialog()).toMatchObject({ title: 'Quiz', message }));
  // A failed start has to release the buttons too, as they are disabled while this isn't null.
  await waitFor(() => expect(result.current.launching).toBeNull());
});
