import { Edge, separatorBetween, shiftOf, wouldMerge, type LaidOutText } from './separators';

/** A text at `left`, 10 wide, whose letters are `height` high and stand `rise` above the line. */
function text(words: string, left: number, height = 20, rise = 0): LaidOutText {
  // A fifth of the box lies below the line.
  const bottom = 100 - rise + 0.2 * height;
  return { words, box: { left, right: left + 10, top: bottom - height, bottom, height } };
}

test.each([
  ['A', 'Jaipur', true],
  ['12', '-5', true],
  ['विद्या', 'मंदिर', true],
  ['PIB', "'s", false],
  ['PIB', '?', false],
  ['महाराष्ट्र', 'ाच्या', false],
  ['₹', '500', false],
  ['(', 'a', false],
  ['one ', 'two', false],
  ['one', ' two', false],
])('%j and %j would merge: %s', (before, after, isMerged) => {
  expect(wouldMerge(before, after)).toBe(isMerged);
});

test.each<[string, LaidOutText, LaidOutText, keyof typeof Edge, '' | ' ' | '\n']>([
  ['boxes that touch', text('3,07,', 0), text('713', 10), 'box', ''],
  ['boxes with a gap', text('36', 0), text('districts', 13), 'box', ' '],
  ['boxes in reverse order', text('Mumbai', 50), text('Capital', 0), 'box', ' '],
  ['boxes below each other', text('Question', 0), text('Answer', 0, 20, -30), 'box', '\n'],
  ['cells that touch', text('A', 0), text('Jaipur', 10), 'cell', ' '],
  ['a cell and its sign', text('Who', 0), text('?', 30), 'cell', ''],
  ['a text that is not drawn', text('A', 0), { words: 'Jaipur' }, 'box', ' '],
  ['a gap of a hair within a word', text('con', 0), text('stitution', 13), 'moved', ''],
  ['a gap within a sentence', text('Budget', 0), text('LIVE', 18), 'moved', ' '],
  ['an ending behind code', { ...text('list', 0), isChip: true }, text('s', 18), 'moved', ''],
  ['a word far above its sentence', text('ruled', 0), text('12', 10, 8, 30), 'moved', ''],
  ['a large first letter', text('M', 0, 50), text('aharashtra', 16), 'box', ''],
  ['a large first figure', text('2', 0, 50), text('024', 16), 'box', ''],
  ['a large number and its unit', text('36', 0, 50), text('districts', 16), 'box', ' '],
  ['a large letter far from a word', text('A', 0, 50), text('Jaipur', 25), 'box', ' '],
  ['a fraction', text('2', 0), { ...text('1/2', 10), isInFraction: true }, 'box', ' '],
])('%s', (_name, before, after, edge, separator) => {
  expect(separatorBetween(before, after, Edge[edge])).toBe(separator);
});

test.each([
  ['a power', 10, 8, 'super'],
  ['an index', 10, -4, 'sub'],
  ['small letters on the same line', 10, 0, undefined],
  ['letters of the same size', 20, 8, undefined],
])('%s', (_name, height, rise, shift) => {
  expect(shiftOf(text('8', 10, height, rise).box!, text('10', 0).box!)).toBe(shift);
});
