import { openStore } from '../../../jest/openStore';
import { sleepyPhone } from '../../../jest/sleepyPhone';
import { seeded, type Random } from '../../../service/random';
import { booksApi } from '../../api/booksApi';
import { pinsApi } from '../../api/pinsApi';
import { timetableApi } from '../../api/timetableApi';
import { wasAborted } from './failureMessage';

const COLORS = ['yellow', 'green', 'blue', 'pink'] as const;
const { getPins, togglePin } = pinsApi.endpoints;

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

const isPinned = (id: string) =>
  getPins
    .select()(app.store.getState())
    .data!.data!.some(({ itemKey }) => itemKey === id);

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
    { pinned: !isPinned(id) },
  ],
};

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
  const isFlip = request.method === 'POST';
  const body = request.method === 'GET' ? {} : ((await request.json()) as Fields);
  const id = String(isFlip ? body.itemKey : pathname.split('/').at(-1));
  const thing = stored.get(id);
  if (!thing) {
    const pins = [...stored].filter(([, { pinned }]) => pinned);
    const data = pins.map(([itemKey]) => ({ section: 'ebook', itemKey, label: 'Polity' }));
    return Response.json({ success: true, data });
  }
  const { there, back, lost } = wayTo(id);
  await pause(there, request);
  if (lost === 'there') throw new TypeError('Network request failed');
  Object.assign(thing, isFlip ? { pinned: !thing.pinned } : body);
  const { pinned } = thing;
  await pause(back, request);
  if (lost === 'back') throw new TypeError('Network request failed');
  return Response.json({ success: true, pinned });
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const { setTimeout, clearTimeout } = globalThis;
  network = { setTimeout, clearTimeout };
  globalThis.fetch = (input, init) => answer(new Request(input, init));
  phone = sleepyPhone();
  const { fetch } = globalThis;
  app = openStore({});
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
  const values = new Set([before]);
  for (const { made, outcome } of changes) {
    if (!(name in made)) continue;
    const { error } = outcome!;
    if (!error) values.clear();
    if (!error || error.data?.inDoubt || wasAborted(error)) values.add(made[name]);
  }
  return values;
}

const BEFORE: Fields = { pinned: false };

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
    // Each tap on a pin changes the list of all pins, which makes these lives slow.
    const lives = Array.from({ length: name === 'a pin' ? 15 : 40 }, (_, index) => {
      stored.set(`thing-${index}`, { ...BEFORE });
      return { id: `thing-${index}`, changes: [] as Change[] };
    });
    await send(getPins.initiate());
    for (const { id, changes } of lives) {
      function begin() {
        const [change, made] = make(id, random);
        const one: Change = { made };
        changes.push(one);
        void send(change).then((outcome) => (one.outcome = outcome));
      }
      for (let times = 3 + Math.floor(4 * random()); times > 0; times--) {
        setTimeout(begin, 5_000 * random());
      }
    }
    for (const [at, ms] of absences) {
      network.setTimeout(phone.leave, at);
      network.setTimeout(phone.comeBack, at + ms);
    }
    await jest.advanceTimersByTimeAsync(320_000);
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
  ['and ended there', undefined],
])('all changes arrive if the app is left within a round trip %s', async (_, awayMs) => {
  const random = seeded('left');
  wayTo = () => ({ there: 100, back: 3_000 });
  await Promise.all([send(getPins.initiate()), jest.advanceTimersByTimeAsync(0)]);
  const answers: Promise<Outcome>[] = [];
  const left = new Map<string, Fields>();
  for (const [index, make] of Object.values(THINGS).entries()) {
    const id = `thing-${index}`;
    stored.set(id, {});
    left.set(id, {});
    for (let times = 0; times < 3; times++) {
      const [change, made] = make(id, random);
      answers.push(send(change));
      Object.assign(left.get(id)!, made);
      await jest.advanceTimersByTimeAsync(100);
    }
  }
  phone.leave();
  await jest.advanceTimersByTimeAsync(awayMs ?? 60_000);
  if (awayMs) {
    await phone.comeBack();
    await jest.advanceTimersByTimeAsync(60_000);
    const errors = (await Promise.all(answers)).map(({ error }) => error);
    expect(errors.filter((error) => error && !wasAborted(error))).toEqual([]);
  }
  expect(stored).toEqual(left);
});
