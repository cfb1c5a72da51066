import type { Page } from '@playwright/test';
import { releaseOf, weekAt } from '../service/rules/weekly';
import type { Service } from '../service/start';
import type { WeeklySubmission } from '../src/api/shapes/weekly';
import { submitTest } from './deck';
import { expect, shot, test } from './fixtures';
import { holdNavigation, navigate } from './navigation';
import { changeStorage, openTool } from './phone';

const MINUTE = 60_000;
const WEEK = 7 * 24 * 60 * MINUTE;

test.use({ data: 'decks' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const options = (page: Page) => page.getByRole('radio');
const countdown = (page: Page) => page.getByRole('timer');
const resumeOffer = (page: Page) => page.getByText('Resume previous session?');

const submissions = (service: Service) =>
  service.requests.filter(({ path, status }) => path === '/quiz/weekly/submit' && status === 200);

async function leaveTest(page: Page) {
  await button(page, 'Leave test').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Leave' }).click();
}

test('the countdown goes by the service, and the new papers come as it ends', async ({
  page,
  service,
  signIn,
}) => {
  await holdNavigation(page);
  const release = releaseOf(weekAt(service.clock.now()) + 1);
  service.clock.set(release - 2 * MINUTE);
  await page.clock.install({ time: release + 3 * MINUTE });
  await signIn(page);
  await expect(page.getByRole('tab').first()).toBeVisible();
  service.clock.set(release - 70_900);
  await navigate(page, 'WeeklyTest');
  const secondsOff = async () => {
    const [hours, minutes, seconds] = (await countdown(page).innerText()).split(':').map(Number);
    const shown = 3600 * hours! + 60 * minutes! + seconds!;
    return Math.abs(shown - (release - service.clock.now()) / 1000);
  };
  await countdown(page).waitFor();
  await expect.poll(secondsOff).toBeLessThan(2);
  await shot(page, 'countdown');

  service.clock.set(release + 1000);
  await page.clock.fastForward(75_000);
  await expect(countdown(page)).toHaveText('6d 23h 59m');
});

test('a paper that is open at the release can be submitted, but not left for later', async ({
  page,
  service,
  signIn,
}) => {
  const release = releaseOf(weekAt(service.clock.now()) + 1);
  service.clock.set(release - MINUTE);
  await page.clock.install({ time: release + 300 * MINUTE });
  await signIn(page);
  await changeStorage(page, { 'onboarding-test-v1': '1' });
  await openTool(page, 'Weekly Test', 'Revision');
  await button(page, 'Start New Ground').click();
  await options(page).first().click();

  service.clock.set(release + 2 * MINUTE);
  await page.clock.fastForward(3 * MINUTE);
  await page.goBack();
  const leaving = page.getByRole('dialog');
  await expect(leaving).toContainText('Your answers will be lost');
  await leaving.getByRole('button', { name: 'Stay' }).click();
  await submitTest(page);
  await button(page, 'Close').click();
  await expect(button(page, 'Start New Ground')).toContainText('Start test');
  expect(submissions(service)).toHaveLength(1);
});

test('the clock waits while somebody reads the tour, also when the app ends meanwhile', async ({
  page,
  service,
  signIn,
}) => {
  await page.clock.install({ time: service.clock.now() });
  await signIn(page);
  await expect(page.getByRole('tab').first()).toBeVisible();
  await openTool(page, 'Weekly Test', 'Revision');
  await button(page, 'Start New Ground').click();
  const read = async () => {
    await page.clock.fastForward(MINUTE);
    await expect(page.getByLabel(/^Time taken 00:0/)).toBeAttached();
  };
  await button(page, 'Next').click();
  await read();
  await button(page, 'Back').click();
  await page.reload();
  await button(page, 'Next').click();
  await read();
  await button(page, 'Skip tour').click();

  await page.clock.fastForward(2 * MINUTE);
  await options(page).first().click();
  await submitTest(page);
  await expect.poll(() => submissions(service)).toHaveLength(1);
  const paper = submissions(service)[0]!.body as WeeklySubmission;
  expect(Math.floor(paper.totalTimeMs / MINUTE)).toBe(2);
  expect(Math.floor(paper.questionResults[0]!.timeSpent / MINUTE)).toBe(2);
});

test('a paper submitted offline arrives once, and then shows its result', async ({
  page,
  service,
  signIn,
}) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-test-v1': '1' });
  await openTool(page, 'Weekly Test', 'Revision');
  await button(page, 'Start New Ground').click();
  await options(page).first().click();
  await service.stop();
  await submitTest(page);
  await button(page, 'Retake test').click();
  await options(page).first().click();
  await page.goBack();
  const leaving = page.getByRole('dialog');
  await expect(leaving).toContainText('Your answers will be lost');
  await leaving.getByRole('button', { name: 'Leave' }).click();

  const again = button(page, 'Practice New Ground again');
  await expect(again).toBeDisabled();
  await expect(page.getByRole('img', { name: 'Submitted' })).toBeVisible();
  await shot(page, 'waiting');

  await service.start();
  await expect(again).toBeEnabled({ timeout: 20_000 });
  await expect(page.getByText(/^\d\/\d+ correct$/).first()).toBeVisible();
  await shot(page, 'result');
  expect(submissions(service)).toHaveLength(1);
  await again.click();
  await expect(page.getByText('New Ground · practice')).toBeVisible();
});

test("a paper can be gone on with, but next week's doesn't begin with its answers", async ({
  page,
  service,
  signIn,
}) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-test-v1': '1' });
  await openTool(page, 'Weekly Test', 'Revision');
  const start = button(page, 'Start Retention Test');
  await expect(page.getByText('You have no correct answers yet')).toBeVisible();
  await start.click();
  await options(page).first().click();
  await leaveTest(page);

  await expect(start).toContainText('Continue test');
  await start.click();
  await expect(resumeOffer(page)).toBeVisible();
  await leaveTest(page);

  service.clock.advance(WEEK);
  await signIn(page);
  await openTool(page, 'Weekly Test', 'Revision');
  await expect(start).toContainText('Start test');
  await start.click();
  await expect(options(page).first()).toBeVisible();
  await expect(resumeOffer(page)).toBeHidden();

  // What was said before the start still holds afterwards.
  await expect(page.getByText(/Retention Test .* new questions$/)).toBeVisible();
  await options(page).first().click();
  await submitTest(page);
  await expect(page.getByText(/^Retention Test, new questions/)).toBeVisible();
  await page.getByText('Test History').click();
  await expect(page.getByText(/^\d+ \w+ \d+, new questions$/)).toBeVisible();
});
