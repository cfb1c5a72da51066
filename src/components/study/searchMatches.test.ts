/*
 * Checks `searchMatches` on Devanagari and Latin texts by the words that its spans mark, in spite
 * of differences in case, spacing, signs and invisible characters.
 */
import { searchMatches } from './searchMatches';

// A search goes on at the end of the last match: in "aaaaa", "aa" is found at 0 and 2, and the
// single letter left gives none.
test.each([
  ['Rights and RIGHTS', ' rights ', ['Rights', 'RIGHTS']],
  ['aaaaa', 'aa', ['aa', 'aa']],
  // Typed as one character, it stands in the text as two.
  ['सड़क पर सड़क'.normalize('NFC'), 'स\u095c', ['सड़', 'सड़'].map((word) => word.normalize('NFC'))],
  ['İİ Izmir', 'izmir', ['Izmir']],
  ['text', ' ', []],
  ['अॅप, ॲप, Lok \u00a0 Sabha,  Lok Sabha', 'अॅप', ['अॅप', 'ॲप']],
  ['अॅप, ॲप, Lok \u00a0 Sabha,  Lok Sabha', 'lok sabha', ['Lok \u00a0 Sabha', 'Lok Sabha']],
  ['Consti\u00adtution  of the Consti\u00adtution', 'tution', ['tution', 'tution']],
  ['CO₂ + H₂O → H₂CO₃', 'co2', ['CO₂']],
  ['कॉंग्रेस, काँग्रेस', 'कांग्रेस', ['कॉंग्रेस', 'काँग्रेस']],
  ['क़ानून, बाग़ में क़ानून', 'कानून', ['क़ानून', 'क़ानून']],
  ['क़ानून, बाग़ में', 'बाग', ['बाग़']],
  ['बॅंक, बँक, बॅ', 'बँक', ['बॅंक', 'बँक']],
  ['चाँद और दुःख', 'चांद', ['चाँद']],
  ['चाँद और दुःख', 'दु:ख', ['दुःख']],
  ['अ\u200dॅप, अ\u200dॅप', 'ॲप', ['अ\u200dॅप', 'अ\u200dॅप']],
])('in "%s" the query "%s" marks %j', (text, query, marked) => {
  // Cut from the original text, so a span shifted by dropped characters fails.
  expect(searchMatches(text, query).map(({ start, end }) => text.slice(start, end))).toEqual(
    marked,
  );
});
