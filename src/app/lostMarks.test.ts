/*
 * Lists changes to what a user has saved, asked or begun, for testLostReplies to try when a reply
 * is lost. In an entry, method and path name the request, begin prepares what the change needs and
 * returns the action to dispatch, left reads from the service's record of the user what is there
 * afterwards, and once is the value of left when the change has counted a single time. The
 * preparations are finished before begin returns, so the returned action alone is the change under
 * test.
 */
import { testLostReplies, type Change } from '../../jest/lostReplies';
import type { User } from '../../service/state';

const books = async () => (await import('../api/booksApi')).booksApi.endpoints;
const boxes = async () => (await import('../api/blockBookmarkApi')).blockBookmarkApi.endpoints;
const cards = async () => (await import('../api/bookmarkApi')).bookmarkApi.endpoints;
const pins = async () => (await import('../api/pinsApi')).pinsApi.endpoints;
const plans = async () => (await import('../api/syllabusPlanApi')).syllabusPlanApi.endpoints;
const queries = async () => (await import('../api/queryApi')).queryApi.endpoints;
const runs = async () => (await import('../api/sixMonthsApi')).sixMonthsApi.endpoints;

/**
 * The record of the exam that is selected now. The user must have both, as nothing here handles
 * their absence.
 */
const marksOf = ({ exams, profile }: User) => exams[profile.selectedExam!.dataName!]!;

/** A subtopic that the user has read. */
function placeOf(user: User) {
  // Takes the first revision, so the user needs at least one. Picking five fields keeps the rest
  // of the revision out of the requests.
  const { subTopicId, collectionName, mainTopic, topic, subTopic } = marksOf(user).revisions[0]!;
  return { subTopicId, collectionName, mainTopic, topic, subTopic };
}

/**
 * The offsets fit the text: 7 − 2 = 5, the length of 'wages'.
 */
const highlight = { text: 'wages', startOffset: 2, endOffset: 7, color: 'blue', note: '' } as const;
const box = { kind: 'comparison', blockIndex: 9, snapshot: { title: 'Houses' } } as const;
const pin = { section: 'ebook', itemKey: 'b1', label: 'Polity' } as const;

/** The states of the six-month challenges; the current one is the last. */
const run = (user: User) => user.challengeRuns.map(({ status }) => status);
/**
 * Leaves exactly one run, begun through the app itself, and reads it into the cache, so that a
 * restart or an end has a run to act on.
 */
async function beginOnlyRun(user: User, dispatch: Parameters<Change['begin']>[1]) {
  user.challengeRuns = [];
  const { getSixMonthChallenge, startSixMonthChallenge } = await runs();
  await dispatch(startSixMonthChallenge.initiate({ months: 6 }));
  await dispatch(getSixMonthChallenge.initiate());
}

