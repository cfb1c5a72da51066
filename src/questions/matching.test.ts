/*
 * Gives question texts to `parseMatchingQuestion` and checks how each is taken apart: what is
 * asked goes to `stem`, the items of the two lists to `columnA` and `columnB`, and what a heading
 * says beside a list's name to `headerA` and `headerB`. The tests tell three results apart: null
 * where the question isn't taken as one for matching, an object with empty columns where no two
 * lists can be told for certain, and an object with both columns filled. Text and options are
 * weighed together, so some tests vary the text under the same options, and others the options
 * under the same lists.
 */
import { listNames, parseMatchingQuestion, type MatchingItem } from './matching';

/**
 * Neither text names a key or a pair, so the cases that keep these options test what the
 * question's text gives away by itself.
 */
const options = ['One', 'Two'];
/**
 * A second argument replaces the options above. Cases need this where the options decide, for
 * example because they pair the keys of both lists.
 */
const parse = (question: string, first = options) =>
  parseMatchingQuestion({ question, options: first });
/**
 * Writes a column as one text, such as `A Indus, B Tapi`, which compares keys, values and order at
 * once. A missing column becomes an empty text, so a null result fails the comparison and doesn't
 * throw.
 */
const written = (items: MatchingItem[] = []) =>
  items.map(({ key, value }) => `${key} ${value}`).join(', ');

