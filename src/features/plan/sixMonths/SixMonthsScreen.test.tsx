/*
 * Mounts the whole challenge screen over a store with a fake service, then presses and types as a
 * user would. The tests judge the screen by the requests that reach the service and by the texts
 * that appear. A test that needs another answer puts it in `phone.service.answers` before the step
 * that causes the request. Several tests also replace `Date.now`, because the limits of a run and
 * its countdown depend on the clock.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { fakeAppState } from '../../../../jest/appState';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { SixMonthsRun, SixMonthsData } from '../../../api/shapes/sixMonths';
import { DAY_MS } from '../../../core/dates';
import { track } from '../../../core/telemetry/analytics';
import { SixMonthsScreen } from './SixMonthsScreen';

// Jest lifts this call above the imports, so the screen gets the same fake `track` whose calls the
// last test reads.
jest.mock('../../../core/telemetry/analytics', () => ({
  track: jest.fn(),
  useTrackOnMount: jest.fn(),
}));

// Tests the phone's variant, where a tap on a button doesn't take the focus from a field.

const READ = 'GET /six-month-challenge';
const START = 'POST /six-month-challenge/start';
const PROMISES = 'PATCH /six-month-challenge/commitments';
const HOUR = 3_600_000;
const iso = (moment: number) => new Date(moment).toISOString();

/** A run of forty days that started ten days and 5.5 hours ago. */
function runAt(now: number): SixMonthsRun {
  // Of the forty days, 29 days, 18 hours and 30 minutes are left at `now`, and the eleventh day is
  // under way.
  const startedAt = now - 10 * DAY_MS - 5.5 * HOUR;
  return {
    _id: 'run',
    startAt: iso(startedAt),
    endAt: iso(startedAt + 40 * DAY_MS),
    goal: 'Mains',
    commitments: { will: ['Read'], wont: [] },
    status: 'active',
  };
}

let phone: ReturnType<typeof openStore>;
/**
 * With null as data there is no run, so the screen shows the form that starts one.
 */
const answer = (data: SixMonthsData | null) => ({ body: { success: true, data } });

beforeEach(() => {
  phone = openStore({
    [READ]: answer(null),
    [START]: { body: { success: true } },
    [PROMISES]: { body: { success: true } },
    'GET /countdowns': answer(null),
  });
});
afterEach(() => {
  // Gives `Date.now` back its real clock before the store closes. Clearing the calls of `track` as
  // well keeps one test's events out of the next test's list.
  jest.restoreAllMocks();
  jest.clearAllMocks();
  return phone.close();
});

const open = () => render(<SixMonthsScreen />, { wrapper: inScreen(phone).wrapper });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text);

/**
 * Waits until exactly one such request has been sent, then parses its body. Later duplicates go
 * unnoticed here, so a test that cares must count again.
 */
async function bodyOf(line: string) {
  await waitFor(() => expect(phone.service.count(line)).toBe(1));
  return JSON.parse(phone.service.sent.find((sent) => sent.line === line)!.body) as object;
}

test('starts with the days that were just typed, at the time chosen before', async () => {
  open();
  await screen.findByText('Start your challenge');
  press('Pick a date');
  type('Days from now', '365');
  press('09:00');
  // Three days are too few, and become seven.
  type('Days from now', '3');
  // The time of 09:00 has to outlast both entries, also the one that was raised to the minimum.
  type('Days from now', '30');
  const start = screen.getByRole('button', { name: 'Start now' });
  // The second press comes before anything is awaited, while the first start is still under way.
  fireEvent.press(start);
  fireEvent.press(start);
  const end = new Date(Date.now() + 30 * DAY_MS);
  end.setHours(9, 0, 0, 0);
  expect(await bodyOf(START)).toEqual({ endAt: iso(end.getTime()), goal: '' });
  // The label reads "Starting…" during a start, so finding "Start now" again means that it has
  // ended. Only then does the count prove that the second press sent nothing.
  await screen.findByRole('button', { name: 'Start now' });
  expect(phone.service.count(START)).toBe(1);
});

