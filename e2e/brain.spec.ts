/*
 * These tests play Brain levels as a player would, and check stars, scores and progress both on
 * the screen and in the service's `brainResults`. The levels that depend on time run on a paused
 * clock, which the helpers and the tests move on. The others cover play without a connection,
 * progress that comes from the account and the Study Dock, which must keep out of the way. All
 * begin with empty data except the one about the dock.
 */
import type { Page } from '@playwright/test';
import type { Service } from '../service/start';
import { findBrainMode } from '../src/features/play/brain/rules/catalogue';
import { createBrainRun } from '../src/features/play/brain/rules/run';
import { button, matchCards, repeatDigits, solveSums } from './brain';
import { expect, shot, test } from './fixtures';
import { changeStorage, openRoute } from './phone';

test.use({ data: 'empty' });

const resultsOf = (service: Service) => Object.values(service.state.users)[0]!.brainResults;

/** The Brain section of the Play tab, with the games of Mathematics. */
async function openHub(page: Page) {
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Play', exact: true }).tap();
  await page.getByRole('tab', { name: 'Brain', exact: true }).tap();
  await button(page, /^Math.*, 5\./).tap();
}

async function expectThreeStars(page: Page) {
  await expect(page.getByText('Level cleared')).toBeVisible();
  await expect(page.getByLabel(/^3 (of 3 )?stars/).filter({ visible: true })).toBeVisible();
}

test('a level of sums, cleared without a connection, counts at once, and soon in the practice', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await openHub(page);
  await button(page, /^Mental Math Sprint\..*Not started$/).tap();
  // From here on all requests are refused, so the stars, the next level and the progress on the
  // tile must come from the phone itself. `reconnect` lifts the fault.
  const reconnect = service.faults.add({ path: '*', refuse: true });
  await button(page, 'Start — Level 1').tap();
  await solveSums(page, 5);
  await expectThreeStars(page);
  await shot(page, 'cleared');
  await button(page, 'Next level').tap();
  await expect(page.getByText('Level 2 · Warm Up')).toBeVisible();
  await button(page, 'Give up').tap();
  await button(page, 'All levels').tap();
  await expect(button(page, 'Continue — Level 2')).toBeVisible();
  await page.goBack();
  await expect(button(page, /^Mental Math Sprint\..* 3 stars, 1 of 1000 levels$/)).toBeVisible();

  await button(page, /^Your practice/).tap();
  reconnect();
  // Both levels arrive in the order they were played: three stars for the cleared one and none for
  // the one given up.
  await expect.poll(() => resultsOf(service).map(({ stars }) => stars)).toEqual([3, 0]);
  await expect(page.getByText('Mental Math Sprint').filter({ visible: true })).toHaveCount(2);
  await shot(page, 'practice');
});

test('whoever remembers the digits clears their level', async ({ page, signIn }) => {
  await signIn(page);
  await page.clock.install();
  await openRoute(page, 'BrainPlay', { engineId: 'span', modeId: 'digits' });
  await expect(button(page, 'Start — Level 1')).toBeVisible();
  // The clock stops before the level starts, so the digits don't pass while the test is still
  // reading them. The moment lies two seconds ahead because the page's clock has run on since it
  // was installed, and it can't be paused in its past.
  await page.clock.pauseAt(Date.now() + 2000);
  await button(page, 'Start — Level 1').tap();
  await repeatDigits(page, 4);
  await expectThreeStars(page);
});

/** The first moment from which on a level begins with two different cards, and then one of their faces. */
function luckyMoment(from: number): number {
  for (let now = from; ; now++) {
    const mode = findBrainMode('pairs', 'match')!;
    // The seed has the same form as that of a level started at `now`, so the cards can be known
    // before the page deals them. If the app builds its seed differently, this search no longer
    // predicts the board.
    const [problem] = createBrainRun({ mode, level: 1, seed: `pairs:match:1:${now}` }).problems;
    const [first, second, third] = problem?.kind === 'match' ? problem.cards : [];
    // With such cards the first turn finds no pair, and the third card matches one already seen,
    // so the second turn can make a pair.
    if (first !== second && (third === first || third === second)) return now;
  }
}

