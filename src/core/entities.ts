const SIGNS: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
  ndash: '–',
  mdash: '—',
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
  hellip: '…',
  deg: '°',
  times: '×',
  divide: '÷',
  frac12: '½',
  zwj: '\u200d',
  zwnj: '\u200c',
};

function signOf(entity: string, name: string): string {
  if (!name.startsWith('#')) return SIGNS[name.toLowerCase()] ?? entity;
  const code = /^#x/i.test(name) ? parseInt(name.slice(2), 16) : Number(name.slice(1));
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : entity;
}

/** Decodes the entities of correct HTML: "&amp;lt;" stands for the text "&lt;". */
export const decodeOnce = (text: string): string =>
  text.includes('&') ? text.replace(/&(#\d+|#x[\da-f]+|\w+);/gi, signOf) : text;

/** Decodes a text that may have been encoded twice: "R&amp;D" and "R&amp;amp;D" become "R&D". */
export const decodeEntities = (text: string): string => decodeOnce(decodeOnce(text));
