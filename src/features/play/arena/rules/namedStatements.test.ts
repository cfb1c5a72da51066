import { namedStatements } from './namedStatements';
import type { Polarity } from './questionStructure';

const named = (option: string, keys: string, polarity: Polarity = 'correct') =>
  namedStatements(option, [...keys], polarity)?.join('') ?? null;

test.each([
  // Keys of the statements, right option, the statements it names.
  ['12', 'Only 1', '1'],
  ['12', '2 only', '2'],
  ['12', '(1)', '1'],
  ['12', 'Statement 2 is correct.', '2'],
  ['12', 'Both 1 and 2', '12'],
  ['12', 'Both', '12'],
  ['12', 'Neither 1 nor 2', ''],
  ['12', 'Neither', ''],
  ['123', '1, 2, and 3', '123'],
  ['123', '1 & 3 only', '13'],
  ['123', 'Only 1 and 3 are correct', '13'],
  ['123', 'All of the above', '123'],
  ['123', 'All statements are true', '123'],
  ['123', 'All three', '123'],
  ['123', 'None of these', ''],
  ['12', '2 alone is correct', '2'],
  ['123', 'None of the above', ''],
  ['abcd', 'a, b and d only', 'abd'],
  ['12', 'फक्त 1', '1'],
  ['123', 'फक्त १ आणि ३', '13'],
  ['12', '1 व 2 दोन्ही', '12'],
  ['12', 'दोन्ही विधाने बरोबर आहेत', '12'],
  ['12', 'दोन्ही नाही', ''],
  ['12', '1 आणि 2 दोन्ही नाहीत', ''],
  ['अब', 'विधान अ बरोबर आहे', 'अ'],
  ['अबक', 'वरील सर्व विधाने योग्य आहेत', 'अबक'],
  ['अबक', 'वरीलपैकी एकही नाही', ''],
  ['अबक', 'यापैकी नाही', ''],
  ['अबक', 'वरीलपैकी काहीही नाही', ''],
  ['अबक', 'तिन्ही विधाने बरोबर आहेत', 'अबक'],
  ['अब', 'अ आणि ब पैकी एकही नाही', ''],
  ['12', 'केवल 2', '2'],
  ['12', '1 और 2 दोनों', '12'],
  ['12', 'न तो 1 न ही 2', ''],
  ['12', 'न तो 1 और न ही 2', ''],
  ['12', 'न 1 न 2', ''],
  ['12', 'दोनों में से कोई नहीं', ''],
  ['123', 'सभी कथन सही हैं', '123'],
  ['123', 'उपर्युक्त सभी', '123'],
  ['123', 'इनमें से कोई नहीं', ''],
])('of %s, "%s" names "%s"', (keys, option, statements) =>
  expect(named(option, keys)).toBe(statements),
);

test.each([
  ['12', 'अ बरोबर, ब चूक'],
  ['12', '1 is true, but 2 is false'],
  ['123', 'All except 2'],
  ['123', 'All but 2'],
  ['123', '2 वगळता सर्व'],
  ['123', '2 को छोड़कर सभी'],
  ['123', 'a, b and c are correct but d is wrong'],
  ['12', 'Both are wrong'],
  ['12', 'दोन्ही चूक आहेत'],
  ['12', '1 बरोबर नाही'],
  ['12', 'सर्व बरोबर नाहीत'],
  ['12', 'None is incorrect'],
  ['12', 'Both 1 and 2 are true, and 2 explains 1'],
  ['12', 'Either 1 or 2'],
  ['12', '1 किंवा 2'],
  // These tell how many, not which.
  ['123', 'Only one of them'],
  ['123', 'Two statements'],
  ['123', 'Only 2 statements'],
  ['123', 'Only 2 are correct'],
  ['123', 'Only 1 of them'],
  ['123', 'केवल 2 सही हैं'],
  ['1234', 'All three'],
  ['123', 'केवल एक'],
  ['123', 'All 3'],
  // Nothing is said of the third.
  ['123', 'Neither 1 nor 2'],
  ['123', 'Both'],
  ['123', 'दोन्ही नाही'],
  // An order, a range, a label of the option's own, and a statement that isn't there.
  ['123', '2, 1, 3'],
  ['123', '1-3'],
  ['abc', '(c) a and b'],
  ['123', '1 and 4'],
  ['12', ''],
])('of %s, "%s" could be misread', (keys, option) => expect(named(option, keys)).toBeNull());

test('an option that calls statements correct is no answer to which ones are not', () => {
  expect(named('1 and 2 are correct', '123', 'incorrect')).toBeNull();
  expect(named('None is correct', '123', 'incorrect')).toBeNull();
  expect(named('1 and 2', '123', 'incorrect')).toBe('12');
});
