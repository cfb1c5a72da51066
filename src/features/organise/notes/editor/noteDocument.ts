import { scriptedPage } from '../../../../platform/scriptedPage';
import { PAGE_SCRIPT } from './page/pageScript.generated';
import type { NotePageStart } from './pageTypes';

/** The complete HTML of a note's page. */
export const noteDocument = (start: NotePageStart): string =>
  scriptedPage({ startName: 'NOTE_START', start, script: PAGE_SCRIPT });
