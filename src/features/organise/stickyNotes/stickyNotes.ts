import type { StickyNoteChange } from '../../../api/shapes/notes';
import {
  dateWithYearIfFar,
  daysUntil,
  daysLater,
  localDateKey,
  momentFormatter,
} from '../../../core/dates';
import { listOf, trimmedText } from '../../../core/fields';
import { withoutLoneSurrogates } from '../../../core/withoutLoneSurrogates';

/** Used until the service has given its own limit. */
export const MAX_PINNED_STICKY_NOTES = 4;

/** Whether a note has no text to save: a colour or tags alone don't count. */
export const isEmptyStickyNote = ({ title, body, checklist }: StickyNoteChange): boolean =>
  !trimmedText(title) &&
  !trimmedText(body) &&
  listOf(checklist).every(({ text }) => !trimmedText(text));

export function checklistProgress({ checklist }: StickyNoteChange) {
  const items = listOf(checklist);
  return items.length
    ? { done: items.filter(({ done }) => done).length, total: items.length }
    : null;
}

const MINUTE = 60_000;

/** How long until a reminder: within a day in hours, then by the days of the calendar. */
export function reminderLabel({ reminderAt }: Pick<StickyNoteChange, 'reminderAt'>, now: number) {
  const left = Date.parse(reminderAt ?? '') - now;
  if (Number.isNaN(left)) return null;
  if (left < 0) return { text: 'Overdue', overdue: true };
  const minutes = Math.round(left / MINUTE);
  const hours = Math.round(minutes / 60);
  const days = daysUntil(now + left, now);
  const textOf = () => {
    if (minutes < 60) return `in ${minutes}m`;
    if (hours < 24 || days === 0) return `in ${hours}h`;
    if (days === 1) return 'Tomorrow';
    if (days < 7) return `in ${days}d`;
    return dateWithYearIfFar(localDateKey(new Date(now + left)), localDateKey(new Date(now)));
  };
  return { text: textOf(), overdue: false };
}

const reminderText = momentFormatter({
  weekday: 'short',
  day: 'numeric',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
});

export const formatReminder = (moment: string | null | undefined): string =>
  moment ? reminderText(moment) : '';

const HOUR = 60 * MINUTE;
const later = (hours: number) => () => new Date(Date.now() + hours * HOUR);

/** The next time that it is `hour` o'clock, at the earliest `daysAhead` days from today. */
const atHour = (hour: number, daysAhead: number) => () => {
  const moment = new Date();
  moment.setDate(moment.getDate() + daysAhead);
  moment.setHours(hour, 0, 0, 0);
  if (moment.getTime() <= Date.now()) moment.setDate(moment.getDate() + 1);
  return moment;
};

/** `at` is called when a preset is chosen. */
export const REMINDER_PRESETS = [
  { label: 'In 1 hour', at: later(1) },
  { label: 'In 3 hours', at: later(3) },
  { label: 'Tonight 8pm', at: atHour(20, 0) },
  { label: 'Tomorrow 9am', at: atHour(9, 1) },
  { label: 'Tomorrow 6pm', at: atHour(18, 1) },
  { label: 'In 3 days', at: () => daysLater(Date.now(), 3) },
  { label: 'Next week', at: () => daysLater(Date.now(), 7) },
];

const MAX_TAGS = 10;
const TAG_LENGTH = 40;

/** The tags with the typed one; null if that is blank, already there or one too many. */
export function withTag(tags: readonly string[], typed: string): string[] | null {
  const tag = withoutLoneSurrogates(typed.trim().replace(/^#/, '').slice(0, TAG_LENGTH));
  return !tag || tags.includes(tag) || tags.length >= MAX_TAGS ? null : [...tags, tag];
}

export type StickyNoteSaveBody = StickyNoteChange & { id?: string };

/** What the editor is opened with: a note, or the start of a new one. */
export type StickyDraft = StickyNoteChange & { _id?: string };

/** The fields that the editor saves. Others, such as the pin, can be changed elsewhere meanwhile. */
export const draftOf = (note: StickyDraft) => {
  const { _id, title, body, color, tags, checklist, reminderAt, source } = note;
  return { _id, title, body, color: color || 'yellow', tags, checklist, reminderAt, source };
};

export const saveBodyOf = ({
  _id: id,
  ...draft
}: ReturnType<typeof draftOf>): StickyNoteSaveBody => ({
  ...(id && { id }),
  ...draft,
  title: trimmedText(draft.title),
  body: draft.body ?? '',
  tags: draft.tags ?? [],
  checklist: listOf(draft.checklist).filter(({ text }) => trimmedText(text)),
  reminderAt: draft.reminderAt ?? null,
});

/** The key of a sticky note's draft. */
export const stickyDraftKey = (id = ''): string => `sticky ${id}`;
