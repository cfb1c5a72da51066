/*
 * Checks which lines count as rules and what replaces them.
 */
import { RULE_LINE, withoutRules } from './ruleLines';

test.each([
  ['----------\n', true],
  [' \t==== ', true],
  ['—–-\n', true],
  ['-- ---', false],
  ['--', false],
  ['--- Part 1', false],
])('%j is a rule: %s', (line, isRule) => {
  expect(RULE_LINE.test(line)).toBe(isRule);
});

test('a blank line stands in place of a rule', () => {
  // The pieces before the first rule and between the other two are empty, so they are dropped.
  expect(withoutRules('=====\nOne\n-----\r\n *****\n\n  A  B\nC  D\n')).toBe('One\n\n  A  B\nC  D');
});
