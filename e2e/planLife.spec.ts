import type { Page } from '@playwright/test';
import { ask, signIn as openSession } from '../jest/serviceClient';
import { createBank } from '../service/bank';
import { planFor, planningContent } from '../service/data/planning';
import { expect, scrollTo, shot, test } from './fixtures';
import { holdNavigation, navigate } from './navigation';
import { changeStorage, logIn, openRoute, scroll } from './phone';

test.use({ data: 'planning', hasOtherForms: true });

const DAY = 86_400_000;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const text = (page: Page, shown: string) =>
  page.getByText(shown, { exact: true }).filter({ visible: true }).first();
const row = (page: Page, title: string) => button(page, title).locator('..');

test('a tick whose answer is lost stays, on the next day and on Home, and the plan on track', async ({
  page,
  service,
  signIn,
}) => {
  // Noon in India, away from midnight everywhere.
  const noon = new Date().setUTCHours(6, 30, 0, 0);
  service.clock.set(noon);
  await page.clock.install({ time: noon });
  await holdNavigation(page);
  await signIn(page, service.accounts[1]);
  await button(page, 'Mixed Practice').waitFor();
  await navigate(page, 'SyllabusPlanner');
  await button(page, 'N per day').tap();
  await button(page, 'Next').tap();
  await button(page, 'Next').tap();
  await button(page, 'Start plan').tap();

  // The service takes the tick, but its answer gets lost: sent again, the tick must stay.
  service.faults.add({ path: '/study-progress/toggle', loseAnswer: true, times: 1 });
  const isLost = page.waitForEvent('requestfailed');
  await row(page, 'Preamble Polity › Constitution')
    .getByRole('button', { name: /^Mark as/ })
    .tap();
  await expect(text(page, '1/6')).toBeVisible();
  const sent = () => service.requests.filter(({ path }) => path.startsWith('/study-progress/'));
  // Only then does the pause before the next try begin.
  await isLost;
  const statuses = async () => {
    await page.clock.runFor(5_000);
    return sent().map(({ status }) => status);
  };
  await expect.poll(statuses).toEqual([undefined, 200]);
  // The list that follows must be there before a day passes: it would be taken for a lost one.
  const isListed = () => {
    const { requests } = service;
    const mark = requests.findIndex(({ path }) => path === '/study-progress/mark');
    return requests.slice(mark).some(({ path, status }) => path === '/study-progress' && status);
  };
  await expect.poll(isListed).toBe(true);

  service.clock.advance(DAY);
  await page.clock.fastForward(DAY);
  await expect(text(page, 'Day 2 of 9')).toBeVisible();
  await expect(text(page, '1/6')).toBeVisible();
  await expect(text(page, 'On track')).toBeVisible();
  await expect(page.getByText(/no longer fit/)).toHaveCount(0);
  await shot(page, 'second-day');

  await page.goBack();
  await scroll(page);
  await expect(text(page, '1/6')).toBeVisible();
});

test('laid out anew in the evening, a plan leaves nobody late, and its streak outlives a sign-out', async ({
  page,
  service,
}) => {
  /** Of January 2027, whose 12th is a Tuesday, in India. */
  const at = (day: number, time: string) => Date.parse(`2027-01-${day}T${time}+05:30`);
  const [, account] = service.accounts;
  const plan = planFor(createBank(planningContent()[0]!), { ticks: [] } as never, '2027-01-12', 2);

  async function send(moment: number, path: string, body: object) {
    service.clock.set(moment);
    const { token } = await openSession(service, account);
    expect(await ask(service, path, { token, body })).toMatchObject({ status: 200 });
  }
  await send(at(12, '08:00'), '/syllabus-plan', plan);
  // One of the two chapters of each day is studied, on the third day both.
  for (const [index, { mainTopic, topic, subTopic, plannedDate }] of plan.items.entries()) {
    if (index === 1 || index === 3) continue;
    const tick = { level: 'subtopic', mainTopic, topic, subTopic };
    await send(Date.parse(`${plannedDate}T20:00+05:30`), '/study-progress/mark', tick);
  }

  service.clock.set(at(14, '21:00'));
  await page.clock.install({ time: at(14, '21:00') });
  await page.request.post('/api/auth/login', { data: account });
  await page.goto('/');
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openRoute(page, 'SyllabusPlanner');
  await expect(text(page, 'Behind by 2')).toBeVisible();
  await button(page, 'Rebalance').first().tap();
  await expect(text(page, "Nothing left for today. You're all caught up.")).toBeVisible();
  await shot(page, 'evening');

  await page.goto('about:blank');
  service.clock.set(at(15, '08:00'));
  await page.clock.setSystemTime(at(15, '08:00'));
  await openRoute(page, 'SyllabusPlanner');
  await expect(text(page, 'On track')).toBeVisible();
  async function expectStreak() {
    const figures = ['Current streak 3d best 3d', 'Days cleared 33% 1/3 days'];
    for (const figure of [...figures, /showed up 100% of days$/]) {
      await scrollTo(page, page.getByLabel(figure));
    }
  }
  await expectStreak();

  await button(page, 'Go back').tap();
  await page.getByRole('tab', { name: 'Analysis' }).tap();
  await button(page, 'Logout').tap();
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).tap();
  await expect(page.getByText('Sign in to view your analysis')).toBeVisible();
  await logIn(page, account!);
  await expect(page.getByText(account!.email)).toBeVisible();
  await openRoute(page, 'SyllabusPlanner');
  await expect(text(page, 'On track')).toBeVisible();
  await expectStreak();
  await shot(page, 'signed-in-again');
});
