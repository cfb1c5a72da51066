import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { openRoute } from '../e2e/phone';
import { smallDeckRoute } from '../service/data/load';
import type { Random } from '../service/random';
import type { ExamRecords } from '../service/state';
import type { Service } from '../service/start';
import { BATCH, between, waitUntilSent } from './outages';
import { refuseAtFirst } from './refusals';

const TESTS = 15;
const HISTORY = '/profile/test-history';

/** What may meet a submission; each gives the way to remove it. */
const obstacles: ((service: Service, random: Random) => () => void)[] = [
  () => () => {},
  ({ faults }, random) => faults.add({ path: '*', delayMs: between(random, 20, 400) }),
  ({ faults }) => faults.add({ path: BATCH, refuse: true }),
  ({ faults }) => faults.add({ path: HISTORY, refuse: true }),
  ({ faults }) => faults.add({ path: '*', status: 503 }),
];

/**
 * Answers one question of the open test and submits it; whoever calls this then ends the app. Gives the
 * way to remove what has met the submission.
 */
export async function submitHindered(page: Page, service: Service, random: Random) {
  await page.getByRole('radio').first().click();
  const mend = obstacles[Math.floor(random() * obstacles.length)]!(service, random);
  await page.getByRole('button', { name: 'Submit', exact: true }).click();
  const asked = page.getByRole('dialog', { name: 'Submit test?' });
  await asked.getByRole('button', { name: 'Submit' }).click();
  await wait(between(random, 0, 500));
  return mend;
}

/**
 * Submits one test after the other and ends the app meanwhile. Gives how many tests and answers are
 * missing, there too often or offered again.
 */
export async function submitTests(
  page: Page,
  service: Service,
  { answers, tests }: Pick<ExamRecords, 'answers' | 'tests'>,
  random: Random,
): Promise<number> {
  const answersBefore = answers.length;
  let offeredAgain = 0;
  refuseAtFirst(service, { path: HISTORY });
  for (let number = 1; number <= TESTS; number++) {
    const deck = smallDeckRoute(number);
    await openRoute(page, 'TestRunner', deck);
    const mend = await submitHindered(page, service, random);
    await page.reload();
    mend();
    // Closed again meanwhile, the app would lose another reply.
    await waitUntilSent(page);

    await openRoute(page, 'TestRunner', deck);
    await page.getByRole('radio').first().waitFor();
    offeredAgain += await page.getByText('Resume previous session?').count();
  }

  await waitUntilSent(page);
  const counts = Array.from({ length: TESTS }, (_, index) => {
    const { subTopicId } = smallDeckRoute(index + 1);
    return tests.filter((test) => test.subTopicId === subTopicId).length;
  });
  const lost = counts.filter((count) => count === 0).length;
  // The reply to the request that was on its way is lost with the app.
  const wronglyRepeated = counts.filter((count) => count > 2).length;
  // What a lost reply sends again may still come of the practised deck.
  const own = answers.slice(answersBefore).filter(({ source }) => source === 'test');
  const arrived = new Set(own.map(({ questionId }) => questionId));
  const lostAnswers = TESTS - arrived.size;
  console.log(
    `${TESTS} tests submitted, refused at first, while the app was ended: ${lost} lost, ` +
      `${lostAnswers} answers lost, ${wronglyRepeated} too often there, ${offeredAgain} offered again.`,
  );
  return lost + lostAnswers + wronglyRepeated + offeredAgain;
}
