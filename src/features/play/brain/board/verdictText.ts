/*
 * Puts a verdict into words for the board: one fixed word if right, otherwise a phrase chosen by
 * the problem's kind.
 */
import type { BrainVerdict } from '../levelPlay';
import type { BrainProblem } from '../rules/problems/problem';

/** How an answer went, in words. */
export function verdictText(problem: BrainProblem, { correct, answer }: BrainVerdict): string {
  if (correct) return 'Correct';
  switch (problem.kind) {
    case 'truefalse':
      return answer ? 'That one was correct' : 'That one was wrong';
    case 'match':
      return 'Ran out of flips';
    case 'choice':
      return 'Missed it';
    case 'sequence': {
      const { pad } = problem;
      // Keys without labels have nothing to list as the answer, so only the miss is told.
      if (!pad[0]?.label) return 'Missed it';
      return `Answer: ${problem.answer.map((key) => pad[key]!.label).join(' ')}`;
    }
    case 'type':
      return `Answer: ${problem.answer}`;
  }
}
