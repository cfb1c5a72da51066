/*
 * These tests follow a challenge between two accounts, from the code to the result on both sides.
 * `challengeOf` makes it directly at the service as the first account, with a score of 50 to beat.
 * The second account, or a guest who logs in as it, then opens it by a typed code, a pasted
 * invitation or a link. Connections are cut on the way, and what the service holds in
 * `state.challenges` is compared with what the screens say.
 */
import type { Browser } from '@playwright/test';
import { ask, signIn as openSession } from '../jest/serviceClient';
import { phone } from '../playwright.config';
import type { Service } from '../service/start';
import { answerRun } from './arena';
import { expect, test } from './fixtures';
import { logIn, openRoute } from './phone';
import { pauseBetweenTaps } from './taps';

test.use({ data: 'arena' });

const result = {
  correctCount: 1,
  answered: 4,
  bestStreak: 1,
  totalTimeMs: 75_000,
  outcome: 'lost',
};

/** The first account has scored 50 and asks for more. */
async function challengeOf(service: Service): Promise<string> {
  const { token } = await openSession(service);
  const body = { count: 25, excludeFormats: ['MATCH', 'CHRONOLOGY', 'STATEMENT'] };
  // The questions dealt here are sent back with the challenge, so the opponent gets the same ones.
  const { questions } = await ask(service, '/quiz/games/questions', { token, body });
  const { code } = await ask(service, '/quiz/games/challenge', {
    token,
    body: {
      modeId: 'suddendeath',
      label: 'Sudden Death',
      exam: 'State Services',
      questions,
      result: { ...result, score: 50 },
    },
  });
  return code as string;
}

async function friendsPhone(browser: Browser, baseURL: string) {
  // A context of its own keeps the friend's session and connection apart from those of `page`. The
  // test that opens it has to close it.
  const friend = await (await browser.newContext({ ...phone, baseURL })).newPage();
  await pauseBetweenTaps(friend);
  return friend;
}

test('two friends play the same questions, one of them without a connection', async ({
  page,
  browser,
  context,
  signIn,
  service,
  baseURL,
}) => {
  const code = await challengeOf(service);
  const friend = await friendsPhone(browser, service.url);
  await signIn(friend);
  await openRoute(friend, 'ArenaChallenge', { code });
  await expect(friend.getByText('Waiting for your opponent.')).toBeVisible();
  // Without these permissions the test couldn't read back what the button copied.
  await friend.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await friend.getByRole('button', { name: 'Copy challenge code' }).tap();
  await expect(friend.getByText('Code copied')).toBeVisible();
  const copied = await friend.evaluate(() => navigator.clipboard.readText());

  await signIn(page, service.accounts[1]);
  await page.getByRole('tab', { name: 'Play' }).tap();
  await page.getByRole('tab', { name: 'Games' }).tap();
  // The whole message goes into the field, not only the code, so the app has to find the code
  // within it.
  const invitation = `I challenged you on Sudden Death. Code: ${copied}\n${baseURL}/arena/vs/${copied}`;
  await page.getByLabel('Challenge code').fill(invitation);
  await page.getByRole('button', { name: 'Open', exact: true }).tap();
  await page.getByRole('button', { name: 'Beat 50' }).tap();
  await answerRun(page, '✓');
  // The run begins with a connection and ends without one. The result must come from what the
  // phone already has: one right answer scores more than the 50 to beat.
  await context.setOffline(true);
  await answerRun(page, '✗');
  await page.getByRole('button', { name: 'See the result' }).tap();
  await expect(page.getByText('You won')).toBeVisible();
  await expect(page.getByText('on score')).toBeVisible();
  // The challenge can't be played again, even while its result still waits to be sent.
  await expect(page.getByRole('button', { name: 'Beat 50' })).toBeHidden();

  await friend.getByRole('button', { name: 'Check for their result' }).tap();
  // The button is enabled again once the check is over. Only then does the absence of "You lost"
  // mean something, as the service still has one result.
  await expect(friend.getByRole('button', { name: 'Check for their result' })).toBeEnabled();
  await expect(friend.getByText('You lost')).toBeHidden();
  await context.setOffline(false);
  // Nothing is tapped on the player's phone here: the result has to go out by itself once the
  // connection is back. The friend checks again only after both results are stored.
  await expect.poll(() => service.state.challenges[code]?.results.length).toBe(2);
  await friend.getByRole('button', { name: 'Check for their result' }).tap();
  await expect(friend.getByText('You lost')).toBeVisible();
  await friend.context().close();

  // The way back leads to the list, which shows the new best.
  await page.getByRole('button', { name: 'Go back' }).last().tap();
  await page.getByRole('button', { name: 'Survival, 5' }).tap();
  await expect(page.getByRole('button', { name: /^Sudden Death.*Best \d+$/ })).toBeVisible();
});

