import { scriptedPage } from '../../../platform/scriptedPage';
import { PAGE_SCRIPT } from './page/pageScript.generated';
import type { PageStart } from './pageTypes';

/** The complete HTML of the reader's page. */
export const readerDocument = (start: PageStart): string =>
  scriptedPage({ lang: start.lang, startName: 'READER_START', start, script: PAGE_SCRIPT });
