/**
 * Where the phone keeps what belongs to one exam and its user. All of it goes with another exam and with
 * the sign-out, so a key that isn't named here would be shown to the next one. `jest/keptKeys` has those that
 * may stay.
 */
export const EXAM_KEYS = {
  navigation: 'pl-nav-state-v1',
  quizSessions: 'pl-quiz-sessions-v1',
  bookmarkMarks: 'pl-bookmark-marks-v1',
  dailyQuizzes: 'pl-daily-quizzes-v1',
  mistakeVerdicts: 'pl-mistakes-verdicts',
  readingPositions: 'pl-reading-positions-v1',
  lastSubject: 'lastStudiedSubjectContext',
  lastExam: 'lastStudiedExamContext',
  customTest: 'pl-custom-test-config',
  statusSubjects: 'pl-practice-status-subjects',
  reviewBaseline: 'pl-today-review-baseline',
  plannerDraft: 'pl-syllabus-planner-draft-v1',
  /** Of an earlier version; by now `api/syllabusPlanApi` has its place. */
  plannedDays: 'pl-syllabus-planned-days-v1',
  plannerDismissed: 'pl-syllabus-planner-dismissed-v1',
  planTodos: 'pl-plan-todos-v1',
  notesOutline: 'pl-notes-outline-v1',
  flashNoteFilters: 'revision-filters-flash-notes',
  studyNoteFilters: 'revision-filters-study-notes',
  questionHistoryFilters: 'revision-filters-question-history',
  todoFilters: 'revision-filters-todo',
} as const;
