import { answerRun } from './arena';
import { expect, test } from './fixtures';
import { openRoute } from './phone';

test.use({ data: 'arena' });

test('a run counts every answer once, and its points for the week', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await openRoute(page, 'RunPlay', { modeId: 'survival' });
  await answerRun(page, '✓✓✓✗✓✗✗');
  await expect(page.getByText('Out of lives')).toBeVisible();
  await expect(page.getByText('430', { exact: true }).last()).toBeVisible();

  const { arena, exams } = Object.values(service.state.users)[0]!;
  const records = Object.values(exams)[0]!;
  await expect.poll(() => records.answers.length).toBe(7);
  expect(records.arenaSessions).toMatchObject([{ outcome: 'lost', score: 430 }]);
  expect(arena).toMatchObject({ bests: { 'run:survival': 430 }, weekly: { total: 430, runs: 1 } });
});
