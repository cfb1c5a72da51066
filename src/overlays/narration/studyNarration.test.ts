/*
 * Checks how structured study content becomes lines to speak, and how these become chunks. The
 * table compares single blocks with the lines from `blockLines`, and a further test feeds it
 * malformed blocks. The last test runs a whole material through `buildStudyNarration`, with
 * `chunkText` as the splitter, and checks that `chunks` and `sections` stay parallel.
 */
import type { StudyBlock } from '../../api/shapes/blocks';
import { blockLines } from './blockLines';
import { aidLines, buildStudyNarration } from './studyNarration';
import { chunkText } from './speechText';

const question = {
  type: 'QUESTION' as const,
  question: 'Where?',
  options: ['Pune', 'Mumbai'],
};
/**
 * What is read of `question` before its answer. Rows with other options can reuse it only if the
 * same two options are read.
 */
const asked = ['Check yourself.', 'Where?', 'A. Pune.', 'B. Mumbai.'];

/**
 * Each block stands beside its exact lines. Parts without content drop out, but a step or diagram
 * part keeps its original number: after an empty first step comes "Step 2". A tree node without a
 * label takes its children with it, and deeper levels are all introduced by "Under". An
 * `answerIndex` of 2 with two options points past the end, so no answer is read. With two equal
 * options, the index alone decides on B.
 */
const blocks: [StudyBlock, string[]][] = [
  [{ type: 'PARAGRAPH', text: 'a\\nb → c | d' }, ['a b to c d.']],
  [
    { type: 'LIST', title: 'T', style: 'NUMBERED', items: ['a', ' ', 'b!'] },
    ['T.', '1. a.', '2. b!'],
  ],
  [{ type: 'LIST', title: 'T', items: [] }, []],
  [
    {
      type: 'TABLE',
      title: 'Rivers',
      headers: ['River', 'Length', 'Origin'],
      rows: [['Godavari', '1465 km', 'Trimbak'], ['Krishna', '', 'Mahabaleshwar'], []],
    },
    ['Rivers.', 'Godavari. Length: 1465 km. Origin: Trimbak.', 'Krishna. Origin: Mahabaleshwar.'],
  ],
  [{ type: 'TABLE', headers: ['One'], rows: [['a', 'b'], ['c']] }, ['a, b.', 'c.']],
  [{ type: 'TABLE', title: 'T', headers: ['One'], rows: [] }, []],
  [{ type: 'DEFINITION', shareLabel: 'Mnemonic', term: 'VIBGYOR' }, ['Mnemonic. VIBGYOR.']],
  [
    { type: 'FORMULA', formula: 'v = s/t', where: ['s: way', 't: time'], example: '5' },
    ['Formula.', 'v = s/t.', 'Where. s: way. t: time.', 'For example. 5.'],
  ],
  [{ type: 'EXAMPLE', text: 'Add.', solution: '3' }, ['Example.', 'Add.', 'Solution. 3.']],
  [{ type: 'FACT', title: 'T', text: 'x।' }, ['T. x।']],
  [{ type: 'SUMMARY', points: ['Wow!'] }, ['In short.', 'Wow!']],
  [
    { type: 'MINDMAP', center: 'Law', branches: [{ label: 'a', children: ['b', 'c'] }, {}] },
    ['Mind map. Law.', 'a. b, c.'],
  ],
  [
    {
      type: 'TREE',
      nodes: [
        {
          label: 'Courts',
          children: [{ label: 'High', children: [{ label: 'Low', detail: 'x' }] }],
        },
        { children: [{ label: 'lost' }] },
      ],
    },
    ['Classification.', 'Courts.', 'Under, High.', 'Under, Low. x.'],
  ],
  [
    { type: 'FLOWCHART', steps: [{}, { label: 'Lok Sabha → Rajya Sabha', note: 'vote' }] },
    ['Process.', 'Step 2. Lok Sabha to Rajya Sabha. vote.'],
  ],
  [
    { type: 'TIMELINE', events: [{ when: '1950', what: 'Republic' }, { when: '1951' }] },
    ['Timeline.', '1950. Republic.'],
  ],
  [
    {
      type: 'CHART',
      labels: ['Kharif', 'Rabi', 'Zaid'],
      series: [{ name: 'Growth', values: [100 / 3, 0] }, { name: 'None' }],
      unit: '%',
      source: 'Survey',
    },
    ['Chart.', 'Growth. Kharif, 33.33 %. Rabi, 0 %.', 'Source. Survey.'],
  ],
  [{ type: 'IMAGE', alt: 'A map' }, ['Figure. A map.']],
  [
    { type: 'DIAGRAM', parts: [{}, { label: 'Root' }], caption: 'c' },
    ['Diagram.', '2. Root.', 'c.'],
  ],
  [{ ...question, answerIndex: 1 }, [...asked, 'The answer is B. Mumbai.']],
  [{ ...question, answerIndex: null, answer: 'Mumbai' }, [...asked, 'The answer is. Mumbai.']],
  [{ ...question, answerIndex: 2, explanation: 'So' }, [...asked, 'Why. So.']],
  // The letters count only the options that are read, the index counts all.
  [
    { ...question, options: ['Pune', '', 'Mumbai'], answerIndex: 2 },
    [...asked, 'The answer is B. Mumbai.'],
  ],
  [
    { ...question, options: ['Both', 'Both'], answerIndex: 1 },
    ['Check yourself.', 'Where?', 'A. Both.', 'B. Both.', 'The answer is B. Both.'],
  ],
  [{ type: 'NEW KIND', title: 'T', text: 'x' } as unknown as StudyBlock, ['T. x.']],
];

