/*
 * Tests the timetable screen against a fake service whose answers are kept in a table by method
 * and path, and the time wheel on its own. An answer can be a value or a function, and a test may
 * replace it midway to act as a server whose data has changed. The tests wait for text or buttons
 * to appear, then count requests to prove that something was sent once or not at all. Each screen
 * test unmounts the screen before it closes the store.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { fakeAppState } from '../../../../jest/appState';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { localDateKey } from '../../../core/dates';
import { baseApi } from '../../../core/requests/baseApi';
import { TimetableScreen } from './TimetableScreen';
import { WheelColumn } from './WheelColumn';

const TIMER = 'POST /timetable/logs/timer';
/**
 * All seven weekdays, so that the blocks belong to the current day whenever the tests run.
 */
const days = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

test('a timer that runs past the end of its block is ended once; a refusal is reported', async () => {
  const phone = openStore({});
  // With an end at 00:00, the timer is expected to be over its end at any hour at which the test
  // runs.
  const block = { title: 'Reading', startTime: '00:00', endTime: '00:00', days, isActive: true };
  const log = { date: localDateKey(), status: 'in_progress', lastStartTime: new Date() };
  Object.assign(phone.service.answers, {
    'GET /timetable': { body: [{ _id: 'b1', ...block }] },
    'GET /timetable/logs': () => ({ body: [{ blockId: 'b1', ...log }] }),
    'POST /timetable/logs/toggle': { body: {} },
    [TIMER]: { status: 400, body: { message: 'Not now.' } },
  });
  render(<TimetableScreen />, { wrapper: inScreen(phone).wrapper });
  // Nothing has been pressed yet: this message can only come from the request that the screen sent
  // by itself to end the timer.
  await screen.findByText('Not now.');

  // The logs are read again and still show it running.
  fireEvent.press(await screen.findByRole('button', { name: 'Mark done' }));
  // The third read and the idle button show that the toggle is finished and fresh logs have
  // arrived. Only then does the count below mean something: a second attempt to end the same timer
  // would make it 2.
  await waitFor(() => expect(phone.service.count('GET /timetable/logs')).toBe(3));
  await waitFor(() => expect(screen.getByRole('button', { name: 'Mark done' })).not.toBeBusy());
  expect(phone.service.count(TIMER)).toBe(1);
  screen.unmount();
  await phone.close();
});

test('a paused timer can be ended after its block, and not be changed again before the logs are read', async () => {
  const LOGS = 'GET /timetable/logs';
  const phone = openStore({});
  const { answers } = phone.service;
  const block = { title: 'Reading', startTime: '00:00', endTime: '00:00', days, isActive: true };
  const log = { blockId: 'b1', date: localDateKey(), status: 'paused', actualDuration: 60 };
  let letGo = () => {};
  // The promise runs its function at once, so `letGo` is already the real `resolve` when the test
  // calls it.
  const held = new Promise<void>((resolve) => (letGo = resolve));
  answers['GET /timetable'] = { body: [{ _id: 'b1', ...block }] };
  answers[LOGS] = { body: [log] };
  // Once the timer request has come in, reads of the logs hang until `letGo` is called. That
  // stretches the moment in which the change is accepted but the screen still shows the paused
  // log.
  answers[TIMER] = () => {
    answers[LOGS] = () => held.then(() => ({ body: [{ ...log, status: 'completed' }] }));
    return {};
  };
  render(<TimetableScreen />, { wrapper: inScreen(phone).wrapper });
  fireEvent.press(await screen.findByRole('button', { name: 'End timer' }));
  // The second read has started and is held, so this press falls between the change and the fresh
  // logs. It must send nothing, which the count of 1 at the end confirms.
  await waitFor(() => expect(phone.service.count(LOGS)).toBe(2));
  fireEvent.press(screen.getByRole('button', { name: 'Start timer' }));
  letGo();
  // The completed log has arrived when no button with a name that ends in "timer" is left.
  await waitFor(() => expect(screen.queryByRole('button', { name: /timer$/ })).toBeNull());
  expect(phone.service.count(TIMER)).toBe(1);
  screen.unmount();
  await phone.close();
});

test('a block that was ticked on another phone is ticked on return to the app', async () => {
  const setAppState = fakeAppState();
  const block = { _id: 'b1', title: 'Reading', startTime: '00:00', endTime: '00:00', days };
  const phone = openStore({
    'GET /timetable': { body: [{ ...block, isActive: true }] },
    'GET /timetable/logs': { body: [] },
  });
  render(<TimetableScreen />, { wrapper: inScreen(phone).wrapper });
  await screen.findByRole('button', { name: 'Mark done' });
  const log = { blockId: 'b1', date: localDateKey(), status: 'not_started', isCompleted: true };
  phone.service.answers['GET /timetable/logs'] = { body: [log] };
  // The argument is worked out while the spy still passes calls on, so it is the real time plus
  // 301 seconds. The jump makes the logs old enough to be read again when the app becomes active;
  // without it, the new log wouldn't be fetched.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 301_000);
  act(() => setAppState('active'));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Mark done' })).toBeNull());
  now.mockRestore();
  screen.unmount();
  await phone.close();
});

