import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { item, planOf, syllabus, tick, unit } from '../../../../jest/samplePlan';
import { scroll } from '../../../../jest/scroll';
import { doubleTap, tap } from '../../../../jest/tap';
import type { SyllabusPlan, SyllabusPlanChange } from '../../../api/shapes/study';
import { addDays, formatYMD, localDateKey } from '../../../core/dates';
import { currentDialog, dialog } from '../../../core/dialog';
import { kv } from '../../../core/kv';
import { setCredentials } from '../../../core/session/authSlice';
import { SyllabusPlannerScreen } from './SyllabusPlannerScreen';

// Tests have no layout, so the whole page counts as near the viewport.
jest.mock('../../../ui/topWithin', () => ({
  topWithin: () => 0,
  onMoved(_view: unknown, listener: () => void) {
    listener();
    return () => {};
  },
}));

const PLAN = 'GET /syllabus-plan';
const TICKS = 'GET /study-progress';
const UPDATE = 'PATCH /syllabus-plan';
const TODO = 'POST /todos';

const today = localDateKey();
const dayIn = (days: number) => addDays(today, days);
/** Rights should have been studied yesterday; Duties and Banking are for today. */
const plan = planOf({
  startDate: dayIn(-1),
  endDate: dayIn(5),
  items: [
    item('Preamble', dayIn(-1)),
    item('Rights', dayIn(-1)),
    item('Duties', today),
    item('Banking', today, 1, 'Economy'),
  ],
});
const bodyOf = (data: unknown) => ({ body: { success: true, data } });

let phone: ReturnType<typeof openStore>;
/** The plan on the fake service, which changes are applied to. */
let stored: SyllabusPlan | null;

beforeEach(() => {
  jest.useFakeTimers({ advanceTimers: true });
  stored = plan;
  phone = openStore({
    'GET /auth/categories': { body: { categories: syllabus } },
    [PLAN]: () => bodyOf(stored),
    [TICKS]: bodyOf([tick(unit('Preamble'), today)]),
    [UPDATE]: async (request) => {
      stored = { ...stored!, ...((await request.json()) as SyllabusPlanChange) };
      return bodyOf(stored);
    },
    [TODO]: { body: { success: true } },
  });
});
afterEach(async () => {
  await act(phone.close);
  jest.useRealTimers();
});

const press = (name: string | RegExp) =>
  fireEvent.press(screen.getAllByRole('button', { name })[0]!);
const sent = (line: string) =>
  phone.service.sent.filter((request) => request.line === line).map(({ body }) => body);

function open() {
  const user = { _id: 'asha', selectedExam: { title: 'Civil Services' } as never };
  act(() => void phone.store.dispatch(setCredentials({ user, token: 'token' })));
  const { wrapper, leave } = inScreen(phone);
  render(<SyllabusPlannerScreen />, { wrapper });
  return leave;
}

test.each([PLAN, TICKS])(
  'when %s fails there is no wizard, but a way to try again',
  async (line) => {
    const answer = phone.service.answers[line]!;
    phone.service.answers[line] = { status: 500 };
    open();
    const retry = await screen.findByRole('button', { name: 'Try again' });
    expect(screen.queryByText('Plan your syllabus')).toBeNull();
    let arrive = () => {};
    const arrival = new Promise<void>((resolve) => (arrive = resolve));
    phone.service.answers[line] = async (request) => {
      await arrival;
      return typeof answer === 'function' ? answer(request) : answer;
    };
    fireEvent.press(retry);
    await waitFor(() => expect(screen.queryByText('Try again')).toBeNull());
    arrive();
    expect(await screen.findByText('Missed (1)')).toBeTruthy();
  },
);

test('a plan shows without the syllabus; the wizard waits for it', async () => {
  phone.service.answers['GET /auth/categories'] = 'unreachable';
  open();
  await screen.findByText('Missed (1)');
  press('New plan');
  expect(await screen.findByText("The syllabus hasn't loaded yet.")).toBeTruthy();
  expect(screen.queryByText('No syllabus available yet.')).toBeNull();
});

