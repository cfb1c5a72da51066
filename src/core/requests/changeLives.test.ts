/*
 * Plays random changes against a small fake service over a poor network and checks what the
 * service holds in the end. The function answer finds the thing in stored, takes delay and loss
 * from wayTo, and applies the change between the way there and the way back, so a lost answer
 * still leaves its effect. The first suite compares the stored fields with the values that
 * possible derives from the outcomes the app got; the last test demands the last values made. Each
 * test must set wayTo and load the lists before it makes changes.
 */
import { openStore } from '../../../jest/openStore';
import { sleepyPhone } from '../../../jest/sleepyPhone';
import { seeded, type Random } from '../../../service/random';
import { booksApi } from '../../api/booksApi';
import { pinsApi } from '../../api/pinsApi';
import { studyProgressApi } from '../../api/studyProgressApi';
import { timetableApi } from '../../api/timetableApi';
import { todoApi } from '../../api/todoApi';
import { sendQueuedWrite } from '../../app/sendQueuedWrite';
import { queueUnsent } from '../offline/unsentWrites';
import { registerReplayExecutor, replayQueue } from '../offline/writeQueue';
import { wasAborted } from './failureMessage';

const COLORS = ['yellow', 'green', 'blue', 'pink'] as const;
const { getPins, togglePin } = pinsApi.endpoints;
const { getStudyProgress, toggleStudyProgress } = studyProgressApi.endpoints;

type Fields = Record<string, unknown>;
type Outcome = { data?: unknown; error?: { data?: { inDoubt?: true } } };

/** How long a request and its answer take, and which of the two is lost, if any. */
interface Way {
  there: number;
  back: number;
  lost?: 'there' | 'back';
}
const LINES: Record<string, (random: Random) => Way> = {
  'loses answers': (random) => ({
    there: 200 * random(),
    back: 3_000 * random(),
    lost: random() < 0.5 ? 'back' : undefined,
  }),
  breaks: (random) => ({
    there: 1_000 * random(),
    back: 1_000 * random(),
    lost: (['there', 'back', undefined] as const)[Math.floor(3 * random())],
  }),
  'is slow': (random) => ({ there: 12_000 * random() ** 2, back: 12_000 * random() ** 2 }),
};

let app: ReturnType<typeof openStore>;
let phone: ReturnType<typeof sleepyPhone>;
/** The network's timers run on while the phone sleeps. */
let network: Pick<typeof globalThis, 'setTimeout' | 'clearTimeout'>;
const send = (change: unknown) => app.store.dispatch(change as never) as Promise<Outcome>;

/** The things on the service by identifier, and the line to each. */
let stored: Map<string, Fields>;
let wayTo: (id: string) => Way;

/**
 * Reads the cached list as it is at the moment of the tap. The assertions hold only after
 * readLists: its initiate calls also subscribe, and nothing here unsubscribes, so RTK Query keeps
 * both lists in the cache.
 */
const isPinned = (id: string) =>
  getPins
    .select()(app.store.getState())
    .data!.data!.some(({ itemKey }) => itemKey === id);
const isTicked = (id: string) =>
  getStudyProgress
    .select()(app.store.getState())
    .data!.data!.some(({ mainTopic }) => mainTopic === id);

/** A random change of each kind of thing, and the fields that it sets. */
const THINGS: Record<string, (id: string, random: Random) => [change: unknown, Fields]> = {
  'a block of the timetable': (id, random) => {
    const all = { title: `Title ${random()}`, startTime: `${random()}`, endTime: `${random()}` };
    const some = Object.entries(all).filter(() => random() < 0.5);
    const change = Object.fromEntries(some.length ? some : Object.entries(all));
    return [timetableApi.endpoints.updateBlock.initiate({ id, ...change }), change];
  },
  'a highlight': (id, random) => {
    const color = COLORS[Math.floor(4 * random())]!;
    const change = { color, note: `Note ${random()}` };
    return [booksApi.endpoints.updateHighlight.initiate({ highlightId: id, ...change }), change];
  },
  'a pin': (id) => [
    togglePin.initiate({ section: 'ebook', itemKey: id, label: 'Polity' }),
    { isOn: !isPinned(id) },
  ],
  'the tick of a task': (id, random) => {
    const isCompleted = random() < 0.5;
    return [todoApi.endpoints.updateTodo.initiate({ id, isCompleted }), { isCompleted }];
  },
  'the tick of a chapter': (id) => [
    toggleStudyProgress.initiate({ level: 'subject', mainTopic: id }),
    { isOn: !isTicked(id) },
  ],
};
const readLists = () =>
  Promise.all([getPins, getStudyProgress].map((list) => send(list.initiate())));

