const ENTITIES: [RegExp, string][] = [
  [/&amp;/g, '&'],
  [/&lt;/g, '<'],
  [/&gt;/g, '>'],
  [/&quot;/g, '"'],
  [/&#0?39;/g, "'"],
  [/&#x27;/gi, "'"],
];

/** Normalises a title for comparison: the service sends some with HTML entities, or with blanks at the ends. */
export function plainTitle(title: string | null | undefined): string {
  const text = String(title ?? '');
  const hasEntities = text.includes('&');
  return (
    hasEntities
      ? ENTITIES.reduce((plain, [entity, sign]) => plain.replace(entity, sign), text)
      : text
  ).trim();
}
