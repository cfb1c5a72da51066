/*
 * Checks the keys, units and row ids of the syllabus tree, and the progress figures counted from
 * them. All tests on the tree share one sample, whose first chapter serves as the example for
 * ticking.
 */
import { GASES, INDUS, subjects } from '../../jest/sampleSyllabus';
import { percentOf } from '../core/percent';
import { rowIdsOf, unitsOf } from './outline';
import { countTicked, progressTint, tickStateOf } from './progress';
import { studyProgressKey } from '../api/studyProgressKey';

const [history] = subjects;
const [ancient] = history!.children;

// Titles enter the key unchanged, blanks and bars included, and a null or missing one leaves its
// place empty.
test.each([
  [{ level: 'subject', mainTopic: 'History' }, 'subject|History||'],
  [
    { level: 'topic', mainTopic: 'History', topic: 'Ancient', subTopic: null },
    'topic|History|Ancient|',
  ],
  [{ level: 'subtopic', mainTopic: ' A|b ', topic: 'C', subTopic: 'd' }, 'subtopic| A|b |C|d'],
] as const)('%j is named %s', (mark, key) => {
  expect(studyProgressKey(mark)).toBe(key);
});

test('progress counts subtopics, and chapters that have none', () => {
  expect(unitsOf(subjects)).toEqual([
    INDUS,
    'subtopic|History|Ancient|Vedas',
    'subtopic|History|Ancient|Maurya',
    'topic|History|Sources|',
    'subtopic|Science|Numbers|Applied Maths',
    GASES,
  ]);
  // Sources has no subtopics to show and is left out, while Essay is listed although it adds no
  // unit: subjects get a row id in any case.
  expect(rowIdsOf(subjects)).toEqual([
    'subject|s|History',
    'subject|t|History|Ancient',
    'subject|s|Science',
    'subject|t|Science|Numbers',
    'subject|t|Science|Heat',
    'subject|s|Essay',
  ]);
});

// The chapter's own key isn't among its three units, so ticking it counts 0 and yet gives the
// state true.
test.each([
  ['nothing', [], 0, false],
  ['one subtopic', [INDUS], 1, 'some'],
  ['all subtopics', ancient!.units, 3, 'all'],
  ['the chapter itself', ['topic|History|Ancient|'], 0, true],
] as const)('a chapter with %s ticked', (_case, keys, count, state) => {
  const ticked = new Set<string>(keys);
  expect(countTicked(ancient!.units, ticked)).toBe(count);
  expect(tickStateOf(ancient!, count, ticked)).toBe(state);
});

// The tint goes by the rounded percentage: 159 of 200 is 79.5, becomes 80 and is already emerald.
test.each([
  [0, 0, 0, 'amber'],
  [39, 100, 39, 'amber'],
  [40, 100, 40, 'indigo'],
  [159, 200, 80, 'emerald'],
  // Multiplied by 100 as a fraction, it would be slightly less than 57.5.
  [23, 40, 58, 'indigo'],
])('%d of %d is %d percent, in %s', (count, total, percent, tint) => {
  expect(percentOf(count, total)).toBe(percent);
  expect(progressTint(percent)).toBe(tint);
});
