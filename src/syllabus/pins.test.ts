/*
 * Checks how the pins of one section reorder a list of rows.
 */
import type { PinRecord } from '../api/shapes/home';
import type { Received } from '../api/shapes/common';
import { pinnedIn, sortPinnedFirst } from './pins';

const pin = (section: PinRecord['section'], itemKey: string, createdAt?: string) =>
  ({ section, itemKey, label: itemKey, createdAt }) as Received<PinRecord>;

test('the latest pin leads, one without a date follows the others, and the rest keeps its order', () => {
  // The date 'soon' can't be parsed and ranks as 0, still above the -1 of rows without a pin. The
  // pin on 'b' is the latest, but belongs to another section.
  const pins = [
    pin('subject', 'undated', 'soon'),
    pin('subject', 'old', '2026-05-01T06:00:00Z'),
    pin('subject', 'new', '2026-05-02T06:00:00Z'),
    pin('exam', 'b', '2026-05-03T06:00:00Z'),
  ];
  const rows = ['a', 'undated', 'b', 'old', 'c', 'new'];
  const sorted = sortPinnedFirst(rows, (row) => row, pinnedIn('subject', pins));
  expect(sorted).toEqual(['new', 'old', 'undated', 'a', 'b', 'c']);
  expect(rows[0]).toBe('a');
  // Without pins in the section the same array comes back, not a copy.
  expect(sortPinnedFirst(rows, (row) => row, pinnedIn('ebook', pins))).toBe(rows);
});
