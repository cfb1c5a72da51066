import type { PageCommands } from '../pageTypes';
import { setSavedBoxes } from './boxButtons';
import { element, post, start } from './page';
import { shareCard } from './shareCard';
import { buildStudyAids } from './studyAids';
import { STYLE } from './style';
import * as text from './studyText';
import { buildVisualNotes } from './visualNotes';

declare global {
  interface Window {
    /** What the app calls. */
    reader: PageCommands;
  }
}

document.documentElement.className = start.isDark ? 'dark' : 'light';
document.head.append(element('style', '', STYLE));

window.reader = { ...text.commands, renderShareCard: shareCard, setSavedBoxes };

text.buildStudyText();
buildVisualNotes();
buildStudyAids();
text.reportScroll();
post({ type: 'ready' });
