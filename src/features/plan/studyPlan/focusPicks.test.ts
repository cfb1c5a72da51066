import type { PerformerRow } from '../../../api/shapes/profile';
import {
  mergePinnedCandidate,
  pickFocusCandidates,
  pickTopicDrillCandidates,
  startLabel,
} from './focusPicks';

/** A row with a hundred questions. */
const row = (mainTopic: string, tried: number, accuracy = 0, topic?: string): PerformerRow => ({
  type: 'subject',
  collectionName: '',
  mainTopic,
  topic,
  accuracy,
  totalAttempted: tried,
  totalCorrect: 0,
  totalQuestions: 100,
  unattempted: 100 - tried,
});

const ROWS = [
  row('Polity', 50, 80),
  row('Economy', 2, 0),
  row('History', 40, 60),
  row('', 90, 1),
  row('Done', 100, 90),
  row('Art', 1, 100),
];
const named = (rows: { mainTopic: string; reason: string }[]) =>
  rows.map(({ mainTopic, reason }) => `${mainTopic}: ${reason}`);

test('the weakest subjects come first, then those hardly tried, each once', () => {
  expect(named(pickFocusCandidates(ROWS, 5))).toEqual([
    'History: Lowest accuracy (3+ attempts in this subject)',
    'Polity: Lowest accuracy (3+ attempts in this subject)',
    'Done: Lowest accuracy (3+ attempts in this subject)',
    'Art: Most questions not tried yet',
    'Economy: Most questions not tried yet',
  ]);
  const withoutQuestions = { ...row('New', 0), totalQuestions: 0, unattempted: 0 };
  expect(named(pickFocusCandidates([withoutQuestions]))).toEqual(['New: From your syllabus']);
});

test('a pinned subject stands in front, unless it was picked or this exam lacks it', () => {
  const picked = pickFocusCandidates(ROWS);
  const merged = mergePinnedCandidate(ROWS, picked, 'Economy');
  expect(merged).toHaveLength(4);
  expect(named(merged)[0]).toBe('Economy: Pinned — always listed first for you');
  for (const pinned of ['Polity', 'Of another exam', '']) {
    expect(mergePinnedCandidate(ROWS, picked, pinned)).toBe(picked);
  }
});

test('a drill has a topic; two of one subject can both be picked', () => {
  const topics = [
    row('Polity', 9, 70, 'Rights'),
    row('Polity', 9, 50, 'Duties'),
    row('Polity', 9, 10),
    row('Economy', 9, 60, 'Duties'),
    row('Polity', 0, 0, 'Rights'),
  ];
  expect(
    pickTopicDrillCandidates(topics).map(({ mainTopic, topic }) => `${mainTopic} ${topic}`),
  ).toEqual(['Polity Duties', 'Economy Duties', 'Polity Rights']);
});

test.each([
  [100, 'Start 25-question focus'],
  [11, 'Start 11-question focus'],
  [0, 'Start focus'],
])('of %i questions a session promises no more', (totalQuestions, label) =>
  expect(startLabel({ ...row('Polity', 0), totalQuestions }, 25, 'focus')).toBe(label),
);
