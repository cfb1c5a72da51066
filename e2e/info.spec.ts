/*
 * Checks the information pages that can be opened without signing in, and the contact form for
 * guests and for a signed-in user. The pages are opened by route and left by their back button.
 * The form's tests go through refusals, failed and slow sends, and leaving halfway. They compare
 * what the fields still hold with what the service has stored.
 */
import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { openRoute } from './phone';

const back = (page: Page) => page.getByRole('button', { name: 'Go back' });

test('each page opens and leads back', async ({ page }) => {
  // Worked out for India's time zone, so that the date does not depend on where the test runs.
  const today = new Date().toLocaleDateString('en-IN', { timeZone: 'Asia/Kolkata' });
  // "as const" keeps each route a literal type, not just any string.
  for (const [route, title, text] of [
    ['About', 'About Us', 'Official government sources'],
    ['Terms', 'Terms and Conditions', `Last updated: ${today}`],
    ['Privacy', 'Privacy Policy', 'Last updated: July 11, 2026'],
    ['Contact', 'Contact Us', 'Send us a message'],
    ['Guide', 'Guide', 'How to use each feature'],
  ] as const) {
    await openRoute(page, route);
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(page.getByText(text, { exact: true })).toBeVisible();
    await shot(page, route);
    await back(page).click();
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    // Home has no back button, so the page is really gone and not just covered.
    await expect(back(page)).toBeHidden();
  }
});

test('the official links stand apart', async ({ page }) => {
  await openRoute(page, 'About');
  const links = page.getByText(/ — https:/);
  await expect(links).toHaveCount(5);
  // Only plain data comes back from the browser, so each box is turned into JSON there.
  const boxes = await links.evaluateAll((all) =>
    all.map((link) => link.getBoundingClientRect().toJSON() as DOMRect),
  );
  // The slice leaves out the first link, so "at" points to the one before: the second link comes
  // with 0 and is compared with boxes[0]. The gap must be more than 4 pixels.
  boxes.slice(1).forEach(({ top }, at) => expect(top - boxes[at]!.bottom).toBeGreaterThan(4));
});

test("the guide's sections open and close one by one", async ({ page }) => {
  await openRoute(page, 'Guide');
  // Looked up anew at each use, so it stands for whichever sections are open at that moment.
  const open = page.getByRole('button', { expanded: true });
  const section = (name: string) => page.getByRole('button', { name });
  await expect(page.getByRole('button', { expanded: false })).toHaveCount(9);

  await section('Daily Quiz').click();
  await section('Plan your days').click();
  // A list of patterns asks for exactly that many open sections, in this order. Opening the second
  // has not closed the first.
  await expect(open).toHaveText([/fresh set of questions/, /Timetable/]);
  await section('Daily Quiz').click();
  await expect(open).toHaveText([/Timetable/]);
});

const form = (page: Page) => ({
  name: page.getByRole('textbox', { name: 'Name' }),
  email: page.getByRole('textbox', { name: 'Email' }),
  message: page.getByRole('textbox', { name: 'Message' }),
  send: page.getByRole('button', { name: 'Send Message' }),
});
const SENT = "Message sent successfully! We'll get back to you soon.";

test("a guest's message survives a failed send and reaches the service once", async ({
  page,
  service,
}) => {
  await openRoute(page, 'Contact');
  const { name, email, message, send } = form(page);
  await name.fill('सुनीता');
  await message.fill('Question 12 has two right answers.');
  // The email is still empty, and the form says so.
  await send.click();
  await expect(page.getByText('Please provide your name and email')).toBeVisible();

  await email.fill('sunita@example.com');
  // Fails one request only, so the next send can succeed.
  service.faults.add({ path: '/feedback', status: 500, times: 1 });
  await send.click();
  await expect(page.getByText(/^Server error/)).toBeVisible();
  await shot(page, 'failed');
  // After the failure nothing has to be typed again.
  await expect(name).toHaveValue('सुनीता');
  await expect(email).toHaveValue('sunita@example.com');

  // The delay keeps the first send under way when the second click of the double click comes.
  service.faults.add({ path: '/feedback', delayMs: 500 });
  await send.dblclick();
  await expect(page.getByText(SENT)).toBeVisible();
  for (const field of [name, email, message]) await expect(field).toHaveValue('');
  // The whole list is compared, so a single entry shows that neither the failed send nor the
  // second click stored a message.
  expect(service.state.feedback).toEqual([
    {
      name: 'सुनीता',
      email: 'sunita@example.com',
      message: 'Question 12 has two right answers.',
      at: expect.any(String),
    },
  ]);
});

test('a message that was not sent is left only after a question', async ({ page }) => {
  await openRoute(page, 'Contact');
  const { message } = form(page);
  await message.fill('Half a thought');
  const question = page.getByRole('dialog', { name: 'Leave without saving?' });
  // The page's own button and the browser's way back must both raise the question.
  for (const leave of [
    () => page.getByRole('button', { name: 'Go back' }).click(),
    () => page.goBack(),
  ]) {
    await leave();
    await question.getByRole('button', { name: 'Keep writing' }).click();
    await expect(question).toBeHidden();
    // Keeping on writing leaves the text as it was, ready for the next way of leaving.
    await expect(message).toHaveValue('Half a thought');
  }
  await page.getByRole('button', { name: 'Go back' }).click();
  await question.getByRole('button', { name: 'Discard' }).click();
  await expect(message).toBeHidden();
});

test('a signed-in user writes under the own name, and goes on writing during a slow send', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await openRoute(page, 'Contact');
  const { name, email, message, send } = form(page);
  // The name comes from the account and cannot be changed here.
  await expect(name).toHaveValue('Asha Kulkarni');
  await expect(name).not.toBeEditable();
  await expect(email).not.toBeEditable();
  await send.click();
  await expect(page.getByText('Please enter a message')).toBeVisible();

  // One second is enough to write the next message before the first is answered.
  service.faults.add({ path: '/feedback', delayMs: 1000, times: 1 });
  await message.fill('First');
  await send.click();
  await message.fill('Second');
  await expect(page.getByText(SENT)).toBeVisible();
  // The success of the first send must not empty a field that has been written in since.
  await expect(message).toHaveValue('Second');

  await send.click();
  // This time the text is still the one that was sent, so the field is emptied.
  await expect(message).toHaveValue('');
  await expect(email).toHaveValue('asha@example.com');
  const sender = { name: 'Asha Kulkarni', email: 'asha@example.com' };
  // The time of each message is left out of the comparison, but their number and order count.
  expect(service.state.feedback).toMatchObject([
    { ...sender, message: 'First' },
    { ...sender, message: 'Second' },
  ]);
});
