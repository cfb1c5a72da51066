import type { TodoItem } from '../../api/shapes/organisers';
import { displayText } from '../../core/displayText';
import { dueDayOf } from '../../organisers/tasks';
import { buildTodoQuery } from '../../ui/searchProviders';
import type { CaptureMode, QuickCaptureSheetProps } from './QuickCaptureSheet';

/** What a task has: `taskOf` in `records` sends each field. */
export interface TaskFields {
  text: string;
  priority: TodoItem['priority'];
  /** A day key, or empty. */
  dueDate: string;
}

/** What only notes have. */
interface NoteFields {
  title: string;
  subject: string;
  topic: string;
  subtopic: string;
  /** Null is the default folder. */
  folderId: string | null;
}

/** What isn't saved. */
interface SheetState {
  mode: CaptureMode;
  topicSearch: string;
  isFolderListOpen: boolean;
  isCalendarOpen: boolean;
}

/** The sheet's fields, which outlast its closing. */
export type CaptureFields = TaskFields & NoteFields & SheetState;

type Change = Partial<CaptureFields>;
export type FieldChange = Change | ((held: CaptureFields) => Change);
export type ChangeFields = (change: FieldChange) => void;

/** The fields that a save clears. */
export const CLEARED_BY_SAVE = {
  text: '',
  title: '',
  dueDate: '',
  folderId: null,
  priority: 'medium',
} satisfies TaskFields & Partial<CaptureFields>;

export const NO_FIELDS: CaptureFields = {
  ...CLEARED_BY_SAVE,
  mode: 'todo',
  subject: '',
  topic: '',
  subtopic: '',
  topicSearch: '',
  isFolderListOpen: false,
  isCalendarOpen: false,
};

/** The fields with which the sheet opens. Editing a task leaves subject and topic as they were. */
export function fieldsAtOpening(
  { existingTodo, ...initial }: QuickCaptureSheetProps,
  held: CaptureFields,
): CaptureFields {
  const { isFolderListOpen, isCalendarOpen } = held;
  if (existingTodo) {
    const { text = '', priority = 'medium' }: Partial<TodoItem> = existingTodo;
    const { subject, topic, subtopic, folderId, topicSearch } = held;
    return {
      mode: 'todo',
      title: '',
      text,
      priority,
      dueDate: dueDayOf(existingTodo),
      subject,
      topic,
      subtopic,
      folderId,
      topicSearch,
      isFolderListOpen,
      isCalendarOpen,
    };
  }
  return {
    mode: initial.initialMode ?? 'todo',
    title: '',
    text: initial.initialText ?? '',
    priority: 'medium',
    dueDate: initial.initialDueDate ?? '',
    subject: displayText(initial.initialSubject),
    topic: displayText(initial.initialTopic),
    subtopic: displayText(initial.initialSubtopic),
    folderId: null,
    topicSearch: '',
    isFolderListOpen,
    isCalendarOpen,
  };
}

/** Whether the user has typed anything that the sheet didn't open with. */
export const hasNewText = ({ title, text }: CaptureFields, start: CaptureFields): boolean =>
  title.trim() !== '' || (text.trim() !== '' && text.trim() !== start.text.trim());

/** The query for a search outside the app. */
export const captureQuery = (
  { subject, topic, subtopic, text }: CaptureFields,
  maxLen: number,
): string => buildTodoQuery([subject, topic, subtopic], text, maxLen);