test('three boards of cards in forty-one seconds', async ({ page, signIn, service }) => {
  await signIn(page);
  await page.clock.install();
  await openRoute(page, 'BrainPlay', { engineId: 'pairs', modeId: 'match' });
  await expect(button(page, 'Start — Level 1')).toBeVisible();
  // The clock must stand still at exactly this moment when "Start" is tapped, as another
  // millisecond means another seed and other cards.
  await page.clock.pauseAt(luckyMoment(Date.now() + 2000));
  await button(page, 'Start — Level 1').tap();
  await page.clock.runFor(600);
  const counts = async (pairs: number, flips: number) => {
    await expect(page.getByText(`${pairs} / 3 pairs`)).toBeVisible();
    await expect(page.getByText(`${flips} flips left`)).toBeVisible();
  };
  await counts(0, 18);
  await matchCards(page, 14, async (turn) => {
    // A flip is a turn of two cards: two turns take the 18 down to 16, and the second of them
    // makes the first pair.
    if (turn === 2) await counts(1, 16);
  });
  // The boards are given 14, 13 and 13 seconds, 40 of the 41 in the result.
  for (const seconds of [13, 13]) await matchCards(page, seconds);
  await expectThreeStars(page);
  for (const text of ['3 / 3', '41s', 'Par 99s']) await expect(page.getByText(text)).toBeVisible();
  await expect.poll(() => resultsOf(service)).toMatchObject([{ score: 740, stars: 3 }]);
});

test('a new phone goes on where the account has got to', async ({ page, signIn, service }) => {
  const login = await page.request.post('/api/auth/login', { data: service.accounts[0] });
  const { accessToken } = (await login.json()) as { accessToken: string };
  // The results go straight to the service, so this phone has never played a level itself and can
  // only learn of them from the account.
  for (let level = 1; level <= 12; level++) {
    const answer = await page.request.post('/api/quiz/brain/result', {
      headers: { authorization: `Bearer ${accessToken}` },
      data: {
        ...{ engineId: 'calc', modeId: 'times', level, cleared: true, stars: 3, score: 700 },
        ...{ solved: 5, target: 5, mistakes: 0, elapsedSeconds: 20, parSeconds: 55, accuracy: 100 },
      },
    });
    expect(answer.ok()).toBe(true);
  }
  await signIn(page);
  await openHub(page);
  const tile = button(page, /^Times Table\./);
  // Twelve levels with three stars each make 36 stars, and 12 of 1000 levels.
  for (const text of ['36', '12/1000']) await expect(tile.getByText(text)).toBeVisible();
  await tile.tap();
  await expect(button(page, 'Continue — Level 13')).toBeVisible();
  await expect(button(page, /2\. Foundation/)).toBeEnabled();
  // The progress from the account also decides what is open: twelve cleared levels unlock the
  // second group, but not the third.
  await expect(button(page, /3\. Steady/)).toBeDisabled();
});

test.describe('with notes in the dock', () => {
  test.use({ data: 'demo' });

  test('the open dock covers no problem', async ({ page, signIn, service }) => {
    // The note is pinned before the app loads, so the dock is already open when the level is about
    // to start.
    Object.values(service.state.users)[0]!.stickyNotes[0]!.isPinned = true;
    await signIn(page);
    await openRoute(page, 'BrainPlay', { engineId: 'scan', modeId: 'find' });
    const dock = page.getByText('Study Dock', { exact: true });
    await expect(dock).toBeVisible();
    // It may lie over the button.
    await button(page, 'Start — Level 1').press('Enter');
    await expect(page.getByText(/^Find \d/)).toBeVisible();
    await expect(dock).toBeHidden();
    await button(page, 'Give up').tap();
    // The dock is only put away during play: giving up brings it back.
    await expect(dock).toBeVisible();
  });
});
