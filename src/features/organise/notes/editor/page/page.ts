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

/** The editable text of the note. */
export const text = element('div', 'text');
text.contentEditable = 'true';
text.dataset.placeholder = 'Start writing your note…';
text.setAttribute('role', 'textbox');
text.setAttribute('aria-multiline', 'true');
text.setAttribute('aria-label', 'Note');

/** The part of the page that scrolls, below the toolbar. */
export const area = element('main', '', title, element('div', 'divider'), text);

export function setLook({ isDark, spaceBelow }: PageLook): void {
  document.documentElement.className = isDark ? 'dark' : 'light';
  text.style.paddingBottom = `${spaceBelow}px`;
  // Keeps the line that is being written above what floats over the page. The limit leaves some lines
  // visible on a small page.
  area.style.scrollPaddingBottom = `min(${spaceBelow}px, 25%)`;
}
