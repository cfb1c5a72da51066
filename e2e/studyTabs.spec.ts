import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { swipe } from './phone';

const open = (page: Page, tab: string) => page.getByRole('tab', { name: tab, exact: true }).tap();
const shows = (page: Page, title: string) =>
  expect(page.getByRole('heading', { name: title }).first()).toBeInViewport({ ratio: 1 });

test('a guest begins with the subjects, and leaves the gate by a swipe or back', async ({
  page,
}) => {
  await page.goto('/');
  await open(page, 'Study');
  await shows(page, 'Subjects');
  for (const leave of [() => swipe(page, 'left', 'top'), () => page.goBack()]) {
    await open(page, 'Today');
    await shows(page, 'Sign in to see your day');
    await leave();
    await shows(page, 'Subjects');
  }
});

test('a user begins with the day, to which the way back leads', async ({ page, signIn }) => {
  await signIn(page);
  await open(page, 'Study');
  await shows(page, 'Today');
  await open(page, 'Exam');
  await shows(page, 'Exams');
  await open(page, 'eBooks');
  await shows(page, 'eBooks');
  await page.goBack();
  await shows(page, 'Today');
});
