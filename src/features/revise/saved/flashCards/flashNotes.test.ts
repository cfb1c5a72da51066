/*
 * Checks which bookmarks a set of filters finds, and what a bookmark looks like once it is a card
 * for study. Two sample entries with different places and fields serve both tests.
 */
import type { BookmarkEntry } from '../useBookmarkedRows';
import { DEFAULT_FILTERS, filterCards, studyCards } from './flashNotes';

/**
 * The cast lets a test give only the fields it is about.
 */
const entry = (question: object, meta: object = {}) =>
  ({ _id: 'bookmark', question, meta }) as BookmarkEntry;

/**
 * Has no `type`, so it also covers the fallback to "subject".
 */
const panchayat = entry(
  { _id: 'a', concept: 'पढ़ना और लिखना', answer: 'Literacy' },
  { mainTopic: 'Polity', topic: 'Panchayats', subTopic: 'Gram Sabha' },
);
/**
 * The word "budget" is only in the detail, and in capitals, so finding it proves that the answer
 * is searched and that case is ignored.
 */
const budget = entry(
  { _id: 'b', concept: 'Article 112', detail: 'The annual BUDGET' },
  { type: 'exam', mainTopic: 'Economy', collectionName: 'Mains', subTopicId: 's' },
);

test.each([
  [{}, [panchayat, budget]],
  [{ search: '   ' }, [panchayat, budget]],
  [{ search: 'budget' }, [budget]],
  [{ search: 'literacy' }, [panchayat]],
  // Keyboards add a space to a completed word.
  [{ search: 'budget ' }, [budget]],
  // The same word with its second letter as a single character.
  [{ search: 'प\u095dना' }, [panchayat]],
  [{ type: 'subject' }, [panchayat]],
  [{ type: 'exam', mainTopic: 'Polity' }, []],
])('%j finds its cards', (filters, found) => {
  const shown = filterCards([panchayat, budget], { ...DEFAULT_FILTERS, ...filters });
  expect(shown).toEqual(found);
});

// The entry without an `_id` must be missing from the deck. `toEqual` ignores undefined
// properties, so the absent `note` needs no mention.
test('each card of a deck has its place in the syllabus', () => {
  expect(studyCards([panchayat, budget, entry({ concept: 'Lost' })])).toEqual([
    {
      ...panchayat.question,
      _flashMeta: {
        subTopicId: '',
        collectionName: 'Polity',
        mainTopic: 'Polity',
        topicTitle: 'Panchayats',
        subTopicTitle: 'Gram Sabha',
        type: 'subject',
      },
    },
    {
      ...budget.question,
      _flashMeta: {
        subTopicId: 's',
        collectionName: 'Mains',
        mainTopic: 'Economy',
        topicTitle: '',
        subTopicTitle: '',
        type: 'exam',
      },
    },
  ]);
});
