/*
 * Checks filterHere and filterOptions on four sample highlights: which of them pass, and which
 * values the filters then offer. Results are found again by object identity, so the expected
 * numbers are positions in the array.
 */
import type { StudyHighlight } from '../../../api/shapes/books';
import { filterHere, filterOptions, FIRST_FILTERS } from './highlightFilters';

const highlight = (part: Partial<StudyHighlight>) => part as StudyHighlight;
/**
 * Only the third counts as an exam, through its collectionName and whatever the case; the fourth
 * has no colour.
 */
const highlights = [
  highlight({ mainTopic: 'Polity', topic: 'Rights', subTopic: 'Writs', color: 'pink' }),
  highlight({ mainTopic: 'Polity', topic: 'Union', subTopic: 'Rajya Sabha', color: 'blue' }),
  highlight({ mainTopic: 'Papers', collectionName: 'MainEXAMS', topic: '2024', color: 'blue' }),
  highlight({ mainTopic: 'Maths', topic: 'Ratio', subTopic: 'Ratios and proportion' }),
];

test.each([
  [{}, [0, 1, 2, 3]],
  [{ type: 'exam' }, [2]],
  [{ type: 'subject' }, [0, 1, 3]],
  [{ subTopic: 'RATIO' }, [3]],
])('the phone filters by type and subtopic: %j', (chosen, left) => {
  const found = filterHere(highlights, { ...FIRST_FILTERS, ...chosen });
  expect(found.map((one) => highlights.indexOf(one))).toEqual(left);
});

test('the filters offer what there is, and what is chosen', () => {
  // Without a main topic the lower levels offer nothing, not even the chosen 'Gone'. The type
  // 'subject' takes 'Papers' out of the main topics.
  expect(filterOptions(highlights, { ...FIRST_FILTERS, type: 'subject', topic: 'Gone' })).toEqual({
    type: ['exam', 'subject'],
    mainTopic: ['Maths', 'Polity'],
    topic: [],
    subTopic: [],
    color: ['blue', 'pink'],
  });
  // No highlight is green, yet green is offered because it is chosen.
  const chosen = { mainTopic: 'Polity', topic: 'Rights', color: 'green' };
  expect(filterOptions(highlights, { ...FIRST_FILTERS, ...chosen })).toEqual({
    type: ['exam', 'subject'],
    mainTopic: ['Maths', 'Papers', 'Polity'],
    topic: ['Rights', 'Union'],
    subTopic: ['Writs'],
    color: ['blue', 'green', 'pink'],
  });
});
