/*
 * Builds sample study material: one list with every kind of block, and a set of study aids, both
 * filled from the same few texts. The texts exist in three languages, two of them in Devanagari,
 * so the same structure can be laid out with either script. The blocks vary on purpose in what
 * they leave out, such as titles, notes and cells, since these are the cases in which a layout
 * differs.
 */
import type { StudyBlock } from '../src/api/shapes/blocks';

/**
 * The texts that fill one sample. There are exactly four names, as the charts pair each with one
 * value.
 */
export interface Words {
  title: string;
  /** Short ones, for labels. */
  names: [string, string, string, string];
  sentence: string;
  /**
   * Long enough to wrap onto several lines, and also used where a short text is usual, as in an
   * answer option.
   */
  long: string;
}

/**
 * With satisfies, each entry is checked against Words while the three keys stay known to the
 * compiler, so a misspelt language is an error where it is used.
 */
export const WORDS = {
  english: {
    title: 'Powers of the State Legislature',
    names: ['Assembly', 'Governor', 'Constitutional amendment', 'Money bills'],
    sentence: 'The Governor summons each House, and six months may not pass between two sittings.',
    long: 'A bill that the Legislative Council has rejected, or has kept for three months, can be passed by the Assembly again; one month later it counts as passed by both Houses.',
  },
  marathi: {
    title: 'राज्य विधिमंडळाचे अधिकार आणि कार्यपद्धती',
    names: ['विधानसभा', 'राज्यपाल', 'घटनादुरुस्तीची प्रक्रिया', 'अर्थविधेयक'],
    sentence: 'राज्यपाल प्रत्येक सभागृहाचे अधिवेशन बोलावतात आणि दोन बैठकींमध्ये सहा महिन्यांपेक्षा जास्त अंतर नसावे.',
    long: 'विधानपरिषदेने नामंजूर केलेले किंवा तीन महिने प्रलंबित ठेवलेले विधेयक विधानसभा पुन्हा मंजूर करू शकते; एका महिन्यानंतर ते दोन्ही सभागृहांनी मंजूर केले असे मानले जाते.',
  },
  hindi: {
    title: 'राज्य विधानमंडल की शक्तियाँ और कार्यप्रणाली',
    names: ['विधानसभा', 'राज्यपाल', 'संविधान संशोधन प्रक्रिया', 'धन विधेयक'],
    sentence:
      'राज्यपाल प्रत्येक सदन का सत्र बुलाते हैं और दो बैठकों के बीच छह महीने से अधिक का अंतर नहीं होना चाहिए।',
    long: 'विधान परिषद द्वारा अस्वीकृत या तीन महीने तक लंबित रखा गया विधेयक विधानसभा फिर से पारित कर सकती है; एक महीने बाद वह दोनों सदनों द्वारा पारित माना जाता है।',
  },
} satisfies Record<string, Words>;

/**
 * The picture is part of its own address and needs no network. Without the encoding, the # of the
 * colour would begin the address's fragment and cut the picture off there.
 */
const PICTURE =
  'data:image/svg+xml,' +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" width="320" height="120"><rect width="320" height="120" fill="#0d9488"/></svg>',
  );

/** One of every kind, charts in each of their forms. */
export function sampleBlocks({ title, names, sentence, long }: Words): StudyBlock[] {
  const [first, second, third, fourth] = names;
  // One value for each of the four names. The first series has a negative value and fractions of
  // different length, 12.5 and 30.456, so that scales and labels have to deal with both.
  const series = [
    { name: first, values: [12.5, 48, -7, 30.456] },
    { name: second, values: [20, 31, 18, 44] },
  ];
  // Several blocks are uneven. The table has three headers, but rows of three, two and four cells;
  // the second event of the timeline has no date; the tree goes three levels deep on one side and
  // one on the other. The line chart gets the first series only, the bar and pie charts both. In
  // the question, answerIndex counts from zero: 2 is the third option, the same text as its
  // answer.
  return [
    { type: 'HEADING', text: title },
    { type: 'HEADING', level: 3, text: third },
    { type: 'PARAGRAPH', text: `${long}\n${sentence}` },
    { type: 'LIST', title, items: [sentence, first, long] },
    { type: 'LIST', style: 'NUMBERED', items: [sentence, second] },
    {
      type: 'TABLE',
      title,
      headers: [first, second, third],
      rows: [
        [first, sentence, fourth],
        [second, third],
        [third, first, second, fourth],
      ],
    },
    { type: 'DEFINITION', term: third, meaning: long, note: sentence },
    {
      type: 'FORMULA',
      title,
      formula: 'SI = (P × R × T) / 100',
      where: [`P — ${first}`, `R — ${sentence}`],
      example: '₹ 5,000 × 8 × 2 / 100 = ₹ 800',
    },
    { type: 'EXAMPLE', title, text: long, solution: sentence },
    { type: 'FACT', tone: 'TIP', text: sentence },
    { type: 'FACT', tone: 'WARNING', title, text: long },
    { type: 'FACT', tone: 'INFO', text: sentence },
    { type: 'SUMMARY', title, points: [sentence, long, third] },
    {
      type: 'MINDMAP',
      title,
      center: third,
      branches: names.map((label) => ({ label, children: [first, sentence, third] })),
    },
    {
      type: 'TREE',
      title,
      nodes: [
        {
          label: first,
          detail: sentence,
          children: [{ label: second, detail: third, children: [{ label: fourth }] }],
        },
        { label: third, detail: long },
      ],
    },
    {
      type: 'FLOWCHART',
      title,
      steps: [
        { label: first, note: sentence },
        { label: sentence },
        { label: third, note: second },
      ],
    },
    {
      type: 'TIMELINE',
      title,
      events: [
        { when: '26 Nov 1949', what: sentence },
        { what: third },
        { when: '1950', what: long },
      ],
    },
    { type: 'CHART', title, chart: 'BAR', labels: names, series, unit: '%', source: first },
    { type: 'CHART', title, chart: 'LINE', labels: names, series: series.slice(0, 1), unit: '%' },
    { type: 'CHART', title, chart: 'PIE', labels: names, series, source: first },
    { type: 'IMAGE', url: PICTURE, alt: title, caption: sentence },
    {
      type: 'DIAGRAM',
      title,
      image: PICTURE,
      parts: [{ label: first, detail: sentence }, { label: third }],
      caption: sentence,
    },
    {
      type: 'QUESTION',
      question: sentence,
      options: [first, second, long, fourth],
      answerIndex: 2,
      answer: long,
      explanation: sentence,
      hint: third,
    },
  ];
}

/**
 * The aids that go with the blocks. Here too the rows don't fit the three headers: the first has
 * all four names, the second only two cells.
 */
export const sampleAids = ({ title, names, sentence, long }: Words) => ({
  mnemonics: [{ for: title, device: names[2], explanation: sentence }],
  examTraps: [long, names[1]],
  comparisonTables: [{ title, headers: names.slice(0, 3), rows: [names, [sentence, names[0]]] }],
});
