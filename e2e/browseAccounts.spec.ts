/*
 * Checks that figures, marks, pins and ticks in the syllabus browser belong to the right chapter,
 * section and user, also when the service is slow or can't be reached. The tests work on both
 * ends: they tap through the page, and they read or change the state of the running service
 * directly. Faults added to the service last until the function they return is called. Navigation
 * is taken hold of before the start page loads, so that a test can send the app somewhere as
 * another screen would.
 */
import type { Page } from '@playwright/test';
import { wholeChapter } from '../service/data/syllabus';
import type { Service } from '../service/start';
import { browse, card, goDown } from './browse';
import { expect, shot, test } from './fixtures';
import { holdNavigation, navigate } from './navigation';
import { changeStorage, holdBack } from './phone';
import { expectArrows } from './sidewaysLine';

test.use({ data: 'syllabus' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const subtitle = (page: Page, text: string) => page.getByText(text, { exact: true });
const pinned = (page: Page) => button(page, 'Unpin from top');

/**
 * Reads what the service has stored for its first user, not what the page shows, so it tells
 * whether a tick has really arrived.
 */
const ticksOf = (service: Service) =>
  Object.values(service.state.users)[0]!.exams.cvn_content!.ticks.map(({ subTopic }) => subTopic);

test.beforeEach(async ({ page, signIn }) => {
  await holdNavigation(page);
  await signIn(page);
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await page.goto('/');
});

test('chapters of one name have figures of their own, and so have their readers', async ({
  page,
  service,
}) => {
  // History and Economy both have an "Introduction" with "Key terms" in it. Figures kept by title
  // alone would mix them up: here it is 73%, in Economy 100%.
  await browse(page, 'History', 'Introduction');
  await expect(subtitle(page, '2 items · 0/2 done · 73% accuracy · 5 left')).toBeVisible();
  await expect(card(page, 'Key terms')).toContainText('→ Re-read, then retry the 4 you missed');
  // The same chapter has other figures in this section: 16 left instead of 5. It stays open here
  // while the other section moves on.
  await page.getByRole('tab', { name: 'Exam', exact: true }).tap();
  await goDown(page, 'History', 'Introduction');
  await expect(subtitle(page, '2 items · 0/2 done · 50% accuracy · 16 left')).toBeVisible();
  await expect(card(page, 'Key terms')).not.toContainText('→');
  await page.getByRole('tab', { name: 'Subject', exact: true }).tap();
  // Only the section in front goes up.
  for (const title of ['History', 'All Subjects']) {
    await page.goBack();
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
  }
  await goDown(page, 'Economy', 'Introduction');
  await expect(subtitle(page, '2 items · 0/2 done · 100% accuracy · 12 left')).toBeVisible();
  await expect(card(page, 'Key terms')).toContainText('8 known');
  await shot(page, 'first-user');

  // This changes the service alone. The page learns that its session is gone from an answer of the
  // service, so the tick below is what brings it to light.
  for (const session of Object.values(service.state.sessions)) session.replaced = true;
  await page.getByRole('checkbox', { name: 'Sources' }).tap();
  await button(page, 'Got it').tap();
  // In both sections.
  await expect(subtitle(page, '2 items')).toHaveCount(2);
  // The "8 known" of the user before must be gone, not just be out of date.
  await expect(card(page, 'Key terms')).not.toContainText('known');
  await shot(page, 'guest');

  // What the next user meets before the service has said anything about him.
  const letGo = await holdBack(page, '**/profile/analytics/**');
  const { email, password } = service.accounts[1]!;
  await page.getByRole('link', { name: 'Sign in' }).tap();
  await page.getByLabel('Email', { exact: true }).fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await button(page, 'Sign In').tap();
  // The whole text has to match, so an accuracy left over from somebody else would fail here.
  await expect(subtitle(page, '2 items · 0/2 done')).toBeVisible();
  await expect(card(page, 'Key terms')).not.toContainText('known');
  letGo();
  await expect(subtitle(page, '2 items · 0/2 done · 33% accuracy · 17 left')).toBeVisible();
  await expect(card(page, 'Key terms')).toContainText('1 known');
  await shot(page, 'second-user');
});

test('what another screen points at is in sight and marked, whatever is filtered or still to come', async ({
  page,
  service,
}) => {
  const { mainTopic, topic } = wholeChapter;
  const sought = card(page, 'Rights of the accused');
  const point = () => {
    // The highlight is written in other capitals than the card's title, so finding the card can't
    // depend on case.
    const focus = {
      openMainTopic: mainTopic,
      openTopic: topic,
      highlight: 'RIGHTS of the accused',
    };
    const params = { section: 'subject', ...focus };
    return navigate(page, 'Tabs', { screen: 'Study', params: { screen: 'Subject', params } });
  };
  await changeStorage(page, { pl_browse_sort: 'low' });
  // The delay lets the app be pointed at the card first. The figures come afterwards and sort the
  // list anew, and the card has to stay in sight through that.
  const mend = service.faults.add({ path: '/profile/analytics*', delayMs: 1_500 });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Study' }).tap();
  await point();
  // The figures put it behind all others.
  await expect(page.getByText(/% accuracy/)).toBeVisible();
  await expect(sought).toBeInViewport({ ratio: 0.9 });
  mend();

  await page.getByRole('button', { name: /^Filter and sort/ }).tap();
  for (const name of [/^Tested/, /^Unticked/, /^How much of each/]) {
    await page.getByRole('button', { name }).tap();
  }
  await page.getByRole('button', { name: /^Show \d+ cards?$/ }).tap();
  // The filters have to remove the card first, or the second pointing would prove nothing.
  await expect(sought).toHaveCount(0);
  const filters = page.getByRole('button', { name: /^Clear filter/ });
  await expectArrows(page, filters.first(), button(page, 'Clear all'));
  // The very same target as before: it has to work again although nothing in the parameters has
  // changed.
  await point();
  await expect(sought).toBeInViewport({ ratio: 0.9 });
  await shot(page, 'marked');
});

test('a sixth pin springs back; without a connection nobody blames the shelf', async ({
  page,
  service,
}) => {
  const { mainTopic, topic } = wholeChapter;
  await browse(page, mainTopic, topic);
  // One item is pinned from the start, so four rounds make five. Waiting for the count matters: a
  // pinned item's button changes its name, and only then is the first "Pin to top" that of the
  // next item.
  for (let pins = 1; pins < 5; pins++) {
    await expect(pinned(page)).toHaveCount(pins);
    await button(page, 'Pin to top').first().tap();
  }
  await expect(pinned(page)).toHaveCount(5);
  await button(page, 'Pin to top').first().tap();
  const refusal = page.getByRole('dialog', { name: 'Pinned shelf is full' });
  await expect(refusal).toContainText('You can pin up to 5 items here. Unpin one first.');
  await shot(page, 'full');
  await refusal.getByRole('button', { name: 'OK' }).tap();
  // The refused pin is taken back, and none of the five had to make room for it.
  await expect(pinned(page)).toHaveCount(5);

  service.faults.add({ path: '*', refuse: true });
  await button(page, 'Pin to top').first().tap();
  // Some dialog has to be there before the next check, which would pass at once while none is
  // open.
  await expect(page.getByRole('dialog')).toBeVisible();
  await expect(refusal).toBeHidden();
  await shot(page, 'offline');
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).tap();
  await expect(pinned(page)).toHaveCount(5);
});

test('started without a connection it knows what it knew, and keeps a new tick', async ({
  page,
  service,
}) => {
  const { mainTopic, topic } = wholeChapter;
  await browse(page, mainTopic, topic);
  const done = subtitle(page, '15 items · 2/15 done · 84% accuracy · 46 left');
  await expect(done).toBeVisible();

  const mend = service.faults.add({ path: '*', refuse: true });
  // The reload clears the page's memory and every request is refused, so what shows from here on
  // was kept on the device.
  await page.reload();
  await browse(page, mainTopic, topic);
  await expect(page.getByRole('checkbox', { name: 'Right to freedom' })).toBeChecked();
  // It was practised, so the figures of the last run are there, or none are.
  const practised = card(page, 'Writs of the High Courts');
  await expect(practised).toBeVisible();
  await expect(practised).not.toContainText('Untested');
  await shot(page, 'away');
  const tick = page.getByRole('checkbox', { name: 'Fundamental duties' });
  await tick.tap();
  await expect(tick).toBeChecked();
  await page.getByRole('tab', { name: 'eBooks' }).tap();
  // A list that couldn't be loaded must not pass for an empty one.
  await expect(button(page, 'Try again')).toBeVisible();
  await expect(page.getByText('No books yet')).toBeHidden();
  await shot(page, 'no-books');
  await page.getByRole('tab', { name: 'Subject', exact: true }).tap();

  mend();
  // Only the service was refusing; the browser itself never went offline and so fires no such
  // event of its own.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  // The tick was made while nothing could be sent, so its arrival shows that it was kept and sent
  // later. That may take up to 20 seconds.
  await expect.poll(() => ticksOf(service), { timeout: 20_000 }).toContain('Fundamental duties');
  await expect(tick).toBeChecked();
});
