/*
 * Checks the Analysis tab from two sides: the figures it shows after known answers, and the
 * requests it sends to get them. `start` signs in and sets the clocks of the service and the page
 * to the same moment. When time has to pass, a test moves both by the same amount, or they would
 * disagree about the day. Requests are counted by `readsFrom`, which has to be called before the
 * step whose requests matter.
 */
import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import { noonOf } from '../service/data/day';
import { dayOf } from '../service/days';
import type { Service } from '../service/start';
import { answerTest, practise, submitTest } from './deck';
import { expect, scrollTo, shot, test } from './fixtures';
import { changeStorage, holdBack, openRoute } from './phone';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
/**
 * Another tab may hold the same text unseen, so only what is visible counts.
 */
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first();

async function start(page: Page, service: Service, at: number) {
  service.clock.set(at);
  // The clock has to be in place before the page loads, so that the app never sees the real time.
  await page.clock.install({ time: at });
  await page.request.post('/api/auth/login', { data: service.accounts[0] });
  await page.goto('/');
  // Local storage belongs to an origin, so a page has to be open first. The callers load the app
  // again or go on to a route afterwards.
  await changeStorage(page, {
    'onboarding-practice-v1': '1',
    'onboarding-test-v1': '1',
    'study-dock-hidden': '1',
  });
}

/**
 * Cards ask for their figures as they come near. Only at the end of the page, with the network
 * quiet, have all of them done so.
 */
async function scrollToEnd(page: Page) {
  const end = shown(page, 'Delete My Account');
  await scrollTo(page, end);
  await page.waitForLoadState('networkidle');
}

const isOfMonth = ({ query }: { query: Record<string, unknown> }) => query.period === 'month';

/** What is read from here on, without what any tab asks for. */
function readsFrom(service: Service) {
  // Remembers how long the log is now. The returned function reads the log anew at each call, so
  // it can be polled, and sorts, since requests arrive in no fixed order.
  const before = service.requests.length;
  return () =>
    service.requests
      .slice(before)
      .filter((one) => one.method === 'GET' && FIGURES.test(one.path) && !isOfMonth(one))
      .map(({ path, query }) => `${path} ${JSON.stringify(query)}`)
      .sort();
}
const FIGURES =
  /^\/(profile\/(stats|analytics|pacing|daily-progress)|report|quiz\/(memory-stats|weak-topics)|syllabus-plan|study-progress)/;

test.describe('after ten questions, practised and tested', () => {
  test.use({ data: 'decks' });

  test('the figures say so, and a goal that is set shows on return', async ({ page, service }) => {
    // A Wednesday.
    await start(page, service, noonOf(Date.UTC(2026, 11, 23)));
    await openRoute(page, 'QuizRunner', deckRoute('Ten questions'));
    // Ten questions, each answered twice: 4 right here and 7 in the test make 11 of 20, the 55%
    // below. They remain ten different questions, hence 90 to go until 100.
    await practise(page, '✓✓✓✓✗✗✗✗✗✗');
    await page.goBack();
    await openRoute(page, 'TestRunner', deckRoute('Ten questions'));
    await answerTest(page, '✓✓✓✓✓✓✓✗✗✗');
    await submitTest(page);
    await button(page, 'Retake test').waitFor();
    await page.goBack();

    await tab(page, 'Analysis').click();
    await scrollToEnd(page);
    for (const text of [
      '55%',
      'Of all answers to 10 questions',
      '58.8%',
      '~1 day to cover the rest',
      '40% solid',
      '90 to go until 100 different questions',
      'Practised on 1 of 1 day so far this week',
    ]) {
      await expect(shown(page, text), text).toBeAttached();
    }
    // These two go by the last answer to each question: 7 and 3 from the test, not 11 and 9 from
    // both rounds.
    await expect(shown(page, 'Correct').locator('..')).toHaveText(/7last time$/);
    await expect(shown(page, 'Wrong').locator('..')).toHaveText(/3last time$/);
    await expect(page.getByText('Exam readiness')).toHaveCount(0);

    await tab(page, 'Home').click();
    await button(page, 'Study Plan').click();
    await button(page, 'Custom').click();
    // 70 a week are 10 a day. The 20 answers of today pass that, make 28.6% of the goal and leave
    // 50.
    await page.getByRole('textbox', { name: 'Weekly goal' }).fill('70');
    await button(page, 'Set weekly goal').click();
    await page.goBack();
    await tab(page, 'Analysis').click();
    for (const text of [
      'This week: 20 of 70 questions',
      '28.6%',
      '1 of 1 day so far hit the 10-a-day pace this goal implies · 50 to go.',
    ]) {
      await expect(shown(page, text), text).toBeAttached();
    }
    await shot(page, 'goal');
  });
});

