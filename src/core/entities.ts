const SIGNS: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
};

function signOf(entity: string, name: string): string {
  if (!name.startsWith('#')) return SIGNS[name.toLowerCase()] ?? entity;
  const code = /^#x/i.test(name) ? parseInt(name.slice(2), 16) : Number(name.slice(1));
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : entity;
}

/** Decodes HTML entities: "R&amp;D" becomes "R&D". */
export const decodeEntities = (text: string): string =>
  text.includes('&') ? text.replace(/&(#\d+|#x[\da-f]+|\w+);/gi, signOf) : text;
