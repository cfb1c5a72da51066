/*
 * Sends writes of each kind through the real queue to a fake service that refuses them, and checks
 * what the dialog says, what arrives and what stays queued. Before a replay, a test sets `refusal`
 * or registers an executor of its own, then moves the fake clock so that later attempts can
 * happen. The callbacks registered before each test lead from the queue to the dialogs. Modules
 * are loaded once for all tests, so the queue, the dialog and the user's last answer are reset
 * each time.
 */
import { emptyQueue } from '../../../jest/emptyQueue';
import { currentDialog, dialog } from '../dialog';
import { getQueueLength, readAll, queuedFor } from './queueStore';
import { askAboutRefused, retryRefused, reportRolledBack } from './refusedWrites';
import {
  enqueueMutation,
  registerOnRefused,
  registerOnReplaySettled,
  registerReplayExecutor,
  replayQueue,
} from './writeQueue';
import { WRITES, type WriteKind } from './writeRules';

jest.mock('../../platform/networkState', () => ({
  networkState: { getState: async () => null, onChange: () => () => {} },
}));

const place = { mainTopic: 'Polity', topic: 'Rights', subTopic: 'Equality' };
/**
 * Typed by `WriteKind`, so a new kind fails the type check until it has a sample, and the tables
 * of tests below then cover it.
 */
const samples: Record<WriteKind, { body: object; told: string }> = {
  answers: { body: { attempts: [1, 2, 3] }, told: '3 answers couldn’t be saved' },
  test: { body: {}, told: '1 test couldn’t be saved' },
  weeklyPaper: { body: {}, told: '1 weekly paper couldn’t be saved' },
  gameSession: { body: {}, told: '1 game couldn’t be saved' },
  gameProgress: { body: {}, told: '1 game record couldn’t be saved' },
  challengeResult: { body: {}, told: '1 challenge result couldn’t be saved' },
  brainResult: { body: {}, told: '1 brain game couldn’t be saved' },
  studied: { body: place, told: 'Reading “Equality” isn’t recorded in your revision schedule.' },
  revision: {
    body: { subTopicId: 's', name: 'Equality' },
    told: 'The revision of “Equality” isn’t recorded: it is still due.',
  },
  tick: { body: place, told: '“Equality” stays as it was.' },
};
const kinds = Object.keys(samples) as WriteKind[];
const isKept = (kind: WriteKind) => 'kept' in WRITES[kind];

/** What the service answers, and how often before it takes everything. */
let refusal: { status: number; times: number };
let taken: unknown[];

beforeEach(() => {
  jest.useFakeTimers();
  emptyQueue();
  dialog.close();
  // Forgets how the last test answered the dialog.
  void retryRefused();
  taken = [];
  registerReplayExecutor(async ({ body }) => {
    // With `times: 1` only the first write sent is refused, with 0 none, and `Infinity` never runs
    // down.
    if (refusal.times-- > 0) return { error: { status: refusal.status } };
    taken.push(body);
    return { data: {} };
  });
  registerOnReplaySettled((_, rolledBack) => reportRolledBack(rolledBack));
  registerOnRefused((refusesAll) => askAboutRefused(refusesAll, () => {}));
});
afterEach(() => {
  emptyQueue();
  jest.useRealTimers();
});

async function send(kind: WriteKind) {
  enqueueMutation({ url: WRITES[kind].path, method: 'POST', body: samples[kind].body });
  await replayQueue();
  await jest.advanceTimersByTimeAsync(600_000);
}
const told = () => [currentDialog()?.title, currentDialog()?.message].join(': ');

describe.each([400, 403, 404, 413, 422, 429, 500])('refused with %i', (status) => {
  // With these, the service refuses the content of the write.
  const isFinal = [400, 404, 413, 422].includes(status);

  test.each(kinds)(
    'once, a write of the kind “%s” arrives later, or is rolled back with a message',
    async (kind) => {
      refusal = { status, times: 1 };
      await send(kind);
      expect(getQueueLength()).toBe(0);
      // Only a final refusal of a write that isn't kept rolls it back at once; after any other
      // single refusal it is sent again.
      if (isKept(kind) || !isFinal) {
        // A batch of answers may arrive in several parts, such as [1] and [2, 3], so the attempts
        // are joined before the comparison. Other bodies have no `attempts` and are compared
        // whole.
        const arrived = taken.flatMap((body) => (body as { attempts?: [] }).attempts ?? [body]);
        const { attempts = [samples[kind].body] } = samples[kind].body as { attempts?: unknown[] };
        expect(arrived).toEqual(attempts);
        expect(currentDialog()).toBeNull();
      } else {
        expect(taken).toEqual([]);
        expect(told()).toContain(samples[kind].told);
      }
    },
  );

  test.each(kinds)('every time, a write of the kind “%s” is reported', async (kind) => {
    refusal = { status, times: Infinity };
    await send(kind);
    expect(told()).toContain(samples[kind].told);
    // Even a refusal that isn't final ends in a rollback if it goes on; only kept kinds then stay
    // queued.
    expect(getQueueLength() > 0).toBe(isKept(kind));
  });
});

