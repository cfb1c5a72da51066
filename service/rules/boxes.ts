interface BoxName {
  kind: string;
  subTopicId: string;
  blockIndex: number;
}

/** The name of a saved box, also used by the app. */
export const boxId = ({ kind, subTopicId, blockIndex }: BoxName) =>
  `${kind}:${subTopicId}:${blockIndex}`;

const PREVIEW_LENGTH = 120;
/** These say what kind of box it is, or where its picture lies. */
const NO_WORDS = new Set(['type', 'kind', 'tone', 'style', 'chart', 'url', 'image']);

/** The first words of a saved box, for when it can't be drawn. */
export function previewOf(content: unknown): string {
  if (typeof content === 'string') return content.slice(0, PREVIEW_LENGTH);
  if (typeof content !== 'object' || content === null) return '';
  for (const [field, part] of Object.entries(content)) {
    const found = NO_WORDS.has(field) ? '' : previewOf(part);
    if (found) return found;
  }
  return '';
}
