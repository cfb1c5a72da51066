import { currentDialog, dialog, onceUncovered } from './dialog';

interface Notice {
  what: string;
  why: string;
  /** Somebody else may have signed in before there was room for it. */
  isFor: () => boolean;
}

const MOST_NAMED = 4;

let notices: Notice[] = [];
/** The dialog that has named them. */
let openId: number | undefined;

function show(): void {
  notices = notices.filter(({ isFor }) => isFor());
  if (!notices.length) return;
  const named = [...new Set(notices.map(({ what }) => what))].filter(Boolean);
  const lines = named.slice(0, MOST_NAMED);
  const others = named.length - lines.length;
  if (others) lines.push(`And ${others} more.`);
  const reasons = [...new Set(notices.map(({ why }) => why))].filter(Boolean);
  const texts = [lines.join('\n'), reasons.join(' ')].filter(Boolean);
  dialog.error('Not saved', texts.join(lines.length > 1 ? '\n' : ' '));
  openId = currentDialog()?.id;
}

/** Says which change jumps back, and why. What comes while people read it is added. */
export function sayNotSaved(what: string, why = '', isFor = () => true): void {
  const isOpen = openId !== undefined && currentDialog()?.id === openId;
  if (!isOpen && openId !== undefined) [notices, openId] = [[], undefined];
  notices.push({ what, why, isFor });
  if (isOpen) show();
  else if (notices.length === 1) onceUncovered(show);
}