test('what was chosen last decides when it ends, not a date picked before', async () => {
  open();
  await screen.findByText('Start your challenge');
  press('Pick a date');
  type('Days from now', '90');
  // The date picked before stays in the card's state, but the body must carry `months` and no
  // `endAt`.
  press('12 months');
  press('Start now');
  expect(await bodyOf(START)).toEqual({ months: 12, goal: '' });
  await screen.findByRole('button', { name: 'Start now' });
});

// An empty field counts as too few days, not as no date. Too many days are cut to 730.
test.each([
  ['3', 7 * DAY_MS + 60_000],
  ['', 7 * DAY_MS + 60_000],
  ['999999999999', 730 * DAY_MS],
])('"%s" days become what is allowed', async (typed, span) => {
  open();
  await screen.findByText('Start your challenge');
  press('Pick a date');
  type('Days from now', typed);
  press('Start now');
  const { endAt } = (await bodyOf(START)) as { endAt: string };
  // The earliest end leaves a minute or two to press the button.
  expect(Math.abs(Date.parse(endAt) - Date.now() - span)).toBeLessThan(70_000);
  await screen.findByRole('button', { name: 'Start now' });
});

test('whoever takes their time after choosing the earliest end can still start', async () => {
  const chosen = new Date(2026, 11, 25, 10).getTime();
  const turn = fakeAppState();
  const now = jest.spyOn(Date, 'now').mockReturnValue(chosen);
  open();
  await screen.findByText('Start your challenge');
  press('Pick a date');
  type('Days from now', '7');
  // Only the mocked clock moves on. Making the app active again lets the screen notice the ten
  // minutes before the press.
  now.mockReturnValue(chosen + 10 * 60_000);
  act(() => turn('active'));
  press('Start now');
  const { endAt } = (await bodyOf(START)) as { endAt: string };
  // Ten minutes have passed, and the earliest end lies two minutes beyond seven days from the new
  // time: 10 + 2 = 12.
  expect(Date.parse(endAt)).toBe(chosen + 7 * DAY_MS + 12 * 60_000);
  await screen.findByRole('button', { name: 'Start now' });
});

test('another choice corrects the days that were typed', async () => {
  // A fixed time: in the last minute of a day 23:59 is over, and the earliest end is a day later.
  jest.spyOn(Date, 'now').mockReturnValue(new Date(2026, 11, 25, 10).getTime());
  open();
  await screen.findByText('Start your challenge');
  press('Pick a date');
  type('Days from now', '3');
  // The field keeps what was typed, although the end behind it has already been raised.
  expect(screen.getByLabelText('Days from now')).toHaveProp('value', '3');
  // Seven days on, 23:59 is later than the earliest end shortly after 10:00, so the count becomes
  // 7 and not 8.
  press('23:59');
  expect(screen.getByLabelText('Days from now')).toHaveProp('value', '7');
});

test('saves the promises that still stand in their fields', async () => {
  phone.service.answers[READ] = answer({ active: runAt(Date.now()), serverNow: iso(Date.now()) });
  open();
  fireEvent.press(await screen.findByRole('button', { name: 'Edit' }));
  // Opens the existing line for editing. Neither this line nor the two new promises are confirmed
  // before the save, which must collect all three.
  press('Edit "Read"');
  type('Promise', 'Read daily');
  type('I will…', 'Write');
  type("I won't…", 'Scroll');
  press('Save');
  expect(await bodyOf(PROMISES)).toEqual({ will: ['Read daily', 'Write'], wont: ['Scroll'] });
  await screen.findByRole('button', { name: 'Edit' });
});

