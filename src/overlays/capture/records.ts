import type { NewNote, StickyNoteChange } from '../../api/shapes/notes';
import type { NewTodo, TodoChange } from '../../api/shapes/organisers';
import { examLabel, type ExamContext } from '../../core/examScope';
import { withoutLoneSurrogates } from '../../core/withoutLoneSurrogates';
import type { CaptureFields, TaskFields } from './captureFields';

type Exam = Partial<ExamContext> | null | undefined;

const NAME_LENGTH = 50;

/** Names a note without a title by the beginning of its text, in one line. */
function nameFrom(text: string): string {
  const line = text.replace(/\s*\n\s*/g, ' ');
  return line.length > NAME_LENGTH ? `${withoutLoneSurrogates(line.slice(0, NAME_LENGTH))}…` : line;
}

/** Without a title or name, the exam is named by its content set: "civil_services_db" becomes "Civil Services". */
export function taskExamLabel(exam: Exam): string {
  const words = (exam?.dataName ?? '').replace(/_db$/, '').split('_');
  const readableName = words.map((word) => word.charAt(0).toUpperCase() + word.slice(1)).join(' ');
  return exam?.title || exam?.name || readableName;
}

/** A field that was left out here, or that the service doesn't take, would be lost without a word. */
type SentTask = Required<Pick<NewTodo, keyof TaskFields>> & Pick<TodoChange, keyof TaskFields>;

export const taskOf = ({ text, priority, dueDate }: TaskFields) =>
  ({ text, priority, dueDate: dueDate || null }) satisfies SentTask;

/** Notes are HTML: unescaped text that looks like a tag would be lost when the note is next edited. */
const asHtml = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/\r?\n/g, '<br>');

export const noteOf = (fields: CaptureFields, parentId: string, exam: Exam): NewNote => ({
  type: 'note',
  name: fields.title.trim() || nameFrom(fields.text.trim()),
  body: asHtml(fields.text.trim()),
  parentId,
  exam: examLabel(exam),
});

export function stickyNoteOf(fields: CaptureFields, exam: Exam): StickyNoteChange {
  const { title, text, subject, topic, subtopic } = fields;
  return {
    title: title.trim(),
    body: text.trim(),
    color: 'yellow',
    tags: [subject, topic].filter(Boolean),
    source: { subject, topic, subtopic },
    exam: examLabel(exam),
  };
}
