/*
 * Reads study material in a browser against a test service, from the app's side: a place and a
 * search kept through a change to dark, the voice, a lost connection, and markup that has to stay
 * text. The app's buttons and fields are reached through page, the text itself through the frame
 * that studyPage looks into. Each test starts signed in, with two storage keys set, and reaches a
 * material by openMaterial or openRoute. Answers and faults that a test needs are put in place
 * before the step that asks for them.
 */
import type { Page, Route } from '@playwright/test';
import type { FeedAnswers } from '../src/api/shapes/feed';
import type { StudyMaterial } from '../src/api/shapes/books';
import { ask, signIn as signInAside } from '../jest/serviceClient';
import { idOf } from '../service/bank';
import { civilServices } from '../service/content/exams';
import { HOSTILE } from '../service/content/reading/hostile';
import { materialRoute } from '../service/data/reading';
import { expect, shot, test } from './fixtures';
import { addVoice, changeStorage, openRoute } from './phone';

test.use({ data: 'reading', colorScheme: 'light' });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const studyPage = (page: Page) => page.frameLocator('iframe[title="Study material"]');
/**
 * A string is looked for as a part of the text. That is enough for 60 and 100, but 0 would also be
 * found in "60% read" and "100% read".
 */
const read = (page: Page, percent: number) => page.getByText(`${percent}% read`);

async function openMaterial(page: Page, name: Parameters<typeof materialRoute>[0]) {
  await openRoute(page, 'StudyMode', materialRoute(name));
  // The screen can stand before its frame has loaded, so the text inside the frame is what is
  // waited for.
  await studyPage(page).locator('#content').waitFor();
}

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-study-v1': '1', 'study-dock-hidden': '1' });
});

test('the place and the search outlive a change to dark, and the place a restart', async ({
  page,
}) => {
  await openMaterial(page, 'english');
  const html = studyPage(page).locator('html');
  // The share of the way that can be scrolled, not of the height: at a height of 5000 in a window
  // of 1000, a scrollY of 2400 gives 2400 / 4000, so 60.
  const percent = () =>
    html.evaluate(({ scrollHeight }) => Math.round((scrollY / (scrollHeight - innerHeight)) * 100));
  await button(page, 'Search in page').click();
  await page.getByPlaceholder('Search in page…').fill('basket');
  // The search has to have led the page to its match by now; a jump that came later would undo the
  // scroll to 60 below.
  await expect(studyPage(page).locator('.current')).toBeInViewport();
  await html.evaluate(({ scrollHeight }) => {
    // By the reader's own hand: the search has led the page before.
    dispatchEvent(new WheelEvent('wheel'));
    scrollTo(0, (scrollHeight - innerHeight) * 0.6);
  });
  await expect(read(page, 60)).toBeVisible();

  await page.emulateMedia({ colorScheme: 'dark' });
  await expect(html).toHaveClass('dark');
  await expect.poll(percent).toBe(60);
  await expect(studyPage(page).locator('.match').first()).toHaveText('basket');
  await expect(read(page, 60)).toBeVisible();
  await shot(page, 'dark');

  // Nothing scrolls by hand after this, so the 60 has to come from a place that was kept.
  await openMaterial(page, 'english');
  await expect(read(page, 60)).toBeVisible();
  await expect.poll(percent).toBe(60);
});

test('a search marks the words that are meant, however they are typed', async ({ page }) => {
  await openMaterial(page, 'marathi');
  await button(page, 'Search in page').click();
  const field = page.getByPlaceholder('Search in page…');
  // The first pair differs in its digits and in the length of a vowel, the second in a vowel and a
  // space at the end.
  for (const [typed, marked] of [
    ['1962 पासुन', '१९६२ पासून'],
    ['त्रिस्तरिय ', 'त्रिस्तरीय'],
  ] as const) {
    await field.fill(typed);
    await expect(studyPage(page).locator('.current')).toHaveText(marked);
  }
  await field.press('Enter');
  // The words go to whatever has the focus, so they land in the field only if Enter has left the
  // focus there.
  await page.keyboard.type('and on');
  await expect(field).toHaveValue(/and on$/);
});