// Each case has a name, the question, the stem and both columns. Column A is the list whose key
// comes first in the text, whatever its kind: with `1) a`, `2) b`, `अ) c`, `ब) d`, the digits
// stand there. Items keep the order of the text and aren't sorted, so `ii Meghdoot` comes before
// `i Uttararamacharita`. Roman numerals in capitals come out small, as `II. Poona` becomes `ii
// Poona`, while letters such as A and P stay capital.
it.each([
  [
    'pairs in rows',
    'Match the following:\nA. Kalidas - (ii) Meghdoot\nB. Bhavabhuti - (i) Uttararamacharita',
    'Match the following:',
    'A Kalidas, B Bhavabhuti',
    'ii Meghdoot, i Uttararamacharita',
  ],
  [
    'a dash inside the left side of a pair',
    'Match the following:\r\nA. Treaty - of 1817 - II. Poona\r\n(B) Pact – I) Lucknow',
    'Match the following:',
    'A Treaty - of 1817, B Pact',
    'ii Poona, i Lucknow',
  ],
  [
    'names with initials, and lists numbered otherwise',
    'Match:\nP. C. V. Raman\nQ. H. G. Khorana\n(१) Medicine\n(२) Physics',
    'Match:',
    'P C. V. Raman, Q H. G. Khorana',
    '१ Medicine, २ Physics',
  ],
  [
    'the first list first, whatever its numbers',
    'जोड्या जुळवा\nअ) c\nब) d\n1) a\n2) b',
    'जोड्या जुळवा',
    'अ c, ब d',
    '1 a, 2 b',
  ],
  [
    'questions below the lists',
    'Consider:\n1 Bihu\t(a) Assam\n2 Onam\t(b) Kerala\nWhich is NOT matched?\nCode:',
    'Consider:\nWhich is NOT matched?\nCode:',
    '1 Bihu, 2 Onam',
    'a Assam, b Kerala',
  ],
  [
    'items of two lines, and a list in one',
    'List I A. Treaty of\nPoona B. Pact\nList II i. Pune ii. Lucknow\nMatch them.',
    'Match them.',
    'A Treaty of Poona, B Pact',
    'i Pune, ii Lucknow',
  ],
  [
    'headings with other names',
    'Match:\nRivers\nA. Indus\nB. Tapi\nSources\n1. Multai\n2. Tibet',
    'Match:\nRivers\nSources',
    'A Indus, B Tapi',
    '1 Multai, 2 Tibet',
  ],
  [
    'a line that only names the lists',
    'Match the ranks of Group B:\nColumn A - Column B\nA. Indus\nB. Tapi\n1. Multai\n2. Tibet',
    'Match the ranks of Group B:',
    'A Indus, B Tapi',
    '1 Multai, 2 Tibet',
  ],
  [
    'such a line and nothing else to ask',
    'List I – List II (match)\nA. Indus\nB. Tapi\n1. Multai\n2. Tibet',
    'List I – List II (match)',
    'A Indus, B Tapi',
    '1 Multai, 2 Tibet',
  ],
  [
    'names of groups, but not in a sentence',
    'गट ब पदांच्या जोड्या जुळवा:\nगट अ … गट ब\nअ) सिंधू  1) तिबेट\nब) तापी  2) मुलताई',
    'गट ब पदांच्या जोड्या जुळवा:',
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ],
  [
    'quoted names of groups, but not in a sentence',
    "'ब' गट पदांच्या जोड्या जुळवा:\n'अ' गट … 'ब' गट\nअ) सिंधू  1) तिबेट\nब) तापी  2) मुलताई",
    "'ब' गट पदांच्या जोड्या जुळवा:",
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ],
  [
    'a sentence that begins with a quoted name',
    "स्तंभ 'अ' व 'ब' यांच्या जोड्या जुळवा:\nअ) सिंधू  1) तिबेट\nब) तापी  2) मुलताई",
    "स्तंभ 'अ' व 'ब' यांच्या जोड्या जुळवा:",
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ],
  [
    'a sentence that begins with a name, above another line',
    'यादी 1 व 2 यांच्या जोड्या जुळवा:\nअ) सिंधू  1) तिबेट\nब) तापी  2) मुलताई\nपर्यायी उत्तरे:',
    'यादी 1 व 2 यांच्या जोड्या जुळवा:\nपर्यायी उत्तरे:',
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ],
  [
    'such a sentence in Hindi',
    "स्तंभ 'अ' को 'ब' से सुमेलित कीजिए:\nA. मेघदूत  1. कालिदास\nB. हर्षचरित  2. बाणभट्ट\nकूट (match):",
    "स्तंभ 'अ' को 'ब' से सुमेलित कीजिए:\nकूट (match):",
    'A मेघदूत, B हर्षचरित',
    '1 कालिदास, 2 बाणभट्ट',
  ],
  [
    'headings above which nothing is asked',
    'List I\nA. Match\nB. Race\nList II\n1. Innings\n2. Laps',
    'List I\nList II',
    'A Match, B Race',
    '1 Innings, 2 Laps',
  ],
  [
    'items and headings with bullets',
    'Match:<ul><li>List I</li><li>A. Indus</li><li>B. Tapi</li></ul><ul><li>List II</li><li>1. Tibet</li><li>2. Multai</li></ul>',
    'Match:',
    'A Indus, B Tapi',
    '1 Tibet, 2 Multai',
  ],
  [
    'headings and items that are points within a point',
    '<ul><li>Match:<ul><li>List I</li><li>A. Indus</li><li>B. Tapi</li><li>List II</li><li>1. Tibet</li><li>2. Multai</li></ul></li></ul>',
    'Match:',
    'A Indus, B Tapi',
    '1 Tibet, 2 Multai',
  ],
  [
    'lists in a table',
    'Match:<table><tr><th>List I</th><td></td><th>List II</th></tr><tr><td>A.</td><td>Indus</td><td></td><td>1.</td><td>Tibet</td></tr><tr><td>B.</td><td>Tapi</td><td></td><td>2.</td><td>Multai</td></tr></table>',
    'Match:',
    'A Indus, B Tapi',
    '1 Tibet, 2 Multai',
  ],
  [
    'lists in a table with empty headings',
    'Match:<table><tr><th></th><th>List I</th><th></th><th>List II</th><th></th></tr><tr><td>A.</td><td>Indus</td><td>1.</td><td>Tibet</td></tr><tr><td>B.</td><td>Tapi</td><td>2.</td><td>Multai</td></tr></table>',
    'Match:',
    'A Indus, B Tapi',
    '1 Tibet, 2 Multai',
  ],
  [
    'bare keys in a table, below the names of its columns',
    'Match Column - I with Column - II.<table><tr><th>S.No.</th><th>Column - I</th><th>S.No.</th><th>Column - II</th></tr><tr><td>A</td><td>Indus</td><td>I</td><td>Tibet</td></tr><tr><td>B</td><td>Tapi</td><td>II</td><td>Multai</td></tr></table>',
    'Match Column - I with Column - II.\nS.No.',
    'A Indus, B Tapi',
    'i Tibet, ii Multai',
  ],
  [
    'capital letters in both lists',
    'Match:\nA. Indus\nB. Tapi\nP. Tibet\nQ. Multai',
    'Match:',
    'A Indus, B Tapi',
    'P Tibet, Q Multai',
  ],
  [
    'lists above the options',
    'Match:\nP. Indus - i.  Tibet\nQ. Tapi - ii.  Multai\nA. P-ii, Q-i\nB. P-i, Q-ii',
    'Match:\nA. P-ii, Q-i\nB. P-i, Q-ii',
    'P Indus, Q Tapi',
    'i Tibet, ii Multai',
  ],
  [
    'columns with blanks between them',
    'Match:\nA. Indus    1. Multai\nB. Tapi     2. Tibet',
    'Match:',
    'A Indus, B Tapi',
    '1 Multai, 2 Tibet',
  ],
  [
    'line breaks spelled out',
    'योग्य जोड्या जुळवा:\\nA. गीतारहस्य\\nB. शतपत्रे\\ni. लोकहितवादी\\nii. टिळक',
    'योग्य जोड्या जुळवा:',
    'A गीतारहस्य, B शतपत्रे',
    'i लोकहितवादी, ii टिळक',
  ],
  [
    'rows of which the last has no left side',
    'Match:\n(A) Indus - (1) Tibet\n(B) Tapi - (2) Multai\n - (3) Sihawa',
    'Match:',
    'A Indus, B Tapi',
    '1 Tibet, 2 Multai, 3 Sihawa',
  ],
  [
    'a sentence without a colon',
    'Match the following (A) Indus (B) Tapi (1) Tibet (2) Multai',
    'Match the following',
    'A Indus, B Tapi',
    '1 Tibet, 2 Multai',
  ],
  [
    'a code that is named above the lists',
    'जोड्या जुळवा. कूट:\nA. सिंधू\nB. तापी\n1. तिबेट\n2. मुलताई',
    'जोड्या जुळवा. कूट:',
    'A सिंधू, B तापी',
    '1 तिबेट, 2 मुलताई',
  ],
  [
    'the name of an examination below the lists',
    'Match:\nA. Indus\nB. Tapi\n1. Tibet\n2. Multai\n[MPSC 2019]',
    'Match:\n[MPSC 2019]',
    'A Indus, B Tapi',
    '1 Tibet, 2 Multai',
  ],
  [
    'digits against Devanagari letters',
    'योग्य जोड्या जुळवा\n1) a\n2) b\nअ) c\nब) d',
    'योग्य जोड्या जुळवा',
    '1 a, 2 b',
    'अ c, ब d',
  ],
  [
    'brackets within a sentence',
    'Match: (A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT.',
    'Match:',
    'A Delhi, B Mumbai',
    'i Maharashtra, ii NCT',
  ],
  [
    'other brackets in such a sentence',
    'Match the movements (INC) with their places: (A) Quit India (1942) (B) Salt March (I) Bombay (II) Dandi',
    'Match the movements (INC) with their places:',
    'A Quit India (1942), B Salt March',
    'i Bombay, ii Dandi',
  ],
  [
    'dots within a sentence',
    'Match the following: A. Delhi B. Mumbai C. Kolkata i. Maharashtra ii. West Bengal iii. NCT',
    'Match the following:',
    'A Delhi, B Mumbai, C Kolkata',
    'i Maharashtra, ii West Bengal, iii NCT',
  ],
  [
    'headings and a code within a sentence',
    'Match List I with List II: List I (Ports) A. Goa B. Paradip List II State 1. Odisha 2. Kerala Code: A B (a) 1 2',
    'Match List I with List II:\nCode: A B (a) 1 2',
    'A Goa, B Paradip',
    '1 Odisha, 2 Kerala',
  ],
  [
    'both headings before the first pair',
    'Match List I with List II. List I List II (A) Iron (I) Na (B) Sodium (II) Fe Choose the correct answer:',
    'Match List I with List II.\nChoose the correct answer:',
    'A Iron, B Sodium',
    'i Na, ii Fe',
  ],
  [
    'a sentence for each list',
    'Match List I with List II. List I: A. Indus; B. Tapi. List II: I. Tibet; and II. Multai. Codes: (A) (B)',
    'Match List I with List II.\nCodes: (A) (B)',
    'A Indus, B Tapi',
    'i Tibet, ii Multai',
  ],
  [
    'initials within a sentence',
    'जोड्या जुळवा: ‘अ’ गट ‘ब’ गट (i) C. V. Raman (a) Physics (ii) H. G. Khorana (b) Medicine वरीलपैकी कोणती बरोबर?',
    'जोड्या जुळवा:\nवरीलपैकी कोणती बरोबर?',
    'i C. V. Raman, ii H. G. Khorana',
    'a Physics, b Medicine',
  ],
  [
    'the same in Hindi',
    'सूची-I को सूची-II से सुमेलित कीजिए: सूची-I A. सांची B. कोणार्क सूची-II 1. ओडिशा 2. मध्य प्रदेश कूट :',
    'सूची-I को सूची-II से सुमेलित कीजिए:\nकूट :',
    'A सांची, B कोणार्क',
    '1 ओडिशा, 2 मध्य प्रदेश',
  ],
  [
    'another Hindi word for it',
    'सही जोड़ी मिलाइए:\nA. सांची\nB. कोणार्क\n1. ओडिशा\n2. मध्य प्रदेश',
    'सही जोड़ी मिलाइए:',
    'A सांची, B कोणार्क',
    '1 ओडिशा, 2 मध्य प्रदेश',
  ],
  [
    'items right behind what is asked',
    'जोड्या जुळवा अ) सिंधू ब) तापी 1) तिबेट 2) मुलताई',
    'जोड्या जुळवा',
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ],
  [
    'lists as items, which are no headings',
    'Match the lists of the Constitution: A. List I B. List II 1. Police 2. Penal Code',
    'Match the lists of the Constitution:',
    'A List I, B List II',
    '1 Police, 2 Penal Code',
  ],
  [
    'brackets in the question before its lists',
    'Match the missions of the agency (ISRO) with their aims:\nA. Aditya\nB. Astrosat\ni. Sun',
    'Match the missions of the agency (ISRO) with their aims:',
    'A Aditya, B Astrosat',
    'i Sun',
  ],
  [
    'a sentence that names the lists, above other lines',
    'सूची-I को सूची-II से मेल कीजिए\nसूची-I   सूची-II\nA. सांची   1. ओडिशा\nB. कोणार्क   2. मध्य प्रदेश\nसही मेल चुनिए।',
    'सूची-I को सूची-II से मेल कीजिए\nसही मेल चुनिए।',
    'A सांची, B कोणार्क',
    '1 ओडिशा, 2 मध्य प्रदेश',
  ],
  [
    'initials right behind a key',
    'जोड्या लावा:\n1.गुलामगिरी     a.वि. स. खांडेकर\n2.ययाती     b.पु. ल. देशपांडे\n3.शेतकऱ्याचा आसूड     c.म. फुले',
    'जोड्या लावा:',
    '1 गुलामगिरी, 2 ययाती, 3 शेतकऱ्याचा आसूड',
    'a वि. स. खांडेकर, b पु. ल. देशपांडे, c म. फुले',
  ],
  [
    'brackets with full stops',
    'Match:\n(a). Density\n(b). Speed\n1.) g/cm³\n2.) km/h',
    'Match:',
    'a Density, b Speed',
    '1 g/cm³, 2 km/h',
  ],
  [
    'a decimal fraction right behind a key',
    'Match:\n(A) Half\n(B) Quarter\n(1).5\n(2).25',
    'Match:',
    'A Half, B Quarter',
    '1 .5, 2 .25',
  ],
  ...['गट अ गट ब', 'गट - अ गट - ब', "'अ' गट 'ब' गट", 'यादी I यादी II'].map((names) => [
    `${names} with one blank between them`,
    `जोड्या लावा.\n${names}\nअ) सिंधू 1) तिबेट\nब) तापी 2) मुलताई`,
    'जोड्या लावा.',
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ]),
  ...['गट अ गट ब', 'यादी I यादी II', 'List I List II'].map((names) => [
    `${names} in one line with the lists`,
    `जोड्या लावा. ${names} अ) सिंधू ब) तापी 1) तिबेट 2) मुलताई`,
    'जोड्या लावा.',
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ]),
  ...[
    'उत्तराचा योग्य पर्याय निवडा.',
    'खाली दिलेल्या पर्यायांमधून योग्य उत्तर निवडा.',
    'बरोबर पर्याय निवडा.',
    'उत्तरासाठी योग्य कोड निवडा.',
    'उत्तर का सही विकल्प चुनिए।',
    'दिए गए कूट से सही उत्तर चुनिए।',
  ].map((task) => [
    `"${task}" behind the last item`,
    `जोड्या लावा.\nअ) सिंधू\nब) तापी\n1) तिबेट\n2) मुलताई ${task}`,
    `जोड्या लावा.\n${task}`,
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ]),
  ...[
    'Match List I List II properly.',
    'Match List I List II, and choose.',
    'खालील गट अ गट ब शी जुळवा.',
  ].map((task) => [
    `names that belong to the sentence "${task}"`,
    `${task}\nअ) सिंधू 1) तिबेट\nब) तापी 2) मुलताई`,
    task,
    'अ सिंधू, ब तापी',
    '1 तिबेट, 2 मुलताई',
  ]),
  [
    'items with words of such a task',
    'सुमेलित कीजिए:\nA. सूची I\nB. सूची II\n1. संघ के विषय\n2. राज्यों को दिए गए विषय',
    'सुमेलित कीजिए:',
    'A सूची I, B सूची II',
    '1 संघ के विषय, 2 राज्यों को दिए गए विषय',
  ],
  [
    'an item that ends like such a task',
    'जोड्या लावा.\nअ) सिंधू\nब) विवाह\n1) नदी\n2) सर्वांना आवडलेली योग्य जोडी',
    'जोड्या लावा.',
    'अ सिंधू, ब विवाह',
    '1 नदी, 2 सर्वांना आवडलेली योग्य जोडी',
  ],
  [
    'items that look like answers',
    'Match:\nA. T-90, Arjun\nB. Tejas\n1. Aircraft\n2. Tanks\nCode:\n(1) A-2, B-1\n(2) A-1, B-2',
    'Match:\nCode:\n(1) A-2, B-1\n(2) A-1, B-2',
    'A T-90, Arjun, B Tejas',
    '1 Aircraft, 2 Tanks',
  ],
])('finds %s', (_, question, stem, columnA, columnB) => {
  const found = parse(question);
  // The stem is what remains without the items, joined by line breaks: text above the lists and
  // below them stays, as in `Match:` and `[MPSC 2019]`. A line that merely names the lists, such
  // as `Column A - Column B`, is dropped. If nothing else would be left to ask, as with `List I –
  // List II (match)`, it stays. Captions aren't compared here: `toMatchObject` ignores fields that
  // aren't listed.
  expect(found).toMatchObject({ stem, isMatching: true });
  // A dash divides a pair where the second key follows it, not where the first dash stands: `A.
  // Treaty - of 1817 - II. Poona` gives `A Treaty - of 1817` and `ii Poona`. Likewise, initials
  // don't begin an item of their own: `P. C. V. Raman` is the item P with the value `C. V. Raman`.
  expect(written(found?.columnA)).toBe(columnA);
  // The columns may differ in length. The row ` - (3) Sihawa` has no left side and adds to column
  // B alone, and in another case a single `i. Sun` stands against two items.
  expect(written(found?.columnB)).toBe(columnB);
});

