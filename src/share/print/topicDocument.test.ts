import type { StudyBlock } from '../../api/shapes/blocks';
import type { StudyMaterial } from '../../api/shapes/books';
import type { Question } from '../../api/shapes/questions';
import { PROD_WEB_ORIGIN } from '../../core/config';
import { buildTopicDocument, notesToPrintHtml } from './topicDocument';

const print = (material: StudyMaterial) => buildTopicDocument({ material }).html;

/** Content with a numbered piece of markup in each of its texts. */
function hostileContent() {
  let count = 0;
  const text = () => `#${++count}"><u>`;
  const blocks: StudyBlock[] = [
    { type: 'HEADING', text: text() },
    { type: 'HEADING', level: 3, text: text() },
    { type: 'PARAGRAPH', text: text() },
    { type: 'LIST', title: text(), items: [text()] },
    { type: 'TABLE', title: text(), headers: [text()], rows: [[text()]] },
    { type: 'DEFINITION', term: text(), meaning: text(), note: text() },
    { type: 'FORMULA', title: text(), formula: text(), where: [text()], example: text() },
    { type: 'EXAMPLE', title: text(), text: text(), solution: text() },
    { type: 'FACT', title: text(), text: text() },
    { type: 'SUMMARY', title: text(), points: [text()] },
    { type: 'MINDMAP', center: text(), branches: [{ label: text(), children: [text()] }] },
    {
      type: 'TREE',
      title: text(),
      nodes: [{ label: text(), detail: text(), children: [{ label: text(), detail: text() }] }],
    },
    { type: 'FLOWCHART', title: text(), steps: [{ label: text(), note: text() }] },
    { type: 'TIMELINE', title: text(), events: [{ when: text(), what: text() }] },
    {
      type: 'CHART',
      title: text(),
      labels: [text()],
      series: [{ name: text(), values: [0] }],
      unit: text(),
      source: text(),
    },
    { type: 'IMAGE', url: `https://pictures.example/${text()}`, caption: text(), alt: text() },
    { type: 'DIAGRAM', title: text(), parts: [{ label: text(), detail: text() }], caption: text() },
    {
      type: 'QUESTION',
      question: text(),
      options: [text()],
      answer: text(),
      explanation: text(),
    },
  ];
  const material: StudyMaterial = {
    subTopic: text(),
    mainTopic: text(),
    topic: text(),
    subject: text(),
    difficulty: text(),
    studyMaterial: text(),
    blocks,
    mnemonics: [{ for: text(), device: text(), explanation: text() }],
    examTraps: [text()],
    comparisonTables: [{ title: text(), headers: [text()], rows: [[text()]] }],
    flashCards: [{ _id: '1', concept: text(), detail: text() }],
  };
  const question: Question = {
    _id: '1',
    question: text(),
    options: [text()],
    answerIndex: 0,
    explanation: text(),
    _pyq: { exam: text(), year: 2019 },
  };
  return { material, questions: [question], count };
}

test('every text of the content is printed, and none as markup', () => {
  const { count, ...content } = hostileContent();
  const { html } = buildTopicDocument(content);
  const escaped = Array.from({ length: count }, (_, index) => `#${index + 1}&quot;&gt;&lt;u&gt;`);
  expect(escaped.filter((text) => !html.includes(text))).toEqual([]);
  expect(html).not.toContain('<u>');
});

test('content of another kind than expected is left out', () => {
  const odd = {
    subTopic: 12,
    studyMaterial: null,
    blocks: [
      null,
      'text',
      { type: 'toString' },
      { type: 'PARAGRAPH' },
      { type: 'TREE', nodes: 5 },
      { type: 'FACT', title: {} },
      { type: 'CHART', series: [null] },
      { type: 'IMAGE', url: 'file:///kept' },
    ],
    mnemonics: [null, {}],
    examTraps: 'none',
    comparisonTables: [{ headers: 'a', rows: [[]] }, 7],
    flashCards: [null, { concept: ' ' }],
  } as unknown as StudyMaterial;
  const questions = [null, { question: 'Why?', options: 'a' }] as unknown as Question[];
  expect(buildTopicDocument({ material: odd, questions })).toMatchObject({
    title: '12',
    sections: [],
  });
});

