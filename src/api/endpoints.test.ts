/*
 * Starts the service in this process, sends it a request for each endpoint through the app's own
 * store, and checks the raw answers against the zod shapes. `rows` holds what is asked, and its
 * order is the order of the tests. A body that passes is kept in `bodies`, from which later rows
 * take ids, codes and places, so a row must stay below those it reads from. A replaced `fetch`
 * records the bodies as they were sent. The store, the service and its data are shared by all the
 * tests.
 */
import { TextDecoder } from 'node:util';
import type { z } from 'zod';
import { createPhoneFetch } from '../../jest/phoneFetch';
import { startService, type Service } from '../../service/start';
import { createStore, type AppStore } from '../app/store';
import { baseApi } from '../core/requests/baseApi';
import { setCredentials } from '../core/session/authSlice';
import { appUsageApi } from './appUsageApi';
import { authApi } from './authApi';
import { blockBookmarkApi } from './blockBookmarkApi';
import { bookmarkApi } from './bookmarkApi';
import { booksApi } from './booksApi';
import { countdownApi } from './countdownApi';
import { ebookLibraryApi } from './ebookLibraryApi';
import { feedApi } from './feedApi';
import { focusApi } from './focusApi';
import { habitApi } from './habitApi';
import { notesApi } from './notesApi';
import { notificationApi } from './notificationApi';
import { pinsApi } from './pinsApi';
import { profileApi } from './profileApi';
import { queryApi } from './queryApi';
import { arenaApi } from './arenaApi';
import { brainApi } from './brainApi';
import { dailyQuizApi } from './dailyQuizApi';
import { questionsApi } from './questionsApi';
import { reviewApi } from './reviewApi';
import { weeklyTestApi } from './weeklyTestApi';
import { quoteApi } from './quoteApi';
import { reportApi } from './reportApi';
import { revisionScheduleApi } from './revisionScheduleApi';
import { searchApi } from './searchApi';
import { authAnswers } from './shapes/auth';
import { bookmarkAnswers, queryAnswers } from './shapes/bookmarks';
import { bookAnswers } from './shapes/books';
import { blockBookmarkAnswers, feedAnswers } from './shapes/feed';
import {
  appUsageAnswers,
  ebookAnswers,
  notificationAnswers,
  pinAnswers,
  quoteAnswers,
  updateAnswers,
} from './shapes/home';
import { noteAnswers, searchAnswers, stickyNoteAnswers } from './shapes/notes';
import {
  countdownAnswers,
  focusAnswers,
  habitAnswers,
  timetableAnswers,
  todoAnswers,
} from './shapes/organisers';
import { profileAnswers } from './shapes/profile';
import { quizAnswers } from './shapes/quiz';
import { sixMonthsAnswers } from './shapes/sixMonths';
import {
  reportAnswers,
  revisionScheduleAnswers,
  studyProgressAnswers,
  syllabusPlanAnswers,
} from './shapes/study';
import { sixMonthsApi } from './sixMonthsApi';
import { stickyNotesApi } from './stickyNotesApi';
import { studyProgressApi } from './studyProgressApi';
import { syllabusPlanApi } from './syllabusPlanApi';
import { timetableApi } from './timetableApi';
import { todoApi } from './todoApi';
import { updatesApi } from './updatesApi';

/**
 * Names must be unique across the modules: in a spread, a later endpoint would silently replace an
 * earlier one of the same name.
 */
const endpoints = {
  ...authApi.endpoints,
  ...arenaApi.endpoints,
  ...brainApi.endpoints,
  ...dailyQuizApi.endpoints,
  ...questionsApi.endpoints,
  ...reviewApi.endpoints,
  ...weeklyTestApi.endpoints,
  ...profileApi.endpoints,
  ...studyProgressApi.endpoints,
  ...reportApi.endpoints,
  ...syllabusPlanApi.endpoints,
  ...revisionScheduleApi.endpoints,
  ...bookmarkApi.endpoints,
  ...queryApi.endpoints,
  ...booksApi.endpoints,
  ...feedApi.endpoints,
  ...blockBookmarkApi.endpoints,
  ...todoApi.endpoints,
  ...countdownApi.endpoints,
  ...focusApi.endpoints,
  ...habitApi.endpoints,
  ...timetableApi.endpoints,
  ...notesApi.endpoints,
  ...searchApi.endpoints,
  ...stickyNotesApi.endpoints,
  ...notificationApi.endpoints,
  ...quoteApi.endpoints,
  ...updatesApi.endpoints,
  ...pinsApi.endpoints,
  ...ebookLibraryApi.endpoints,
  ...appUsageApi.endpoints,
  ...sixMonthsApi.endpoints,
};