// Each case has the two headings, the stem, both captions and the name that the first list gets. A
// caption is what follows the list's name in the heading: the dash or colon between them goes, as
// in `List I – Authors`, but brackets around the caption itself stay, as in `(लेखक)`. A heading
// that has nothing more than the name gives an empty caption.
it.each([
  [
    'List I – Authors',
    'List II – Books',
    'Match List I with List II',
    'Authors',
    'Books',
    'List I',
  ],
  ['(स्तंभ अ) : लेखक', 'स्तंभ-ब ग्रंथ', 'जोड्या लावा', 'लेखक', 'ग्रंथ', 'यादी-I'],
  // The first line of many papers begins like a header.
  ['सूची-I', 'सूची-II', 'सूची-I को सूची-II से सुमेलित कीजिए', '', '', 'यादी-I'],
  ['सूची-१ (लेखक)', 'सूची-२ (ग्रंथ)', 'जोड्या जुळवा', '(लेखक)', '(ग्रंथ)', 'यादी-I'],
  ["स्तंभ 'अ' (लेखक)", 'स्तंभ ‘ब’ (ग्रंथ)', 'जोड्या जुळवा', '(लेखक)', '(ग्रंथ)', 'यादी-I'],
  ["'अ' गट (लेखक)", "'ब' गट (ग्रंथ)", 'जोड्या जुळवा', '(लेखक)', '(ग्रंथ)', 'यादी-I'],
  ['List I (Authors)   List II (Books)', '', 'Match:', '(Authors)', '(Books)', 'List I'],
  ['यादी 1: लेखक', 'यादी 2: ग्रंथ', 'यादी अभ्यासून योग्य पर्याय निवडा', 'लेखक', 'ग्रंथ', 'यादी-I'],
])('reads the captions %s and %s', (first, second, stem, headerA, headerB, name) => {
  // These options pair exactly the keys of the items below, A and B with i and ii.
  const options = ['A-ii, B-i', 'A-i, B-ii'];
  // Headings stand either above their own lists or both above the first one. The captions must
  // come out the same, so in the second layout the second heading mustn't be taken for the caption
  // of the items right below it. Where one line holds both headings, the empty second one leaves a
  // blank line, which must not matter.
  for (const lines of [
    [stem, first, 'A. x', 'B. y', second, 'i. z', 'ii. w'],
    [stem, first, second, 'A. x', 'B. y', 'i. z', 'ii. w'],
  ]) {
    const found = parse(lines.join('\n'), options);
    expect(found).toMatchObject({ stem, headerA, headerB, isMatching: true });
    // The name follows the language of the question and not the wording of its heading: `स्तंभ`,
    // `सूची` and `गट` all give `यादी-I`. The check above fails on null, so `found` is an object
    // here.
    expect(listNames(found!)[0]).toBe(name);
  }
});

