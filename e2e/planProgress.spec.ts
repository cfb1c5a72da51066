import type { Locator, Page } from '@playwright/test';
import { ask, signIn as openSession } from '../jest/serviceClient';
import { planOf, unit } from '../jest/samplePlan';
import { addDays } from '../service/days';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { changeStorage } from './phone';
import { jumpTo } from './today';

test.use({ data: 'planning', hasOtherForms: true });

const today = () => new Date().toLocaleDateString('en-CA', { timeZone: 'Asia/Kolkata' });

const SUBTOPICS = { Preamble: 'Polity', Banking: 'Economy', Rights: 'Polity', Budget: 'Economy' };

/** Plans one subtopic for each day from `start` on, and gives a way to tick them on another phone. */
async function plan(service: Service, start: string) {
  const { token } = await openSession(service);
  const items = Object.entries(SUBTOPICS).map(([subTopic, subject], index) => ({
    ...unit(subTopic, subject, 30),
    subTopicId: null,
    weight: 1,
    plannedDate: addDays(start, index),
  }));
  const dates = { startDate: start, endDate: addDays(start, 9) };
  const body = planOf({ ...dates, items });
  expect(await ask(service, '/syllabus-plan', { token, body })).toMatchObject({ status: 200 });
  return async (subTopic: keyof typeof SUBTOPICS) => {
    const { mainTopic, topic } = unit(subTopic, SUBTOPICS[subTopic]);
    const mark = { level: 'subtopic', mainTopic, topic, subTopic };
    await ask(service, '/study-progress/toggle', { token, body: mark });
  };
}

async function openCard(page: Page, service: Service) {
  await page.request.post('/api/auth/login', { data: service.accounts[0] });
  await page.goto('/');
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Study' }).tap();
  await jumpTo(page, 'Progress');
}

const button = (page: Page, name: string) => page.getByRole('button', { name }).first();
const chart = (page: Page) => page.getByRole('img', { name: 'Drag across the chart' }).first();
const reading = (page: Page) => page.getByRole('slider', { name: 'Day' }).first();
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).first();

/** Draws a finger over the chart, from its middle, and lifts it. */
async function drag(page: Page, on: Locator, by: { x?: number; y?: number }) {
  const box = (await on.boundingBox())!;
  const finger = await page.context().newCDPSession(page);
  for (const part of [0, 0.1, 0.2, 0.4, 0.6, 0.8, 1]) {
    const x = box.x + box.width / 2 + part * (by.x ?? 0);
    const y = box.y + box.height / 2 + part * (by.y ?? 0);
    const type = part ? 'touchMove' : 'touchStart';
    await finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
  }
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await finger.detach();
}

test('the card follows what is ticked', async ({ page, service }) => {
  const tick = await plan(service, addDays(today(), -1));
  await openCard(page, service);
  await expect(page.getByText('1 behind', { exact: true }).first()).toBeVisible();
  for (const [subTopic, badge] of [
    // Banking is for today, which isn't over.
    ['Preamble', 'On plan'],
    ['Banking', 'On plan'],
    ['Rights', '1 ahead'],
  ] as const) {
    await tick(subTopic);
    await page.reload();
    await jumpTo(page, 'Progress');
    await expect(page.getByText(badge, { exact: true }).first()).toBeVisible();
  }
  await shot(page, 'ahead');
});

test('a finger reads the days, and still scrolls the page', async ({ page, service }) => {
  await plan(service, addDays(today(), -4));
  await openCard(page, service);
  await expect(reading(page)).toHaveAttribute('aria-valuetext', /today, Plan 4, Studied 0/);

  await chart(page).scrollIntoViewIfNeeded();
  await drag(page, chart(page), { x: 200 });
  await expect(reading(page)).toHaveAttribute('aria-valuenow', '9');
  await expect(reading(page)).toHaveAttribute('aria-valuetext', /Plan 4, Studied —$/);
  await reading(page).press('ArrowLeft');
  await expect(reading(page)).toHaveAttribute('aria-valuenow', '8');
  await tab(page, "That day's own work").click();
  await expect(reading(page), 'back at today').toHaveAttribute('aria-valuenow', '4');

  const before = (await chart(page).boundingBox())!.y;
  await drag(page, chart(page), { y: -150 });
  await expect.poll(async () => (await chart(page).boundingBox())!.y).toBeLessThan(before - 50);
});

test('what could not be loaded is neither a missing plan nor a 0', async ({ page, service }) => {
  await plan(service, addDays(today(), -1));
  const mendTicks = service.faults.add({ path: '/study-progress', status: 500 });
  const mendAnswers = service.faults.add({ path: '/profile/daily-progress*', status: 500 });
  await openCard(page, service);
  const retry = button(page, 'Try again');
  await expect(retry).toBeVisible();
  await expect(page.getByText('No plan to measure against yet')).toHaveCount(0);

  mendTicks();
  await retry.click();
  await expect(page.getByText('1 behind', { exact: true }).first()).toBeVisible();
  await tab(page, 'Questions').click();
  await expect(page.getByText("Your answers couldn't be loaded.")).toBeVisible();
  mendAnswers();
  await retry.click();
  await expect(page.getByText('Accuracy ·')).toBeVisible();
});