test('whoever leaves a challenge has played it', async ({ page, signIn, service }) => {
  const code = await challengeOf(service);
  await signIn(page, service.accounts[1]);
  await openRoute(page, 'ArenaChallenge', { code });
  await page.getByRole('button', { name: 'Beat 50' }).tap();
  await answerRun(page, '✓');
  await page.goBack();
  await expect(page.getByText('A challenge can be played only once')).toBeVisible();
  await page.getByRole('button', { name: 'Leave', exact: true }).tap();
  await expect(page.getByText('You won')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Beat 50' })).toBeHidden();
  // The challenger's result stays first. The one who left after a single right answer has 100
  // points and wins, though the outcome is "quit".
  await expect
    .poll(() => service.state.challenges[code]?.results)
    .toMatchObject([{ score: 50 }, { score: 100, answered: 1, outcome: 'quit' }]);
});

test('a lost connection is no wrong code, and takes no challenge off the screen', async ({
  page,
  context,
  signIn,
  service,
}) => {
  const code = await challengeOf(service);
  await signIn(page);
  await openRoute(page, 'Arena');
  const open = async (typed: string) => {
    await page.getByLabel('Challenge code').fill(typed);
    await page.getByRole('button', { name: 'Open', exact: true }).tap();
  };
  // Three characters are refused for their length, while six that belong to no challenge get as
  // far as "Challenge not found".
  await open('7K3');
  await expect(page.getByText('Challenge codes are 6 characters')).toBeVisible();
  await open('AAAAAA');
  await expect(page.getByText('Challenge not found')).toBeVisible();
  await page.getByRole('button', { name: 'Back to Arena' }).tap();

  await context.setOffline(true);
  // The code is a real one, so the screen must offer another try and not call it unknown.
  await open(code);
  await expect(page.getByText("Couldn't load this")).toBeVisible();
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(page.getByText(code)).toBeVisible();

  await context.setOffline(true);
  await page.getByRole('button', { name: 'Check for their result' }).tap();
  await expect(page.getByText("You're offline. Try again later.")).toBeVisible();
  // A failed check may show a message, but the challenge stays where it was.
  await expect(page.getByText(code)).toBeVisible();
});

test('an invitation opens its challenge once, and a guest signs in first', async ({
  page,
  service,
}) => {
  const code = await challengeOf(service);
  // The query and the hash stand for what a chat app may add to a link; the code must be found all
  // the same.
  await page.goto(`/arena/vs/${code}?from=chat#top`);
  await expect(page.getByText('Sign in to play this challenge')).toBeVisible();
  // The address is cleared at once while the challenge is remembered through the login. That is
  // why the reload further down leads to Home and doesn't open the challenge again.
  await expect(page).toHaveURL('/');
  await logIn(page, service.accounts[1]!);
  const play = page.getByRole('button', { name: 'Beat 50' });
  await expect(play).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).last().tap();
  await expect(play).toBeHidden();
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Home', selected: true })).toBeVisible();
  await expect(play).toBeHidden();

  // Whoever is signed in finds it above what was open.
  await page.getByRole('tab', { name: 'Play' }).tap();
  // Codes in small letters count too. The page loads anew here, yet going back must lead to the
  // Play tab that was open before.
  await page.goto(`/arena/vs/${code.toLowerCase()}`);
  await expect(play).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).last().tap();
  await expect(page.getByRole('tab', { name: 'Play', selected: true })).toBeVisible();
  await page.goto('/arena/vs/AAAAAA');
  await expect(page.getByText('Challenge not found')).toBeVisible();
});
