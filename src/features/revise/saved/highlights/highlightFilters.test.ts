import type { StudyHighlight } from '../../../../api/shapes/books';
import { filterHighlights, filterOptions, FIRST_FILTERS } from './highlightFilters';

const highlight = (part: Partial<StudyHighlight>) => part as StudyHighlight;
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
  [{ mainTopic: 'Polity', topic: 'Union' }, [1]],
  [{ subTopic: 'Writs' }, [0]],
  [{ color: 'blue' }, [1, 2]],
  [{ type: 'subject', color: 'blue' }, [1]],
])('the phone filters by place and colour: %j', (chosen, left) => {
  const found = filterHighlights(highlights, { ...FIRST_FILTERS, ...chosen });
  expect(found.map((one) => highlights.indexOf(one))).toEqual(left);
});

test('the options include all existing and all chosen values', () => {
  expect(filterOptions(highlights, { ...FIRST_FILTERS, type: 'subject' })).toEqual({
    type: ['exam', 'subject'],
    mainTopic: ['Maths', 'Polity'],
    topic: [],
    subTopic: [],
    color: ['blue', 'pink'],
  });
  const chosen = { mainTopic: 'Polity', topic: 'Rights', color: 'green' };
  expect(filterOptions(highlights, { ...FIRST_FILTERS, ...chosen })).toEqual({
    type: ['exam', 'subject'],
    mainTopic: ['Maths', 'Papers', 'Polity'],
    topic: ['Rights', 'Union'],
    subTopic: ['Writs'],
    color: ['green', 'pink'],
  });
});
