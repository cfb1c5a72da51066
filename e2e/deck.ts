import type { Page } from '@playwright/test';
import { expect } from './fixtures';

/** The right answers of the deck "Ten questions"; the first four are easy. */
const RIGHT = [
  'Patna',
  'Jaipur',
  'Bhopal',
  'Ranchi',
  'Kohima',
  'Aizawl',
  'Imphal',
  'Gangtok',
  'Agartala',
  'Panaji',
];

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** A tick for each question to answer rightly, a cross for a wrong answer, a flag to leave it open. */
async function answerAll(page: Page, plan: string, answer: (city: string) => Promise<void>) {
  for (const [index, mark] of [...plan].entries()) {
    await expect(page.getByText(new RegExp(`^${index + 1} / 10`))).toBeVisible();
    if (mark === '⚑') await button(page, 'Flag for review').click();
    else await answer(mark === '✓' ? RIGHT[index]! : 'Jaipur');
    if (index < 9) await button(page, 'Next question').click();
  }
}

/** In the test runner. */
export const answerTest = (page: Page, plan: string) =>
  answerAll(page, plan, (city) => page.getByRole('radio', { name: city }).click());

export async function submitTest(page: Page) {
  await button(page, 'Submit').click();
  const asked = page.getByRole('dialog', { name: 'Submit test?' });
  await asked.getByRole('button', { name: 'Submit' }).click();
  await expect(asked).toBeHidden();
}

/** In the practice runner. */
export const practise = (page: Page, plan: string) =>
  answerAll(page, plan, async (city) => {
    await page.getByRole('button', { name: new RegExp(city) }).click();
    await expect(page.getByRole('img', { name: /^(Right|Wrong)$/ }).first()).toBeVisible();
  });
