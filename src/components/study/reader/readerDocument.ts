import type { StudyBlock } from '../../../api/shapes/blocks';
import { pictureAddress } from '../../../core/pictureAddress';
import { PAGE_SCRIPT } from './page/pageScript.generated';
import type { PageStart } from './pageTypes';

/** As it may stand in a script of a page: nothing in it can end the script. */
export const scriptValue = (value: unknown): string =>
  JSON.stringify(value).replaceAll('<', '\\u003c');

function withWholeAddresses(block: StudyBlock): StudyBlock {
  if (block.type === 'IMAGE') return { ...block, url: pictureAddress(block.url) };
  if (block.type === 'DIAGRAM') return { ...block, image: pictureAddress(block.image) };
  return block;
}

/** The reader's page, whole; what it shows is in `start`. */
export function readerDocument(start: PageStart): string {
  const blocks = start.blocks.map(withWholeAddresses);
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
</head>
<body>
<script>window.READER_START = ${scriptValue({ ...start, blocks })}</script>
<script>${PAGE_SCRIPT}</script>
</body>
</html>`;
}