testLostReplies({
  'a saved material': {
    method: 'POST',
    path: '/books/bookmarks/toggle',
    begin: async (user) => {
      // From an empty list the count can only come from this change: 2 would be a second copy, and
      // 0 a toggle undone by its own repetition.
      marksOf(user).studyBookmarks = [];
      return (await books()).toggleStudyBookmark.initiate({ ...placeOf(user), isSaved: true });
    },
    left: (user) => marksOf(user).studyBookmarks.length,
    once: 1,
  },
  'a saved box': {
    method: 'POST',
    path: '/block-bookmarks/toggle',
    begin: async (user) =>
      (await boxes()).toggleBlockBookmark.initiate({ ...placeOf(user), ...box, isSaved: true }),
    // Boxes of other kinds may be stored already, so only this kind is counted.
    left: (user) => marksOf(user).boxes.filter(({ kind }) => kind === box.kind).length,
    once: 1,
  },
  'a flash card that is saved no more': {
    method: 'POST',
    path: '/bookmarks/toggle',
    begin: async (user, dispatch) => {
      const { getBookmarkedQuestions, toggleBookmark } = await cards();
      const asked = { userId: user.profile._id, itemType: 'flashcard' } as const;
      const { data } = await dispatch(getBookmarkedQuestions.initiate(asked));
      const { questionId, meta } = data!.data![0]!;
      // Done after the reading, which needs the saved cards. The service is left with this single
      // one, so removing it must give an empty list; a toggle applied twice would bring it back.
      marksOf(user).bookmarks = { [questionId]: marksOf(user).bookmarks[questionId]! };
      return toggleBookmark.initiate({ ...meta, ...asked, questionId, isSaved: false } as never);
    },
    left: (user) => Object.keys(marksOf(user).bookmarks),
    once: [],
  },
  'the note of a flash card': {
    method: 'PATCH',
    path: '/bookmarks/note',
    begin: async (user) => {
      const { bookmarks } = marksOf(user);
      const [questionId] = Object.keys(bookmarks) as [string];
      // With one bookmark kept, left gives a list of exactly one note.
      marksOf(user).bookmarks = { [questionId]: bookmarks[questionId]! };
      const note = {
        userId: user.profile._id,
        questionId,
        note: 'Again',
        itemType: 'mcq',
      } as const;
      return (await cards()).updateBookmarkNote.initiate(note);
    },
    left: (user) => Object.values(marksOf(user).bookmarks).map(({ note }) => note),
    once: ['Again'],
  },
  'a pin': {
    method: 'POST',
    path: '/pins/toggle',
    begin: async (_user, dispatch) => {
      const { getPins, togglePin } = await pins();
      await dispatch(getPins.initiate());
      return togglePin.initiate(pin);
    },
    // Counts all pins, so the user has to start without one.
    left: (user) => marksOf(user).pins.length,
    once: 1,
  },
  'a highlight': {
    method: 'POST',
    path: '/books/highlights',
    begin: async (user) =>
      (await books()).createHighlight.initiate({ ...placeOf(user), ...highlight }),
    left: (user) => marksOf(user).highlights.filter(({ text }) => text === 'wages').length,
    once: 1,
  },
  "a material's query": {
    method: 'POST',
    path: '/books/study-material/query',
    begin: async (user, dispatch) => {
      const query = { ...placeOf(user), query: 'Since when?', dataName: '' };
      const { createStudyMaterialQuery, getMyStudyMaterialQueries } = await books();
      await dispatch(getMyStudyMaterialQueries.initiate({ subTopicId: query.subTopicId }));
      return createStudyMaterialQuery.initiate(query);
    },
    // Matched by wording, so other queries of the user don't disturb the count.
    left: (user) =>
      marksOf(user).materialQueries.filter(({ query }) => query === 'Since when?').length,
    once: 1,
  },
  "a question's report": {
    method: 'POST',
    path: '/queries',
    begin: async (user) =>
      (await queries()).createQuery.initiate({
        ...placeOf(user),
        questionId: 'q1',
        questionText: '',
        query: 'Two answers are right.',
        dataName: '',
      }),
    // As with the pins, the whole list is counted, so it has to start empty.
    left: (user) => marksOf(user).questionQueries.length,
    once: 1,
  },
  'a later end of the syllabus plan': {
    method: 'PATCH',
    path: '/syllabus-plan',
    begin: async () => (await plans()).updateSyllabusPlan.initiate({ endDate: '2040-01-31' }),
    left: (user) => marksOf(user).plan?.endDate,
    once: '2040-01-31',
  },
  'a run of six months': {
    method: 'POST',
    path: '/six-month-challenge/start',
    begin: async (user) => {
      user.challengeRuns = [];
      return (await runs()).startSixMonthChallenge.initiate({ months: 6 });
    },
    left: run,
    once: ['active'],
  },
  'a run begun anew': {
    method: 'POST',
    path: '/six-month-challenge/restart',
    // A restart gives up the running challenge and begins another. Counted twice, it would leave
    // ['abandoned', 'abandoned', 'active'].
    begin: async (user, dispatch) => {
      await beginOnlyRun(user, dispatch);
      return (await runs()).restartSixMonthChallenge.initiate({ months: 6 });
    },
    left: run,
    once: ['abandoned', 'active'],
  },
  'a run that is given up': {
    method: 'DELETE',
    path: '/six-month-challenge',
    begin: async (user, dispatch) => {
      await beginOnlyRun(user, dispatch);
      return (await runs()).abandonSixMonthChallenge.initiate();
    },
    left: run,
    once: ['abandoned'],
  },
});
