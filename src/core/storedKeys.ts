// Every key under which the app stores something on the phone, by what becomes of it at a sign-out. `kv` accepts no
// other, so nobody forgets to decide. None may be renamed: what phones have stored under it would be lost.

/** Data of one exam and its user: deleted when they sign out and when another exam is chosen. */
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

/** Answers of the service: deleted likewise, but for `pubcache`, which is the same for everybody. */
export type CacheKey = `${'http.etag' | 'offline.cache' | 'pubcache' | 'rtkq.snap'}${string}`;

export type StoredKey =
  | (typeof EXAM_KEYS)[number]
  | CacheKey

  // Deleted when the user signs out.
  | 'cv_auth_user'
  | 'pl-part-heights-v1'
  | 'pl-revision-notif-ids'

  // A user's own: they find it again at their next sign-in, and it is deleted with their account.
  | `${string}@${string}`
  | `dailyQuizSubjectFilter:v1:${string}:${string}`
  // The same: each entry names its user.
  | 'appUsage.outbox.v1'
  | 'appUsage.pending.v1'
  | 'offline.queue.v1'
  | 'pl-unsent-writes-v1'
  | 'pl-weekly-opened-v1'

  // A guest's own: there for the next guest.
  | 'feed-guest-seen'
  | 'guestExamContext'
  | `pl-test-${'deck' | 'resume'}-${string}`

  // The phone's own: whoever uses it next sees at most what the last person had chosen.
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
