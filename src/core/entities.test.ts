/*
 * Checks that decodeEntities undoes two encodings and htmlToText just one, which keeps a text
 * about entities intact.
 */
import { decodeEntities } from './entities';
import { htmlToText } from './htmlText';

// "&T;" stays because T is no known name, "&#0;" because signOf refuses zero.
test.each([
  ['R&amp;D', 'R&D'],
  ['POLITY &amp;amp; GOVERNANCE', 'POLITY & GOVERNANCE'],
  ['People&amp;#39;s', "People's"],
  ['&lt; 1% &#x20b9;5 30&deg;C', '< 1% ₹5 30°C'],
  ['AT&T; a & b; &unknown; &#0;', 'AT&T; a & b; &unknown; &#0;'],
])('the text of %j', (written, text) => expect(decodeEntities(written)).toBe(text));

test('a note about entities keeps them', () => {
  expect(htmlToText('<p>Write &amp;lt; for &lt;</p>')).toBe('Write &lt; for <');
});
