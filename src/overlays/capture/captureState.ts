import {
  fieldsAtOpening,
  NO_FIELDS,
  SAVED,
  type CaptureFields,
  type FieldChange,
} from './captureFields';
import type { QuickCaptureSheetProps } from './QuickCaptureSheet';

/** A task, note or sticky note that is not saved yet: what it began with, and whose it is. */
interface NewItem {
  start: string;
  userId?: string;
}

interface CaptureState {
  isOpen: boolean;
  openings: number;
  fields: CaptureFields;
  /** Whose fields they are: null while a task is edited, and once the item is saved or given up. */
  item: NewItem | null;
  /** One that was left unfinished waits here, also while a task is edited. */
  left: (NewItem & { fields: CaptureFields }) | null;
  /** What the sheet holds is being saved. */
  isSaving: boolean;
  /** How many are under way: one may be of what the sheet held before. */
  saves: number;
}

export type CaptureEvent =
  | { type: 'open'; opener: QuickCaptureSheetProps; userId?: string }
  | { type: 'change'; change: FieldChange }
  /** `isShown`: the sheet holds what is saved, and nothing else by now. */
  | { type: 'save'; isShown: boolean }
  | { type: 'answer'; isShown: boolean; isSaved: boolean }
  /** The user wants nothing more of what the sheet holds. */
  | { type: 'giveUp' }
  | { type: 'close' };

export const NO_CAPTURE: CaptureState = {
  isOpen: false,
  openings: 0,
  fields: NO_FIELDS,
  item: null,
  left: null,
  isSaving: false,
  saves: 0,
};

function closed(state: CaptureState): CaptureState {
  const { isOpen, item, fields } = state;
  if (!isOpen) return state;
  return { ...state, isOpen: false, item: null, left: item ? { ...item, fields } : state.left };
}

function opened(before: CaptureState, opener: QuickCaptureSheetProps, userId?: string) {
  const state = closed(before);
  const given = fieldsAtOpening(opener);
  const fields = { ...state.fields, ...given };
  const openings = state.openings + 1;
  const next = { ...state, isOpen: true, openings, fields, isSaving: false };
  if (opener.existingTodo) return next;

  const item = { start: JSON.stringify(given), userId };
  const { left } = state;
  // A guest may have signed in to save it.
  if (left && (!left.userId || left.userId === userId)) {
    const { title, text } = left.fields;
    if (left.start === item.start) next.fields = left.fields;
    else if (!given.text) next.fields = { ...fields, title, text };
  }
  return { ...next, item, left: null };
}

/** What becomes of the sheet's words as it is opened, left and saved. */
export function captureReducer(state: CaptureState, event: CaptureEvent): CaptureState {
  switch (event.type) {
    case 'open':
      return opened(state, event.opener, event.userId);
    case 'change': {
      const { change } = event;
      const changed = typeof change === 'function' ? change(state.fields) : change;
      return { ...state, fields: { ...state.fields, ...changed } };
    }
    case 'save':
      return { ...state, saves: state.saves + 1, isSaving: state.isSaving || event.isShown };
    case 'answer': {
      const answered = { ...state, saves: state.saves - 1 };
      if (!event.isShown) return answered;
      if (!event.isSaved) return { ...answered, isSaving: false };
      // Emptied, or another tap would save them again while the sheet fades away.
      const fields = { ...state.fields, ...SAVED };
      return { ...answered, isSaving: false, fields, item: null };
    }
    case 'giveUp':
      return { ...state, item: null };
    case 'close':
      return closed(state);
  }
}