const pause = (ms: number, { signal }: Request) =>
  new Promise<void>((resolve, reject) => {
    const timer = network.setTimeout(resolve, ms);
    signal.addEventListener('abort', () => {
      network.clearTimeout(timer);
      reject(new TypeError('Aborted'));
    });
  });

/** A request that is aborted before it arrives changes nothing. */
async function answer(request: Request): Promise<Response> {
  const { pathname } = new URL(request.url);
  const body = request.method === 'GET' ? {} : ((await request.json()) as Fields);
  // Toggles name their thing in the body, other changes in the last part of the path. The path of
  // a list request ends in no stored identifier, so it gets the list below, without any delay.
  const id = String(body.itemKey ?? body.mainTopic ?? pathname.split('/').at(-1));
  const thing = stored.get(id);
  if (!thing) {
    const marked = [...stored].filter(([, { isOn }]) => isOn);
    // Each entry reads as a pin and as a tick.
    const data = marked.map(([itemKey]) => ({
      ...{ section: 'ebook', itemKey, label: 'Polity' },
      ...{ level: 'subject', mainTopic: itemKey },
    }));
    return Response.json({ success: true, data });
  }
  const { there, back, lost } = wayTo(id);
  await pause(there, request);
  if (lost === 'there') throw new TypeError('Network request failed');
  // A flip depends on the state it finds, so one that arrives twice cancels itself. A request that
  // ends in /mark sets isOn to true however often it comes.
  if (pathname.endsWith('/toggle')) thing.isOn = !thing.isOn;
  else Object.assign(thing, pathname.endsWith('/mark') ? { isOn: true } : body);
  const { isOn: pinned } = thing;
  await pause(back, request);
  if (lost === 'back') throw new TypeError('Network request failed');
  return Response.json({ success: true, pinned });
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  // Taken once the fake timers are in place but before sleepyPhone starts, so the network's delays
  // follow the test's clock and not the phone's sleep.
  const { setTimeout, clearTimeout } = globalThis;
  network = { setTimeout, clearTimeout };
  globalThis.fetch = (input, init) => answer(new Request(input, init));
  phone = sleepyPhone();
  // Held across openStore and put back afterwards, so requests go to the fetch in place since
  // sleepyPhone, not to one that openStore may have set.
  const { fetch } = globalThis;
  app = openStore({});
  registerReplayExecutor((entry) => sendQueuedWrite(app.store, entry));
  globalThis.fetch = fetch;
  stored = new Map();
});
afterEach(async () => {
  phone.end();
  jest.useRealTimers();
  await app.close();
});

interface Change {
  made: Fields;
  outcome?: Outcome;
}

/** The allowed final values of a field: the last confirmed one, or any change in doubt since. */
function possible(name: string, before: unknown, changes: Change[]): Set<unknown> {
  // Example for isOn, false before: a confirmed true leaves {true}, a later false in doubt makes
  // it {true, false}, and a refused change adds nothing. The changes must come in the order in
  // which they were made.
  const values = new Set([before]);
  for (const { made, outcome } of changes) {
    if (!(name in made)) continue;
    const { error } = outcome!;
    if (!error) values.clear();
    if (!error || error.data?.inDoubt || wasAborted(error)) values.add(made[name]);
  }
  return values;
}

const BEFORE: Fields = { isOn: false };

/** When the app leaves the front, and for how long. */
const ABSENCES: Record<string, [at: number, ms: number][]> = {
  'stays in front': [],
  'is left for a second and for two minutes': [
    [1_500, 1_000],
    [4_000, 120_000],
  ],
};
const CASES = Object.entries(LINES).flatMap(([line, way]) =>
  Object.entries(ABSENCES).map(([name, absences]) => [line, name, way, absences] as const),
);

