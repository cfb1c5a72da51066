import { bookFacts, isNewBook } from './bookFacts';

const DAY = 24 * 60 * 60 * 1000;
const MARCH = '2025-03-10T06:00:00.000Z';

test.each([
  [{ pages: 214, sizeBytes: 512_000, createdAt: MARCH }, '214 pages · 500 KB · Mar 2025 edition'],
  [{ pages: 1, sizeBytes: 1_048_576 }, '1 page · 1.0 MB'],
  [{ sizeBytes: 5_242_880 }, '5.0 MB'],
  [{ sizeBytes: 10_485_760 }, '10 MB'],
  [{ pages: 0, sizeBytes: -1, createdAt: 'soon' }, ''],
  [{ sizeBytes: '2048' as never }, ''],
])('%j reads "%s"', (book, facts) => {
  expect(bookFacts(book)).toBe(facts);
});

test.each([
  [29, true],
  [31, false],
  [-1, true],
])('%i days after it came out, a book is new: %s', (age, isNew) => {
  const now = Date.parse(MARCH);
  const createdAt = new Date(now - age * DAY).toISOString();
  expect(isNewBook({ createdAt }, now)).toBe(isNew);
  expect(isNewBook({ createdAt: 'soon' }, now)).toBe(false);
});