type Endpoints = typeof endpoints;
type Name = keyof Endpoints;
/**
 * The first argument of an endpoint's `initiate`, so a row that asks for something the endpoint
 * doesn't take fails to compile.
 */
type Asked<N extends Name> = Parameters<Endpoints[N]['initiate']>[0];

/**
 * As a record over all names, it doesn't compile while an endpoint lacks a shape.
 */
const shapes: Record<Name, z.ZodType> = {
  ...authAnswers,
  ...quizAnswers,
  ...profileAnswers,
  ...studyProgressAnswers,
  ...reportAnswers,
  ...syllabusPlanAnswers,
  ...revisionScheduleAnswers,
  ...bookmarkAnswers,
  ...queryAnswers,
  ...bookAnswers,
  ...feedAnswers,
  ...blockBookmarkAnswers,
  ...todoAnswers,
  ...countdownAnswers,
  ...focusAnswers,
  ...habitAnswers,
  ...timetableAnswers,
  ...noteAnswers,
  ...searchAnswers,
  ...stickyNoteAnswers,
  ...notificationAnswers,
  ...quoteAnswers,
  ...updateAnswers,
  ...pinAnswers,
  ...ebookAnswers,
  ...appUsageAnswers,
  ...sixMonthsAnswers,
};

/** The bodies that the service has sent so far, by endpoint. */
const bodies: Partial<Record<Name, any>> = {};

/**
 * A fixed day, so that requests name the same one on each run. The clock itself isn't faked here.
 */
const today = '2026-12-22';
const exam = { exam: 'State Civil Services', isPyq: false };
const instants = { testStartTime: 1, testEndTime: 2 };
/**
 * This and the helpers below are functions because `bodies` is still empty when the module loads.
 * They can be called only once the row they read from has passed, here `loginUser`.
 */
const me = () => bodies.loginUser.user._id as string;
const questions = () => bodies.getQuestionsById.data.subTopicData as { _id: string }[];
/**
 * The same question is used for attempts, bookmarks and queries, so these rows act on one
 * another's data.
 */
const questionId = () => questions()[0]!._id;
/**
 * Picks the first subtopic of the first topic of the first subject, and throws if the categories
 * have none. The subject's name serves twice, as `mainTopic` and as `collectionName`. Rows spread
 * the whole object, so they may send more of these fields than the endpoint is asked about.
 */
const place = () => {
  const { mainTopic, topics } = bodies.getCategories.categories.subject[0];
  const [{ topicTitle, subTopics }] = topics;
  const { subTopicId, subTopicTitle } = subTopics[0];
  const names = { mainTopic, topic: topicTitle, subTopic: subTopicTitle };
  return { subTopicId: subTopicId as string, collectionName: mainTopic as string, ...names };
};
/**
 * A wrong answer: 0 was chosen and 1 is right. The totals in the `saveTestHistory` row are worked
 * out from it, so change both together.
 */
const result = () => ({
  questionId: questionId(),
  selectedAnswer: 0,
  correctAnswer: 1,
  isCorrect: false,
  isUnattempted: false,
  timeSpent: 4000,
});
/**
 * Shared by the maker's result and the friend's, which therefore differ only in `outcome`.
 */
const played = { score: 30, correctCount: 3, answered: 4, bestStreak: 2, totalTimeMs: 9000 };
/**
 * Sent whole when the plan is created. The update row then sends `dailyCapacity` alone, raising it
 * from 2 to 3.
 */
const plan = {
  scope: 'subject' as const,
  startDate: today,
  endDate: '2027-03-01',
  mode: 'sequential' as const,
  windowSize: 2,
  weighting: 'balanced' as const,
  offDays: [0],
  bufferDays: 7,
  dailyCapacity: 2,
  subjects: ['subject::Indian Polity'],
  subjectOrder: ['subject::Indian Polity'],
  autoRebalance: true,
  items: [],
};
const countdown = { label: 'Prelims', start: `${today}T00:00:00Z`, end: '2027-05-01T00:00:00Z' };
/**
 * Sent both to create the block and, with its id added, to update it, so the update leaves these
 * values the same.
 */
