import type { PageCommands } from '../pageTypes';
import { setSavedBoxes } from './boxButtons';
import { element, post, start } from './page';
import { keepPlace, reportScroll, scrollCommands } from './scrolling';
import { shareCard } from './shareCard';
import { buildStudyAids } from './studyAids';
import * as text from './studyText';
import { STYLE } from './style';
import { listenToText, setHighlightMode } from './textReports';
import { buildVisualNotes } from './visualNotes';

declare global {
  interface Window {
    /** What the app calls. */
    reader: PageCommands;
  }
}

function setTypography(fontPx: number, lineHeight: number): void {
  const { style } = document.documentElement;
  style.setProperty('--fs', `${fontPx}px`);
  style.setProperty('--lh', String(lineHeight));
  text.paintNearLines();
}

window.reader = {
  ...scrollCommands,
  scrollToOffset: text.scrollToOffset,
  scrollToHighlight: text.flashHighlight,
  setSearch(query, cur) {
    text.mark({ query, currentMatch: cur });
    text.scrollToOffset(cur);
  },
  setChunk(from, end) {
    text.mark({ chunk: from < 0 ? null : { start: from, end } });
    text.scrollToOffset(from);
  },
  setHighlights: text.setHighlights,
  setHighlightMode,
  setTypography,
  setSavedBoxes,
  renderShareCard: shareCard,
};

document.documentElement.className = start.isDark ? 'dark' : 'light';
document.head.append(element('style', '', STYLE));
setTypography(start.fontPx, start.lineHeight);

text.buildStudyText();
listenToText();
buildVisualNotes();
buildStudyAids();
keepPlace();

/** Not before the page is laid out: until then it seems to be at its end. Some hidden ones never are. */
function begin(triesLeft: number): void {
  const isLaidOut = innerHeight > 0 && document.body.scrollHeight > 0;
  if (!isLaidOut && triesLeft) return void setTimeout(begin, 50, triesLeft - 1);
  reportScroll();
  addEventListener('scroll', reportScroll, { passive: true });
  post({ type: 'ready' });
}
begin(20);
