import { PAGE_SCRIPT } from './page/pageScript.generated';
import type { PageStart } from './pageTypes';

/** As it may stand in a script of a page: nothing in it can end the script. */
export const scriptValue = (value: unknown): string =>
  JSON.stringify(value).replaceAll('<', '\\u003c');

/** The reader's page, whole; what it shows is in `start`. */
export const readerDocument = (start: PageStart): string => `<!doctype html>
<html lang="${start.lang}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
</head>
<body>
<script>window.READER_START = ${scriptValue(start)}</script>
<script>${PAGE_SCRIPT}</script>
</body>
</html>`;
