/*
 * Checks that a text and what was typed end up in one common form, where a plain substring test
 * finds one in the other, and that different words stay different.
 */
import { searchQuery, searchText } from './searchText';

test.each([
  ['as in most texts from Word', 'The Lok\u00a0Sabha  and “its” Speaker', 'lok sabha and "its"'],
  [
    'a dash and a soft hyphen',
    'Articles 79–122 of the Consti\u00adtution',
    '79-122 of the constitution',
  ],
  ['apostrophes', 'People’s Plan', " people's "],
  ['short vowels typed for long ones', 'मूलभूत हक्क', 'मुलभुत'],
  ['long vowels typed for short ones', 'इतिहास', 'ईतीहास'],
  ['Latin digits typed for Marathi ones', 'सन १९७८ मध्ये', '1978'],
  ['Marathi digits typed for Latin ones', 'Act of 1935', '१९३५'],
  ['two ways to write ऱ्य', 'नोकऱ्यांत', 'नोकर्\u200dयांत'],
  ['a letter with a dot as one character', 'पढ\u093cाई', 'प\u095dाई'],
  ['two ways to write ॲ', 'अॅप', 'ॲप'],
  ['ॲ with a joiner in it', 'अ\u200dॅप', 'ॲप'],
  ['an index', 'CO₂ and SO₄²⁻', 'co2 and so42-'],
  ['a power', '10⁸ m', '108'],
  ['two ways to write a nasal vowel', 'कॉंग्रेस', 'काँग्रेस'],
  ['the beginning of it', 'कॉंग्रेस', 'कॉ'],
  ['a dot for a small moon', 'चाँद', 'चांद'],
  ['a letter without its dot', 'क़ानून', 'कानून'],
  ['a colon for the sign that looks like one', 'दुःख', 'दु:ख'],
  ['a Turkish letter', 'İzmir', 'izmir'],
])('a search finds %s', (_, text, typed) => {
  // Both sides are converted: "SO₄²⁻" and "so42-" both become "so42-".
  expect(searchText(text)).toContain(searchQuery(typed));
});

test('other words stay others', () => {
  // A hyphen is kept, so it still parts the two words.
  expect(searchText('well-being\nnext')).not.toContain(searchQuery('wellbeing'));
  // A line break doesn't become a blank, so no match runs across two lines.
  expect(searchText('first line\nnext')).not.toContain(searchQuery('line next'));
  // The sign ा is not dropped as the dot of "क़" is.
  expect(searchText('कल')).not.toContain(searchQuery('काल'));
});
