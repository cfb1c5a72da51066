import { expect, shot, test } from './fixtures';
import { changeStorage } from './phone';
import { jumpTo } from './today';

test.use({ data: 'arena' });

test('a past window far down the list is practised: its row tells so, and it is not taken for the one of today', async ({
  page,
  signIn,
  service,
  context,
}) => {
  await signIn(page);
  await changeStorage(page, { 'study-dock-hidden': '1', 'onboarding-practice-v1': '1' });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Play' }).tap();
  const { length: count } = service.requests;
  const asked = () => service.requests.slice(count).filter(({ path }) => /periods$/.test(path));

  const heading = page.getByRole('heading', { name: /^Past intervals [\d,]+ past tests$/ });
  const total = Number((await heading.innerText()).replace(/\D/g, ''));
  const title = `Daily Quiz #${total - 30}`;
  const practice = page.getByRole('button', { name: `Practice: ${title}`, exact: true });
  const { width, height } = page.viewportSize()!;
  await page.mouse.move(width / 2, height / 2);
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(practice).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [0] });

  const loaded = asked().length;
  const answerOne = async () => {
    await page.getByRole('button', { name: /^A\b/ }).first().tap();
    await expect(page.getByRole('img', { name: /^(Right|Wrong)$/ }).first()).toBeVisible();
    await page.goBack();
  };
  await practice.tap();
  await page.getByText(/^1 \/ 20/).waitFor();
  // A browser tells where the list is a moment after its last move, when it may be covered.
  await page.evaluate(() => {
    for (const part of document.querySelectorAll('div')) part.dispatchEvent(new Event('scroll'));
  });
  await answerOne();
  await expect(page.getByText('You: 1/20 attempted')).toBeInViewport();
  await expect(practice).toBeInViewport();
  // All rows came anew at once.
  expect(asked().length).toBe(loaded + 1);

  // It isn't today's, whose answers count while they wait on the phone.
  await page.getByRole('tab', { name: 'Study' }).tap();
  await jumpTo(page, 'Practice');
  await expect(page.getByText("Today's set is waiting")).toBeVisible();
  await shot(page, 'waiting');
  await page.getByRole('tab', { name: 'Play' }).tap();
  await page.mouse.wheel(0, -50_000);
  await page.getByRole('button', { name: /START$/ }).tap();
  await page.getByText(/^1 \/ 20/).waitFor();
  await context.setOffline(true);
  await answerOne();
  await page.getByRole('tab', { name: 'Study' }).tap();
  await expect(page.getByText('Attempted today ✓')).toBeVisible();
  await shot(page, 'attempted');
});
