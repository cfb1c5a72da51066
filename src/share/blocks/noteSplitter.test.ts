import { withoutLoneSurrogates } from '../../core/withoutLoneSurrogates';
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
  ['emoji longer than the limit', 'a🔹🔥', 1, ['a', '🔹', '🔥']],
  ['an emoji just before the limit', `${x(8)}🔥${x(3)}`, 10, [`${x(8)}🔥`, x(3)]],
])('cuts %s', (_, text, limit, pages) => {
  expect(splitStudyNoteTextForSharePages(text, limit)).toEqual(pages);
});

test('random passages lose no sign, and show no half of one', () => {
  const signs = ['a', 'य', 'नि', ' ', ' ', '. ', '। ', '\n', '\n\n', '🔹', '🇮🇳', '👨‍👩‍👧', '⬇️'];
  let seed = 1;
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  for (let count = 0; count < 5000; count++) {
    const length = 1 + random(24);
    const text = Array.from({ length }, () => signs[random(signs.length)]).join('');
    for (let limit = 1; limit <= text.length; limit++) {
      const pages = splitStudyNoteTextForSharePages(text, limit);
      const isWhole = pages.every((page) => page && withoutLoneSurrogates(page) === page);
      const isComplete = pages.join('').replace(/\s/g, '') === text.replace(/\s/g, '');
      if (!isWhole || !isComplete) throw new Error(`${JSON.stringify(text)} at ${limit}`);
    }
  }
});
