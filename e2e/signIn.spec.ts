import type { Page } from '@playwright/test';
import { rajyaseva } from '../service/content/exams';
import { findByEmail } from '../service/state';
import { expect, shot, test } from './fixtures';
import { changeStorage } from './phone';

test.use({ hasOtherForms: true });

const GATE = 'Sign in to view your Revision Hub';

const heading = (page: Page, name: string) => page.getByRole('heading', { name });
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function fill(page: Page, fields: Record<string, string>) {
  for (const [label, text] of Object.entries(fields)) {
    // The screens below keep theirs.
    await page.getByLabel(label, { exact: true }).and(page.locator(':visible')).fill(text);
  }
}

async function openLogin(page: Page) {
  await page.goto('/');
  await page.getByRole('tab', { name: 'Revision' }).click();
  await press(page, 'Sign in');
  await expect(heading(page, 'Welcome Back')).toBeVisible();
}

test('a guest is told what is wrong until the sign-in succeeds', async ({ page }) => {
  // What a keyboard leaves of a small phone.
  await page.setViewportSize({ width: 360, height: 380 });
  await openLogin(page);
  for (const [email, password, error] of [
    ['asha@example', 'study-daily', 'Enter a valid email'],
    ['asha@example.com', '      ', 'Password is required'],
    ['asha@example.com', '12345', 'At least 6 characters'],
  ] as const) {
    await fill(page, { Email: email, Password: password });
    await press(page, 'Sign In');
    await expect(page.getByText(error)).toBeVisible();
  }

  await fill(page, { Password: 'study-nightly' });
  await press(page, 'Sign In');
  const refusal = page.getByRole('dialog', { name: 'Login failed' });
  await expect(refusal).toBeVisible();
  await refusal.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('alert')).toHaveText('Invalid email or password. Please try again.');
  await shot(page, 'refused');

  await fill(page, { Password: 'study-daily' });
  await expect(page.getByRole('alert')).toBeHidden();
  await press(page, 'Sign In');
  await expect(heading(page, 'Welcome Back')).toBeHidden();
  await expect(page.getByText(GATE)).toBeHidden();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('Time on app today')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Notifications, 3 unread' })).toBeVisible();
});

test('a registration closes the login below it too, and keeps the exam chosen as a guest', async ({
  page,
  service,
}) => {
  await changeStorage(page, { guestExamContext: rajyaseva });
  await openLogin(page);
  await page.getByRole('link', { name: 'Create one' }).click();
  const password = 'first-light';
  await fill(page, { Name: ' Sana ' });
  await page.keyboard.press('Enter');
  await page.keyboard.type('sana@example.com');
  await fill(page, { Password: password });
  await fill(page, { 'Confirm password': password });
  await press(page, 'Create Account');
  await expect(page.getByText(GATE)).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Revision' })).toBeVisible();
  const sana = { name: 'Sana', selectedExam: { dataName: rajyaseva.dataName } };
  expect(findByEmail(service.state, 'sana@example.com')?.profile).toMatchObject(sana);
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('राज्यसेवा परीक्षा').first()).toBeVisible();
});

test('whoever forgot the password finds the login again, which opens their own exam', async ({
  page,
  service,
}) => {
  const { email, password } = service.accounts[1]!;
  findByEmail(service.state, email)!.profile.selectedExam = rajyaseva;
  await openLogin(page);
  await page.getByRole('link', { name: 'Forgot password?' }).click();
  await fill(page, { Email: email });
  await press(page, 'Send Reset Link');
  await expect(heading(page, 'Reset link sent!')).toBeVisible();
  expect(Object.keys(service.state.passwordResets)).toHaveLength(1);

  await page.getByRole('link', { name: 'Back to Login' }).click();
  await fill(page, { Email: email, Password: password });
  await press(page, 'Sign In');
  await expect(page.getByText(GATE)).toBeHidden();
  await expect(heading(page, 'Welcome Back')).toBeHidden();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('राज्यसेवा परीक्षा').first()).toBeVisible();
});