test('what is written during a save is still to be saved', async () => {
  phone.service.answers[READ] = answer({ active: runAt(Date.now()), serverNow: iso(Date.now()) });
  // Gets its real function only when the service is asked, so the test waits for the request
  // before it calls `reply`.
  let reply = () => {};
  phone.service.answers[PROMISES] = () =>
    new Promise((resolve) => (reply = () => resolve({ body: { success: true } })));
  open();
  fireEvent.press(await screen.findByRole('button', { name: 'Edit' }));
  press('Save');
  await waitFor(() => expect(phone.service.count(PROMISES)).toBe(1));
  type('I will…', 'Write');
  reply();
  // An enabled "Save" shows that the request is over and the editor still open, since "Write" came
  // too late for that request.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toBeEnabled());
  expect(screen.getByLabelText('I will…')).toHaveProp('value', 'Write');
});

test('without a connection, neither promises nor the form are lost', async () => {
  phone.service.answers[READ] = answer({ active: runAt(Date.now()), serverNow: iso(Date.now()) });
  open();
  fireEvent.press(await screen.findByRole('button', { name: 'Edit' }));
  type('I will…', 'Write');
  const savedAnswer = phone.service.answers[READ];
  // Both requests fail, so the failed save is followed by a failed read, and the error takes the
  // place of the content.
  phone.service.answers[READ] = { status: 500 };
  phone.service.answers[PROMISES] = { status: 500 };
  press('Save');
  await screen.findByText('Could not load your challenge');
  phone.service.answers[READ] = savedAnswer;
  press('Try again');
  await waitFor(() => expect(screen.queryByText('Could not load your challenge')).toBeNull());
  // The new promise has become a line of the list and is still there after the retry, though the
  // service never accepted it.
  expect(await screen.findByRole('button', { name: 'Edit "Write"' })).toBeVisible();
});

test('opened again within a minute, the kept answer is as old as it is', async () => {
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now - HOUR);
  phone.service.answers[READ] = answer({ active: runAt(now), serverNow: iso(now) });
  const { unmount } = open();
  // The phone is an hour slow, but the countdown follows the service's clock.
  await screen.findByText('Day 11 of 40');
  expect(screen.getByText('30')).toBeVisible();
  unmount();

  // Fifty seconds pass on both clocks, and the phone stays an hour behind.
  clock.mockReturnValue(now - HOUR + 50_000);
  const active = { ...runAt(now), goal: 'Prelims' };
  phone.service.answers[READ] = answer({ active, serverNow: iso(now + 50_000) });
  // The figures below are read without waiting, so they come from the kept answer. 29 is found
  // twice, as days and as minutes; by the phone's own clock 19 hours would be left instead of 18.
  open();
  // 29 days, 18 hours, 29 minutes and 10 seconds are left.
  expect(['29', '18', '10'].map((figure) => screen.getAllByText(figure).length)).toEqual([2, 1, 1]);
  // Only the new answer has this goal, so opening the screen again also read it again.
  await screen.findByText('Prelims');
});

test('at its end a run is read again once, however often the clock ticks', async () => {
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now);
  phone.service.answers[READ] = answer({ active: runAt(now), serverNow: iso(now) });
  open();
  await screen.findByText('Day 11 of 40');
  expect(phone.service.count(READ)).toBe(1);
  // Set before the clock jumps, because the next tick may already cause the read. The run had less
  // than thirty days left, yet this answer still lists it as active, which could tempt the screen
  // to ask again and again.
  phone.service.answers[READ] = answer({ active: runAt(now), serverNow: iso(now + 30 * DAY_MS) });
  clock.mockReturnValue(now + 30 * DAY_MS);
  await screen.findByText('Day 40 of 40');
  // Real time passes here while `Date.now` stands still, so a clock that ticks every second does
  // so at least twice more.
  await act(() => new Promise((resolve) => setTimeout(resolve, 2200)));
  expect(phone.service.count(READ)).toBe(2);
  // One event for the whole end, however many ticks and reads there were.
  expect(jest.mocked(track).mock.calls).toEqual([['six_month_challenge_complete', { days: 40 }]]);
});