test('a ticked chapter stays under the finger, so that a second tap ticks no other', async () => {
  const TOGGLE = 'POST /study-progress/toggle';
  phone.service.answers[TOGGLE] = { body: { success: true } };
  open();
  await screen.findByText('Missed (1)');
  const first = () => screen.getAllByRole('button', { name: /^Mark as/ })[0]!;
  doubleTap(first);
  await waitFor(() => expect(first()).toHaveAccessibleName('Mark as not studied'));
  tap(first(), 100);
  await screen.findByText('Missed (0)');
  scroll();
  expect(screen.queryByText(/^Missed \(/)).toBeNull();
  // The last row of the timeline could be unticked: not by a double tap.
  const last = screen.getAllByRole('button', { name: 'Mark as studied' }).at(-1)!;
  doubleTap(() => last);
  await waitFor(() => expect(last).toHaveAccessibleName('Mark as not studied'));
  expect(sent(TOGGLE).map((body) => (JSON.parse(body) as { subTopic: string }).subTopic)).toEqual([
    'Rights',
    'Banking',
  ]);
});

test('what is laid out anew is the plan that the service has now', async () => {
  open();
  await screen.findByText('Missed (1)');
  // Another phone has replaced it.
  stored = planOf({
    startDate: today,
    endDate: dayIn(-20),
    dailyCapacity: 1,
    items: [item('Taxes', dayIn(-21)), item('Budget', dayIn(-20))],
  });
  press('+7d');
  // Moved by a week only, the deadline would still have passed.
  expect(await screen.findByText(`Deadline moved to ${formatYMD(dayIn(7))}.`)).toBeTruthy();
  expect(JSON.parse(sent(UPDATE)[0]!)).toMatchObject({
    endDate: dayIn(7),
    dailyCapacity: 1,
    items: [
      { subTopic: 'Taxes', plannedDate: today },
      { subTopic: 'Budget', plannedDate: dayIn(1) },
    ],
  });

  stored = { ...stored, endDate: today };
  press('Rebalance');
  expect(await screen.findByText('Rebalanced — you now need ~2 units a day.')).toBeTruthy();
  expect(JSON.parse(sent(UPDATE)[1]!)).toMatchObject({ dailyCapacity: 2 });

  phone.service.answers[UPDATE] = { status: 400, body: { message: 'Too many items.' } };
  press('Rebalance');
  expect(await screen.findByText('Too many items.')).toBeTruthy();
  stored = null;
  press('Rebalance');
  expect(await screen.findByText('Plan your syllabus')).toBeTruthy();
  expect(sent(UPDATE)).toHaveLength(3);
});

test.each([
  ['Rebalance', "Couldn't rebalance"],
  ['+7d', "Couldn't extend the deadline"],
])('whoever presses "%s" and leaves hears of a refusal all the same', async (button, title) => {
  const message = 'Too many items.';
  phone.service.answers[UPDATE] = { status: 400, body: { message } };
  const leave = open();
  await screen.findByText('Missed (1)');
  press(button);
  act(leave);
  await waitFor(() => expect(currentDialog()).toMatchObject({ title, message }));
  act(dialog.close);
});

test('a deadline whose move got no answer is moved once, though the button is pressed again', async () => {
  const { [PLAN]: read, [UPDATE]: update } = phone.service.answers;
  open();
  await screen.findByText('Missed (1)');
  phone.service.answers[UPDATE] = async (request) => {
    await (update as (request: Request) => Promise<object>)(request);
    phone.service.answers[PLAN] = 'unreachable';
    return 'unreachable' as const;
  };
  press('+7d');
  await screen.findByText(/You're offline/, undefined, { timeout: 5_000 });
  Object.assign(phone.service.answers, { [PLAN]: read, [UPDATE]: update });
  press('+7d');
  const moved = dayIn(12);
  expect(await screen.findByText(`Deadline moved to ${formatYMD(moved)}.`)).toBeTruthy();
  expect(stored?.endDate).toBe(moved);
});

/** Opens the wizard's last step with the given choices, and defaults for the others. */
async function openLastStep(...choices: string[]) {
  open();
  await screen.findByText('Plan your syllabus');
  choices.forEach(press);
  press('Next');
  press('Next');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Start plan' })).toBeEnabled());
}

test('a wizard that is left open begins its plan on the day on which it is finished', async () => {
  stored = null;
  open();
  await screen.findByText('Plan your syllabus');
  press('1 wk ago');
  press('Today');
  jest.setSystemTime(Date.now() + 7 * 86_400_000);
  act(() => void jest.advanceTimersByTime(30_000));
  expect(await screen.findByText(formatYMD(dayIn(7), 'long'))).toBeTruthy();
  expect(screen.getByText('today')).toBeTruthy();
});

test('a new plan replaces the running one only if the user agrees, and knows what goes with it', async () => {
  const CREATE = 'POST /syllabus-plan';
  phone.service.answers[CREATE] = async (request) => {
    stored = (await request.json()) as SyllabusPlan;
    return bodyOf(stored);
  };
  open();
  await screen.findByText('Missed (1)');
  press('Delete');
  const lost = currentDialog()!.message;
  expect(lost).toMatch(/track record/);
  act(dialog.close);
  press('New plan');
  await screen.findByText('Plan your syllabus');
  press('Next');
  press('Next');
  const start = () => screen.getByRole('button', { name: 'Start plan' });
  await waitFor(() => expect(start()).toBeEnabled());
  const ask = async () => {
    press('Start plan');
    await waitFor(() => expect(currentDialog()?.title).toBe('Replace your current plan?'));
    return currentDialog()!;
  };
  expect((await ask()).message).toBe(lost);
  act(dialog.close);
  expect(sent(CREATE)).toEqual([]);
  expect(start()).toBeEnabled();

  const { onConfirm } = await ask();
  act(() => void onConfirm!());
  act(dialog.close);
  expect(await screen.findByText('Your plan is live. Start with today.')).toBeTruthy();
  expect(sent(CREATE)).toHaveLength(1);
});

test('an ignored change of the syllabus comes back only with a new one', async () => {
  const title = 'The syllabus changed since you made this plan';
  phone.service.answers['POST /study-progress/toggle'] = { body: { success: true } };
  open();
  await screen.findByText(title);
  press('Ignore');
  await waitFor(() => expect(screen.queryByText(title)).toBeNull());
  // One of the chapters that have grown.
  press('Mark as studied');
  await screen.findByText('Missed (0)');
  expect(screen.queryByText(title)).toBeNull();

  screen.unmount();
  // Banking is new, too.
  stored = { ...plan, items: plan.items.slice(0, 3) };
  open();
  expect(await screen.findByText(title)).toBeTruthy();
});

test('a new plan never replaces one that another phone has made meanwhile', async () => {
  const CREATE = 'POST /syllabus-plan';
  phone.service.answers[CREATE] = { body: { success: true } };
  stored = null;
  await openLastStep();
  stored = plan;
  press('Start plan');
  expect(await screen.findByText('Missed (1)')).toBeTruthy();
  expect(screen.getByText('There is a plan already, made on another device.')).toBeTruthy();
  expect(sent(CREATE)).toEqual([]);
});

test('a new plan that arrived without an answer is no other phone’s', async () => {
  const { [PLAN]: read } = phone.service.answers;
  const create = async (request: Request) => {
    stored = (await request.json()) as SyllabusPlan;
    return bodyOf(stored);
  };
  stored = null;
  await openLastStep();
  phone.service.answers['POST /syllabus-plan'] = async (request) => {
    await create(request);
    phone.service.answers[PLAN] = 'unreachable';
    return 'unreachable' as const;
  };
  press('Start plan');
  await screen.findByText(/You're offline/, undefined, { timeout: 5_000 });
  Object.assign(phone.service.answers, { [PLAN]: read, 'POST /syllabus-plan': create });
  press('Start plan');
  expect(await screen.findByText('Your plan is live. Start with today.')).toBeTruthy();
});

test('the days of a plan that is dated back stay known once their chapters are done', async () => {
  phone.service.answers['POST /syllabus-plan'] = async (request) => {
    stored = (await request.json()) as SyllabusPlan;
    return bodyOf(stored);
  };
  // With three chapters a day, the day before yesterday stays empty; yesterday one was studied.
  kv.setJSON('pl-syllabus-planner-draft-v1', { planMode: 'pace', pace: 3, weighting: 'count' });
  phone.service.answers[TICKS] = bodyOf([tick(unit('Preamble'), dayIn(-1))]);
  stored = null;
  await openLastStep(...Array<string>(4).fill('Earlier day'));
  press('Start plan');
  await screen.findByText('Missed (5)');
  screen.unmount();
  phone.service.answers[TICKS] = bodyOf(
    stored!.items.map((each) => tick(each, each.subTopic === 'Preamble' ? dayIn(-1) : today)),
  );
  open();
  expect(await screen.findByLabelText('Last 30 days: 3 cleared, 1 bonus')).toBeTruthy();
});

test('tasks are made once, however often the button is pressed and whatever fails', async () => {
  const made: string[] = [];
  phone.service.answers['GET /todos'] = () => ({
    body: { todos: made.map((text) => ({ _id: text, text, exam: 'Civil Services' })) },
  });
  phone.service.answers[TODO] = async (request) => {
    const { text } = (await request.json()) as { text: string };
    if (text.startsWith('Duties') && made.length < 3) {
      made.push('failed');
      return { status: 500 };
    }
    made.push(text);
    return { body: { success: true } };
  };
  open();
  await screen.findByText('Missed (1)');
  const name = /to-do list/;
  press(name);
  press(name);
  expect(await screen.findByText("Couldn't add to to-do list")).toBeTruthy();
  await waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled());
  press(name);
  expect(await screen.findByText("Today's syllabus added to your to-do list")).toBeTruthy();
  expect(made.sort()).toEqual([
    'Banking — Economy',
    'Duties — Polity',
    'Rights — Polity',
    'failed',
  ]);
  expect(JSON.parse(sent(TODO)[0]!)).toEqual({
    text: 'Rights — Polity',
    exam: 'Civil Services',
    priority: 'high',
    dueDate: today,
  });
});