const block = {
  title: 'Revision',
  startTime: '06:00',
  endTime: '07:30',
  color: 'blue' as const,
  category: 'study' as const,
  days: ['mon' as const],
};

/** What each endpoint is asked, in the order in which they are called. */
const rows: { [N in Name]: Asked<N> | (() => Asked<N>) } = {
  registerUser: { name: 'Sana', email: 'sana@example.com', password: 'secret-1' },
  googleAuth: 'test-google:meera@example.com',
  forgotPassword: { email: 'asha@example.com' },
  // The token is the last word that the service printed, so this row must directly follow
  // `forgotPassword`: another printed line in between would be taken for the token. The password
  // set here must be the one that `loginUser` sends next.
  resetPassword: () => ({ resetToken: mailed.at(-1)!, password: 'study-daily' }),
  loginUser: { email: 'asha@example.com', password: 'study-daily' },
  getCurrentUser: undefined,
  refreshAccessToken: undefined,
  getCategories: 'cvn_content',
  submitFeedback: { message: 'The notes are good.', name: 'Asha', email: 'asha@example.com' },

  // Needs the categories for its place. Its own answer supplies the question that `questionId`
  // hands to the rows below.
  getQuestionsById: () => ({ collectionName: place().mainTopic, id: place().subTopicId }),
  getBatchFlashCards: { scope: 'all', limit: 5, orderMode: 'random' },
  // Sends an attempt and a bookmark for the same question in one request. No other row above
  // `updateBookmarkNote` bookmarks a question, and that row needs one in the list.
  saveAttemptsBatch: () => ({
    attempts: [
      {
        userId: me(),
        questionId: questionId(),
        ...place(),
        ...exam,
        type: 'subject',
        difficulty: 'EASY',
        questionFormat: 'STATEMENT',
        isSolved: true,
        isCorrect: false,
        timeSpentMs: 4000,
        selectedAnswer: 0,
        correctAnswer: 1,
        source: 'practice',
      },
    ],
    bookmarkOps: [{ userId: me(), questionId: questionId(), ...place(), itemType: 'mcq' }],
  }),
  getDailyQuizStatus: undefined,
  getDailyQuizQuestions: {},
  updateDailyQuizPlan: {},
  getDailyQuizPeriodHistory: { limit: 5 },
  getDailyQuizQuestionsForPeriod: { periodIndex: 300 },
  getWeeklyTestStatus: undefined,
  getWeeklyTestQuestions: { variant: 'fresh', mode: 'start' },
  // Hands in the test that `getWeeklyTestQuestions` started, so the week and the question come
  // from its answer. The id written last replaces the one from `result()`, which belongs to the
  // subtopic's questions.
  submitWeeklyTest: () => ({
    variant: 'fresh',
    weekIndex: bodies.getWeeklyTestQuestions.data.test.weekIndex,
    totalTimeMs: 60_000,
    ...instants,
    questionResults: [
      { ...result(), questionId: bodies.getWeeklyTestQuestions.data.questions[0]._id },
    ],
  }),
  getWeeklyTestProgress: { weeks: 12 },
  getWeeklyTestHistory: undefined,
  getTotalQuestionCounts: undefined,
  getDueReviewQuestions: { limit: 5 },
  getPowerCheckQuestions: { limit: 5, days: 0 },
  getWeakTopics: undefined,
  getStrongTopics: undefined,
  getMemoryStats: undefined,
  getGameScopes: undefined,
  getGameQuestions: { format: 'MATCH', count: 32 },
  getGameProgress: undefined,
  saveGameProgress: {
    bests: { 'run:survival': 120 },
    dailyDone: today,
    weekly: { key: '2026-W52', addPoints: 120, addRuns: 1 },
  },
  // The one question ran out of time, so its answer is null rather than an option's index, and it
  // counts as not correct.
  saveGameSession: () => ({
    kind: 'run',
    gameId: 'survival',
    label: 'Survival',
    exam: exam.exam,
    outcome: 'lost',
    endedAt: `${today}T10:00:00.000Z`,
    score: 120,
    bestStreak: 4,
    skippedCount: 0,
    questionResults: [
      {
        questionId: questionId(),
        selectedAnswer: null,
        correctAnswer: 1,
        isCorrect: false,
        isTimedOut: true,
        timeSpent: 20_000,
        difficulty: 'EASY',
        collectionName: 'Indian Polity',
        mainTopic: 'Indian Polity',
        topic: 'Rights',
      },
    ],
  }),
  getGameSessions: undefined,
  // The game request asks for 32 questions, of which at most the first ten go into the challenge.
  // Only their `_id` is carried over.
  createChallenge: () => ({
    modeId: 'survival',
    label: 'Survival',
    exam: exam.exam,
    questions: (bodies.getGameQuestions.questions as { _id: string }[])
      .slice(0, 10)
      .map(({ _id }) => ({ _id, _collectionName: 'x', _subTopicId: 'y' })),
    result: { ...played, outcome: 'lost' },
  }),
  // This request takes the bare code, not an object. It runs before the next row changes who made
  // the challenge.
  getChallenge: () => bodies.createChallenge.code,
  // The row is evaluated just before its request goes out, so the service already sees the changed
  // maker when the result arrives. Reaching into its state works only because it runs in this
  // process. The change stays in place for `getMyChallenges`.
  submitChallengeResult: () => {
    const { code } = bodies.createChallenge;
    // As if a friend had made the challenge: nobody can play their own.
    service.state.challenges[code]!.results[0]!.userId = 'f'.repeat(24);
    return { code, ...played, outcome: 'won' };
  },
  getMyChallenges: undefined,
  saveBrainResult: {
    engineId: 'logic',
    modeId: 'odd',
    cleared: true,
    level: 3,
    stars: 2,
    score: 80,
    solved: 8,
    target: 10,
    mistakes: 2,
    elapsedSeconds: 95,
    parSeconds: 120,
    accuracy: 80,
  },
  getBrainProgress: undefined,
  getBrainProfile: undefined,

  getUserHistory: () => ({ userId: me() }),
  // The totals agree with the single wrong result: 0 of 1 correct gives an accuracy of 0, a score
  // of -0.25 out of 1 gives -25 percent, and the 4000 ms are those of the one question.
  saveTestHistory: () => ({
    userId: me(),
    ...place(),
    ...exam,
    type: 'subject',
    isRandom: false,
    referrer: 'mobile',
    totalQuestions: 1,
    correctCount: 0,
    wrongCount: 1,
    unattemptedCount: 0,
    totalTimeMs: 4000,
    accuracy: 0,
    percentageScore: -25,
    score: -0.25,
    maxScore: 1,
    ...instants,
    questionResults: [result()],
  }),
  getUserStats: () => me(),
  getDetailedAnalytics: () => ({ userId: me(), include: 'hierarchical', level: 'subjects' }),
  getRandomQuestions: () => ({ userId: me(), questionType: 'undone', limit: 5 }),
  getRandomQuestionCounts: () => ({ userId: me() }),
  postRandomQuestions: () => ({ userId: me(), questionType: 'wrong', excludeIds: [] }),
  getCustomTestQuestions: () => ({ userId: me(), limit: 10, distribution: 'equal' }),
  getTestHistory: () => ({ userId: me() }),
  getDailyTestProgress: () => ({ userId: me(), days: 7 }),
  getPacingInsights: undefined,
  getAvailableExams: undefined,

  toggleStudyProgress: () => ({ level: 'subtopic', ...place() }),
  markStudyProgress: () => ({ level: 'subtopic', ...place() }),
  getStudyProgress: undefined,
  getStudyReport: { period: 'year', date: today, tzOffset: -330 },
  getMonthReport: { date: today, tzOffset: -330 },
  createSyllabusPlan: plan,
  updateSyllabusPlan: { dailyCapacity: 3 },
  getSyllabusPlan: undefined,
  deleteSyllabusPlan: undefined,
  // The revision rows follow one subtopic, which is touched, listed, completed and then removed,
  // so the removal has to stay last.
  touchRevision: () => ({ ...place(), enrollOnly: false }),
  getDueRevisions: undefined,
  getRevisionSchedule: undefined,
  completeRevision: () => ({ subTopicId: place().subTopicId, quality: 'good' }),
  removeRevision: () => ({ subTopicId: place().subTopicId }),

  getBookmarks: () => ({ userId: me(), distinct: 'true' }),
  getBookmarkedQuestions: () => ({ userId: me() }),
  getRandomBookmarkedQuestions: () => ({ userId: me() }),
  // Takes the first bookmarked question, so it throws if that list came back empty.
  updateBookmarkNote: () => ({
    userId: me(),
    questionId: bodies.getBookmarkedQuestions.data[0].questionId,
    note: 'Again on Sunday',
    itemType: 'mcq',
  }),
  // Names the state it wants, `isSaved: false`, for the question that was bookmarked in the batch
  // above. It has to stay below the rows that read or annotate that bookmark.
  toggleBookmark: () => ({
    userId: me(),
    questionId: questionId(),
    ...place(),
    itemType: 'mcq',
    isSaved: false,
  }),
  createQuery: () => ({
    questionId: questionId(),
    questionText: '',
    ...place(),
    query: 'Is this still so?',
    dataName: 'cvn_content',
  }),
  getMyQueries: () => ({ subTopicId: place().subTopicId }),

  getStudyMaterial: () => place(),
  createStudyMaterialQuery: () => ({ ...place(), query: 'Why?', dataName: '' }),
  getMyStudyMaterialQueries: () => ({ subTopicId: place().subTopicId }),
  createHighlight: () => ({
    ...place(),
    text: 'Article 32',
    startOffset: 10,
    endOffset: 20,
    color: 'yellow',
    note: '',
  }),
  getHighlights: () => ({ subTopicId: place().subTopicId }),
  getAllHighlights: undefined,
  // Updating and deleting both use the id from the answer to `createHighlight`, so the deletion
  // comes after the update.
  updateHighlight: () => ({
    highlightId: bodies.createHighlight.data._id,
    color: 'green',
    note: 'x',
  }),
  deleteHighlight: () => bodies.createHighlight.data._id,
  deleteAllHighlights: {},
  toggleStudyBookmark: () => ({ ...place(), isSaved: true }),
  getStudyBookmarks: undefined,
  getStudyBookmarkStatus: () => ({ subTopicId: place().subTopicId }),
  getFeedPage: { limit: 100 },
  getFeedSubjects: 'cvn_content',
  // Reports the first card of the feed page back with the key, type and reason that the service
  // gave it. An empty page would make the destructuring throw.
  recordFeedSeen: () => {
    const [{ key, type, reason }] = bodies.getFeedPage.data;
    return [{ key, type, reason, action: 'seen', dwellMs: 900 }];
  },
  getFeedStats: undefined,
  toggleBlockBookmark: () => ({
    ...place(),
    kind: 'trap',
    blockIndex: 0,
    snapshot: { text: 'A trap' },
    isSaved: true,
  }),
  getBlockBookmarks: undefined,
  // Takes a list of subtopics, unlike `getStudyBookmarkStatus`, which takes a single one.
  getBlockBookmarkStatus: () => [{ subTopicId: place().subTopicId }],

  createTodo: { text: 'Read the notes on rights', exam: exam.exam, priority: 'high' },
  getTodos: undefined,
  // The id comes from the list, not from the answer to `createTodo`, so `getTodos` must run
  // between the two. The stored list isn't updated afterwards, which lets the deletion below find
  // the same id.
  updateTodo: () => ({ id: bodies.getTodos.todos[0]._id, isCompleted: true }),
  deleteTodo: () => bodies.getTodos.todos[0]._id,
  createExamCountdown: { name: 'Prelims', examDateTime: '2027-05-01T04:30:00.000Z' },
  getExamCountdowns: undefined,
  updateExamCountdown: () => ({
    id: bodies.getExamCountdowns.data[0]._id,
    name: 'Mains',
    examDateTime: '2027-09-01T04:30:00.000Z',
  }),
  // Reads the list as it was before the update, which is enough, since only the id is needed.
  deleteExamCountdown: () => bodies.getExamCountdowns.data[0]._id,
  startFocus: { date: today },
  heartbeatFocus: { date: today },
  stopFocus: { date: today },
  continueFocus: { ended: { date: '2026-12-21', seconds: 60 }, next: { date: today, seconds: 60 } },
  setFocus: { date: today, seconds: 3600 },
  getFocusLogs: undefined,
  resetFocus: { date: today },
  createCountdown: countdown,
  getCountdowns: undefined,
  updateCountdown: () => ({ id: bodies.getCountdowns.countdowns[0]._id, ...countdown }),
  deleteCountdown: () => bodies.getCountdowns.countdowns[0]._id,
  createHabit: { title: 'Ten questions before breakfast', habitType: 'good' },
  // The answer to `createHabit` is the habit itself, while a highlight sits under `data`. The
  // paths into `bodies` follow the way each answer is wrapped.
  toggleHabitDate: () => ({ id: bodies.createHabit._id, date: today }),
  getHabits: undefined,
  updateHabit: () => ({ id: bodies.createHabit._id, title: 'Five', habitType: 'good' }),
  deleteHabit: () => bodies.createHabit._id,
  createBlock: block,
  getBlocks: undefined,
  updateBlock: () => ({ id: bodies.createBlock._id, ...block }),
  toggleLog: () => ({ blockId: bodies.createBlock._id, date: today, isCompleted: true }),
  // Acts on the same block and day as the log row above.
  updateTimer: () => ({ blockId: bodies.createBlock._id, date: today, action: 'start' }),
  getLogs: undefined,
  // Comes after the rows for logs and the timer, which still need the block.
  deleteBlock: () => bodies.createBlock._id,

  createNote: { type: 'folder', name: 'Polity', exam: exam.exam },
  getNotesTree: undefined,
  getOtherNotes: undefined,
  searchNotes: 'pol',
  getNote: () => bodies.createNote._id,
  // The new name still contains the `pol` that `globalSearch` looks for next. The folder is
  // deleted only after that search.
  updateNote: () => ({ id: bodies.createNote._id, name: 'Indian polity' }),
  globalSearch: { q: 'pol' },
  deleteNote: () => bodies.createNote._id,
  createStickyNote: {
    title: 'Writs',
    body: 'Five of them',
    color: 'pink',
    tags: ['polity'],
    checklist: [{ _id: '1', text: 'Habeas corpus', done: false }],
    reminderAt: null,
    isPinned: true,
    isArchived: false,
    isCollapsed: false,
  },
  getStickyNotes: undefined,
  // Sends nothing but the position, so it also checks that a partial change is accepted.
  updateStickyNote: () => ({ id: bodies.getStickyNotes.notes[0]._id, x: 12, y: 40 }),
  deleteStickyNote: () => bodies.getStickyNotes.notes[0]._id,

  getMyNotifications: undefined,
  getUnreadCount: undefined,
  // Needs at least one notification in the list, though no row here creates one directly.
  markAsRead: () => bodies.getMyNotifications.data[0]._id,
  markAllAsRead: undefined,
  registerPushToken: { token: 'a', platform: 'android' },
  registerGuestPushToken: { token: 'b', platform: 'android', deviceName: 'Phone' },
  unregisterPushToken: { token: 'a' },
  getQuoteOfTheDay: today,
  getDailyUpdates: undefined,
  togglePin: { section: 'subject', itemKey: 'subject|Indian Polity||', label: 'Indian Polity' },
  getPins: undefined,
  getEbookLibrary: { dataName: 'cvn_content' },
  getAppUsageSummary: undefined,
  getAppUsageHistory: { granularity: 'week' },
  abandonSixMonthChallenge: undefined,
  startSixMonthChallenge: { months: 6, goal: 'Prelims' },
  updateSixMonthChallengeGoal: 'Prelims in May',
  updateSixMonthChallengeCommitments: { will: ['Ten questions a day'], wont: [] },
  getSixMonthChallenge: undefined,
  restartSixMonthChallenge: { months: 3, goal: '' },

  updateExamContext: {
    country: 'India',
    exam: 'राज्यसेवा परीक्षा',
    language: 'Marathi',
    dataName: 'cvn_rajyaseva',
  },
  deleteAccount: undefined,
  logoutUser: undefined,
};

