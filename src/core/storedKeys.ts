// All keys under which the app stores data on the phone, grouped by when that data is deleted. The types of `kv` refuse
// any other key, so a new key must be put into a group. Never rename a key: phones would lose the data stored under it.

/** Data of the current user and exam: deleted when the user signs out or chooses another exam. */
export const EXAM_KEYS = [
  'lastStudiedExamContext',
  'lastStudiedSubjectContext',
  'pl-bookmark-marks-v1',
  'pl-custom-test-config',
  'pl-daily-quizzes-v1',
  'pl-mistakes-verdicts',
  'pl-nav-state-v1',
  'pl-notes-outline-v1',
  'pl-plan-todos-v1',
  'pl-practice-status-subjects',
  'pl-quiz-sessions-v1',
  'pl-reading-positions-v1',
  'pl-syllabus-planner-dismissed-v1',
  'pl-syllabus-planner-draft-v1',
  'pl-today-review-baseline',
  'revision-filters-flash-notes',
  'revision-filters-question-history',
  'revision-filters-study-notes',
  'revision-filters-todo',
] as const;

/** Cached answers of the service: deleted in the same cases, except `pubcache`, which is the same for everybody. */
export type CacheKey = `${'http.etag' | 'offline.cache' | 'pubcache' | 'rtkq.snap'}${string}`;

export type StoredKey =
  | (typeof EXAM_KEYS)[number]
  | CacheKey

  // Data of the session: deleted when the user signs out.
  | 'cv_auth_user'
  | 'pl-part-heights-v1'
  | 'pl-revision-notif-ids'

  // Data of one user: stays after a sign-out for the user's next sign-in, and is deleted with the account.
  | `${string}@${string}`
  | `dailyQuizSubjectFilter:v1:${string}:${string}`
  // Lists with entries of several users: when an account is deleted, its entries are.
  | 'appUsage.outbox.v1'
  | 'appUsage.pending.v1'
  | 'offline.queue.v1'
  | 'pl-unsent-writes-v1'
  | 'pl-weekly-opened-v1'

  // Data of guests: stays on the phone, for the next guest.
  | 'feed-guest-seen'
  | 'guestExamContext'
  | `pl-test-${'deck' | 'resume'}-${string}`

  // Settings and data of the phone: stay for its next user, who sees at most what the last one had chosen.
  | 'analytics.anonId'
  | 'analytics.buffer.v1'
  | 'booksFontPx'
  | 'booksLineHeight'
  | 'cv_theme'
  | 'daily-quiz-window'
  | 'ebook.viewer.fetchedAt.v1'
  | 'ebook.viewer.html.v1'
  | 'errors.queue.v1'
  | 'feed-content-groups'
  | 'feed-question-source'
  | 'feed-subjects'
  | 'flash-show-both'
  | 'flashStudyCardFontPx'
  | 'focus-goal-min'
  | 'focus-mode'
  | 'focus-pomo-break-min'
  | 'focus-pomo-focus-min'
  | 'offline.sending.v1'
  | 'phone-clock-ahead-ms'
  | 'pl-logout-pending-v1'
  | 'pl-mistakes-overdue-days'
  | 'pl-mistakes-reminder'
  | 'pl-power-check-days'
  | 'pl-practice-status-attempts'
  | 'pl-practice-status-days'
  | 'pl-practice-status-difficulty'
  | 'pl-practice-status-formats'
  | 'pl-practice-status-mintime'
  | 'pl-practice-status-pyq'
  | 'pl-push-fcm-token'
  | 'pl-quiz-tab'
  | 'pl-study-plan-activity-range-v1'
  | 'pl-study-plan-alltime-full-timeline-v1'
  | 'pl-study-plan-fetch-priority'
  | 'pl-study-plan-pinned-main-topic'
  | 'pl-study-plan-session-limit'
  | 'pl-study-plan-week-view-v1'
  | 'pl-study-plan-weekly-goal-v1'
  | 'pl-today-tools-open'
  | 'pl_active_dataname'
  | 'pl_browse_lens'
  | 'pl_browse_sort'
  | 'pl_browse_view'
  | 'quizAutoAdvance'
  | 'quizContentFontPx'
  | 'quizSeenPeriodIndex'
  | 'revision-daily-goal'
  | 'revision-font-scale'
  | 'revision-habit-tracker'
  | 'revision-schedule-window'
  | 'sticky-view-mode'
  | 'study-dock-hidden'
  | 'study-dock-pos'
  | 'study-dock-timer-pinned'
  | 'study-report-anchor'
  | 'study-report-basis'
  | 'study-report-period'
  | `onboarding-${string}`
  | `syllabusTracker:${string}`;
