import { splitStudyNoteTextForSharePages } from './noteSplitter';

const x = (count: number) => 'x'.repeat(count);

it.each<[string, string | null, number, string[]]>([
  ['nothing', null, 1300, []],
  ['only space', ' \n ', 1300, []],
  ['a text that fits', ` ${x(1300)} `, 1300, [x(1300)]],
  ['a text without a break', x(1301), 1300, [x(1300), x(1)]],
  ['a paragraph before a later line', 'aaaaa\n\nb\nc d. eeee', 12, ['aaaaa', 'b\nc d. eeee']],
  ['a line before a later sentence', 'aaaaa\nb. c d eeee', 12, ['aaaaa', 'b. c d eeee']],
  ['a Devanagari sentence', 'एक दोन। तीन चार पाच', 12, ['एक दोन।', 'तीन चार पाच']],
  ['a sentence before a later word', 'aaaaa. b c dddddd', 12, ['aaaaa.', 'b c dddddd']],
  ['a sentence that ends at the limit', `${x(10)}. ${x(5)}`, 10, [`${x(10)}.`, x(5)]],
  ['an early sentence', `${x(100)}. ${x(200)} ${x(400)}`, 620, [`${x(100)}. ${x(200)}`, x(400)]],
  ['a break too early by one', `${x(217)} ${x(620)}`, 620, [`${x(217)} ${x(402)}`, x(218)]],
  ['the earliest break', `${x(218)} ${x(620)}`, 620, [x(218), x(620)]],
  ['the earliest break of a note', `${x(455)} ${x(1300)}`, 1300, [x(455), x(1300)]],
  ['an emoji at the limit', `${x(9)}🔥${x(3)}`, 10, [x(9), `🔥${x(3)}`]],
  ['an emoji just before the limit', `${x(8)}🔥${x(3)}`, 10, [`${x(8)}🔥`, x(3)]],
])('cuts %s', (_, text, limit, pages) => {
  expect(splitStudyNoteTextForSharePages(text, limit)).toEqual(pages);
});
