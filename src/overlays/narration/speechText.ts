// A full stop beside a digit belongs to the number, in Latin and in Devanagari digits.
const LONE_STOPS = /(?<![\d०-९])[.．](?![\d०-९])/g;
const ONLY_MARKS = /^[\s.,;:!?\-–—।*_=~#]*$/;

/** Without the signs that a voice would read out or stumble over; empty when nothing is left to say. */
export function sanitizeForSpeechSynthesis(text: unknown): string {
  if (typeof text !== 'string') return '';
  const clean = text
    .replace(/^[ \t]*[#=_*~]{2,}[ \t]*$/gm, ' ')
    .replace(/(^|\n)[ \t]*#{1,6}[ \t]*/g, '$1')
    .replace(/#{2,}/g, ' ')
    .replace(/[-–—]{3,}/g, ', ')
    .replace(/\.{3,}/g, ' ')
    .replace(LONE_STOPS, ' ')
    // Marks that change the writing direction or take no room.
    .replace(/[\u061c\u200b\u200e\u200f\ufeff]/g, '')
    .replace(/\s{2,}/g, ' ')
    .trim();
  return ONLY_MARKS.test(clean) ? '' : clean;
}

export const isSpeakable = (text: unknown): boolean => sanitizeForSpeechSynthesis(text) !== '';

// A point between two digits ends nothing: cut there, "3.1 percent" would be read as 3, then 1 percent.
export const SENTENCE_ENDS = /((?:[।!?\n]|(?<![\d०-९])\.|\.(?![\d०-९]))+)/;

/** The text in pieces of whole sentences, at most that long unless one sentence alone is longer. */
export function chunkText(text: unknown, maxLength = 60): string[] {
  if (typeof text !== 'string') return [];
  const chunks: string[] = [];
  let chunk = '';
  for (const piece of text.trim().split(SENTENCE_ENDS)) {
    if (chunk.length + piece.length > maxLength) {
      chunks.push(chunk.trim());
      chunk = '';
    }
    chunk += piece;
  }
  return [...chunks, chunk.trim()].filter(isSpeakable);
}