// Each text has something that looks like lists or speaks of matching, but can be read in more
// than one way, or has no two lists to match. Initials can pass for keys, as in `A. B. Vajpayee C.
// Rajagopalachari`. Statements can be numbered like items, with answers below them numbered like a
// second list. In `2. Madhya` with `Pradesh` on the next line, that line may belong to the item or
// to the stem. One such doubt empties both columns, not just the item in question.
it.each<[string, string[]]>([
  ['Which pair is matched?\n1. C. V. Raman - Physics\n2. H. G. Khorana - Medicine', options],
  ['Match them:\nC. V. Raman - Physics\nH. G. Khorana - Medicine\nV. V. Giri - Labour', options],
  ['Match: A. B. Vajpayee C. Rajagopalachari i. Delhi ii. Madras', options],
  ['Assertion (A): The match is lit.\nReason (R): It was (i) dry and (ii) rubbed.', options],
  ['Which are matched?\n1. Bihu - Assam\n2. Onam - Goa\n(a) One\n(b) Two', options],
  ['Which are matched?\n1. Bihu - Assam\n2. Onam - Goa\n(a) Only 1\n(b) Only 2', ['A', 'B']],
  ['Which is matched?\n(1) Article 14 - Equality\n(2) Article 21 (A) - Education', options],
  [
    'Which are matched?\nA. Bihu - Assam\nB. Onam - Goa\n(1) Only A (2) Only B',
    ['Only A', 'Only B'],
  ],
  // The last item may go on, too.
  ['Match:\nA. Treaty of\nPoona\nB. Pact\n1. Salt\nMarch\n2. Quit\nIndia', options],
  // An item would hold a heading, or what is asked.
  ['Match: Rivers A. Indus B. Tapi Sources 1. Tibet 2. Multai', options],
  ['Match: A. Indus B. Tapi 1. Tibet 2. Multai Which are correct?', options],
  // The last item would hold the beginning of the task, or another sentence.
  ['Match: A. Indus B. Tapi 1. Tibet 2. Multai Codes / कूट :', options],
  ['मिलान करें: A. सिंधु B. ताप्ती 1. तिब्बत 2. मुलताई निम्न कूटों से सही उत्तर चुनिए', options],
  ['Match: A. Indus B. Tapi 1. Tibet 2. Multai. Both are rivers.', options],
  // "Set B:", the name of the second list, would become part of the last item in front of it.
  ['Match: Set A: A. Indus B. Tapi Set B: 1. Tibet 2. Multai', options],
  // "Movement" may go on with either column of the row above it.
  ['Match:\nA. Quit India    1. Mumbai\nMovement\nB. Salt March    2. Dandi\nCode:', options],
  ['Match:\nA. Indus\nB. Tapi\n1. Tibet\n2. Madhya\nPradesh', options],
  // The states would become part of the sources.
  ['Match:\nA. Tapi   1. Multai   MP\nB. Krishna   2. Mahabaleshwar   Maharashtra', options],
  // The first list is numbered in a way that is not known.
  ['Match:\nW. Indus\nX. Tapi\nA. Tibet\nB. Multai\nCode:\n(1) W, A\n(2) X, A', options],
  // "A.D." is no list.
  ['Which are matched?\n(a) Rowlatt Act – 1919\n(b) Charter Act – A.D. 1813', options],
  // The text words its options otherwise.
  [
    'Which pairs are matched?\n1. Bihu : Assam\n2. Onam : Goa\nWhich of the pairs given above?\n(a) 1 only\n(b) 2 only',
    ['Only 1', 'Only 2'],
  ],
  // "Sources" and "India." may be headings and sentences, or the rest of an item.
  ['Match:\nA. Indus\nB. Tapi\nSources\n1. Multai\n2. Tibet', options],
  ['Match:\nList I   List II\nA. Pact\nB. Salt\nMarch\n1. Dandi\n2. Poona', options],
  ['Now\nmatch events with places\nA. Pact\nB. Salt\nMarch\n1. Dandi\n2. Poona', options],
  ['Match:\nA. Salt March\nB. Pact\n1. Poona\n2. Dandi,\nIndia.', options],
  // The initials of one name stand in two lines.
  ['जोड्या लावा.\nA) केसरी\nB) सुधारक\n1) टिळक\n2) गो.\nग. आगरकर', options],
  [
    'Match:\na) Raman Effect\nb) Constitution\n1) C. V. Raman\n2) Dr. B.\nR. Ambedkar\nCode:',
    options,
  ],
  ['Match:\n(UPPCS 2011)\nA. Pact\nB. Salt\nMarch\n1. Dandi\n2. Poona', options],
  ['Match:\nEvents\nA. Pact\nB. Salt\nMarch\nPlaces\n1. Dandi\n2. Poona', options],
  // The options stand in the text, and name an item whose key was mistyped.
  ['Match:\nA. Garba\nB. Bihu\n1. Assam\n1. Kerala\nCode:\n(a) 1 2\n(b) 2 1', ['A', 'B']],
  // What can be chosen is how many pairs are right.
  [
    'Which are matched?\nI. Bihu - Assam\nII. Onam - Goa\nCode:\n(1) Only one pair\n(2) Both pairs',
    ['A', 'B'],
  ],
  // Statements. One of them counts something itself.
  [
    'Which statement matches the facts?\n1) Rivers rise.\n2) The filter was (i) slow and (ii) dear.\nWhich is correct?',
    options,
  ],
  [
    'Do they match?\n1. All a are b.\n2. No b is c.\nConclusions:\nI. No a is c.\nII. No c is b.',
    ['A', 'B'],
  ],
  // Everything would stand in the table, the question too.
  ['A. Delhi B. Mumbai i. Maharashtra ii. NCT Match the cities.', options],
])('makes no table of %j', (question, offered) => {
  // The result is an object and not null, so the question still counts as one about matching, just
  // without a table. In `toMatchObject`, an empty array matches nothing but an empty array, so a
  // half-filled table would fail, too.
  expect(parse(question, offered)).toMatchObject({ columnA: [], columnB: [], isMatching: false });
});

