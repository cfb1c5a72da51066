import { EXAM_KEYS } from '../src/core/examKeys';

// Whatever a test has the app keep on the phone must either be of `EXAM_KEYS`, and go with the sign-out, or
// be named here. A key of which nobody has decided that fails the test.

const GOES_TOO = [
  // With the session and the caches of answers.
  'cv_auth_user',
  'pl-part-heights-v1',
  /^(http\.etag|offline\.cache|rtkq\.snap)/,
];

/** The next person finds it on the phone: choices at most, nothing that the last one did. */
const STAYS = [
  // Under its user's name, and without one if that is a guest.
  /@/,
  /^pl-test-(deck|resume)-/,
  /^dailyQuizSubjectFilter:/,
  'feed-guest-seen',
  'guestExamContext',
  // Each entry names its user.
  /^appUsage\./,
  'offline.queue.v1',
  'offline.sending.v1',
  'pl-unsent-writes-v1',
  'pl-weekly-opened-v1',
  // The phone's own, or the same for everybody.
  /^(analytics|ebook|errors|onboarding|pubcache)\b/,
  'daily-quiz-window',
  'phone-clock-ahead-ms',
  'pl-logout-pending-v1',
  'pl-push-fcm-token',
  'pl-revision-notif-ids',
  'pl_active_dataname',
  'quizSeenPeriodIndex',
  // How screens look, and with what they begin.
  /^(booksFontPx|booksLineHeight|cv_theme|flash-show-both|flashStudyCardFontPx)$/,
  /^feed-(content-groups|question-source|subjects)$/,
  /^focus-(goal-min|mode|pomo-(break|focus)-min)$/,
  /^pl-(mistakes-(overdue-days|reminder)|power-check-days|quiz-tab|today-tools-open)$/,
  /^pl-practice-status-(attempts|days|difficulty|formats|mintime|pyq)$/,
  /^pl-study-plan-(activity-range|alltime-full-timeline|week-view|weekly-goal)-v1$/,
  /^pl-study-plan-(fetch-priority|pinned-main-topic|session-limit)$/,
  /^pl_browse_(lens|sort|view)$/,
  /^quiz(AutoAdvance|ContentFontPx)$/,
  /^revision-(daily-goal|font-scale|habit-tracker|schedule-window)$/,
  'sticky-view-mode',
  /^study-dock-(hidden|pos)$/,
  /^study-report-(anchor|basis|period)$/,
  /^syllabusTracker:/,
];

/** A store of tests alone. */
const OF_TESTS = /^test\./;

const known = [...Object.values(EXAM_KEYS), ...GOES_TOO, ...STAYS, OF_TESTS];
const isKnown = (key: string) =>
  known.some((one) => (one instanceof RegExp ? one.test(key) : one === key));

const mockUnknown = new Set<string>();

jest.mock('react-native-mmkv', () => {
  const { createMMKV } =
    jest.requireActual<typeof import('react-native-mmkv')>('react-native-mmkv');
  return {
    createMMKV(...options: Parameters<typeof createMMKV>) {
      const storage = createMMKV(...options);
      const { set } = storage;
      storage.set = (key, value) => {
        if (!isKnown(key)) mockUnknown.add(key);
        set(key, value);
      };
      return storage;
    },
  };
});

afterEach(() => {
  const keys = [...mockUnknown];
  mockUnknown.clear();
  expect(keys).toEqual([]);
});