test('the document names what it holds', () => {
  const material: StudyMaterial = {
    mainTopic: 'Polity',
    topic: 'Rights',
    subject: 'Polity',
    estimatedReadMinutes: 0,
    studyMaterial: 'Notes',
    examTraps: ['Trap'],
  };
  const questions: Question[] = [{ _id: '1', question: 'Why?', options: ['a'] }];
  const whole = buildTopicDocument({ material, questions });
  expect(whole.title).toBe('Study Material');
  expect(whole.sections).toEqual(['notes', 'study aids', 'practice questions']);
  expect(whole.html).toContain('>Polity  ›  Rights<');
  expect(whole.html).toContain('>Polity  ·  1 practice question<');

  const partly = buildTopicDocument({ material, questions, include: { notes: false } });
  expect(partly.sections).toEqual(['study aids', 'practice questions']);
});

test.each([
  ['One\r\nline\r\n\r\n\r\nTwo', ['One<br>line', 'Two']],
  ['No\u00a0break', ['No break']],
  ['Above\n##########\nbelow\n##', ['Above', '---', 'below<br>##']],
  ['Above\n\n— *_=\n\nbelow', ['Above', '— *_=', 'below']],
  [' –—-*_=# ', ['---']],
  [' \n\n ', []],
  ['\n  A   1\nB     2 ', ['  A   1<br>B     2']],
])('notes %j are cut into paragraphs and rules', (notes, parts) => {
  const printed = notesToPrintHtml(notes).matchAll(/<hr|<p[^>]*>(.*?)<\/p>/g);
  expect([...printed].map(([, paragraph]) => paragraph ?? '---')).toEqual(parts);
});

test.each([
  ['https://pictures.example/a.png', 'https://pictures.example/a.png'],
  ['data:image/png;base64,AA==', 'data:image/png;base64,AA=='],
  ['/sample/rights.svg', `${PROD_WEB_ORIGIN}/sample/rights.svg`],
  ['javascript:alert(1)', undefined],
  ['file:///data/data/app/files/kept', undefined],
  ['data:text/html,<p>', undefined],
])('a picture at %s is printed from %s', (url, printed) => {
  const html = print({ blocks: [{ type: 'IMAGE', url, caption: 'Caption' }] });
  expect(/<img src="([^"]*)"/.exec(html)?.[1]).toBe(printed);
  expect(html).toContain('Caption');
});

test('a chart is printed as a table of rounded figures', () => {
  const values = [100 / 3, 1210854977, 'none'] as number[];
  const html = print({
    blocks: [{ type: 'CHART', labels: ['a', 'b', 'c'], series: [{ values }] }],
  });
  const cells = [...html.matchAll(/<td[^>]*>(.*?)<\/td>/g)].map(([, text]) => text);
  expect(cells).toEqual(['a', '33.33', 'b', '1,21,08,54,977', 'c', 'none']);
});

test('Devanagari text has no letter spacing', () => {
  const forLine = (purpose: string) =>
    /<p style="([^"]*)">(सहा हक्क|Six rights)</.exec(print({ mnemonics: [{ for: purpose }] }))?.[1];
  expect(forLine('Six rights')).toContain('letter-spacing');
  expect(forLine('सहा हक्क')).not.toContain('letter-spacing');
});

test('a flash card shows the first of its texts for each side', () => {
  const cards = [
    { concept: 'Article 21', detail: '', answer: 'Life and liberty' },
    { term: 'Writ', meaning: 'An order of a court' },
  ] as StudyMaterial['flashCards'];
  const text = print({ flashCards: cards }).replace(/\s*<[^>]*>\s*/g, '|');
  expect(text).toMatch(/\|Article 21\|+Life and liberty\|.*\|Writ\|+An order of a court\|/);
});