/**
 * The right pairs are A-3, B-1 and C-2. None of them joins items of the same position, so the
 * order of the lists can't be mistaken for the answer.
 */
const DANCES = 'A. Garba\nB. Bihu\nC. Onam\n1. Assam\n2. Kerala\n3. Gujarat';
/**
 * The last row ends after its left side. Each case adds `3. Gujarat` itself, so the gap in front
 * of the last item can differ from the gap in the other rows.
 */
const inRows = (gap: string) => `A. Garba${gap}1. Assam\nB. Bihu${gap}2. Kerala\nC. Onam`;
/**
 * A row gives the numbers for the letters above it: `(a) 3 1 2` stands for A-3, B-1, C-2. Its own
 * keys (a) to (c) look like a third list, but all of the grid has to stay in the stem.
 */
const GRID = 'Code:\nA B C\n(a) 3 1 2\n(b) 1 2 3\n(c) 2 3 1';

// All cases hold the same lists, so they give just the stem. A known kind of line below the last
// item, such as the name of an examination, a word for the code or the head of a grid, goes to the
// stem. It must neither lengthen `3 Gujarat` nor cast doubt on the lists, as an unknown line like
// `Pradesh` does in the table before.
it.each([
  ['the answers in a grid', `Match:\n${inRows(' ')} 3. Gujarat\n${GRID}`, `Match:\n${GRID}`],
  ['one blank behind the last item', `Match:\n${inRows('    ')} 3. Gujarat`, 'Match:'],
  [
    'Hindi headings',
    `सुमेलित कीजिए\nआइटम - I | आइटम - II\n${inRows(' | ')} | 3. Gujarat`,
    'सुमेलित कीजिए',
  ],
  ...[
    '(UPPCS Pre 2011)',
    '(राज्यसेवा पूर्व 2017)',
    'Codes',
    'कूट',
    'पर्यायी उत्तरे',
    'सही कूट का चयन कीजिए',
    'A B C',
  ].map((line) => [`"${line}" below`, `Match:\n${DANCES}\n${line}`, `Match:\n${line}`]),
])('finds lists with %s', (_, question, stem) => {
  // Both options use every key of the two lists once, A to C and 1 to 3, so they fit the lists in
  // each text.
  const found = parse(question, ['A-3, B-1, C-2', 'A-1, B-2, C-3']);
  expect(found?.stem).toBe(stem);
  expect(written(found?.columnA)).toBe('A Garba, B Bihu, C Onam');
  expect(written(found?.columnB)).toBe('1 Assam, 2 Kerala, 3 Gujarat');
});

