/*
 * Renders single blocks through `StudyBlockView` and checks what reaches the screen: the texts in
 * their order, the widths of bars, the labels of pictures and the sizes of text. Many blocks have
 * missing fields or fields of the wrong type, because drawing must cope with these without
 * throwing. Each test calls `show` first, as the other helpers read the global `screen`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { StudyBlock } from '../../api/shapes/blocks';
import { StudyBlockView } from './StudyBlockView';

/** A block as the service may send it, with fields of the wrong type. */
const show = (block: object | null, fontPx?: number) =>
  render(<StudyBlockView block={block as StudyBlock | null} fontPx={fontPx} />);

/**
 * Only host elements have a string as their type, so a text isn't counted a second time for the
 * component that wraps it. The order is that of the tree, from top to bottom.
 */
const texts = () =>
  screen.root
    .findAll(({ type }) => (type as unknown) === 'Text')
    .map(({ children }) => children.join(''));
const styleOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style);

// The lists are compared whole, so an extra, missing or misplaced text fails too. In the chart, an
// empty string and "none" count as no value, but 0 is a value and gets its note.
test.each<[string, object, string[]]>([
  [
    'a table with short, missing and numeric cells',
    { type: 'TABLE', headers: ['River', 'Length'], rows: [['Bhima', 861], null, [null, 'km']] },
    ['River', 'Length', 'Bhima', '861', '', 'km'],
  ],
  [
    'a table without rows',
    { type: 'TABLE', title: 'Rivers', headers: ['River'] },
    ['Rivers', 'River'],
  ],
  [
    'a formula',
    { type: 'FORMULA', formula: 'a = b', where: ['b: rate'], example: '2 = 2' },
    ['a = b', '• b: rate', 'e.g. 2 = 2'],
  ],
  ['a fact', { type: 'FACT', title: 'Careful', text: 'Read twice' }, ['CAREFUL', 'Read twice']],
  ['a fact without a title', { type: 'FACT', text: 'Read twice' }, ['Read twice']],
  ['a summary', { type: 'SUMMARY', points: ['One'] }, ['In short', '•', 'One']],
  [
    'a tree',
    {
      type: 'TREE',
      nodes: [{ label: 'a', children: [{ label: 'b', children: [{ label: 'c' }] }] }, null],
    },
    ['•', 'a', '└', 'b', '└', 'c'],
  ],
  [
    'a process',
    { type: 'FLOWCHART', steps: [{ label: 'a' }, { label: 'b' }, { label: 'c' }] },
    ['1', 'a', '↓', '2', 'b', '↓', '3', 'c'],
  ],
  [
    'a chart, blank where it has no value',
    {
      type: 'CHART',
      labels: ['2023', '2024', '2025'],
      series: [
        { name: 'Rice', values: [1210854977, null, '-10'] },
        { values: ['', 0] },
        { values: ['none'] },
      ],
      unit: 't',
      source: 'Census',
    },
    [
      'Chart',
      '2023',
      '1,21,08,54,977 t · Rice',
      '2024',
      '0 t',
      '2025',
      '-10 t · Rice',
      'Source: Census',
    ],
  ],
  [
    'key points',
    { type: 'LIST', title: 'Writs', items: ['Mandamus', null] },
    ['Writs', '•', 'Mandamus', '•'],
  ],
  [
    'a numbered list',
    { type: 'LIST', style: 'NUMBERED', items: ['Assent', 'Gazette'] },
    ['1.', 'Assent', '2.', 'Gazette'],
  ],
  ['lists that are none', { type: 'SUMMARY', title: 'All', points: 'One' }, ['All']],
])('draws %s', (_, block, drawn) => {
  show(block);
  expect(texts()).toEqual(drawn);
});

// Headings and paragraphs are known kinds that have no drawing of their own. "toString" is a name
// that every plain object inherits, so a simple lookup by key would find a function for it.
test.each([
  null,
  {},
  { type: 'HEADING', text: 'a' },
  { type: 'PARAGRAPH', text: 'a' },
  { type: 'toString' },
])('draws nothing for %j', (block) => {
  show(block);
  expect(screen.toJSON()).toBeNull();
});

// The longest bar takes 70% of the row: with 10 as the highest size, 5 gives 5 / 10 * 70 = 35. A
// zero is raised to 2% so that it can be seen, and null gets no bar.
test.each([
  [
    [5, -10],
    ['35%', '70%'],
  ],
  [[0, null], ['2%']],
])('draws %j as bars of %j', (values, widths) => {
  show({ type: 'CHART', labels: ['a', 'b'], series: [{ values }] });
  // Views without a width in their style yield undefined, which the filter below removes, so only
  // the bars are left.
  const bars = screen.root
    .findAll(({ type }) => (type as unknown) === 'View')
    .map(({ props }) => (StyleSheet.flatten(props.style) as { width?: string } | undefined)?.width);
  expect(bars.filter(Boolean)).toEqual(widths);
});

// The last case points beyond the two options and has no other answer, so nothing is told.
test.each([
  [{ answerIndex: 0, answer: 'The first', explanation: 'Because' }, ['The first', 'Because']],
  [{ answerIndex: 1 }, ['Answer: B']],
  [{ answerIndex: 7 }, []],
])('a question keeps its answer until it is asked for: %j', (answer, told) => {
  const options = ['Mandamus', 'Certiorari'];
  show({ type: 'QUESTION', question: 'Which writ?', options, hint: 'Latin', ...answer });
  const asked = ['Which writ?', 'A.', 'Mandamus', 'B.', 'Certiorari'];
  expect(texts()).toEqual([...asked, '💡 Latin', 'Show answer']);
  fireEvent.press(screen.getByRole('button', { name: 'Show answer' }));
  // The hint and the button are gone once the answer is shown, while the question and its options
  // stay.
  expect(texts()).toEqual([...asked, ...told]);
});

test('only web addresses are loaded as pictures, and each picture has a label', () => {
  show({ type: 'IMAGE', url: '/sample/rights.svg' });
  expect(screen.getByLabelText('Figure').props.source.uri).toMatch(
    /^https?:.+\/sample\/rights\.svg$/,
  );
  // This diagram has no caption, so a picture would be labelled with its title. Finding no such
  // label therefore shows that the picture was left out.
  show({ type: 'DIAGRAM', title: 'Rights', image: 'file:///data/secrets' });
  expect(screen.queryByLabelText('Rights')).toBeNull();
});

test('texts and columns follow the text size', () => {
  // At 20 px the body text is 20 * 0.88 = 17.6, rounded to 18, and its line height is 20 * 1.32 =
  // 26.4, rounded to 26.
  show({ type: 'SUMMARY', points: ['One'] }, 20);
  expect(styleOf('One')).toMatchObject({ fontSize: 18, lineHeight: 26 });
  const long = 'A sentence that needs more than one line of its cell';
  // Ten long columns can't share the screen, so the table scrolls and the column gets its usual
  // width, 20 * 9.5 = 190.
  show({ type: 'TABLE', rows: [[long, ...Array(9).fill('Another sentence that is as long')]] }, 20);
  expect(styleOf(long)).toMatchObject({ width: 190 });
});
