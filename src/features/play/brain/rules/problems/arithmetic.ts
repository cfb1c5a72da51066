/*
 * Makes mental arithmetic problems, repeatable from a seed. An expression is drawn term by term
 * while its running value is kept beside the tokens, so nothing is ever parsed back. That value
 * then becomes the number to type, the basis of a claim to judge, or the printed result when an
 * operand is hidden. Tokens alternate, with numbers at even indexes and operators at odd ones, and
 * rendering and hiding both rely on this.
 */
import { replacedAt } from '../../../../../core/replacedAt';
import type { Operator } from '../catalogueTypes';
import type { LevelParams } from '../levels';
import { hashSeed, makeRng, pickOne, randomInt, type Random } from '../random';
import type { BrainProblem } from './problem';

/** Numbers and operators in turn; "?" hides a number. */
type Expression = (number | '?' | Operator)[];

const SHOWN: Partial<Record<string | number, string>> = { '*': '×', '/': '÷' };
const isProduct = (token: string | number) => token === '*' || token === '/';

/** Mixed operators get parentheses, so that the text gives the same result as the steps in their order. */
function renderExpression(tokens: Expression): string {
  const operators = tokens.filter((_, at) => at % 2);
  // Reading from left to right matches the drawn steps only if products and sums are not mixed.
  const isPlain = new Set(operators.map(isProduct)).size < 2;
  let text = String(tokens[0]);
  for (let at = 1; at < tokens.length; at += 2) {
    text += ` ${SHOWN[tokens[at]!] ?? tokens[at]} ${tokens[at + 1]}`;
    // Wraps what has been written so far, except after the last pair: 2, +, 3, *, 4 becomes "(2 +
    // 3) × 4", which is 20 as calculated, not 14.
    if (!isPlain && at + 2 < tokens.length) text = `(${text})`;
  }
  return text;
}

/**
 * Where division is not allowed, it draws again among the other operators, and falls back on "+"
 * if division was the only one.
 */
function drawOperator(random: Random, operators: readonly Operator[], mayDivide: boolean) {
  const drawn = pickOne(random, operators);
  if (drawn !== '/' || mayDivide) return drawn;
  const others = operators.filter((operator) => operator !== '/');
  return others.length ? pickOne(random, others) : '+';
}

/** The first two numbers. Only here may a division occur; it leaves no remainder. */
function openExpression(random: Random, operator: Operator, max: number, maxFactor: number) {
  const int = (low: number, high: number) => randomInt(random, low, high);
  if (operator === '/') {
    // Works backwards from divisor and quotient: 6 and 7 give 42 ÷ 6. The dividend may therefore
    // exceed `max`.
    const divisor = int(2, Math.max(2, Math.min(12, max)));
    const quotient = int(2, Math.max(2, Math.min(20, max)));
    return { tokens: [divisor * quotient, operator, divisor], value: quotient };
  }
  const first = int(2, operator === '*' ? maxFactor : max);
  // A subtrahend no larger than the first number keeps the result at zero or above.
  const second = operator === '-' ? int(1, first) : int(2, operator === '*' ? maxFactor : max);
  return { tokens: [first, operator, second], value: calculate(first, operator, second) };
}

/**
 * Adds for any operator but "*" and "-", so division must not come here; `openExpression` returns
 * the quotient itself.
 */
export function calculate(value: number, operator: string, operand: number): number {
  if (operator === '*') return value * operand;
  return operator === '-' ? value - operand : value + operand;
}

function drawExpression({ terms = 2, max = 10, ops }: LevelParams, random: Random) {
  const count = Math.max(2, terms);
  const most = Math.max(2, max);
  // Longer expressions use factors up to 9 at most, which slows the growth of the running value.
  const maxFactor = count > 2 ? Math.min(9, most) : most;
  const opened = openExpression(random, drawOperator(random, ops, true), most, maxFactor);
  const tokens: Expression = opened.tokens;
  let { value } = opened;
  for (let term = 2; term < count; term++) {
    let operator = drawOperator(random, ops, false);
    // Adds instead of multiplying a value that is already large (above 120 if `most` is 10), or of
    // subtracting from 0 or 1. Below 1 there would be no valid operand to draw.
    if ((operator === '*' && value > 12 * most) || (operator === '-' && value < 2)) operator = '+';
    const operand =
      operator === '-'
        ? randomInt(random, 1, value)
        : randomInt(random, 2, operator === '*' ? maxFactor : most);
    tokens.push(operator, operand);
    value = calculate(value, operator, operand);
  }
  return { tokens, value };
}

/** The result that an equation claims: half of the time the right one. */
function drawClaim(random: Random, value: number): number {
  if (random() < 0.5) return value;
  for (let attempt = 0; attempt < 6; attempt++) {
    const distance = pickOne(random, [1, 2, 3, 5, 10]);
    // The distance is never zero, so a claim from here is false. Those below zero are drawn again,
    // as they would give themselves away.
    const claim = random() < 0.5 ? value - distance : value + distance;
    if (claim >= 0) return claim;
  }
  return value + 1;
}

function generateProblem(params: LevelParams, random: Random): BrainProblem {
  const { tokens, value } = drawExpression(params, random);
  if (params.answer === 'truefalse') {
    const shown = drawClaim(random, value);
    const prompt = `${renderExpression(tokens)} = ${shown}`;
    return { kind: 'truefalse', prompt, answer: shown === value, value, shown };
  }
  if (!params.missing) {
    return { kind: 'type', prompt: `${renderExpression(tokens)} = ?`, answer: value, value };
  }
  // The even indexes, where the numbers stand, so that an operator is never hidden.
  const operands = tokens.flatMap((_, at) => (at % 2 ? [] : [at]));
  const hidden = pickOne(random, operands);
  const answer = Number(tokens[hidden]);
  const prompt = `${renderExpression(replacedAt<(typeof tokens)[number]>(tokens, hidden, '?'))} = ${value}`;
  return { kind: 'type', prompt, answer, value };
}

/** Repeats a prompt only if the level has too few different ones. */
export function generateProblems(params: LevelParams, seed: string, count: number): BrainProblem[] {
  const random = makeRng(hashSeed(seed));
  const byPrompt = new Map<string, BrainProblem>();
  // The limit on attempts ends the search at levels with few prompts: for 10 problems it is 104.
  // The loop after it fills the gap without looking for repeats.
  for (let attempt = 0; attempt < 8 * count + 24 && byPrompt.size < count; attempt++) {
    const problem = generateProblem(params, random);
    if (!byPrompt.has(problem.prompt)) byPrompt.set(problem.prompt, problem);
  }
  const problems = [...byPrompt.values()];
  while (problems.length < count) problems.push(generateProblem(params, random));
  return problems;
}
