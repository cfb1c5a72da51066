/**
 * The phone's keys for data of one exam and its user. A change of exam and a sign-out delete them all: data
 * under a key that is missing here would be shown to the next user. `jest/keptKeys` lists the keys that may stay.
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
  plannerDismissed: 'pl-syllabus-planner-dismissed-v1',
  planTodos: 'pl-plan-todos-v1',
  notesOutline: 'pl-notes-outline-v1',
  flashNoteFilters: 'revision-filters-flash-notes',
  studyNoteFilters: 'revision-filters-study-notes',
  questionHistoryFilters: 'revision-filters-question-history',
  todoFilters: 'revision-filters-todo',
} as const;
