import { scriptedPage } from '../../../platform/scriptedPage';
import { PAGE_SCRIPT } from './page/pageScript.generated';
import type { PageStart } from './pageTypes';

/** The reader's page, whole; what it shows is in `start`. */
export const readerDocument = (start: PageStart): string =>
  scriptedPage({ lang: start.lang, startName: 'READER_START', start, script: PAGE_SCRIPT });