test.describe('in the middle of a day', () => {
  test.use({ data: 'day' });

  test('all of the tab asks once, and again only when there may be news', async ({
    page,
    service,
  }) => {
    // Never today: this week's first days may lie before the first answer, and wouldn't count.
    const sunday = noonOf(Date.now()) + (7 - new Date().getUTCDay()) * DAY;
    // A quarter of an hour before midnight. The returns below add 2 + 4 + 2 + 2 minutes and the
    // last step 5, so the week ends just there. Another return in between would move that moment.
    await start(page, service, sunday + 11.75 * HOUR);
    await page.goto('/');
    await tab(page, 'Home').click();
    await page.waitForLoadState('networkidle');

    const opened = readsFrom(service);
    await tab(page, 'Analysis').click();
    await scrollToEnd(page);
    await expect.poll(opened).toHaveLength(9);
    const all = opened();
    // Cards share figures; a figure read by two of them must still be asked for once.
    expect(new Set(all).size, all.join('\n')).toBe(all.length);
    // The past days of all cards are in the reports of two months.
    expect(service.requests.filter(isOfMonth)).toHaveLength(2);

    /** What the tab asks for when it is opened so much later. */
    const onReturn = async (minutes: number) => {
      // Requests of Home have to be over before counting starts, or they would be taken for those
      // of Analysis.
      await tab(page, 'Home').click();
      service.clock.advance(minutes * MINUTE);
      await page.clock.fastForward(minutes * MINUTE);
      await page.waitForLoadState('networkidle');
      const reads = readsFrom(service);
      await tab(page, 'Analysis').click();
      await page.clock.runFor(1000);
      return reads;
    };
    // Two minutes after loading nothing is asked again, at six minutes everything is, and then the
    // count starts anew.
    expect((await onReturn(2))()).toEqual([]);
    await expect.poll(await onReturn(4)).toEqual(all);
    expect((await onReturn(2))()).toEqual([]);

    await tab(page, 'Home').click();
    await button(page, 'Mixed Practice').click();
    const option = page.getByRole('button', { name: /^A\b/ });
    await option.waitFor();
    const sinceAnswer = readsFrom(service);
    await option.click();
    await page
      .getByRole('img', { name: /^(Right|Wrong)$/ })
      .first()
      .waitFor();
    await page.goBack();
    await tab(page, 'Analysis').click();
    await page.clock.runFor(5000);
    // No answer changes the plan or its ticks.
    const changed = all.filter((read) => !/^\/(study-progress|syllabus-plan) /.test(read));
    await expect.poll(sinceAnswer).toEqual(changed);
    // The tab last asked for the plan and its ticks four minutes ago, and that is still recent
    // enough.
    expect((await onReturn(2))()).toEqual([]);

    // Left open while the week ends.
    await expect(shown(page, /^Practised on [1-7] of 7 days so far this week$/)).toBeAttached();
    const sinceMidnight = readsFrom(service);
    service.clock.advance(5 * MINUTE);
    await page.clock.fastForward(5 * MINUTE);
    await expect(shown(page, 'Nothing practised yet this week')).toBeAttached();
    await page.clock.runFor(1000);
    const anew = all
      // By the service's calendar the day goes on.
      .filter((read) => !read.includes('/daily-progress/'))
      .map((read) => read.replace(dayOf(sunday), dayOf(sunday + DAY)));
    await expect.poll(sinceMidnight).toEqual(anew);
  });

  test('what is refused is no figure', async ({ page, service }) => {
    // Added before the app starts, so the first request already fails. The returned function takes
    // the fault away again.
    const mend = service.faults.add({ path: '/profile/stats/*', status: 500 });
    await start(page, service, noonOf(Date.now()));
    await page.goto('/');
    await tab(page, 'Analysis').click();
    await scrollToEnd(page);
    // Several cards need this figure, but the failure is told once, and one retry brings them all
    // back.
    await expect(page.getByText("Couldn't load this")).toHaveCount(1);
    await shot(page, 'refused');
    for (const text of ['Overall Accuracy', /answered so far/, 'Syllabus coverage']) {
      await expect(page.getByText(text)).toHaveCount(0);
    }
    mend();
    await button(page, 'Try again').click();
    await expect(page.getByText('Overall Accuracy')).toHaveCount(1);
    await expect(page.getByText(/answered so far/)).toHaveCount(1);
  });
});

test.describe('with old papers that also count under their subjects', () => {
  test.use({ data: 'demo', hasOtherForms: true });

  test('right and wrong are together what was attempted', async ({ page, service }) => {
    await start(page, service, noonOf(Date.now()));
    // So wide that three figures stand beside one another.
    await page.setViewportSize({ width: 412, height: 740 });
    // With the answer held back, the card can be measured while it waits. Filled, it may differ by
    // less than 5 pixels, so nothing below it jumps.
    const letGo = await holdBack(page, '**/profile/stats/*');
    await page.goto('/');
    await tab(page, 'Analysis').click();
    const overview = page
      .getByText('All-time overview')
      .locator('xpath=ancestor::*[contains(., "Asha")][1]');
    const { height } = (await overview.boundingBox())!;
    letGo();
    await expect(shown(page, 'Overall Accuracy')).toBeVisible();
    expect(Math.abs((await overview.boundingBox())!.height - height)).toBeLessThan(5);
    // Takes the first number in the tile: '1,234' loses its comma and gives 1234. A tile without a
    // digit gives 0, which the check on the right answers rules out.
    const figureOf = async (label: string) => {
      const tile = await shown(page, label).locator('..').textContent();
      return Number(/\d+/.exec(tile!.replace(',', '')));
    };
    await expect(shown(page, 'Wrong').locator('..')).toHaveText(/\d/);
    const correct = await figureOf('Correct');
    expect(correct).toBeGreaterThan(0);
    expect(correct + (await figureOf('Wrong'))).toBe(await figureOf('Attempted'));
  });
});
