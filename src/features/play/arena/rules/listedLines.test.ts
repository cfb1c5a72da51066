import { areInSequence } from '../../../../core/listKeys';
import { areListed, hasWholeLines } from './listedLines';
import { parseLabelledLines } from './questionStructure';

test('only lines that hold their whole statement are judged', () => {
  const ask = 'Which of these are correct?';
  expect(hasWholeLines(`Consider:\n1. One\n2. Two\n${ask}`)).toBe(true);
  expect(hasWholeLines(`${ask}\n1. One\n2. Two`)).toBe(true);
  expect(hasWholeLines(`1. The House is\nnever dissolved.\n2. Two\n${ask}`)).toBe(false);
  expect(hasWholeLines(`1. One\n2. The House is\nnever dissolved.\n${ask}`)).toBe(false);
  expect(hasWholeLines(`1. एक\n2. गांधीजींनी\nसत्याग्रह केला.\n${ask}`)).toBe(false);
  expect(['1 2 3', 'i ii iii iv', 'अ ब क ड'].map((keys) => areInSequence(keys.split(' ')))).toEqual(
    [true, true, true],
  );
  const listed = ['1. One\n2. Two', '1. One\n2. Dr. B. R. Ambedkar', '1. One\n2. Two 3. Three'];
  expect(listed.map((text) => areListed(parseLabelledLines(text)))).toEqual([true, true, false]);
  expect(['1 3', 'dr 1 2', '1 a b 2', 'a r'].some((keys) => areInSequence(keys.split(' ')))).toBe(
    false,
  );
});
