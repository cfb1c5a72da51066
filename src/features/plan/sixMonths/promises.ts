import { withoutLoneSurrogates } from '../../../core/withoutLoneSurrogates';

export const MAX_PROMISE_LENGTH = 120;
export const MAX_PROMISE_LINES = 10;

/** One of the two lists while it is being written. */
export interface PromiseDraft {
  items: readonly string[];
  /** The text in the field for a new promise. */
  typed: string;
  /** The promise that is being edited. */
  edited: { index: number; text: string } | null;
}

export const draftOf = (items: readonly string[]): PromiseDraft => ({
  items,
  typed: '',
  edited: null,
});

const cut = (text: string) => withoutLoneSurrogates(text.trim().slice(0, MAX_PROMISE_LENGTH));

export const isListed = (items: readonly string[], text: string): boolean =>
  items.some((item) => item.toLowerCase() === text.toLowerCase());

/** Adds a promise. A full list, a duplicate or an empty text leave the draft as it was. */
export function withPromise(draft: PromiseDraft, text: string): PromiseDraft {
  const { items } = draft;
  const promise = cut(text);
  if (!promise || items.length >= MAX_PROMISE_LINES || isListed(items, promise)) return draft;
  return { ...draft, items: [...items, promise], typed: '' };
}

/** Stores the text of the edited promise and closes its field. An emptied field leaves the promise as it was. */
export function closeLine({ edited, ...draft }: PromiseDraft): PromiseDraft {
  const text = cut(edited?.text ?? '');
  const items = text
    ? draft.items.map((item, index) => (index === edited?.index ? text : item))
    : draft.items;
  return { ...draft, items, edited: null };
}

export function withoutLine(draft: PromiseDraft, at: number): PromiseDraft {
  const closed = closeLine(draft);
  return { ...closed, items: closed.items.filter((_, index) => index !== at) };
}

/** Moves a line one up (-1) or down (1). */
export function moveLine(draft: PromiseDraft, from: number, by: -1 | 1): PromiseDraft {
  const closed = closeLine(draft);
  const items = [...closed.items];
  const [moved, other] = [items[from], items[from + by]];
  if (moved === undefined || other === undefined) return closed;
  [items[from], items[from + by]] = [other, moved];
  return { ...closed, items };
}

/** Includes text that is still in a field: on a phone, a tap on a button doesn't take the focus from it. */
export const withTypedText = (draft: PromiseDraft): PromiseDraft => {
  const closed = closeLine(draft);
  return withPromise(closed, closed.typed);
};
