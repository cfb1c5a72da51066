import { listOf, recordsOf, textOf } from '../fields';
import { isFinalRefusal, type FailedRequest } from '../requests/describeRequest';

/** What people hear of a write that can be done again, when it was given up. */
type TakenBack = (name: string) => string;

interface WriteRule {
  method: 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Its whole address; "*" stands for one part of it, such as an id. */
  path: string;
  /**
   * What it is called, one and several. Whoever made it can't do it again, so it stays on the phone until
   * the service has it or its owner lets it go.
   */
  kept?: [one: string, several: string];
  /**
   * Can be done again: taken back once the service has refused it for good. Of a write that is also
   * `kept`, this is for a body without what is.
   */
  takenBack?: TakenBack;
  /** Whoever makes it waits for no answer: also with a connection, it is sent until refused for good. */
  isUnattended?: true;
  /** What `takenBack` names. */
  nameOf?: (body: never) => string | undefined;
  /** Writes about the same thing are sent in their order. */
  subjectOf?: (body: never) => string;
  /** How many of `kept` a body holds. */
  count?: (body: never) => number;
  /** A batch as two; nothing when it can't be cut any further. */
  halves?: (body: never) => unknown[] | undefined;
}

interface Place {
  subTopic?: string | null;
  topic?: string | null;
  mainTopic?: string | null;
}
const placeName = ({ subTopic, topic, mainTopic }: Place) =>
  textOf(subTopic) || textOf(topic) || textOf(mainTopic);

interface Batch {
  attempts?: unknown[];
  bookmarkOps?: Place[];
}

function halvesOf({ attempts, bookmarkOps }: Batch): Batch[] | undefined {
  const [answers, flips] = [listOf(attempts), recordsOf(bookmarkOps)];
  if (answers.length && flips.length) {
    return [
      { attempts: answers, bookmarkOps: [] },
      { attempts: [], bookmarkOps: flips },
    ];
  }
  const half = Math.ceil((answers.length + flips.length) / 2);
  if (answers.length + flips.length < 2) return undefined;
  return [
    { attempts: answers.slice(0, half), bookmarkOps: flips.slice(0, half) },
    { attempts: answers.slice(half), bookmarkOps: flips.slice(half) },
  ];
}

/** Every write that waits on the phone when it can't be sent, and what becomes of it when it is refused. */
export const WRITES = {
  answers: {
    method: 'POST',
    path: '/quiz/save-attempts-batch',
    kept: ['answer', 'answers'],
    count: ({ attempts }: Batch) => listOf(attempts).length,
    halves: halvesOf,
    takenBack: (name) => `A bookmark in “${name}” stays as it was.`,
    nameOf: ({ bookmarkOps }: Batch) => placeName(recordsOf(bookmarkOps)[0] ?? {}),
  },
  test: { method: 'POST', path: '/profile/test-history', kept: ['test', 'tests'] },
  weeklyPaper: {
    method: 'POST',
    path: '/quiz/weekly/submit',
    kept: ['weekly paper', 'weekly papers'],
  },
  gameSession: { method: 'POST', path: '/quiz/games/session', kept: ['game', 'games'] },
  gameProgress: {
    method: 'POST',
    path: '/quiz/games/progress',
    kept: ['game record', 'game records'],
  },
  challengeResult: {
    method: 'POST',
    path: '/quiz/games/challenge/*/result',
    kept: ['challenge result', 'challenge results'],
  },
  brainResult: { method: 'POST', path: '/quiz/brain/result', kept: ['brain game', 'brain games'] },
  studied: {
    method: 'POST',
    path: '/revision-schedule/touch',
    isUnattended: true,
    takenBack: (name) => `Reading “${name}” isn’t recorded in your revision schedule.`,
    nameOf: placeName,
  },
  revision: {
    method: 'POST',
    path: '/revision-schedule/complete',
    takenBack: (name) => `The revision of “${name}” isn’t recorded: it is still due.`,
    nameOf: ({ name }: { name?: string }) => name,
    subjectOf: ({ subTopicId }: { subTopicId: string }) => subTopicId,
  },
  tick: {
    method: 'POST',
    path: '/study-progress/toggle',
    takenBack: (name) => `“${name}” stays as it was.`,
    nameOf: placeName,
    subjectOf: ({ mainTopic, topic, subTopic }: Place) =>
      [mainTopic, topic, subTopic].map(textOf).join('\n'),
  },
} satisfies Record<string, WriteRule>;

