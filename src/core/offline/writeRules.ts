import { listOf, recordsOf } from '../fields';
import { displayText } from '../displayText';
import { isFinalRefusal, type FailedRequest } from '../requests/describeRequest';

interface WriteRule {
  method: 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** The whole path; "*" stands for one segment, such as an id. */
  path: string;
  /** For what the user can't do again, such as answers, and is therefore never rolled back: its singular and plural. */
  kept?: [one: string, several: string];
  /** For what can be done again, such as a tick or a batch's bookmarks: the message when it is rolled back. */
  rollbackMessage?: (name: string) => string;
  /** No screen would report a failure: the write is queued unless its content is refused. */
  isUnattended?: true;
  /** The name for `rollbackMessage`. */
  nameOf?: (body: never) => string | undefined;
  /** What the write is about. Two ticks of one chapter are sent in order, even if the first is postponed. */
  subjectOf?: (body: never) => string;
  /** How many answers a body contains. */
  count?: (body: never) => number;
  /** Splits a refused batch in two, and those again, until only the one bad answer waits. */
  halves?: (body: never) => unknown[] | undefined;
}

interface Place {
  subTopic?: string | null;
  topic?: string | null;
  mainTopic?: string | null;
}
const placeName = ({ subTopic, topic, mainTopic }: Place) =>
  displayText(subTopic) || displayText(topic) || displayText(mainTopic);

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

/**
 * Every write that is queued if it can't be sent. A write that the service refuses is retried after 10 s, 1 min,
 * 10 min, an hour and every 6 hours. At the third refusal, or the first 400, a tick is rolled back and the user told.
 * A finished test stays: at the third refusal, the user is asked whether to delete it.
 */
export const WRITES = {
  answers: {
    method: 'POST',
    path: '/quiz/save-attempts-batch',
    kept: ['answer', 'answers'],
    count: ({ attempts }: Batch) => listOf(attempts).length,
    halves: halvesOf,
    rollbackMessage: (name) => `A bookmark in “${name}” stays as it was.`,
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
    rollbackMessage: (name) => `Reading “${name}” isn’t recorded in your revision schedule.`,
    nameOf: placeName,
  },
  revision: {
    method: 'POST',
    path: '/revision-schedule/complete',
    rollbackMessage: (name) => `The revision of “${name}” isn’t recorded: it is still due.`,
    nameOf: ({ name }: { name?: string }) => name,
    subjectOf: ({ subTopicId }: { subTopicId: string }) => subTopicId,
  },
  tick: {
    method: 'POST',
    path: '/study-progress/toggle',
    rollbackMessage: (name) => `“${name}” stays as it was.`,
    nameOf: placeName,
    subjectOf: ({ mainTopic, topic, subTopic }: Place) =>
      [mainTopic, topic, subTopic].map(displayText).join('\n'),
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

/** How many things in a write the user can't do again, such as answers. */
export function countKept(write: Write): number {
  const rule = ruleOf(write);
  if (!rule?.kept) return 0;
  return rule.count ? rule.count((write.body ?? {}) as never) : 1;
}

export const halvesOfWrite = (write: Write): unknown[] | undefined =>
  ruleOf(write)?.halves?.((write.body ?? {}) as never);

/** Equal for writes about the same thing, which are sent in order; empty if the order doesn't matter. */
export function subjectOf(write: Write): string {
  const subject = ruleOf(write)?.subjectOf?.((write.body ?? {}) as never);
  return subject ? `${kindOf(write)} ${subject}` : '';
}

export function rollbackMessageOf(write: Write): string {
  const rule = ruleOf(write);
  const name = rule?.nameOf?.((write.body ?? {}) as never);
  return (name && rule?.rollbackMessage?.(name)) || 'A change of yours was not saved.';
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

/** As with a 400, the same write would be refused again. Not so with a 403, which may come from a firewall. */
export const refusesContent = (error: FailedRequest): boolean =>
  isFinalRefusal(error) && error.status !== FORBIDDEN;

/** A 401, 403 or 429, for example, concerns the sender or a busy service, not the write. */
export const isTemporaryRefusal = (error: FailedRequest): boolean =>
  typeof error.status === 'number' && error.status < 500 && !refusesContent(error);

/** Whether a write is queued though its first request was refused. If not, its screen reports the failure. */
export function shouldQueueRefused(write: Write, error: FailedRequest): boolean {
  const isUnattended = ruleOf(write)?.isUnattended === true;
  return countKept(write) > 0 || (isUnattended && !refusesContent(error));
}

const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** From each refusal to the next retry. A start of the app retries at once. */
const PAUSES_MS = [10 * SECOND, MINUTE, 10 * MINUTE, 60 * MINUTE, 360 * MINUTE];
/** At this refusal a write is rolled back, or its owner asked. */
export const LAST_REFUSAL = 3;

export const pauseAfter = (refusals: number): number =>
  PAUSES_MS[Math.min(refusals, PAUSES_MS.length) - 1] ?? 0;