// Here the keys of the two lists differ in nothing but their case, so `A` and `a` must count as
// two keys and not as one that is repeated. The options show this in different ways: `A-b, B-a`
// names both lists, while `b a` gives only the second keys, in the order of A and B. In the last
// case the options are bare labels, and the answers stand below the lists in the text.
it.each([
  ['the same letters', 'Match:\nA. Garba  a. Assam\nB. Bihu  b. Kerala', ['A-b, B-a', 'A-a, B-b']],
  ['only the second list named', 'Match:\nA. Garba  a. Assam\nB. Bihu  b. Kerala', ['b a', 'a b']],
  [
    'a line for each list, and more items in the second one',
    'Match:\nDances\nA. Garba, B. Bihu\nStates\n(a) Assam, (b) Kerala, (c) Goa',
    ['A-a, B-b', 'A-b, B-a'],
  ],
  [
    'the answers in the text',
    'Match:\nA. Garba - a. Assam\nB. Bihu - b. Kerala\nCode:\nA B\n(1) a b (2) b a',
    ['A', 'B'],
  ],
])('finds lists with %s', (_, question, offered) => {
  const found = parse(question, offered);
  expect(written(found?.columnA)).toBe('A Garba, B Bihu');
  // Open at the end, because one case has a third item, `c Goa`, in its second list. The comma
  // between two items in one line belongs to neither value.
  expect(written(found?.columnB)).toMatch(/^a Assam, b Kerala/);
});

