import { NO_FIELDS, CLEARED_BY_SAVE, type CaptureFields, type FieldChange } from './captureFields';

/** The draft of the sheet's current content. */
export interface CaptureItem {
  userId: string;
  formKey: string;
  /** The fields with which the sheet opened. */
  start: CaptureFields;
}

interface CaptureState {
  isOpen: boolean;
  openings: number;
  fields: CaptureFields;
  /** Null until the first opening. */
  item: CaptureItem | null;
  /** The sheet's current content is being saved. */
  isSaving: boolean;
  /** How many saves are in flight: one may be of what the sheet held before. */
  saves: number;
}

export type CaptureEvent =
  | { type: 'open'; item: CaptureItem; fields: CaptureFields }
  | { type: 'change'; change: FieldChange }
  /** `isShown`: the sheet still has the content that is saved. */
  | { type: 'save'; isShown: boolean }
  | { type: 'answer'; isShown: boolean; isSaved: boolean }
  | { type: 'close' };

export const NO_CAPTURE: CaptureState = {
  isOpen: false,
  openings: 0,
  fields: NO_FIELDS,
  item: null,
  isSaving: false,
  saves: 0,
};

export function captureReducer(state: CaptureState, event: CaptureEvent): CaptureState {
  switch (event.type) {
    case 'open': {
      const { item, fields } = event;
      return {
        ...state,
        isOpen: true,
        openings: state.openings + 1,
        item,
        fields,
        isSaving: false,
      };
    }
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
      // Cleared, because a second tap while the sheet fades out would save the text again.
      const fields = { ...state.fields, ...CLEARED_BY_SAVE };
      return { ...answered, isSaving: false, fields };
    }
    case 'close':
      return { ...state, isOpen: false };
  }
}