test('the page follows the voice, also through a change to dark', async ({ page }) => {
  const text = 'Prices rose by 3.1 percent. Wages did not.';
  await page.route('**/api/books/study-material?*', async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as { data: StudyMaterial };
    const blocks: StudyMaterial['blocks'] = [
      { type: 'DEFINITION', term: 'Levy', meaning: 'A tax.' },
    ];
    const aids = { mnemonics: [], examTraps: [], comparisonTables: [] };
    const data = { ...answer.data, ...aids, studyMaterial: text, blocks };
    await route.fulfill({ response, json: { ...answer, data } });
  });
  await addVoice(page);
  // The number is the one shown afterwards, not that of the passage that ends. The passage is
  // taken off the window before its end is told, so that the next call waits for a new one instead
  // of ending the same one twice.
  const finishPassage = async (chunk: number) => {
    await page.waitForFunction(() => 'passage' in window);
    await page.evaluate(() => {
      const { passage } = window as unknown as { passage: SpeechSynthesisUtterance };
      delete (window as { passage?: object }).passage;
      passage.dispatchEvent(new Event('end'));
    });
    await expect(page.getByText(`Chunk ${chunk} of 4`)).toBeVisible();
  };
  await openMaterial(page, 'english');
  const spoken = studyPage(page).locator('.spoken');
  await button(page, 'Read aloud').click();
  await expect(page.getByText('Chunk 1 of 4')).toBeVisible();
  await expect(spoken).toHaveText(text);
  await page.emulateMedia({ colorScheme: 'dark' });
  await expect(studyPage(page).locator('html')).toHaveClass('dark');
  await expect(spoken).toHaveText(text);
  await shot(page, 'spoken');

  // Both functions still do their work and only note the call first. The handle points to the
  // living list in the frame, so jsonValue later reads what has been added since.
  const commands = await studyPage(page)
    .locator('body')
    .evaluateHandle(() => {
      const { setChunk, scrollToSection } = window.reader;
      const called: string[] = [];
      window.reader.setChunk = (start, end) => {
        called.push(`chunk ${start} ${end}`);
        setChunk(start, end);
      };
      window.reader.scrollToSection = (id) => {
        called.push(id);
        scrollToSection(id);
      };
      return called;
    });
  for (const chunk of [2, 3, 4]) await finishPassage(chunk);
  await expect(spoken).toHaveCount(0);
  // Chunks 2 to 4 have no place in the text, so each clears the mark with -1 -1. Only the first of
  // them also leads the page to the blocks.
  await expect
    .poll(() => commands.jsonValue())
    .toEqual(['chunk -1 -1', 'blocks', 'chunk -1 -1', 'chunk -1 -1']);
  await expect
    .poll(() =>
      studyPage(page)
        .locator('body')
        .evaluate(() => scrollY),
    )
    .not.toBe(0);
});

test('a material that was seen before opens without a connection', async ({ page, service }) => {
  const title = studyPage(page).getByText('THE TWO BASKETS');
  await openMaterial(page, 'english');
  await expect(title).toBeVisible();
  await changeStorage(page, {});
  // From here on the second opening has to show what the first one left behind.
  service.faults.add({ path: '*', refuse: true });
  await openMaterial(page, 'english');
  await expect(title).toBeVisible();
});