export type WriteKind = keyof typeof WRITES;

const kinds = Object.keys(WRITES) as WriteKind[];

interface Write {
  method: string;
  url: string;
  body?: unknown;
}

const ADDRESSES = kinds.map((kind) => {
  const address = WRITES[kind].path.replace('*', '[^/]+');
  return { kind, address: new RegExp(`^${address}(\\?|$)`) };
});

export const kindOf = ({ method, url }: Write): WriteKind | undefined =>
  ADDRESSES.find(({ kind, address }) => WRITES[kind].method === method && address.test(url))?.kind;

function ruleOf(write: Write): WriteRule | undefined {
  const kind = kindOf(write);
  return kind && WRITES[kind];
}

/** How much is in a write that can't be done again: 0 for one that can. */
export function countKept(write: Write): number {
  const rule = ruleOf(write);
  if (!rule?.kept) return 0;
  return rule.count ? rule.count((write.body ?? {}) as never) : 1;
}

export const halvesOfWrite = (write: Write): unknown[] | undefined =>
  ruleOf(write)?.halves?.((write.body ?? {}) as never);

/** The same for all writes about one thing; empty when their order says nothing. */
export function subjectOf(write: Write): string {
  const subject = ruleOf(write)?.subjectOf?.((write.body ?? {}) as never);
  return subject ? `${kindOf(write)} ${subject}` : '';
}

export function sayTakenBack(write: Write): string {
  const rule = ruleOf(write);
  const name = rule?.nameOf?.((write.body ?? {}) as never);
  return (name && rule?.takenBack?.(name)) || 'A change of yours was not saved.';
}

/** "8 answers and 1 test" */
export function nameKept(writes: readonly Write[]): string {
  const counts = new Map<WriteKind, number>();
  for (const write of writes) {
    const kind = kindOf(write);
    const count = countKept(write);
    if (kind && count) counts.set(kind, (counts.get(kind) ?? 0) + count);
  }
  const parts = [...counts].map(([kind, count]) => {
    const [one, several] = (WRITES[kind] as WriteRule).kept!;
    return `${count} ${count === 1 ? one : several}`;
  });
  const last = parts.pop() ?? '';
  return parts.length ? `${parts.join(', ')} and ${last}` : last;
}

const FORBIDDEN = 403;

/** The service will never take it as it is. A 403 may be that of a firewall on the way. */
export const refusesContent = (error: FailedRequest): boolean =>
  isFinalRefusal(error) && error.status !== FORBIDDEN;

/** It speaks of the sender, the sign-in or a busy service, not of what was sent. */
export const isOfTheMoment = (error: FailedRequest): boolean =>
  typeof error.status === 'number' && error.status < 500 && !refusesContent(error);

/** Whether the phone keeps a write at its first refusal. Whoever has made it hears of any other. */
export function outlastsRefusal(write: Write, error: FailedRequest): boolean {
  const isUnattended = ruleOf(write)?.isUnattended === true;
  return countKept(write) > 0 || (isUnattended && !refusesContent(error));
}

const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** After each refusal, the next try waits longer. A start of the app waits for none of them. */
const PAUSES_MS = [10 * SECOND, MINUTE, 10 * MINUTE, 60 * MINUTE, 360 * MINUTE];
/** So often, it was not of the moment. */
export const LAST_REFUSAL = 3;

export const pauseAfter = (refusals: number): number =>
  PAUSES_MS[Math.min(refusals, PAUSES_MS.length) - 1] ?? 0;
