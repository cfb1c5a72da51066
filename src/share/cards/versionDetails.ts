import { displayText } from '../../core/displayText';
import { listOf } from '../../core/fields';

const MOST_HIGHLIGHTS = 4;

/** Formats a YYYY-MM-DD date in English, whatever the card's language. Empty for any other value. */
function formatReleaseDate(value: unknown): string {
  const text = String(value ?? '').trim();
  if (!/^\d{4}-\d{2}-\d{2}$/.test(text)) return '';
  const day = new Date(`${text}T00:00:00Z`);
  // Some engines read 30 February as 2 March.
  const exists = !Number.isNaN(day.getTime()) && day.toISOString().startsWith(text);
  if (!exists) return text;
  return day.toLocaleDateString('en-GB', {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  });
}

/** Size and release date in one line, as far as they are known. */
export function downloadDetails(sizeMB: unknown, releasedAt: unknown, releasedWord: string) {
  const size = Number(sizeMB);
  const day = formatReleaseDate(releasedAt);
  return [size > 0 && `${size} MB`, day && `${releasedWord} ${day}`].filter(Boolean).join('  ·  ');
}

export function shownHighlights(given: unknown, otherwise: readonly string[]): readonly string[] {
  const lines = listOf(given).map(displayText).filter(Boolean);
  return (lines.length > 0 ? lines : otherwise).slice(0, MOST_HIGHLIGHTS);
}
