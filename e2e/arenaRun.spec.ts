/*
 * Survival runs are played to their end or left halfway, and then compared with what the service
 * has stored. The tests look at answers, sessions, bests and weekly points, and make sure that
 * neither a reload nor a single "back" changes them.
 */
import { answerRun, openPlay } from './arena';
import { expect, shot, test } from './fixtures';
import { screenInFront } from './navigation';

test.use({ data: 'arena' });

test('a run counts every answer once, and its points for the week; the next start begins no other', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await openPlay(page, 'RunPlay', { modeId: 'survival' });
  // The third miss ends the run. Right answers in a row earn 100, 110 and 120, which makes 330,
  // and the one after the first miss earns 100 again: 430 in all.
  await answerRun(page, '✓✓✓✗✓✗✗');
  await expect(page.getByText('Out of lives')).toBeVisible();
  await expect(page.getByText('430', { exact: true }).last()).toBeVisible();

  const { arena, exams } = Object.values(service.state.users)[0]!;
  const records = Object.values(exams)[0]!;
  await expect.poll(() => records.answers.length).toBe(7);
  expect(records.arenaSessions).toMatchObject([{ outcome: 'lost', score: 430 }]);
  expect(arena).toMatchObject({ bests: { 'run:survival': 430 }, weekly: { total: 430, runs: 1 } });

  // The system may end the app behind the results, and the phone lie there open.
  await page.clock.install({ time: service.clock.now() });
  await page.reload();
  await expect.poll(() => screenInFront(page)).toBe('Arena');
  // A minute on the page's clock gives a run that had wrongly begun again the time to ask for
  // questions or to end.
  await page.clock.runFor(60_000);
  const dealt = service.requests.filter(({ path }) => path === '/quiz/games/questions');
  expect([dealt.length, records.answers.length, records.arenaSessions.length]).toEqual([1, 7, 1]);
});

test('one tap on "back" ends no run', async ({ page, signIn, service }) => {
  await signIn(page);
  await openPlay(page, 'RunPlay', { modeId: 'survival' });
  await answerRun(page, '✓✓');
  const leave = page.getByText('Leave this run?');
  await page.getByRole('button', { name: 'Go back' }).tap();
  await expect(leave).toBeVisible();
  await shot(page, 'leave');
  await page.getByRole('button', { name: 'Stay' }).tap();
  await expect(leave).toBeHidden();
  await answerRun(page, '✓');
  // The browser's own "back" must ask just as the button does, or "Leave" wouldn't be there to
  // tap.
  await page.goBack();
  await page.getByRole('button', { name: 'Leave', exact: true }).tap();
  await expect.poll(() => screenInFront(page)).toBe('Arena');
  const sessions = () =>
    Object.values(service.state.users).flatMap(({ exams }) =>
      Object.values(exams).flatMap(({ arenaSessions }) => arenaSessions),
    );
  await expect.poll(sessions).toMatchObject([{ outcome: 'quit', score: 330 }]);
});
