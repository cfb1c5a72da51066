/*
 * Runs the functions of the note forest, and `stripHtml`, on small made-up notes: the order of
 * flat lists, paths, search, ages as text, and texts that wait to be saved. The cases share one
 * forest, which works because the functions return new lists and nodes rather than changing those
 * they get. Searching does keep a node's prepared text for as long as the node exists, so a case
 * that needs a fresh one has to build a new note.
 */
import { stripHtml } from '../../../core/htmlText';
import type { NoteNode } from '../../../api/shapes/notes';
import { findNode, flatAll, flatSearch, fmtDate, getPath, isNewer, withTexts } from './noteTree';

const times = { createdAt: '2026-03-01T00:00:00Z', updatedAt: '2026-03-01T00:00:00Z' };
const note = (name: string, body?: string): NoteNode => ({
  _id: name,
  type: 'note',
  name,
  body,
  ...times,
});
const folder = (name: string, ...children: NoteNode[]): NoteNode => ({
  _id: name,
  type: 'folder',
  name,
  children,
  ...times,
});
/**
 * The ">" inside the quoted title must not end its tag, and the inline tag must leave no gap, or
 * "Man" and "damus" would not be found as one word. The paragraph's end does separate words, so
 * "mandamus & more" matches across it.
 */
const forest = [
  folder(
    'Polity',
    folder('Rights', note('Writs', '<p>Man<b title="a > b">damus</b></p><p>&amp;&nbsp;more</p>')),
    note('Polity today'),
  ),
  note('Loose', 'About polity'),
  folder('Empty'),
];
const names = (nodes: readonly NoteNode[] | null) => nodes?.map(({ name }) => name);

test('a folder comes before what is in it, and that before its next sibling', () => {
  const all = ['Polity', 'Rights', 'Writs', 'Polity today', 'Loose', 'Empty'];
  expect(names(flatAll(forest))).toEqual(all);
  expect(names(getPath(forest, 'Writs'))).toEqual(['Polity', 'Rights', 'Writs']);
  expect(names(getPath(forest, 'Loose'))).toEqual(['Loose']);
  expect(findNode(forest, 'Rights')?.children).toHaveLength(1);
  expect([getPath(forest, 'x'), findNode([], 'x')]).toEqual([null, null]);
});

// The queries are in lower case because `flatSearch` compares them as they come. "Rights" is
// missing from the first row although it lies in "Polity": a folder that matches doesn't bring its
// contents along.
test.each([
  ['polity', ['Polity', 'Polity today', 'Loose']],
  ['mandamus', ['Writs']],
  ['<b>', []],
  ['span', []],
  ['mandamus & more', ['Writs']],
  ['nowhere', []],
])('a search for "%s"', (query, found) => {
  expect(names(flatSearch(forest, query))).toEqual(found);
});

test.each([
  [undefined, ''],
  ['<p><br></p>', ''],
  ['<p>One</p><p>two\n three</p>', 'One two three'],
  ['a&nbsp;b &lt;c', 'a&nbsp;b &lt;c'],
  ['2 < 3', '2 < 3'],
  ['<p>con<B>sti</B>tution</p>of <b', 'constitution of <b'],
])('the plain text of %j', (html, text) => expect(stripHtml(html)).toBe(text));

// If each unclosed "<" were followed to the end of the text, 100,000 of them would take billions
// of steps. The note is built anew for each part, and the query occurs nowhere, so the whole text
// has to be gone through.
test('a note full of "<" is searched in no time', () => {
  const begin = performance.now();
  for (const part of ['<', '<a ', '<a "', `<a '"`]) {
    const full = note('Full', `${part.repeat(100_000)}<p>end</p>`);
    flatSearch([full], 'absent');
  }
  expect(performance.now() - begin).toBeLessThan(2000);
});

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
// From a day on, calendar days count: noon on 5 March plus 6.5 days is midnight, the start of the
// seventh day after, so one millisecond earlier still gives "6d ago". A time in the future, from a
// clock that runs ahead, is "just now".
test.each([
  [-5 * MINUTE, 'just now'],
  [MINUTE - 1, 'just now'],
  [MINUTE, '1m ago'],
  [60 * MINUTE - 1, '59m ago'],
  [DAY - 1, '23h ago'],
  // Written at noon.
  [6.5 * DAY - 1, '6d ago'],
  [6.5 * DAY, 'Mar 5'],
  [400 * DAY, 'Mar 5, 2026'],
])('a note written %d ms ago', (age, shown) => {
  const written = new Date(2026, 2, 5, 12).getTime();
  expect(fmtDate(new Date(written).toISOString(), written + age)).toBe(shown);
  expect(fmtDate(undefined, written)).toBe('');
});

test('waiting texts stand in their own notes, however deep', () => {
  const laid = withTexts(forest, {
    Writs: { name: 'Writs 2', body: 'Mine' },
    gone: note('x', 'y') as never,
  });
  expect(findNode(laid, 'Writs')).toMatchObject({ name: 'Writs 2', body: 'Mine' });
  // Still six: the text under `gone` belongs to no node here, and `withTexts` adds none for it.
  expect(names(flatAll(laid))).toHaveLength(6);
  expect(findNode(forest, 'Writs')?.name).toBe('Writs');
});

const later = '2026-03-02T00:00:00Z';
test.each([
  ['unchanged', 'a b', 'Writs', {}, false],
  ['another text', 'a b c', 'Writs', {}, true],
  ['another name', 'a b', 'Duties', {}, true],
  ['own words, cleaned', '<p>a&nbsp;b</p>', 'Writs', { isOwn: true }, false],
  ['own blank name, not taken', 'a b', 'Writs', { isOwn: true, name: ' ' }, false],
  ['own words and more', 'a b c', 'Writs', { isOwn: true }, true],
  ['renamed after own words', 'a b', 'Duties', { isOwn: true }, true],
  ['an answer older than own words', 'a', 'Writs', { isOwn: true, updatedAt: later }, false],
  ['a second change within a second', 'a', 'Writs', { updatedAt: later }, true],
])('written elsewhere: %s', (_, body, name, seen, expected) => {
  // What was read has the later time in every row. Only the rows that put `later` into `seen` too
  // have equal times, which settles the matter for own words but not for others.
  const read = { ...note(name, body), updatedAt: later };
  const known = { name: 'Writs', body: 'a b', updatedAt: times.updatedAt, ...seen };
  expect(isNewer(read, known)).toBe(expected);
});
