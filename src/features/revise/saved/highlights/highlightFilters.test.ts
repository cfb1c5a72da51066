/*
 * Checks which highlights pass the filters and which options the filters offer, with one small set
 * of highlights and a syllabus that has one exam and one subject.
 */
import type { StudyHighlight } from '../../../../api/shapes/books';
import { examsOf, filterHighlights, filterOptions, FIRST_FILTERS } from './highlightFilters';

const highlight = (part: Partial<StudyHighlight>) => part as StudyHighlight;
/**
 * The exam's title has an HTML entity and a trailing space, yet must match the plain title of the
 * third highlight. 'Exam skills' is a subject in spite of its name.
 */
const exams = examsOf({
  subject: [{ mainTopic: 'Exam skills' }],
  exam: [{ mainTopic: 'Prelims &amp; Mains 2019 ' }],
});
const highlights = [
  highlight({ mainTopic: 'Polity', topic: 'Rights', subTopic: 'Writs', color: 'pink' }),
  highlight({ mainTopic: 'Polity', topic: 'Union', subTopic: 'Rajya Sabha', color: 'blue' }),
  highlight({ mainTopic: 'Prelims & Mains 2019', topic: 'GS Paper I', color: 'blue' }),
  highlight({ mainTopic: 'Exam skills', topic: 'Ratio', subTopic: 'Ratios and proportion' }),
];

// The numbers are positions in `highlights`. Type and colour must both match: 2 is blue as well,
// but belongs to an exam, so the last case leaves 1.
test.each([
  [{}, [0, 1, 2, 3]],
  [{ type: 'exam' }, [2]],
  [{ type: 'subject' }, [0, 1, 3]],
  [{ mainTopic: 'Polity', topic: 'Union' }, [1]],
  [{ subTopic: 'Writs' }, [0]],
  [{ color: 'blue' }, [1, 2]],
  [{ type: 'subject', color: 'blue' }, [1]],
])('the phone filters by place and colour: %j', (chosen, left) => {
  const found = filterHighlights(highlights, { ...FIRST_FILTERS, ...chosen }, exams);
  expect(found.map((one) => highlights.indexOf(one))).toEqual(left);
});

test('the options include all existing and all chosen values', () => {
  expect(filterOptions(highlights, { ...FIRST_FILTERS, type: 'subject' }, exams)).toEqual({
    type: ['exam', 'subject'],
    mainTopic: ['Exam skills', 'Polity'],
    topic: [],
    subTopic: [],
    color: ['blue', 'pink'],
  });
  // No highlight is green, but the chosen colour stays on offer. Blue is missing, because the one
  // highlight under Rights is pink.
  const chosen = { mainTopic: 'Polity', topic: 'Rights', color: 'green' };
  expect(filterOptions(highlights, { ...FIRST_FILTERS, ...chosen }, exams)).toEqual({
    type: ['exam', 'subject'],
    mainTopic: ['Exam skills', 'Polity', 'Prelims & Mains 2019'],
    topic: ['Rights', 'Union'],
    subTopic: ['Writs'],
    color: ['green', 'pink'],
  });
});

test('no highlight is missing while the syllabus isn’t known', () => {
  const filters = { ...FIRST_FILTERS, type: 'exam' };
  // Without a syllabus, each highlight takes on the chosen type, so the type filter lets all four
  // through.
  expect(filterHighlights(highlights, filters, undefined)).toEqual(highlights);
  expect(filterOptions(highlights, filters, undefined).type).toEqual(['exam']);
});
