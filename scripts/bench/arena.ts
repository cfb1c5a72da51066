import type { Page } from '@playwright/test';
import { openPlay } from '../../e2e/arena';
import type { Question } from '../../src/api/shapes/questions';
import { watch } from './slowPhone';

const ANSWERS = 15;
/** The next question takes no tap before. */
const SETTLED_MS = 500;

/** Answers questions of an Exam Marathon, all of them right: three wrong ones would end it. */
export async function timeArena(page: Page): Promise<void> {
  const asked = page.waitForResponse((response) =>
    response.url().includes('/quiz/games/questions'),
  );
  await openPlay(page, 'RunPlay', { modeId: 'marathon' });
  const { questions } = (await (await asked).json()) as { questions: Question[] };
  const watched = await watch(page);
  for (let number = 1; number <= ANSWERS; number++) {
    await page.getByLabel(`Question ${number}`, { exact: true }).waitFor();
    await page.waitForTimeout(SETTLED_MS);
    const text = await page.locator('body').innerText();
    const { options, answerIndex } = questions.find(({ question }) => text.includes(question!))!;
    const right = page.getByRole('button', { name: options![Number(answerIndex)] }).last();
    await watched.inputAndAfter('an answer', () => right.tap());
  }
  watched.print('Exam Marathon');
}
