/*
 * Checks that a timetable timer is ended when its block is over, with one request however many
 * screens show it. The tests start at 18:58 with a block that ends at 19:00. The fake service
 * keeps the log's `status`, which turns to completed with the first end that gets through, so
 * later reads show no running timer.
 */
import { act, render } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { timetableApi, useGetBlocksQuery, useGetLogsQuery } from '../api/timetableApi';
import { noteServerTime } from '../core/serviceClock';
import { useTimerEnds } from './useTimerEnds';

const END = 'POST /timetable/logs/timer';
const onRefused = jest.fn();

/** One of two screens, which request different days but both show the timer. */
function Reader({ from }: { from: string }) {
  // Different `from` days give each reader its own cached answer, so both find the same running
  // timer independently.
  useTimerEnds(useGetBlocksQuery().data, useGetLogsQuery({ from }).data, onRefused);
  return null;
}

let phone: ReturnType<typeof openStore>;
let status: string;
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 18, 58) });
  onRefused.mockClear();
  status = 'in_progress';
  // The block has been moved to another weekday since.
  const block = { _id: 'b', startTime: '18:00', endTime: '19:00', days: ['fri'], isActive: true };
  const lastStartTime = new Date(2026, 2, 10, 18, 5);
  phone = openStore({
    'GET /timetable': { body: [block] },
    'GET /timetable/logs': () => ({
      body: [{ blockId: 'b', date: '2026-03-10', status, lastStartTime }],
    }),
    // A test that replaces this answer also keeps `status` from changing, so the timer goes on
    // running for the service.
    [END]: () => {
      status = 'completed';
      return {};
    },
  });
});
afterEach(async () => {
  await pass(2);
  jest.useRealTimers();
  await phone.close();
});

async function open() {
  const readers = ['2026-03-09', '2026-02-08'].map((from) => <Reader key={from} from={from} />);
  const { unmount } = render(<>{readers}</>, { wrapper: inScreen(phone).wrapper });
  await pass(1);
  return unmount;
}
const sent = () => phone.service.count(END);

test('a timer is ended with its block, once for all screens', async () => {
  const close = await open();
  expect(sent()).toBe(0);
  // This leads to 19:01:11, past the end of the block at 19:00.
  await pass(130);
  expect(sent()).toBe(1);
  expect(JSON.parse(phone.service.sent.find(({ line }) => line === END)!.body)).toEqual({
    blockId: 'b',
    date: '2026-03-10',
    action: 'end',
  });
  close();
});

test('a phone whose clock was just corrected ends no timer before its time', async () => {
  // The service's clock seems to be at 19:28, when the block would be over. Reading it again gives
  // 18:58, so the end has to wait two minutes more.
  noteServerTime(Date.now() + 30 * 60_000, Date.now());
  phone.service.answers['GET /quiz/daily/status'] = () => ({
    body: { success: true, data: { serverTime: Date.now() } },
  });
  const close = await open();
  await pass(60);
  expect(sent()).toBe(0);
  await pass(70);
  expect(sent()).toBe(1);
  close();
});

test('a timer that the user ends while the service’s clock is being read isn’t ended again', async () => {
  // The clock's answer takes 5 s, which leaves a gap between finding the block over and sending
  // its end.
  phone.service.answers['GET /quiz/daily/status'] = () =>
    new Promise((resolve) => setTimeout(() => resolve({}), 5_000));
  const close = await open();
  await pass(121);
  const { updateTimer } = timetableApi.endpoints;
  const day = { blockId: 'b', date: '2026-03-10' };
  // At 19:00:02 the user's own end goes out within that gap. It is the one request counted below.
  void phone.store.dispatch(updateTimer.initiate({ ...day, action: 'end' }));
  await pass(20);
  expect(sent()).toBe(1);
  close();
});

test.each([
  ['without a connection', 'unreachable' as const],
  ['while the service fails', { status: 500 }],
])('%s it is tried again, and nothing is said', async (_, failure) => {
  // A week later the block is long over, so the end is due as soon as the screens open.
  jest.setSystemTime(new Date(2026, 2, 17, 5));
  const end = phone.service.answers[END]!;
  phone.service.answers[END] = failure;
  const close = await open();
  await pass(60);
  expect(status).toBe('in_progress');
  phone.service.answers[END] = end;
  await pass(120);
  expect(status).toBe('completed');
  expect(onRefused).not.toHaveBeenCalled();
  // Failed tries count too, so their number is left open: it only must not grow once the timer has
  // ended.
  const tries = sent();
  await pass(180);
  expect(sent()).toBe(tries);
  close();
});
