import type { Page } from '@playwright/test';
import { arenaContent } from '../service/data/arena';
import type { RootStackParams } from '../src/app/routes';
import { expect } from './fixtures';
import { holdNavigation, navigate } from './navigation';
import { openRoute } from './phone';

/** Of every question that the games are made of: its text and its right answer. */
const answers = arenaContent()
  .flatMap(({ subjects }) => subjects)
  .flatMap(({ topics }) => topics)
  .flatMap(({ subTopics }) => subTopics)
  .flatMap(({ questions }) => questions);

/** Opens a run or a game from the Arena, as its tile does: no start of the app leads into one. */
export async function openPlay<Name extends 'RunPlay' | 'GamePlay'>(
  page: Page,
  name: Name,
  params: RootStackParams[Name],
): Promise<void> {
  await holdNavigation(page);
  await openRoute(page, 'Arena');
  await expect(page.getByLabel('Challenge code')).toBeVisible();
  await navigate(page, name, params);
}

/** The question of the run on the screen, once there is one. */
async function questionOn(page: Page) {
  const find = async () => {
    const text = await page.locator('body').innerText();
    return answers.find(({ question }) => text.includes(question.split('\n')[0]!));
  };
  await expect.poll(find).toBeDefined();
  return (await find())!;
}

/** Answers the question of the run on the screen, right or wrong, and tells its first line. */
export async function answerQuestion(page: Page, mark: string): Promise<string> {
  const { question, options, answer } = await questionOn(page);
  const wanted = mark === '✓' ? answer : options.find((option) => option !== answer)!;
  await page.getByRole('button', { name: wanted }).last().tap();
  return question.split('\n')[0]!;
}

/** Answers questions of a run: a tick for a right answer, a cross for a wrong one. */
export async function answerRun(page: Page, marks: string): Promise<void> {
  const goOn = page.getByRole('button', { name: /^(Continue|See results|Double it|Risk it)$/ });
  for (const mark of marks) {
    const answered = page.getByText(await answerQuestion(page, mark));
    // The next question comes by itself, or the results do, unless the run waits for the player.
    await expect
      .poll(async () => {
        if (await goOn.isVisible()) await goOn.tap();
        return answered.isVisible();
      })
      .toBe(false);
  }
}