/**
 * Assigned in `beforeAll`, so rows may touch it only inside functions, which run later.
 */
let service: Service;
let store: AppStore;
/**
 * Filled by the service's `print` callback below.
 */
const mailed: string[] = [];
let phoneFetch: typeof fetch;
/** The last answer as the service sent it: the app may change it before screens see it. */
let received: unknown;

beforeAll(async () => {
  // The service runs in this process too, and prints its eBooks with fonts that the phone's decoder refuses.
  Object.defineProperty(globalThis, 'TextDecoder', { value: TextDecoder, configurable: true });
  // Keeps the last word of each printed line; the `resetPassword` row reads the newest of them.
  service = await startService({ print: (line) => mailed.push(line.split(' ').at(-1)!) });
  // Built from the started service, so it can't be created any earlier.
  phoneFetch = createPhoneFetch(service);
  store = createStore();
});

beforeEach(() => {
  // Passes the request on unchanged and notes the body on the way back. As the note is made before
  // the app gets its answer, `received` is set by the time a call resolves.
  globalThis.fetch = async (input, init) => {
    const answer = await phoneFetch(input, init);
    // A body can be read only once, so a clone is read and the app gets the original. An empty
    // body is noted as null. Text that isn't JSON throws here, which the app sees as a failed
    // fetch.
    received = JSON.parse((await answer.clone().text()) || 'null');
    return answer;
  };
});

