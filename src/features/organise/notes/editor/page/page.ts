import { element } from '../../../../../components/study/reader/page/element';
import type { NotePageCommands, NotePageMessage, NotePageStart, PageLook } from '../pageTypes';

declare global {
  interface Window extends NotePageCommands {
    NOTE_START: NotePageStart;
  }
}

export const start = window.NOTE_START;

export const post = (message: NotePageMessage): void =>
  window.ReactNativeWebView?.postMessage(start.secret + JSON.stringify(message));

export const title = element('textarea', 'title');
title.rows = 1;
title.placeholder = 'Untitled Note';
title.setAttribute('aria-label', 'Title');

/** What is written in the note. */
export const text = element('div', 'text');
text.contentEditable = 'true';
text.dataset.placeholder = 'Start writing your note…';
text.setAttribute('role', 'textbox');
text.setAttribute('aria-multiline', 'true');
text.setAttribute('aria-label', 'Note');

/** Scrolls under the toolbar. */
export const area = element('main', '', title, element('div', 'divider'), text);

export function setLook({ isDark, spaceBelow }: PageLook): void {
  document.documentElement.className = isDark ? 'dark' : 'light';
  text.style.paddingBottom = `${spaceBelow}px`;
  // The line that is being written stays above what floats there, but a small page still shows others.
  area.style.scrollPaddingBottom = `min(${spaceBelow}px, 25vh)`;
}