test('markup in a material, a highlight and the Feed is shown as it stands', async ({
  page,
  service,
}) => {
  // Collects signs that markup has run as script, from dialogs and from the console, and has to be
  // empty at the end.
  const alerts: string[] = [];
  page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    return dialog.dismiss();
  });
  // In the frame no dialog opens, and the browser says so.
  page.on('console', (message) => {
    if (message.text().includes('alert')) alerts.push(message.text());
  });
  const expectTextOnly = async () => {
    for (const frame of page.frames()) await expect(frame.locator('img[src="x"]')).toHaveCount(0);
  };

  const { token } = await signInAside(service);
  const route = materialRoute('hostile');
  const { subTopicId, collectionName, mainTopic, topicTitle: topic, title: subTopic } = route;
  const note = `Note ${HOSTILE}`;
  // The offsets cover one character, yet the mark has to show all of HOSTILE, so they alone cannot
  // place it.
  const marked = { text: HOSTILE, startOffset: 0, endOffset: 1, color: 'yellow', note };
  const place = { subTopicId, collectionName, mainTopic, topic, subTopic };
  const made = await ask(service, '/books/highlights', { token, body: { ...place, ...marked } });
  expect(made.status).toBe(200);
  await openMaterial(page, 'hostile');
  await expect(page.getByText(subTopic!, { exact: true }).first()).toBeVisible();
  await expect(studyPage(page).locator('mark')).toHaveText(HOSTILE);
  await studyPage(page).locator('mark').click();
  await expect(page.getByPlaceholder('Add a note…')).toHaveValue(note);
  await expectTextOnly();
  await shot(page, 'highlight');

  let count = 0;
  const dealOneOfEachType = async (asked: Route) => {
    const response = await asked.fetch({ postData: { limit: 100 } });
    const answer = (await response.json()) as FeedAnswers['getFeedPage'];
    const hostile = answer.data?.filter((card) => card.subTopicId === subTopicId) ?? [];
    // A Map keeps the last card of each type at the place of the first: types A, B, A give the
    // second A, then B.
    const data = [...new Map(hostile.map((card) => [card.type, card])).values()];
    count = data.length;
    await asked.fulfill({ response, json: { ...answer, data } });
  };
  await page.route('**/api/feed', dealOneOfEachType, { times: 1 });
  await changeStorage(page, { 'pl-nav-state-v1': null });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Feed' }).click();
  await page.getByText(/^1 \/ /).waitFor();
  // The count is set before the answer goes out, so it holds by the time card 1 is shown. With no
  // hostile cards it would be 0, and the loop would check nothing.
  expect(count).toBeGreaterThan(3);
  for (let card = 1; card <= count; card++) {
    await expect(page.getByText(new RegExp(`^${card} / `))).toBeVisible();
    await expect(page.getByText(HOSTILE).first()).toBeVisible();
    await expectTextOnly();
    if (card < count) await button(page, 'Next card').click();
  }
  await shot(page, 'feed');
  expect(alerts).toEqual([]);
});

test.describe('in material that others have written', () => {
  test.use({ data: 'other' });

  test('reading goes on past visual notes alone and a topic without material, and short notes count as read', async ({
    page,
  }) => {
    const { dataName } = civilServices;
    const [mainTopic, topicTitle] = ['Environment, Ecology and Biodiversity', 'Biodiversity'];
    const titles = ['Hotspots in pictures', 'Protected areas', 'Red List'];
    const subTopics = titles.map((subTopicTitle) => ({
      subTopicTitle,
      subTopicId: idOf(dataName, 'subject', mainTopic, topicTitle, subTopicTitle),
    }));
    const [first] = subTopics;
    const params = { mainTopic, topicTitle, subTopicId: first!.subTopicId, subTopics, dataName };
    await openRoute(page, 'StudyMode', params);
    await expect(page.getByText('🧱 5 visual notes')).toBeVisible();
    await expect(studyPage(page).getByText('Genes 33.33 · 33%')).toBeVisible();
    // With material the way on is a button in the frame; without, as for Protected areas, it is
    // one of the app's and names the next topic.
    await studyPage(page).getByRole('button', { name: 'Next topic' }).click();
    await expect(page.getByText('No study material for this topic yet.')).toBeVisible();
    await button(page, 'Next topic: Red List').click();
    await expect(studyPage(page).getByText('The Red List names nine groups.')).toBeVisible();
    // Nobody scrolls here: the short notes have to reach 100 on their own, within ten seconds.
    await expect(read(page, 100)).toBeVisible({ timeout: 10_000 });
    await expect(button(page, /^Quick check/)).toBeVisible();
  });
});
