/*
 * What surrounds a run in the Arena is tested here: choosing a subject, the card of the daily
 * game, making a challenge from a result and the best score on a tile. Faults are added and taken
 * away between taps to show that a failed step can be repeated, and the service's requests and
 * state show that nothing happened twice.
 */
import { answerQuestion, answerRun, openPlay } from './arena';
import { expect, test } from './fixtures';
import { screenInFront } from './navigation';
import { currentRoute, openRoute } from './phone';

test.use({ data: 'arena' });

test('a subject is chosen before its run, also after a failure', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  const mend = service.faults.add({ path: '/quiz/games/scopes', status: 500 });
  await openPlay(page, 'RunPlay', { modeId: 'subject' });
  await expect(page.getByText(/^Server error occurred/)).toBeVisible();
  // `mend` takes the fault away again. The list of subjects keeps failing until then, so it must
  // come before "Try again".
  mend();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await page.getByRole('button', { name: /^History/ }).tap();
  await answerRun(page, '✓');
  const asked = service.requests.filter(({ path }) => path === '/quiz/games/questions');
  // There is just one request for questions, and it names History. None was sent before the
  // subject was chosen.
  expect(asked).toMatchObject([{ body: { collectionNames: [expect.stringMatching(/history/i)] } }]);
});

test("today's game takes the place of its card", async ({ page, signIn, service }) => {
  await signIn(page);
  await openPlay(page, 'RunPlay', { modeId: 'daily' });
  await page.getByRole('button', { name: /^Play / }).tap();
  await expect(page.getByText("Today's game")).toBeHidden();
  const { arena } = Object.values(service.state.users)[0]!;
  await expect.poll(() => arena.dailyDone).toMatch(/^\d{4}-\d\d-\d\d$/);
  await page.getByRole('button', { name: 'Go back' }).tap();
  await expect.poll(() => screenInFront(page)).toBe('Arena');
});

test('a run becomes one challenge, however often it is asked for', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await openPlay(page, 'RunPlay', { modeId: 'suddendeath' });
  await answerRun(page, '✓✓✗');
  const challenge = page.getByRole('button', { name: 'Challenge a friend to beat 210' });
  const mend = service.faults.add({
    path: '/quiz/games/challenge',
    status: 400,
    message: 'Too many challenges today.',
  });
  await challenge.tap();
  // The service's own words are shown for this refusal, not a general message.
  await expect(page.getByText('Too many challenges today.')).toBeVisible();
  mend();
  await challenge.tap();
  await expect.poll(() => currentRoute(page)).toBe('ArenaChallenge');
  await page.goBack();
  // The second tap has to lead to the challenge that already exists. The list below would have two
  // entries if it made another, or if the refused try had left one behind.
  await challenge.tap();
  await expect.poll(() => currentRoute(page)).toBe('ArenaChallenge');
  const made = Object.values(service.state.challenges);
  expect(made).toMatchObject([{ modeId: 'suddendeath', results: [{ score: 210, answered: 3 }] }]);
});

test('a run that is left before its results appear has ended all the same', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  await openRoute(page, 'Arena');
  await page.getByRole('button', { name: /^Survival, 5/ }).tap();
  const tile = page.getByRole('button', { name: /^Sudden Death/ });
  await tile.tap();
  await answerRun(page, '✓✓');
  // `answerQuestion` returns right after the tap, whereas `answerRun` would wait until the
  // question is gone. The way back is therefore taken before the results appear.
  await answerQuestion(page, '✗');
  await page.getByRole('button', { name: 'Go back' }).last().tap();
  // Two right answers make 100 + 110 = 210, and the miss adds nothing.
  await expect(tile).toHaveAccessibleName(/Best 210$/);
});
