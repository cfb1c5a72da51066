/*
 * Covers the order and levels of heat cells, the fallbacks for incomplete rows, and the split of
 * attempted questions into right and wrong. The expected values depend on five answers being the
 * least that count as a meaningful sample.
 */
import { buildHeatCells, heatSummary, questionOutcomes } from './heatCells';

const row = (topic: string, totalAttempted: number, accuracy: number, totalQuestions = 0) => ({
  topic,
  mainTopic: 'Polity',
  totalAttempted,
  accuracy,
  totalQuestions,
});

test('the weakest come first, then what was hardly tried, then what was not', () => {
  const cells = buildHeatCells([
    row('A', 40, 45),
    row('B', 12, 80),
    row('C', 3, 33),
    row('D', 0, 0, 60),
    row('E', 0, 0, 200),
    row('F', 20, 45),
    row('G', 4, 100),
  ]);
  // A and F tie at 45%, so the one with more answers leads. C and G have fewer than five answers
  // and follow B in spite of C's 33%. E comes before D because it has more questions to try.
  expect(cells.map(({ name }) => name).join('')).toBe('AFBCGED');
  expect(heatSummary(cells)).toEqual({ weak: 2, fair: 0, strong: 1, low: 2, none: 2, total: 7 });
  expect(cells[4]).toMatchObject({ level: 'strong', lowSample: true });
});

// Accuracy is rounded before it is rated, which lifts 74.5 to 75 and so to strong.
test.each([
  [75, 'strong'],
  [74.5, 'strong'],
  [50, 'fair'],
  [49, 'weak'],
])('%d percent is %s', (accuracy, level) => {
  expect(buildHeatCells([row('A', 5, accuracy)])[0]).toMatchObject({ level, lowSample: false });
});

// Without an accuracy, 7 of 9 gives 78. Rights has no main topic, so it keeps an empty subtitle as
// a chapter and drops out as a subject.
test('what a row lacks', () => {
  const rows = [
    { mainTopic: 'Polity', type: 'subject' as const, totalAttempted: 9, totalCorrect: 7 },
    { topic: 'Rights' },
  ];
  const names = (level: 'chapter' | 'subject') =>
    buildHeatCells(rows, { level }).map(({ name, subtitle }) => [name, subtitle]);
  expect(buildHeatCells(rows)[0]!.accuracy).toBe(78);
  expect(names('chapter')).toEqual([
    ['Polity', 'Polity'],
    ['Rights', ''],
  ]);
  expect(names('subject')).toEqual([['Polity', 'subject']]);
});

const SUBJECTS = [
  { totalAttempted: 70, totalCorrect: 60 },
  { totalAttempted: 50, totalCorrect: 42 },
  { totalAttempted: 0, totalCorrect: 0 },
];

// Subjects that share questions list 87 + 22 = 109 answers with 66 right, but only 87 were
// attempted: 66 * 87 / 109 rounds to 53, which leaves 34 wrong.
test.each([
  ['all subjects', SUBJECTS, 120, { correct: 102, wrong: 18 }],
  ['no subject', [], 0, { correct: 0, wrong: 0 }],
  ['subjects that have not loaded', undefined, 120, { correct: null, wrong: null }],
  [
    'subjects that share questions',
    [
      { totalAttempted: 87, totalCorrect: 53 },
      { totalAttempted: 22, totalCorrect: 13 },
    ],
    87,
    { correct: 53, wrong: 34 },
  ],
])('right and wrong of %s', (_, subjects, attempted, outcomes) => {
  expect(questionOutcomes(subjects, attempted)).toEqual(outcomes);
});