describe.each(CASES)('on a line that %s, if the app %s,', (line, _, way, absences) => {
  test.each(Object.entries(THINGS))('%s ends as last confirmed', async (name, make) => {
    const random = seeded(`${line} ${name}`);
    wayTo = () => way(random);
    // Each flip changes a list of all things, which makes these lives slow.
    const lives = Array.from({ length: /pin|tick/.test(name) ? 15 : 40 }, (_, index) => {
      stored.set(`thing-${index}`, { ...BEFORE });
      return { id: `thing-${index}`, changes: [] as Change[] };
    });
    await readLists();
    for (const { id, changes } of lives) {
      // Makes its change only when the timer fires, since a flip's wanted state depends on the
      // list at that moment. The entry goes into changes before the answer is known, which keeps
      // the order of making.
      function begin() {
        const [change, made] = make(id, random);
        const one: Change = { made };
        changes.push(one);
        void send(change).then((outcome) => (one.outcome = outcome));
      }
      // Gives 3 to 6 changes: a draw of 0.5 gives 3 + 2 = 5. They begin within five seconds, so
      // newer ones can be made while older ones are unanswered.
      for (let times = 3 + Math.floor(4 * random()); times > 0; times--) {
        setTimeout(begin, 5_000 * random());
      }
    }
    for (const [at, ms] of absences) {
      // Runs on the network's timers, since a timer that stops with the sleeping phone could never
      // wake it.
      network.setTimeout(phone.leave, at);
      network.setTimeout(phone.comeBack, at + ms);
    }
    // The last return is at 124 s, which leaves 196 s for answers, time-outs and repeats.
    await jest.advanceTimersByTimeAsync(320_000);
    // What waits in the write queue arrives once the line is good.
    wayTo = () => ({ there: 0, back: 0 });
    await jest.advanceTimersByTimeAsync(120_000);
    const wrong = lives.filter(({ id, changes }) =>
      Object.entries(stored.get(id)!).some(
        ([field, value]) => !possible(field, BEFORE[field], changes).has(value),
      ),
    );
    expect(wrong).toEqual([]);
  });
});

test.each([
  ['for a second', 1_000],
  ['for two minutes', 120_000],
  ['twice, and ended there', undefined],
])('all changes arrive if the app is left within a round trip %s', async (_, awayMs) => {
  const random = seeded('left');
  wayTo = () => ({ there: 100, back: 3_000 });
  await Promise.all([readLists(), jest.advanceTimersByTimeAsync(0)]);
  const answers: Promise<Outcome>[] = [];
  const left = new Map<string, Fields>();
  // Five rounds of the five kinds, numbered from 0 to 24. Identifiers such as a-pin-2 keep the
  // kind for wayTo below and have no spaces, which a URL would encode so that stored wouldn't find
  // them.
  const lives = Array(5).fill(Object.entries(THINGS)).flat().entries();
  const things = [...lives].map(([index, [name, make]]) => ({
    id: `${name}-${index}`.replaceAll(' ', '-'),
    make,
  }));
  for (const { id } of things) {
    stored.set(id, {});
    left.set(id, {});
  }
  for (let times = 0; times < 3; times++) {
    for (const { id, make } of things) {
      const [change, made] = make(id, random);
      answers.push(send(change));
      Object.assign(left.get(id)!, made);
    }
    // Rounds are made at 0, 200 and 400 ms, while the first answers need 3,100 ms: when the phone
    // is left at 600 ms, no change of a thing has been answered yet.
    await jest.advanceTimersByTimeAsync(200);
  }
  // Of several copies, any may arrive last. Only those of a block set different fields.
  wayTo = (id) => ({ there: id.includes('block') ? 100 : 1_000 * random(), back: 3_000 });
  phone.leave();
  await jest.advanceTimersByTimeAsync(awayMs ?? 500);
  if (awayMs) {
    await phone.comeBack();
    await jest.advanceTimersByTimeAsync(60_000);
    const errors = (await Promise.all(answers)).map(({ error }) => error);
    expect(errors.filter((error) => error && !wasAborted(error))).toEqual([]);
  } else {
    await phone.comeBack();
    // The phone is left again at 1,200 ms, still before the first answer is due at 3,100 ms, so
    // the app ends without a confirmation while in front.
    await jest.advanceTimersByTimeAsync(100);
    phone.leave();
    await jest.advanceTimersByTimeAsync(60_000);
    // The next start sends what the phone has stored.
    phone.end();
    queueUnsent();
    // The clock has to move alongside, since the replay waits for answers that need three seconds
    // each.
    await Promise.all([replayQueue(), jest.advanceTimersByTimeAsync(120_000)]);
  }
  expect(stored).toEqual(left);
});