test.each(blocks)('%j', (block, lines) => expect(blockLines(block)).toEqual(lines));

test('malformed content is skipped', () => {
  // The cast further down lets these shapes past the type checker. The null step still counts, so
  // "x" remains step 2, while the list whose `items` is a number yields no line.
  const broken = [
    null,
    'text',
    { type: 'FLOWCHART', steps: [null, { label: 'x' }] },
    { type: 'LIST', items: 5 },
  ];
  expect(broken.flatMap((block) => blockLines(block as StudyBlock))).toEqual([
    'Process.',
    'Step 2. x.',
  ]);
  // Without an argument the default `{}` applies, and headings without lines are left out.
  expect(aidLines()).toEqual([]);
});

test('a material is read section by section, and each chunk has its section', () => {
  // The second mnemonic has neither purpose nor device, so its explanation is dropped as well. The
  // empty trap is removed before numbering, which makes "Not 1947" trap 1.
  const material = {
    blocks: [{ type: 'HEADING' as const, text: 'Rivers' }],
    mnemonics: [
      { for: 'planets', device: 'My Very', explanation: 'Mercury, Venus' },
      { explanation: 'lost' },
    ],
    examTraps: ['', 'Not 1947'],
    comparisonTables: [{ title: 'Houses', headers: ['House'], rows: [['Lok Sabha']] }],
  };
  // At 180 characters every line here fits into one chunk, so the chunks below match the lines one
  // to one.
  const { chunks, sections } = buildStudyNarration(material, (text) => chunkText(text, 180));
  // Joining both arrays by index makes a shifted section show up in the text.
  expect(chunks.map((chunk, at) => `${sections[at]}: ${chunk}`)).toEqual([
    'blocks: Visual notes.',
    'blocks: Rivers.',
    'aids: Study aids.',
    'aids: Mnemonics.',
    'aids: To remember, planets. My Very.',
    'aids: Mercury, Venus.',
    'aids: Exam traps.',
    'aids: Trap 1. Not 1947.',
    'aids: Comparisons.',
    'aids: Houses.',
    'aids: Lok Sabha.',
  ]);
  // `chunkText` can be passed directly because the builder calls it with the text alone, which
  // leaves its default length in force.
  expect(buildStudyNarration({}, chunkText)).toEqual({ chunks: [], sections: [] });
});