it('keeps fractions and ratios as items', () => {
  // The values hold digits, full stops, a slash and a colon, which elsewhere belong to keys or
  // divide pairs. The first mark behind the gap is the key and the rest is the value: `1. 1/3`
  // gives the key 1 and the value `1/3`, and `2. 1 : 4` isn't split at its colon.
  const question = 'Match:\nA. 50%   1. 1/3\nB. 33.33%   2. 1 : 4\nC. 25%   3. 1/2';
  const found = parse(question, ['A-3, B-1, C-2']);
  expect(written(found?.columnA)).toBe('A 50%, B 33.33%, C 25%');
  expect(written(found?.columnB)).toBe('1 1/3, 2 1 : 4, 3 1/2');
});

// The text is the same in each case, so the options alone decide. Bare labels from A to D say
// nothing against the lists. `3 1 2` has a number for each of A, B and C, and `None of these` does
// no harm beside a complete answer. `C-4` names a key that no item has, as the numbers end at 3,
// and `A-3, B-1` leaves out C. Options that repeat the items, like `Garba`, ask for one item and
// not for pairs.
it.each([
  [true, ['A', 'B', 'C', 'D']],
  [true, ['3 1 2', '1 2 3']],
  [true, ['A3, B1, C2', 'None of these']],
  [true, ['(A) $$\\to$$ (3), (B) $$\\to$$ (1) and (C) $$\\to$$ (2)']],
  // Other lists are meant, or only some of the pairs.
  [false, ['A-3, B-1, C-4', 'A-1, B-2, C-3']],
  [false, ['A-3, B-1', 'B-2, C-3']],
  [false, ['Only A-3', 'Only B-1']],
  [false, ['Garba', 'Bihu']],
])('makes a table (%s) if the options are %j', (isMatching, offered) =>
  expect(parse(`Match:\n${DANCES}`, offered)).toMatchObject({ isMatching }),
);