describe('8 answers that are still refused', () => {
  beforeEach(async () => {
    refusal = { status: 403, times: Infinity };
    for (const attempts of [
      [1, 2, 3, 4, 5],
      [6, 7, 8],
    ]) {
      enqueueMutation({ url: WRITES.answers.path, method: 'POST', body: { attempts } });
    }
    await replayQueue();
    // The dialog opens only once a write has been refused `LAST_REFUSAL` times; the 5 and 3
    // answers of two entries then add up in one title.
    await jest.advanceTimersByTimeAsync(120_000);
    expect(currentDialog()?.title).toBe('8 answers couldn’t be saved');
  });

  test('leave the phone when their owner lets them go', () => {
    // Cancelling opens the second dialog, so the next line has to read `currentDialog` anew: its
    // `onConfirm` deletes, while that of the first would retry.
    currentDialog()?.onCancel?.();
    currentDialog()?.onConfirm?.();
    expect(readAll()).toEqual([]);
  });

  test('go out when their owner tries again', async () => {
    refusal = { status: 403, times: 0 };
    currentDialog()?.onConfirm?.();
    await jest.advanceTimersByTimeAsync(0);
    expect(taken).toHaveLength(2);
  });

  test('stay, and nobody asks again, when the dialog is closed without a choice', async () => {
    currentDialog()?.onDismiss?.();
    dialog.close();
    await jest.advanceTimersByTimeAsync(24 * 3_600_000);
    expect(currentDialog()).toBeNull();
    expect(queuedFor(WRITES.answers.path)).toHaveLength(2);
  });

  test('are reported once more when that fails, and then not in this run', async () => {
    dialog.close();
    await jest.advanceTimersByTimeAsync(700_000);
    // Trying again sets the count of refusals to one below the limit, so the next refusal reopens
    // the dialog without any wait.
    currentDialog()?.onConfirm?.();
    await jest.advanceTimersByTimeAsync(0);
    expect(currentDialog()?.title).toBe('8 answers couldn’t be saved');
    currentDialog()?.onCancel?.();
    expect(currentDialog()?.title).toBe('Delete 8 answers?');
    dialog.close();
    // A new write has no `isTold`; what keeps the dialog shut for it is that this user has already
    // answered in this run.
    enqueueMutation({ url: WRITES.answers.path, method: 'POST', body: { attempts: [9] } });
    await jest.advanceTimersByTimeAsync(24 * 3_600_000);
    expect(currentDialog()).toBeNull();
    expect(queuedFor(WRITES.answers.path)).toHaveLength(3);
  });
});

test('a dialog that is being read stays, and the others follow', async () => {
  refusal = { status: 403, times: Infinity };
  dialog.alert('Read this', '');
  for (const kind of ['tick', 'answers'] as const) {
    enqueueMutation({ url: WRITES[kind].path, method: 'POST', body: samples[kind].body });
  }
  await replayQueue();
  await jest.advanceTimersByTimeAsync(600_000);
  const titles: unknown[] = [];
  // Closing one dialog lets the next waiting one open, until none is left. The order of the last
  // two isn't checked.
  for (let open; (open = currentDialog()); dialog.close()) titles.push(open.title);
  expect(titles[0]).toBe('Read this');
  expect(titles).toEqual(expect.arrayContaining(['Not saved', '3 answers couldn’t be saved']));
});

test('of a batch that is deleted the bookmarks stay, and so do answers that nobody has refused', async () => {
  const flip = { questionId: 'q' };
  const batches = [
    { attempts: ['refused'], bookmarkOps: [flip] },
    { attempts: ['not sent'], bookmarkOps: [] },
  ];
  registerReplayExecutor(async ({ body }) => {
    const isFirst = (body as (typeof batches)[0]).attempts[0] === 'refused';
    return { error: { status: isFirst ? 403 : 503 } };
  });
  for (const body of batches) {
    enqueueMutation({ url: WRITES.answers.path, method: 'POST', body });
  }
  await replayQueue();
  await jest.advanceTimersByTimeAsync(300_000);
  expect(currentDialog()?.title).toBe('1 answer couldn’t be saved');
  currentDialog()?.onCancel?.();
  currentDialog()?.onConfirm?.();
  // The refused batch is split into its answers and its bookmarks, and only the half without
  // answers goes back, at the same position. The batch answered with 503 has no refusals counted,
  // so the dialog neither counts nor deletes it.
  expect(queuedFor(WRITES.answers.path)).toEqual([
    { attempts: [], bookmarkOps: [flip] },
    batches[1],
  ]);
});
