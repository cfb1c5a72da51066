import { displayText } from './displayText';

test.each([
  [' \n Who?\n', 'Who?'],
  ['One\\nTwo\r\nThree\\r\\nFour', 'One\nTwo\nThree\nFour'],
  ['R&amp;D, R&amp;amp;D, &lt; 1%', 'R&D, R&D, < 1%'],
  ['One<br>Two<BR />\nThree', 'One\nTwo\nThree'],
  ['<p class="x">A <b>bold</b> con<i>stitution</i></p>\n<p>B</p>', 'A bold constitution\n\nB'],
  ['<table><tr><td>A</td></tr><tr><td>B<o:p></o:p></td></tr></table>', 'A\n\nB'],
  ['<p>&nbsp;</p>', ''],
  ['Who&nbsp;was\u00a0it?', 'Who was it?'],
  ['10<sup>8</sup> m s<sup>−1</sup>, 30<sup>o</sup>C, 2<sup><b>n</b></sup>', '10⁸ m s⁻¹, 30°C, 2ⁿ'],
  ['H<sub>2</sub>O, V<sub>max</sub>, a<sub>i+1</sub>', 'H₂O, Vmax, a_(i+1)'],
  ['19<sup>th</sup>, ४२<sup>व्या</sup>, a<sup>mn</sup>, x<SUP>y</SUP>', '19th, ४२व्या, a^(mn), x^y'],
  ['a < b and c > d', 'a < b and c > d'],
  ['a <b and c> d, p<q>r', 'a <b and c> d, p<q>r'],
  ['&lt;b&gt;bold&lt;/b&gt; &quot;a&quot; ', '<b>bold</b> "a"'],
  ['Asoka&#39;s &#039;edicts&#X27;', "Asoka's 'edicts'"],
  [[1, 2], '1, 2'],
  [null, ''],
  [undefined, ''],
])('%j is shown as %j', (written, shown) => expect(displayText(written)).toBe(shown));

test('takes no longer than a text is long', () => {
  const start = performance.now();
  for (const part of ['<', '<a', '<b>', '&', '\\', '\n', '<sup>']) displayText(part.repeat(50_000));
  displayText(`<${'a'.repeat(200_000)}`);
  expect(performance.now() - start).toBeLessThan(2_000);
});
