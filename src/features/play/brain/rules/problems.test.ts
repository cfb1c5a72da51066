/*
 * Checks the generated problems from three sides: fixed first problems that show whether a
 * generator's output has shifted, properties tested over many seeds, and a sweep in which
 * `judgeLevel` examines the problems of each game at several levels. Runs are created directly,
 * without the corrections that `makeFair` adds when a level starts.
 */
import { BRAIN_MODES, findBrainMode, LEVELS_PER_MODE } from './catalogue';
import { typedAnswer } from './fairness';
import { judgeLevel } from '../../../../../jest/judgeLevel';
import { createBrainRun } from './run';

/**
 * No seed is passed, so the fixed expectations below rest on `createBrainRun` giving the same
 * problems without one.
 */
const problemsOf = (engineId: string, modeId: string, level = 1) =>
  createBrainRun({ mode: findBrainMode(engineId, modeId)!, level }).problems;

it.each([
  ['calc', 'sprint', [{ prompt: '7 + 3 = ?' }, { prompt: '6 + 5 = ?' }]],
  [
    'scan',
    'find',
    [{ prompt: 'Find 10', cells: ['26', '21', '27', '22', '16', '10', '11', '13', '18'] }],
  ],
  [
    'switch',
    'stroop',
    [
      {
        prompt: 'GREEN',
        promptColor: '#2563eb',
        options: [{ label: 'Green' }, { label: 'Red' }, { label: 'Blue' }],
      },
    ],
  ],
  ['span', 'digits', [{ sequence: [5, 6, 8] }]],
  ['span', 'nback', [{ prompt: 'H', answer: true }]],
  ['grid', 'path', [{ sequence: [3, 2, 6] }]],
  [
    'pairs',
    'assoc',
    [{ revealCards: ['5 → ♠', '1 → ❄'], recallPrompt: 'What went with 1 ?', answer: [1] }],
  ],
  ['logic', 'series', [{ prompt: '6,  10,  14,  18,  ?', cells: ['22', '28', '21'] }]],
  [
    'analytic',
    'coding',
    [{ prompt: 'PEN → QFO\nso  BUS → ?', cells: ['CVT', 'DWU', 'BUS'], answer: 0 }],
  ],
])('%s / %s begins on every phone with the same problems', (engineId, modeId, expected) => {
  // The slice is needed because `toMatchObject` ignores extra properties of an object but not
  // extra entries of an array.
  expect(problemsOf(engineId, modeId).slice(0, expected.length)).toMatchObject(expected);
});

it('accepts any number that is multiplied by 0, and otherwise only the hidden one', () => {
  const problems = problemsOf('calc', 'bonds', 106);
  expect(problems[3]!.prompt).toBe('(3 - 3) × ? = 0');
  // 0 × 41 is 0, so 41 fits and is exchanged for the stored answer. In the first problem a number
  // one too high doesn't fit and stays as typed.
  expect(typedAnswer(problems[3]!, true, 41)).toBe(problems[3]!.answer);
  expect(typedAnswer(problems[0]!, true, Number(problems[0]!.answer) + 1)).not.toBe(
    problems[0]!.answer,
  );
});

const seeds = (count: number) => Array.from({ length: count }, (_, seed) => String(seed));

it.each([
  ['analytic', 'direction'],
  ['analytic', 'relations'],
  ['analytic', 'ranking'],
  ['switch', 'stroop'],
  ['switch', 'wordink'],
  ['span', 'colours'],
  ['scan', 'hunt'],
])('%s / %s asks nothing twice in a row', (engineId, modeId) => {
  const mode = findBrainMode(engineId, modeId)!;
  for (const seed of seeds(100)) {
    // Prompt, colour and sequence are compared together, since the same word in another ink is a
    // different question.
    const asked = createBrainRun({ mode, level: 1, seed }).problems.map((problem) =>
      String([problem.prompt, problem.promptColor, 'sequence' in problem && problem.sequence]),
    );
    expect(asked.filter((text, at) => text === asked[at - 1])).toEqual([]);
  }
});

it('writes ordinals such as 2nd, 12th and 21st', () => {
  const mode = findBrainMode('analytic', 'ranking')!;
  // The lookahead wants a letter right after the digits, so the 20 of "20 people" is not
  // collected.
  const ordinals = seeds(100).flatMap((seed) =>
    createBrainRun({ mode, level: 60, seed }).problems.flatMap(
      ({ prompt }) => prompt.match(/\d+(?=[a-z])\w+/g) ?? [],
    ),
  );
  expect(ordinals).toEqual(
    expect.arrayContaining(['2nd', '3rd', '4th', '11th', '12th', '13th', '21st']),
  );
  // The first half of the pattern finds endings such as 21th, the second such as 11st.
  expect(ordinals.filter((ordinal) => /(^|[^1])[123]th|1[123](st|nd|rd)/.test(ordinal))).toEqual(
    [],
  );
});

// EVERY_LEVEL=1 tries all levels, five times each. That takes minutes: run it after changing a generator.
const isThorough = Boolean(process.env.EVERY_LEVEL);
/**
 * The short list makes 12 runs for each game, the thorough one 5000, hence the two minutes allowed
 * for each game below.
 */
const LEVELS = isThorough
  ? Array.from({ length: LEVELS_PER_MODE }, (_, index) => index + 1)
  : [1, 30, 106, 200, 593, 1000];

it.each(BRAIN_MODES)(
  '$engineId / $id takes every answer that fits, and no other',
  (mode) => {
    for (const level of LEVELS) {
      for (let seed = 0; seed < (isThorough ? 5 : 2); seed++) {
        // The seed has the form that `startLevel` builds, with a small number in place of the
        // time.
        const { complaints } = judgeLevel(
          mode,
          level,
          `${mode.engineId}:${mode.id}:${level}:${seed}`,
        );
        // Comparing the list itself, not its length, makes a failure print the complaints.
        expect(complaints).toEqual([]);
      }
    }
  },
  120_000,
);
