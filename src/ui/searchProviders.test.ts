/*
 * Checks the queries and addresses for looking up study text, mostly in decoded form. What matters
 * is which part gets cut: the whole query for a captured text, but only the passage for a
 * highlight.
 */
import {
  buildHighlightExplainQuery,
  buildHighlightWebSearchQuery,
  buildTodoQuery,
  highlightUrlFor,
  PROVIDERS,
} from './searchProviders';

const read = decodeURIComponent;

test('a captured text is looked up with its context, and the whole is cut before it is encoded', () => {
  expect(buildTodoQuery(['Polity', '', 'Writs'], 'What & why?')).toBe(
    'Polity%20Writs%20What%20%26%20why%3F',
  );
  // "Polity Writs " takes 13 of the 100 characters, which leaves 87.
  expect(read(buildTodoQuery(['Polity', undefined, 'Writs'], 'x'.repeat(200), 100))).toBe(
    `Polity Writs ${'x'.repeat(87)}`,
  );
  expect(buildTodoQuery(['', '', ''], '')).toBe('');
  // Half of the second emoji couldn't be encoded into an address.
  expect(read(buildTodoQuery([], '📚📚', 3))).toBe('📚');
});

test.each([
  ['Polity', 'writs', 'marathi', 'Polity writs in marathi', 'Explain in marathi: Polity - writs'],
  ['', 'writs', '', 'writs', 'writs'],
  ['', '', 'hindi', 'in hindi', 'Explain in hindi: '],
])('a passage under "%s" is searched for and explained', (context, text, language, web, ai) => {
  expect(read(buildHighlightWebSearchQuery(text, context, language))).toBe(web);
  expect(read(buildHighlightExplainQuery(text, context, language))).toBe(ai);
});

test('search pages get less of a long passage than assistants, and all of its context', () => {
  // At 279 characters, the context is longer than either limit, so cutting the whole query would
  // show.
  const context = 'Indian Polity '.repeat(20).trim();
  const lengths = PROVIDERS.map((provider) => {
    const url = read(highlightUrlFor(provider, 'x'.repeat(250), context, 'hindi'));
    expect(url).toContain(context);
    expect(url).toContain(provider.kind === 'ai' ? 'Explain in hindi: ' : ' in hindi');
    // Measures what is left of the passage; a single x elsewhere in the address doesn't match.
    return /x{50,}/.exec(url)?.[0].length;
  });
  expect(lengths).toEqual([100, 100, 200, 200, 200, 200, 200, 200]);
});
