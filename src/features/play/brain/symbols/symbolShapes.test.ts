import { PAIR_SYMBOLS } from '../rules/problems/pairs';
import { CHARACTER_FAMILIES, SHAPE_FAMILIES } from '../rules/problems/scan';
import { LETTER_SHAPES } from './letterShapes';
import { spokenText, SYMBOL_SHAPES } from './symbolShapes';

const expectAllDifferent = (values: unknown[]) => {
  expect(values).not.toContain(undefined);
  expect(new Set(values).size).toBe(values.length);
};

test('every symbol and letter in play has a shape of its own, every symbol a name', () => {
  const symbols = [...new Set([...SHAPE_FAMILIES.flat(), ...PAIR_SYMBOLS])];
  const shapes = symbols.map((symbol) => SYMBOL_SHAPES[symbol]);
  expectAllDifferent(shapes.map((shape) => shape && `${shape.fill} ${shape.line}`));
  expectAllDifferent(shapes.map((shape) => shape?.name));
  expectAllDifferent(CHARACTER_FAMILIES.flat().map((letter) => LETTER_SHAPES[letter]));
});

test('a screen reader hears names in place of symbols', () => {
  expect(spokenText('How many ◆ ?')).toBe('How many black diamond ?');
  expect(spokenText('Find  ☕')).toBe('Find  cup');
});
