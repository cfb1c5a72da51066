import { displayText } from './displayText';

test.each([
  [' \n Who?\n', 'Who?'],
  ['One\\nTwo\r\nThree\\r\\nFour', 'One\nTwo\nThree\nFour'],
  ['R&amp;D, R&amp;amp;D, &lt; 1%', 'R&D, R&D, < 1%'],
  ['One<br>Two<BR />\nThree', 'One\nTwo\nThree'],
  ['<p class="x">A <b>bold</b> con<i>stitution</i></p>\n<p>B</p>', 'A bold constitution\n\nB'],
  ['<table><tr><td>A</td></tr><tr><td>B<o:p></o:p></td></tr></table>', 'A\nB'],
  ['<p>&nbsp;</p>', ''],
  ['Who&nbsp;was\u00a0it?', 'Who was it?'],
  ['10<sup>8</sup> m s<sup>−1</sup>, 30<sup>o</sup>C, 2<sup><b>n</b></sup>', '10⁸ m s⁻¹, 30°C, 2ⁿ'],
  ['H<sub>2</sub>O, V<sub>max</sub>, a<sub>i+1</sub>, x<sub>o</sub>', 'H₂O, Vmax, a_(i+1), x_o'],
  ['19<sup>th</sup>, ४२<sup>व्या</sup>, a<sup>mn</sup>, x<SUP>y</SUP>', '19th, ४२व्या, a^(mn), x^y'],
  ["23<sup>0</sup>30<sup>'</sup> N", "23⁰30' N"],
  ['a < b and c > d', 'a < b and c > d'],
  ['a <b and c> d, p<q>r', 'a <b and c> d, p<q>r'],
  ['&lt;b&gt;bold&lt;/b&gt; &quot;a&quot; ', '<b>bold</b> "a"'],
  ['Asoka&#39;s &#039;edicts&#X27;', "Asoka's 'edicts'"],
  [[1, 2], '1, 2'],
  [null, ''],
  [undefined, ''],
])('%j is shown as %j', (written, shown) => expect(displayText(written)).toBe(shown));

const picture = (tag: string) =>
  `<img ${tag} src="data:image/png;base64,${'iVBOR+'.repeat(9)}=="/>`;

