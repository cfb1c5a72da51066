const ENTITIES: [RegExp, string][] = [
  [/&amp;/g, '&'],
  [/&lt;/g, '<'],
  [/&gt;/g, '>'],
  [/&quot;/g, '"'],
  [/&#0?39;/g, "'"],
  [/&#x27;/gi, "'"],
];

/** A title as it is compared: the service spells some with entities, and with blanks at the ends. */
export function plainTitle(title: string | null | undefined): string {
  const text = String(title ?? '');
  const isSpelled = text.includes('&');
  return (
    isSpelled ? ENTITIES.reduce((plain, [entity, sign]) => plain.replace(entity, sign), text) : text
  ).trim();
}