afterAll(async () => {
  // Drops the cached answers and subscriptions before the service stops.
  store.dispatch(baseApi.util.resetApiState());
  // The store tells its subscribers in the next frame.
  await new Promise((resolve) => setTimeout(resolve, 20));
  // Comes last, once the store has settled.
  await service.stop();
});

/**
 * Sends the request of one row through the store and returns both what the app made of the answer
 * and the body as it was sent.
 */
async function call(name: Name) {
  const row = rows[name] as unknown;
  // Rows that depend on earlier answers are evaluated only now, when those answers are in
  // `bodies`.
  const arg = typeof row === 'function' ? row() : row;
  // The endpoints take different arguments, so no single argument type fits them all. The cast
  // gives up that check here; the type of `rows` has already made it.
  const initiate = endpoints[name].initiate as (arg: unknown, options?: object) => never;
  // RTK Query gives `useQuery` to queries and `useMutation` to mutations, which tells the two
  // apart at run time.
  const isQuery = 'useQuery' in endpoints[name];
  // A cached answer would leave the body of an earlier request in `received`, so queries are
  // forced to fetch. Without a subscription, a later mutation that invalidates their tags doesn't
  // refetch them, which could overwrite `received` too.
  const options = isQuery ? { forceRefetch: true, subscribe: false } : undefined;
  // A failed request resolves with `error` set instead of rejecting, so the caller has to look at
  // it.
  const answer: { error?: unknown } = await store.dispatch(initiate(arg, options));
  return { answer, body: received };
}

