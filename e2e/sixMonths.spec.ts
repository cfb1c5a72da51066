import type { Page } from '@playwright/test';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { askAs, changesOf } from './organisers';
import { changeStorage, openTool } from './phone';

test.use({ data: 'empty', locale: 'en-US' });

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const PATH = '/six-month-challenge';
const START = `${PATH}/start`;
const MORNING = Date.parse('2026-03-10T09:00:00+05:30');

/** At a moment of the service, while the phone's clock may show another. */
async function openChallenge(page: Page, service: Service, at: number, phoneAt = at) {
  service.clock.set(at);
  await page.clock.install({ time: phoneAt });
  await page.request.post('/api/auth/login', { data: service.accounts[0] });
  await page.goto('/');
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openTool(page, '6 Month Challenge', 'Revision');
}

const tap = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).first().tap();

async function confirmTyped(page: Page, phrase: string, label: string) {
  const dialog = page.getByRole('dialog');
  const field = dialog.getByRole('textbox');
  const confirm = dialog.getByRole('button', { name: label, exact: true });
  await expect(confirm).toBeDisabled();
  const size = page.viewportSize()!;
  // What a keyboard leaves of a small phone.
  await page.setViewportSize({ width: 360, height: 380 });
  await field.fill(phrase);
  for (const part of [field, confirm]) await expect(part).toBeInViewport({ ratio: 1 });
  await confirm.tap();
  await expect(dialog).toHaveCount(0);
  await page.setViewportSize(size);
}

test('forty days run by the clock of the service, and begin anew as they were', async ({
  page,
  service,
}) => {
  service.clock.set(MORNING);
  const send = await askAs(service);
  const commitments = { will: ['Read one chapter a day'], wont: ['Phone at the desk'] };
  const endAt = new Date(MORNING + 40 * DAY).toISOString();
  await send(START, { endAt, goal: 'Mains', commitments });

  const now = MORNING + 10 * DAY + 5.5 * HOUR;
  await openChallenge(page, service, now, now - HOUR);
  await expect(page.getByText('Day 11 of 40')).toBeVisible();
  await expect(page.getByText(/^29\s*Days$/i)).toBeVisible();
  await expect(page.getByText(/^18\s*Hours$/i)).toBeVisible();
  await expect(page.getByText(/^25\.57\d{3}%$/)).toHaveCount(2);
  await expect(page.getByText('Month 1')).toHaveCount(0);
  await shot(page, 'running');

  await tap(page, 'Restart from now');
  await confirmTyped(page, ' restart', 'Restart');
  await expect(page.getByText('Day 1 of 40')).toBeVisible();
  await expect(page.getByText('Mains', { exact: true })).toHaveCount(2);
  for (const promise of ['Read one chapter a day', 'Phone at the desk']) {
    await expect(page.getByText(promise)).toBeVisible();
  }
  await expect(page.getByText('Attempt 1 · stopped on day 11 of 40')).toBeVisible();
  await expect(page.getByText('25.6%', { exact: true })).toHaveCount(2);
  await expect(page.getByText(/ · lasted 10 days · was set to end Apr 19, 2026$/)).toBeVisible();

  // Another phone has given it up meanwhile.
  const sendNow = await askAs(service);
  await sendNow(PATH, undefined, 'DELETE');
  await tap(page, 'Give up');
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill('give up');
  await dialog.getByRole('button', { name: 'Give up' }).tap();
  await expect(page.getByText('No challenge is running.')).toBeVisible();
  await tap(page, 'OK');
  await expect(page.getByText('2 across 1 challenge')).toBeVisible();
});

test('a challenge lasts some months, until an exam or until a date', async ({ page, service }) => {
  service.clock.set(MORNING);
  const send = await askAs(service);
  for (const [name, days] of [
    ['Mains', 200],
    ['Prelims', 80],
    ['Mock test', 6],
  ] as const) {
    const examDateTime = new Date(MORNING + days * DAY).toISOString();
    await send('/countdowns', { name, examDateTime });
  }
  service.faults.add({ path: PATH, status: 500, times: 1 });
  await openChallenge(page, service, MORNING);
  await expect(page.getByText('Could not load your challenge')).toBeVisible();
  await expect(page.getByText('Start your challenge')).toHaveCount(0);
  await tap(page, 'Try again');

  await expect(page.getByText('Starting now would end on Sep 10, 2026')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Until/ })).toHaveText([
    /Until Prelims/,
    /Until Mains/,
  ]);
  await tap(page, '3 months');
  await expect(page.getByText('Starting now would end on Jun 10, 2026')).toBeVisible();
  await page.getByRole('textbox', { name: /^What is it for/ }).fill('Finish the syllabus');
  service.faults.add({ path: START, status: 400, message: 'Not today.', times: 1 });
  await tap(page, 'Start now');
  await expect(page.getByText('Not today.')).toBeVisible();
  await tap(page, 'OK');
  // A refusal leaves the form as it was.
  await expect(page.getByRole('textbox')).toHaveValue('Finish the syllabus');
  await tap(page, 'Start now');
  await expect(page.getByText('3 Month Challenge')).toBeVisible();
  await expect(page.getByText('Month 3', { exact: true })).toBeVisible();
  await tap(page, 'Give up');
  await confirmTyped(page, 'GIVE UP', 'Give up');

  await tap(page, 'Until Prelims');
  await tap(page, 'Start now');
  await expect(page.getByText('Day 1 of 80')).toBeVisible();
  await expect(page.getByText('Prelims', { exact: true })).toBeVisible();
  await tap(page, 'Give up');
  await confirmTyped(page, 'GIVE UP', 'Give up');

  await tap(page, 'Pick a date');
  await tap(page, '30d');
  await tap(page, 'Friday, Apr 10, 2026');
  await tap(page, '23:59');
  await expect(page.getByText('Starting now would end on Apr 10, 2026, 11:59 PM')).toBeVisible();
  await shot(page, 'date');
  await tap(page, 'Start now');
  await expect(page.getByText('Day 1 of 32')).toBeVisible();
  expect(changesOf(service, START)).toBe(3);
});

test('two texts on the screen are one question before it is left', async ({ page, service }) => {
  service.clock.set(MORNING);
  const send = await askAs(service);
  await send(START, { months: 6, goal: 'Mains' });
  await openChallenge(page, service, MORNING);
  const [goal, promise] = ['What is this for?', 'I will…'].map((name) => page.getByLabel(name));
  const write = async () => {
    await tap(page, 'Edit what this challenge is for');
    await goal!.fill('Mains and interview');
    await tap(page, 'Write it down');
    await promise!.fill('Read one chapter a day');
  };
  await write();
  await page.goBack();
  const question = page.getByRole('dialog', { name: 'Leave without saving?' });
  await question.getByRole('button', { name: 'Discard' }).tap();
  await expect(page.getByRole('tab', { name: 'Revision' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Neither is there again.
  await page.getByRole('button', { name: /^6 Month Challenge/ }).tap();
  await tap(page, 'Edit what this challenge is for');
  await expect(goal!).toHaveValue('Mains');
  await tap(page, 'Write it down');
  await expect(promise!).toHaveValue('');
});