test("a new block in doubt that has arrived doesn't overlap with itself, and is updated instead of created again", async () => {
  const LIST = 'GET /timetable';
  const phone = openStore({ [LIST]: { body: [] }, 'GET /timetable/logs': { body: [] } });
  const { answers } = phone.service;
  let blocks: object[] = [];
  // The server stores the block, but its answer is lost. The list becomes unreachable too, so the
  // screen can't find out yet that the block has arrived.
  answers['POST /timetable'] = async (request) => {
    blocks = [{ ...((await request.json()) as object), _id: 'b1', isActive: true }];
    answers[LIST] = 'unreachable';
    return 'unreachable' as const;
  };
  answers['PUT /timetable/b1'] = {};
  render(<TimetableScreen />, { wrapper: inScreen(phone).wrapper });
  // The Add button is disabled until the blocks are loaded, so a press before this text appears
  // would do nothing.
  await screen.findByText('No blocks for today');
  fireEvent.press(screen.getByRole('button', { name: 'Add' }));
  fireEvent.changeText(screen.getByLabelText('Activity Name'), 'Maps');
  fireEvent.press(screen.getByRole('button', { name: 'Add Block' }));
  await screen.findByText(/^You're offline/);

  // The connection is back and the list now holds the stored block, while the editor is still open
  // with the same values.
  answers[LIST] = () => ({ body: blocks });
  act(() => void phone.store.dispatch(baseApi.internalActions.onOnline()));
  await screen.findByText('Maps');
  expect(screen.queryByText(/overlaps/i)).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Add Block' }));
  await screen.findByText('Block added');
  // Still one POST: the second press went out as a PUT to `b1`, though the message is the one for
  // a new block.
  expect(phone.service.count('POST /timetable')).toBe(1);
  screen.unmount();
  await phone.close();
});

test('a new block keeps its hour while the wheels turn to another start', async () => {
  // Gym begins at 07:00, so the free hour offered before it is 06:00 to 07:00.
  const next = { _id: 'b1', title: 'Gym', startTime: '07:00', endTime: '08:00', days };
  const phone = openStore({
    'GET /timetable': { body: [{ ...next, isActive: true }] },
    'GET /timetable/logs': { body: [] },
  });
  render(<TimetableScreen />, { wrapper: inScreen(phone).wrapper });
  await screen.findByText('Gym');
  fireEvent.press(screen.getByRole('button', { name: 'Add' }));
  expect(screen.getByRole('button', { name: 'End: 07:00' })).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Start: 06:00' }));
  // Turns a wheel to a row and returns the duration shown afterwards.
  const endAfter = (row: string) => {
    fireEvent.press(screen.getByRole('button', { name: row }));
    return screen.getByText(/^Duration/).props.children;
  };
  // The starts are 06:50, 18:50, 18:30, 06:30 and 05:30. At 06:50 only 10 minutes are left before
  // Gym, and at 06:30 only 30. At the other three the full hour fits, so it comes back: the
  // shortened length must not replace the wanted one.
  expect(['Minute 50', 'Hour 18', 'Minute 30', 'Hour 06', 'Hour 05'].map(endAfter)).toEqual([
    'Duration: 10m',
    'Duration: 1h',
    'Duration: 1h',
    'Duration: 30m',
    'Duration: 1h',
  ]);
  screen.unmount();
  await phone.close();
});

test('a wheel that is closed while it turns keeps the row in its middle', () => {
  // One mock serves all three renders, so its calls add up. That is why the last check looks only
  // at the latest call.
  const onSelect = jest.fn();
  const wheel = <WheelColumn label="Hour" items={[0, 1, 2, 3]} selected={1} onSelect={onSelect} />;
  const untouched = render(wheel);
  untouched.unmount();
  expect(onSelect).not.toHaveBeenCalled();

  const { unmount } = render(wheel);
  const row = screen.getByRole('button', { name: 'Hour 01' });
  // The wheel is unmounted straight after this scroll, before it can come to rest, and must still
  // report the row it had reached, exactly once.
  act(() => void fireEvent.scroll(row, { nativeEvent: { contentOffset: { y: 118 } } }));
  unmount();
  expect(onSelect.mock.calls).toEqual([[3]]);

  // Nor does one that turns to a tapped row select those on its way.
  const tapped = render(wheel);
  // The tap chooses 0, and the scroll event then reports a place on the way there. Closing the
  // wheel at that point must leave 0 as the choice.
  fireEvent.press(screen.getByRole('button', { name: 'Hour 00' }));
  fireEvent.scroll(screen.getByRole('button', { name: 'Hour 01' }), {
    nativeEvent: { contentOffset: { y: 78 } },
  });
  tapped.unmount();
  expect(onSelect).toHaveBeenLastCalledWith(0);
});