it('knows every endpoint of the app', () => {
  // `baseApi` also holds endpoints that were injected by modules not spread above, so a forgotten
  // module shows up here. Both lists are sorted because their orders differ.
  expect(Object.keys(rows).sort()).toEqual(Object.keys(baseApi.endpoints).sort());
});

// The tests build on one another: run alone, a row that reads from `bodies` finds nothing there.
// `deleteAccount` and `logoutUser` stand at the end because the others need the account.
it.each(Object.keys(rows) as Name[])('%s gets an answer in its shape', async (name) => {
  const { answer, body } = await call(name);
  // Checked first, so that a refused request fails with its error and not with a list of missing
  // fields.
  expect(answer.error).toBeUndefined();
  // Checks the body as sent, not the store's data, which an endpoint may have transformed, as the
  // brain profile does.
  const read = shapes[name].safeParse(body);
  // Comparing the issues with an empty list prints them when a shape doesn't fit.
  expect(read.error?.issues ?? []).toEqual([]);
  // Reached only when the shape fits, so after a failed row those that read from it fail as well.
  bodies[name] = body;
  // Signs the store in for the rows that follow. The body calls the token `accessToken`, the store
  // `token`.
  if (name === 'loginUser') {
    const { user, accessToken: token } = bodies.loginUser;
    store.dispatch(setCredentials({ user, token }));
  }
});
