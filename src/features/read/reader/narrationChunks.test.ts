/*
 * Checks how text is cut into sentences and joined into chunks, and above all that positions still
 * point into the original text.
 */
import { buildTextChunks, readerChunks, splitSentences, splitTextLines } from './narrationChunks';

const sentencesOf = (line: string, start = 0) =>
  splitSentences(line, start).map((sentence) => [sentence.text, sentence.start, sentence.end]);
const chunksOf = (text: string) =>
  buildTextChunks(splitTextLines(text)).map((chunk) => [chunk.text, chunk.start, chunk.end]);

// End marks stay with their sentence and the blank goes to the next one, so the spans join without
// gaps. The point in ३.१ ends nothing.
test.each([
  [
    'Rule one. Rule two',
    [
      ['Rule one.', 0, 9],
      [' Rule two', 9, 18],
    ],
  ],
  [
    'A।B',
    [
      ['A।', 0, 2],
      ['B', 2, 3],
    ],
  ],
  [
    'Why?! So...',
    [
      ['Why?!', 0, 5],
      [' So...', 5, 11],
    ],
  ],
  [
    'दर ३.१ टक्के. बस',
    [
      ['दर ३.१ टक्के.', 0, 13],
      [' बस', 13, 16],
    ],
  ],
  ['', []],
])('the sentences of %j', (line, sentences) => expect(sentencesOf(line)).toEqual(sentences));

test('chunks are whole sentences of up to 180 characters, with their positions', () => {
  // Joined by a blank, two of these would take 100 + 1 + 100 = 201 characters, so they stay apart.
  const hundred = `${'x'.repeat(99)}.`;
  expect(chunksOf(`${hundred}${hundred}`).map(([, ...span]) => span)).toEqual([
    [0, 100],
    [100, 200],
  ]);
  // A single sentence over the limit isn't cut.
  expect(chunksOf('y'.repeat(250))).toHaveLength(1);
  // The dashes aren't spoken, but the span runs across them to 17.
  expect(chunksOf('One.\n-----\n\n Two.')).toEqual([['One. Two.', 0, 17]]);
});

test('the visual notes and study aids follow the text', () => {
  const material = {
    blocks: [{ type: 'DEFINITION' as const, term: 'Levy', meaning: 'A tax.' }],
  };
  const chunks = readerChunks(material, 'Prices rose by 3.1 percent. Wages did not.');
  expect(chunks).toHaveLength(4);
  expect(chunks[0]).toEqual({
    text: 'Prices rose by 3.1 percent. Wages did not.',
    start: 0,
    end: 42,
  });
  expect(chunks.slice(1).map(({ start, section }) => [start, section])).toEqual(
    Array(3).fill([-1, 'blocks']),
  );
});