test.each([
  // Lists
  [
    '<p>Which are right?</p><ol>\n<li>Goa</li>\n<li><p>Diu</p></li></ol><p>Choose:</p>',
    'Which are right?\n\n1. Goa\n2. Diu\n\nChoose:',
  ],
  ['<ol type="A"><li>x</li></ol>or<ol start="2" type="A"><li>y</li></ol>', 'A. x\n\nor\n\nB. y'],
  [
    '<ol style="list-style-type:lower-roman"><li>x<ul><li>a</li></ul></li><li value="4">y</li></ol>',
    'i. x\n\n• a\n\niv. y',
  ],
  [
    '<ol><li data-list="bullet">x</li><li data-list="ordered">y</li><li>z</li></ol>',
    '• x\n1. y\n2. z',
  ],
  [
    '<ol data-start="47">\n<li data-start="121">\n<p>x</p>\n</li>\n<li value="3" data-value="9">y</li></ol>',
    '1. x\n3. y',
  ],
  ['<ul style="list-style-image: none">\n<li>x</li>\n<li>y</li></ul>', '• x\n• y'],
  ['<ol start="3"><li>Pune</li></ol>', 'Pune'],
  ['<ul><li><ol><li>x</li><li>y</li></ol></li><li>z</li><li><br></li></ul>', '1. x\n2. y\n\n• z'],
  // Numbers and bullets that were typed by hand
  ['<ol><li><b>(A)</b> x</li><li><p>(B) y</p></li></ol>', '(A) x\n(B) y'],
  ['<ol style="list-style: none"><li>x</li><li>y</li></ol>', 'x\ny'],
  ['<ul><li>• x</li><li><b>•</b> y</li></ul>', '• x\n• y'],
  [
    '<ul><li>P. x</li><li>Q. y</li></ul><ul><li style="list-style: none">z</li></ul>',
    'P. x\nQ. y\n\nz',
  ],
  ['<ul><li>&nbsp;C. x</li><li>D. y</li></ul><ul><li>- z</li></ul>', 'C. x\nD. y\n\n- z'],
  ['<ol><li>1.5 m</li><li>2.5 m</li></ol>', '1. 1.5 m\n2. 2.5 m'],
  ['<ol><li>A. O. Hume</li><li>B. G. Tilak</li></ol>', '1. A. O. Hume\n2. B. G. Tilak'],
  ['<ol><li>A. O. Hume</li><li>C. R. Das</li></ol>', '1. A. O. Hume\n2. C. R. Das'],
  ['<ul><li>C. V. Raman</li><li>x</li></ul>', '• C. V. Raman\n• x'],
  ['<ol><li>a. C. V. Raman</li><li>b. x</li></ol>', 'a. C. V. Raman\nb. x'],
  ['<ol><li>क) x</li><li>ख) y</li></ol>', 'क) x\nख) y'],
  ['<ul><li>-5°C</li><li>10°C</li></ul>', '• -5°C\n• 10°C'],
  // Other lists
  ['<ol><li>x<li>y</ol>', '1. x\n2. y'],
  ['<li>x</li><li>y</li>Why?', '• x\n• y\nWhy?'],
  ['<li>A. x</li><li>B. y</li>', 'A. x\nB. y'],
  ['<p>Consider:</p><ol><li>x</li></ol><p>Why?</p>', 'Consider:\n\n1. x\n\nWhy?'],
  ['<ul><li>x<ul><li>a</li><li>b</li></ul></li><li>y</li></ul>', '• x\n\n– a\n– b\n\n• y'],
  ['<ul style="list-style-type:decimal"><li>x</li><li>y</li></ul>', '1. x\n2. y'],
  // Lines
  ['<p>Which of these is\n  NOT true?</p>', 'Which of these is NOT true?'],
  ['<p>Is it\n(e.g. in Goa)\nC. V. Raman?</p>', 'Is it (e.g. in Goa) C. V. Raman?'],
  ['<p>Consider:\n1. x\n2. y\nWhich is\\ntrue?</p>', 'Consider:\n1. x\n2. y\nWhich is\ntrue?'],
  ['<p>Which is\\ntrue?</p>', 'Which is\ntrue?'],
  [
    '<p>Read them\nStatement 1: x\n<b>विधान २:</b> y\nWhy?</p>',
    'Read them\nStatement 1: x\nविधान २: y\nWhy?',
  ],
  [
    '<p>Who were judges?\n1. P. N. Bhagwati\n2. H. R. Khanna</p>',
    'Who were judges?\n1. P. N. Bhagwati\n2. H. R. Khanna',
  ],
  ['<p>Which came first :\nx\ny</p>', 'Which came first :\nx\ny'],
  ['<p>It rained.\n\nWhy?</p>', 'It rained.\n\nWhy?'],
  ['<p style="white-space: pre-wrap">x\ny</p>', 'x\ny'],
  ['<p>See:</p><pre><code>if x:\n  y()</code></pre>', 'See:\n\nif x:\n  y()'],
  ['<p>x</p>\n<p>&nbsp;</p>\n<p>y</p>', 'x\n\ny'],
  ['<div>x</div><div>y</div><div><br></div><div>z</div>', 'x\ny\n\nz'],
  ['Consider:<p>x</p><p>y</p>Which?', 'Consider:\n\nx\n\ny\n\nWhich?'],
  ['Goa</p>Assam', 'Goa\n\nAssam'],
  ['x<div><br></div><div>y</div>', 'x\n\ny'],
  ['Is it\ntrue that x<sup>2</sup>\n= 4?<br>\nx<br><br>\ny', 'Is it true that x² = 4?\nx\n\ny'],
  ['<p>Consider these:<br>1. x\n2. y\nWhy?</p>', 'Consider these:\n1. x\n2. y\nWhy?'],
  ['<b>A:</b> x\n<b>B:</b> y<br>Why?', 'A: x\nB: y\nWhy?'],
  ['<p>It\n\nrained</p>', 'It rained'],
  ['<p><span>Pune.\n</span>\n<b>Goa</b>\n–\n</p>', 'Pune.  Goa –'],
  ['Which <b>tag</b>?\n1. &lt;br&gt;\n2. &lt;p&gt;', 'Which tag?\n1. <br>\n2. <p>'],
  ['Is it <b>true</b>?\nx\ny', 'Is it true?\nx\ny'],
  // Tables
  [
    '<table><colgroup><col width="9"></colgroup><tbody><tr><th></th><th>Men</th></tr>\n<tr>\n<td><p>Goa</p>\n</td><td><p>5</p></td></tr></tbody></table>',
    '| Men\nGoa | 5',
  ],
  [
    '<table><tr><td>A.</td><td>Bihu</td><td><b>(i)</b></td><td>Assam</td></tr></table>',
    'A. Bihu | (i) Assam',
  ],
  [
    '<table>\n<tbody>\n<tr>\n<td>\nGoa\n</td>\n<td>\n</td>\n<td>5</td>\n</tr>\n<tr>\n<td>Diu</td>\n</tr>\n</tbody>\n</table>',
    'Goa |  | 5\nDiu',
  ],
  [
    '<table><tr><td>A. Goa<br>B. Assam</td><td><p>1. Dispur</p><p>2. Panaji</p></td></tr></table>',
    'A. Goa | 1. Dispur\nB. Assam | 2. Panaji',
  ],
  [
    '<table><tr><td>A.<br>B.</td><td>Goa<br>Assam</td><td>1. Dispur<br>2. Panaji<br>3. Pune</td></tr></table>',
    'A. Goa | 1. Dispur\nB. Assam | 2. Panaji\n|  | 3. Pune',
  ],
  [
    '<table><tr><th>List<br>I</th><td>List II<br>(Rivers)</td></tr><tr><td>1.</td><td><p>x</p><p>y</p></td></tr></table>',
    'List I | List II (Rivers)\n1. x\n\ny',
  ],
  ['<td>A.</td> <td><p>Goa</p></td>', 'A. Goa'],
  ['<table><tr><td>x</td></td><td>y</td></tr></table>', 'x | y'],
  ['<p><table><tr><td>x</p></td><td>y</td></tr></table></p>', 'x | y'],
  // Rules
  ['<p>x</p>\n<hr>\n<p>y: <hr></p><hr class="z">', 'x\n\ny: <hr>'],
  ['<blockquote>x</blockquote><hr><p>y</p>', 'x\n\ny'],
  // Formulas
  ['10<sup>&minus;2</sup>, E<sub>2&nbsp;</sub>, e<sup>x<sup>2</sup></sup>', '10⁻², E₂ , e^(x²)'],
  ['२<sup>३</sup>, १०<sup>−२</sup>, h<sub>max </sub>is', '२³, १०⁻², hmax is'],
  ['x \\neq y, h\\nu\\ne) \\nabla f\\nEnd', 'x \\neq y, h\\nu\ne) \\nabla f\nEnd'],
  [
    'Is it\\ne-NAM\\neCourts\\nu/s 144? \\ne -x, \\ne-1, \\ne-x, h\\nu/c',
    'Is it\ne-NAM\neCourts\nu/s 144? \\ne -x, \\ne-1, \\ne-x, h\\nu/c',
  ],
  ['<math><msup><mn>10</mn><mn>8</mn></msup></math>', '10\n8'],
  // Pictures
  [`What is ${picture('alt=""')} this?`, 'What is [picture] this?'],
  [picture('alt="x > 5 &amp; y"'), 'x > 5 & y'],
  [
    `See:<picture><source srcset="a.png">${picture('alt="x" style="display: block"')}</picture>Why?`,
    'See:\nx\nWhy?',
  ],
  // Word processors
  [
    '<!--[if gte mso 9]><xml><w:View>Normal</w:View></xml><![endif]--><style><!-- p {margin:0} --></style><p class=MsoNormal><![if !supportLists]>1. <![endif]>In <st1:City w:st="on">Pune</st1:City> now<o:p></o:p></p>',
    '1. In Pune now',
  ],
  [
    '<ol type="a"><li style="mso-list:l0 level2 lfo1">x<ul type="disc"><li style="mso-list:l1">y</li></ul></li></ol>',
    'a. x\n\n• y',
  ],
  ['<h2>x</h3><st1:country-region w:st="on">India</st1:country-region>', 'x\n\nIndia'],
  // Entities
  ['2 &amp;le; x, &pi;r&sup2;, &Pi; &rarr; &Delta;, Ren&eacute;', '2 ≤ x, πr², Π → Δ, René'],
  // No tags
  ['x<y, <5, a<b=c>d, 5!<!x>3, if (a<b&&c>d)', 'x<y, <5, a<b=c>d, 5!<!x>3, if (a<b&&c>d)'],
  ['Is <b>x</b> right if a<b and b>c?', 'Is x right if a<b and b>c?'],
  ['#include <stdio.h> vector<int> v;', '#include <stdio.h> vector<int> v;'],
  [
    'Which shows pictures: <img/>, <li> <p>, <hr>?',
    'Which shows pictures: <img/>, <li> <p>, <hr>?',
  ],
])('a web editor writes %j for %j', (written, shown) => expect(displayText(written)).toBe(shown));

test('takes no longer than a text is long', () => {
  // Unlike a clock, it doesn't count the time in which other programs keep the processor busy.
  const start = process.cpuUsage();
  const parts = [
    '<',
    '<a',
    '<b>',
    '&',
    '\\',
    '\n',
    '<sup>',
    '<!--',
    '<style>',
    '<img a="',
    '<a "="',
    '<ol>',
    '</td> ',
    '&nbsp;\n',
    '<ol><li>1. ',
  ];
  for (const part of parts) displayText(`<p>x</p></td>${part.repeat(50_000)}</li>`);
  displayText(`<${'a'.repeat(200_000)}`);
  displayText(`${'<p>'.repeat(10_000)}</p>`);
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(2_000);
});
