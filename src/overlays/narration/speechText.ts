// A full stop next to a Latin or Devanagari digit belongs to the number.
const LONE_STOPS = /(?<![\d०-९])[.．](?![\d०-९])/g;
const ONLY_MARKS = /^[\s.,;:!?\-–—।*_=~#]*$/;

/** Removes the characters that a voice would read out or stumble over. Empty when no text is left. */
export function sanitizeForSpeechSynthesis(text: unknown): string {
  if (typeof text !== 'string') return '';
  const clean = text
    .replace(/^[ \t]*[#=_*~]{2,}[ \t]*$/gm, ' ')
    .replace(/(^|\n)[ \t]*(?:#{1,6}|•)[ \t]*/g, '$1')
    .replace(/#{2,}/g, ' ')
    .replace(/[-–—]{3,}|\s[|•](?=\s)/g, ', ')
    .replace(/\.{3,}/g, ' ')
    .replace(LONE_STOPS, ' ')
    // Direction marks and zero-width characters.
    .replace(/[\u061c\u200b\u200e\u200f\ufeff]/g, '')
    .replace(/\s{2,}/g, ' ')
    .trim();
  return ONLY_MARKS.test(clean) ? '' : clean;
}

export const isSpeakable = (text: unknown): boolean => sanitizeForSpeechSynthesis(text) !== '';

// A point between two digits is no sentence end: "3.1 percent" would be read as 3, then 1 percent.
export const SENTENCE_ENDS = /((?:[।!?\n]|(?<![\d०-९])\.|\.(?![\d०-९]))+)/;

/** Splits a text into chunks of whole sentences. Only a chunk with a single sentence can exceed `maxLength`. */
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
