import type { PerformerRow } from '../../../api/shapes/profile';

export type FocusCandidate = PerformerRow & { reason: string };
export type DrillCandidate = PerformerRow & { topic: string; drillReason: string };

const MAX_WITH_PINNED = 4;

interface Ranked<Row> {
  row: Row;
  reason: string;
}

/**
 * Ranks by lowest accuracy, then by most untried questions, then in the given order. `reasons` belong
 * to these three passes; rows with an empty key are left out.
 */
function rank<Row extends PerformerRow>(
  rows: readonly Row[],
  keyOf: (row: Row) => string,
  limit: number,
  reasons: readonly [string, string, string],
): Ranked<Row>[] {
  const passes = [
    rows
      .filter(({ totalAttempted }) => totalAttempted >= 3)
      .sort((a, b) => (a.accuracy || 0) - (b.accuracy || 0)),
    rows
      .filter(({ unattempted, totalQuestions }) => unattempted > 0 && totalQuestions > 0)
      .sort((a, b) => b.unattempted - a.unattempted),
    rows,
  ];
  const picked = new Map<string, Ranked<Row>>();
  passes.forEach((pass, index) => {
    for (const row of pass) {
      if (picked.size >= limit) return;
      const key = keyOf(row);
      if (key && !picked.has(key)) picked.set(key, { row, reason: reasons[index]! });
    }
  });
  return [...picked.values()];
}

/** The subjects that most need a session. */
export const pickFocusCandidates = (rows: readonly PerformerRow[], limit = 3): FocusCandidate[] =>
  rank(rows, ({ mainTopic }) => mainTopic, limit, [
    'Lowest accuracy (3+ attempts in this subject)',
    'Most questions not tried yet',
    'From your syllabus',
  ]).map(({ row, reason }) => ({ ...row, reason }));

/** Puts the pinned subject in front of the others, if this exam has it. */
export function mergePinnedCandidate(
  rows: readonly PerformerRow[],
  candidates: FocusCandidate[],
  /** Empty for none. */
  pinned: string,
): FocusCandidate[] {
  if (!pinned || candidates.some(({ mainTopic }) => mainTopic === pinned)) return candidates;
  const row = rows.find(({ mainTopic }) => mainTopic === pinned);
  if (!row) return candidates;
  const first = { ...row, reason: 'Pinned — always listed first for you' };
  return [first, ...candidates].slice(0, MAX_WITH_PINNED);
}

/**
 * The label of a start button, with the number of questions: a subject may have fewer than the session
 * size.
 */
export function startLabel(
  { totalQuestions }: PerformerRow,
  size: number,
  session: string,
): string {
  const count = Math.min(size, totalQuestions || 0);
  return count ? `Start ${count}-question ${session}` : `Start ${session}`;
}

const hasTopic = (row: PerformerRow): row is PerformerRow & { topic: string } =>
  Boolean(row.mainTopic && row.topic);

/** The topics that most need a session, of all subjects. */
export const pickTopicDrillCandidates = (
  rows: readonly PerformerRow[],
  limit = 5,
): DrillCandidate[] =>
  rank(rows.filter(hasTopic), ({ mainTopic, topic }) => JSON.stringify([mainTopic, topic]), limit, [
    'Lowest topic accuracy (3+ attempts)',
    'Most unseen questions in this topic',
    'From your syllabus',
  ]).map(({ row, reason }) => ({ ...row, drillReason: reason }));