it('reads captions below the names of the lists, and knows the question by its options', () => {
  // The first line begins with `गट अ` just like a heading, but goes on as a sentence, so it
  // becomes the stem. The two later lines that hold nothing but a name are headings, and the line
  // in brackets below each is its caption, not an item or a part of the stem.
  const question =
    'गट अ व गट ब यांची सांगड घाला\nगट अ\n(नदी)\nA. तापी\nB. भीमा\nगट ब\n(उगम)\n1. मुलताई\n2. भीमाशंकर';
  // The option `A-1, B-2` pairs all four keys of the text, two from each list.
  expect(parse(question, ['A-1, B-2'])).toMatchObject({
    stem: 'गट अ व गट ब यांची सांगड घाला',
    headerA: '(नदी)',
    headerB: '(उगम)',
    isMatching: true,
  });
});

// The line break falls between the names of the two lists, so a part of the sentence stands in its
// line like a heading: `List II.` in the first text, `List I को` in the second. Taken for
// headings, these words would be missing from the stem, or turn up as captions.
it.each(['Match List I with\nList II.', 'List I को\nList II से सुमेलित कीजिए:'])(
  'loses no word of the sentence %j, which goes on in a second line',
  (sentence) => {
    const found = parse(`${sentence}\nA. Indus\nB. Tapi\n1. Tibet\n2. Multai\nCode:`);
    expect(found).toMatchObject({ headerA: '', headerB: '', isMatching: true });
    // Where the stem breaks its lines is left open: breaks become blanks on both sides of the
    // comparison. `Code:` comes from below the lists and follows the sentence.
    expect(found?.stem.replace(/\n/g, ' ')).toBe(`${sentence.replace('\n', ' ')} Code:`);
  },
);

it('leaves other questions alone', () => {
  // Two numbered lists aren't enough. Premises and conclusions have them as well, and the option
  // `I, II` names two keys of one list, not a pair from both. A similar text that opens with `Do
  // they match?` gives an object with empty columns in a table above.
  expect(
    parse('Conclude:\n1. All a are b.\n2. No b is c.\nI. No a is c.\nII. No c is b.', ['I, II']),
  ).toBeNull();
  expect(parse('Which city?\nA. Pune\ni. Nashik')).toBeNull();
  expect(parse('')).toBeNull();
  // No options are given at all, and the result is null although the text begins with `Match:`.
  expect(parseMatchingQuestion({ question: 'Match:\nA. x\ni. y' })).toBeNull();
  // The options pair letters with numerals, but the text has only the list of letters. That is
  // enough to know the question as one for matching, but not to fill a table.
  expect(parse('Pair the following\n(A) x\n(B) y', ['A-iii, B-i'])).toMatchObject({
    stem: 'Pair the following',
    columnA: [],
    isMatching: false,
  });
});

// A regular expression that can divide a run of blanks in several ways may try them all before it
// fails, and its time then grows much faster than the run. Each line puts such a run in another
// place: behind a key, behind a list's name, or between and behind two headings. The last one ends
// in U+2028, a line break at which `.` stops in JavaScript, so a pattern that has to reach the end
// of the text can fail there after it has passed all the blanks.
it.each([
  ['a row', (run: string) => `A.${run}x`],
  ['a caption', (run: string) => `List${run}x`],
  ['a heading', (run: string) => `List I${run}List II${run}x`],
  ['another line break', (run: string) => `A.${run}x\u2028y`],
])('a long run of blanks in %s stops nothing', (_, line) => {
  const start = performance.now();
  // The result is dropped, since only the time counts here. The row for B gives the long line a
  // neighbour, as in a real list.
  parse(`Match:\n${line(' '.repeat(5000))}\nB. y`);
  // Half a second is a wide limit for a text of some 5000 to 10000 characters. Passes that grow in
  // step with its length take a small part of that, so a slow machine alone should hardly reach
  // it.
  expect(performance.now() - start).toBeLessThan(500);
});
