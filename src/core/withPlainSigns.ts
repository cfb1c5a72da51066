/** Signs and letters that keyboards, fonts and word processors write in several ways. */
const WAYS: [RegExp, string][] = [
  // Soft hyphens, joiners, marks of direction
  [/[\u00ad\u200b-\u200f\u2060\ufeff]/g, ''],
  [/\s+/g, ' '],
  [/[‐-―−]/g, '-'],
  [/[‘’‚‛′]/g, "'"],
  [/[“”„‟″]/g, '"'],
  [/अॅ/g, 'ॲ'],
  [/आॅ|अॉ/g, 'ऑ'],
  [/ाॅ/g, 'ॉ'],
  // "दु:ख"
  [/(?<=[\u0900-\u0963]):/g, 'ः'],
];

/** A text in the signs that everybody can type: only for comparing, never to be shown. */
export const withPlainSigns = (text: string): string =>
  WAYS.reduce((plain, [way, one]) => plain.replace(way, one), text.normalize('NFC')).trim();
