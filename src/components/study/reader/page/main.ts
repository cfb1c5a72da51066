/*
 * Starts the reader page inside the app. It publishes the commands the app calls as
 * `window.reader`, applies theme, style and typography, builds the text and the blocks, and then
 * connects the listeners. Messages go the other way through `post`, ending with `ready`.
 */
import type { PageCommands } from '../pageTypes';
import { setSavedBoxes } from './boxButtons';
import { keepBoxesMarked, searchBoxes, showBoxMatch } from './boxSearch';
import './doubleTaps';
import { element } from './element';
import { listenToKeys } from './keyboard';
import './lightCopies';
import { post, start } from './page';
import {
  watchPictures,
  watchReader,
  keepReadingPosition,
  reportScroll,
  scrollCommands,
} from './scrolling';
import { shareCard } from './shareCard';
import { buildStudyAids } from './studyAids';
import * as text from './studyText';
import { STYLE } from './style';
import { listenToText, setHighlightMode } from './textReports';
import { setPageTypography, setTypography } from './typography';
import { buildVisualNotes } from './visualNotes';

declare global {
  interface Window {
    /** The commands that the app calls. */
    reader: PageCommands;
  }
}

window.reader = {
  ...scrollCommands,
  // Passes on the offset alone, because the function takes a second argument that isn't part of
  // this command.
  scrollToOffset: (offset) => text.scrollToOffset(offset),
  scrollToHighlight: text.flashHighlight,
  // `cur` is the position of the current match in the text, so it serves both as its mark and as
  // the place to scroll to.
  setSearch(query, cur) {
    text.mark({ query, currentMatch: cur });
    text.scrollToOffset(cur);
    searchBoxes(query);
  },
  showBoxMatch,
  setChunk(from, end) {
    // A negative start means that nothing is being read aloud, which removes the mark.
    text.mark({ chunk: from < 0 ? null : { start: from, end } });
    text.scrollToOffset(from, true);
  },
  setHighlights: text.setHighlights,
  setHighlightMode,
  setTypography,
  setSavedBoxes,
  renderShareCard: shareCard,
};

// Copying swaps this class for a light one for a moment and then puts it back.
document.documentElement.className = start.isDark ? 'dark' : 'light';
document.head.append(element('style', '', STYLE));
setPageTypography(start.fontPx, start.lineHeight);

text.buildStudyText();
listenToText();
// Needs the built text, since it changes the tab index of the text's first child.
listenToKeys();
buildVisualNotes();
buildStudyAids();
reportScroll();
addEventListener('scroll', reportScroll, { passive: true });
watchReader();
keepReadingPosition();
watchPictures();
keepBoxesMarked();
// Sent last: by now the commands exist and the content is built, so the app can call them.
post({ type: 'ready' });
// Whether the page fits on the screen shows only later: a browser may run this before the frame has a size, and
// pictures make the page longer.
new ResizeObserver(reportScroll).observe(document.body);
