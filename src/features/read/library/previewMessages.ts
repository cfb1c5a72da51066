import { isRecord, trimmedText } from '../../../core/fields';

/** How far the viewer page has loaded a book. */
export interface PreviewProgress {
  phase: string;
  percent: number;
  page?: number;
  pages?: number;
  isDone: boolean;
  /** The book is saved on the phone. */
  isSaved: boolean;
  isFromCache: boolean;
}

export interface PreviewFailure {
  message: string;
  isOffline: boolean;
  /** The service has lost the book's file. */
  isGone?: boolean;
  /** For support requests: the step that failed. `detail` says why. */
  step: string;
  detail: string;
}

export const NOT_BEGUN: PreviewProgress = {
  phase: 'prepare',
  percent: 0,
  isDone: false,
  isSaved: false,
  isFromCache: false,
};

export const failed = (message: string, more: Partial<PreviewFailure> = {}): PreviewFailure => ({
  message: message || 'This preview could not be opened.',
  ...{ isOffline: false, step: '', detail: '' },
  ...more,
});

type Message = Record<string, unknown> & { type?: unknown };

/** Null if the post isn't an object: the page may post anything. */
export function readMessage(posted: string): Message | null {
  try {
    const message: unknown = JSON.parse(posted);
    return isRecord(message) ? (message as Message) : null;
  } catch {
    return null;
  }
}

const countOf = (value: unknown): number | undefined => {
  const count = typeof value === 'number' || typeof value === 'string' ? Number(value) : NaN;
  return Number.isFinite(count) && count >= 0 ? count : undefined;
};

/** The progress after a message. The same object if the message isn't about progress. */
export function advance(progress: PreviewProgress, message: Message): PreviewProgress {
  const pages = countOf(message.pages) ?? progress.pages;
  if (message.type === 'preview-progress') {
    return {
      ...progress,
      phase: trimmedText(message.phase) || progress.phase,
      percent: Math.min(countOf(message.percent) ?? 0, 100),
      page: countOf(message.page) ?? progress.page,
      pages,
      isFromCache: progress.isFromCache || message.fromCache === true,
    };
  }
  if (message.type !== 'preview-ready') return progress;
  const isSaved = Boolean(message.saved);
  const isFromCache = Boolean(message.fromCache);
  return { ...progress, percent: 100, isDone: true, isSaved, isFromCache, pages };
}

/** The failure that a message reports, or null. */
export function failureIn(message: Message): PreviewFailure | null {
  if (message.type !== 'preview-failed') return null;
  return failed(trimmedText(message.message), {
    isOffline: Boolean(message.offline),
    isGone: Boolean(message.gone),
    step: trimmedText(message.step),
    detail: trimmedText(message.detail),
  });
}

const PHASES = new Map([
  ['prepare', 'Preparing'],
  ['download', 'Downloading'],
  ['render', 'Rendering'],
]);

export function progressLabel({ phase, page = 0, pages, isFromCache }: PreviewProgress): string {
  if (phase === 'render' && pages) return `Rendering page ${page} of ${pages}`;
  if (phase !== 'render' && isFromCache) return 'Opening your saved copy';
  return PHASES.get(phase) ?? '';
}

// The phone may kill a page's process while the app is in the background. The new page starts at the
// top, so the app remembers the reading position.

const POSITION_MESSAGE = 'reading-place';

/** A script that is injected into the viewer page, which doesn't report the position itself. */
export const REPORT_POSITION = `
  (() => {
    let timer;
    const report = () => {
      const part = scrollY / document.documentElement.scrollHeight;
      window.ReactNativeWebView.postMessage(JSON.stringify({ type: '${POSITION_MESSAGE}', part }));
    };
    addEventListener('scroll', () => {
      clearTimeout(timer);
      timer = setTimeout(report, 200);
    });
  })();
  true;`;

/** The part of the book above the screen, from 0 to 1. Undefined for other messages. */
export const positionIn = ({ type, part }: Message): number | undefined =>
  type === POSITION_MESSAGE && typeof part === 'number' ? part : undefined;

export const returnTo = (part: number): string =>
  `scrollTo(0, ${part} * document.documentElement.scrollHeight); true;`;
