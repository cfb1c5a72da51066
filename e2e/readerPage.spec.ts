/*
 * Tries the page inside the reader's frame: openReader hands it a text with highlights and blocks,
 * command calls one of its functions, and heard gives back the messages of one type that it has
 * sent. Those tell the place, a selection or a tapped highlight. Places in the text are indexes
 * into INTRO and LONG, so a test works out what it expects from the same string the page was
 * given. Where the page's clock is used, it is installed before openReader.
 */
import type { Page, Route } from '@playwright/test';
import type { StudyHighlight } from '../src/api/shapes/books';
import { HOSTILE } from '../service/content/reading/hostile';
import { expect, test } from './fixtures';
import { openReader } from './readerPage';

const INTRO = `Fundamental rights ${HOSTILE}\n-----\nमूलभूत अधिकार सर्वांना आहेत.\n`;
/**
 * The 400 added lines are alike, so indexOf finds a word in the first of them and lastIndexOf in
 * the last, far below the screen. INTRO stands at the very start, so an index into LONG holds for
 * INTRO too.
 */
const LONG = INTRO + 'Every citizen can go to the court. न्यायालय दाद देते.\n'.repeat(400);

/**
 * The place is that of the first find: "rights" stands after "Fundamental " and gets 12 to 18. For
 * a later find, or for words that are not in the text, the caller gives its own offsets.
 */
const highlight = (text: string, fields: object = {}) =>
  ({
    _id: text,
    text,
    color: 'yellow',
    startOffset: LONG.indexOf(text),
    endOffset: LONG.indexOf(text) + text.length,
    ...fields,
  }) as StudyHighlight;

/** Selects in the page's text from the first of these to the end of the second. */
const select = (page: Page, from: string, to: string) =>
  page
    .frameLocator('iframe')
    .locator('#content')
    .evaluate(
      (content, [first, last]) => {
        const nodeWith = (text: string) => {
          const texts = document.createTreeWalker(content, NodeFilter.SHOW_TEXT);
          // Walks on until currentNode holds the words, which have to lie within one text node.
          while (!texts.nextNode()?.textContent?.includes(text));
          return texts.currentNode as Text;
        };
        const start = nodeWith(first);
        const end = nodeWith(last);
        // Anchor at the end, focus at the start, as in a selection drawn backwards: the page has
        // to put the two in order before it tells them.
        getSelection()!.setBaseAndExtent(
          ...[end, end.data.indexOf(last) + last.length, start, start.data.indexOf(first)],
        );
      },
      [from, to] as const,
    );

test('a short text is at its end at once, and is shown as it stands', async ({ page }) => {
  const { frame, heard } = await openReader(page, {
    text: INTRO,
    hls: [highlight(HOSTILE)],
  });
  // Before its frame had a size, the page may have said otherwise.
  const last = { type: 'scroll', pct: 0, atTop: true, atEnd: true };
  // All of the text fits, so the page is at its top and its end at once while pct stays 0.
  await expect.poll(async () => (await heard('scroll')).at(-1)).toEqual(last);
  // The comparison is sign by sign; toHaveText would let differences in white space pass.
  expect(await frame.locator('#content').evaluate((content) => content.textContent)).toBe(INTRO);
  await expect(frame.locator('mark')).toHaveText(HOSTILE);
  await expect(frame.locator('img')).toHaveCount(0);
});

/**
 * Nine times as high as wide, so once it has come the page no longer fits and its end is out of
 * sight.
 */
const svg = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 9"/>';
for (const [fate, finish, atEnd] of [
  ['comes late', (route) => route.fulfill({ contentType: 'image/svg+xml', body: svg }), false],
  ['fails', (route) => route.abort(), true],
  ['never comes', () => {}, true],
] as [string, (route: Route) => void, boolean][]) {
  test(`a short page waits for a picture that ${fate}`, async ({ page }) => {
    let picture!: Route;
    // A route that is neither answered nor aborted keeps its request open until finish is called.
    await page.route('https://pictures.example/*', (route) => void (picture = route));
    await page.clock.install();
    const { heard } = await openReader(page, {
      text: INTRO,
      blocks: [{ type: 'IMAGE', url: 'https://pictures.example/map.svg' }],
    });
    const last = async () => (await heard('scroll')).at(-1);
    await expect.poll(last).toMatchObject({ atEnd: true, isLoading: true });
    // At 20 seconds the page still waits for the picture; 10 more let it give up on one that never
    // comes.
    await page.clock.runFor(20_000);
    expect(await last()).toMatchObject({ isLoading: true });
    await finish(picture);
    if (fate === 'never comes') await page.clock.runFor(10_000);
    await expect.poll(last).toEqual({ type: 'scroll', pct: 0, atTop: true, atEnd });
  });
}

test('a selection is told with its place, signs of a hidden rule included', async ({ page }) => {
  await page.clock.install();
  const { frame, command, heard } = await openReader(page, {
    text: LONG,
    hls: [highlight('rights')],
  });
  await select(page, 'rights', 'मूलभूत');
  await page.clock.runFor(1000);
  await command('setHighlightMode', true);
  await page.clock.runFor(1000);
  // A keyboard takes its time from step to step.
  await frame.locator('#content').focus();
  await page.keyboard.down('Shift');
  await select(page, 'rights', 'मूलभूत');
  await page.clock.runFor(5000);
  // Nothing is told of the selection made before highlight mode was on, nor of the one made while
  // Shift is still held.
  expect(await heard('select')).toEqual([]);
  await select(page, 'damental', 'मूलभूत');
  await page.keyboard.up('Shift');
  await page.clock.runFor(1000);
  await expect.poll(() => heard('select')).toHaveLength(1);

  const start = LONG.indexOf('damental');
  const end = LONG.indexOf('मूलभूत') + 'मूलभूत'.length;
  const text = LONG.slice(start, end);
  // The rule is not shown as signs, yet it counts: without it the text would be shorter than end
  // minus start.
  expect(text).toContain('\n-----\n');
  expect(await heard('select')).toEqual([{ type: 'select', text, start, end }]);
});

test('a selection that leaves the text is told up to its end', async ({ page }) => {
  const { frame, heard } = await openReader(page, {
    text: INTRO,
    hlMode: true,
    blocks: [{ type: 'FACT', title: 'Remember', text: 'Article 32' }],
  });
  const start = INTRO.indexOf('सर्वांना');
  for (const [from, to] of [
    ['सर्वांना', 'Article'],
    ['Remember', 'Article'],
    ['सर्वांना', 'Visual Notes'],
    // As "Select all" does.
    [INTRO.slice(0, 8), 'Article'],
  ] as const) {
    await frame.locator('body').evaluate(
      (body, [first, last]) => {
        const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
        texts.currentNode = body.querySelector('#content')!;
        const find = (words: string) => {
          while (!texts.currentNode.nodeValue?.includes(words)) texts.nextNode();
          return [texts.currentNode, texts.currentNode.nodeValue.indexOf(words)] as const;
        };
        // The walker only goes forward, so the first words are looked for before the last ones,
        // and these from there on.
        const begin = find(first);
        getSelection()!.setBaseAndExtent(...find(last), ...begin);
      },
      [from, to] as const,
    );
    // No message can be waited for where none should come, so each selection gets a second of real
    // time.
    await page.waitForTimeout(1000);
  }
  const selection = { type: 'select', text: INTRO.slice(start), start, end: INTRO.length };
  // Only the two that begin at "सर्वांना" are told, both cut off at the text's end. The one
  // outside the text and the one from its very start send nothing.
  expect(await heard('select')).toEqual([selection, selection]);
});

test('a tap on a highlight tells which, also where a match covers it', async ({ page }) => {
  const { frame, command, heard } = await openReader(page, {
    text: LONG,
    hls: [highlight('rights')],
  });
  // The match covers "right" within the highlight "rights", although it is typed in capitals.
  await command('setSearch', 'RIGHT', LONG.indexOf('right'));
  await frame.locator('.current').tap();
  await frame.getByText('Fundamental').tap({ position: { x: 10, y: 10 } });
  await command('setHighlights', [highlight('अधिकार', { _id: 'second' })]);
  await frame.locator('mark').tap();
  expect((await heard('tapHighlight')).map(({ id }) => id)).toEqual(['rights', 'second']);
});

test('a highlight within another has a tap of its own, and is led to wherever it lies', async ({
  page,
}) => {
  await page.clock.install();
  const from = LONG.lastIndexOf('Every citizen');
  const outer = highlight('outer', { text: '', startOffset: from, endOffset: from + 40 });
  // Characters 6 to 13 of the line are "citizen"; the outer 40 run past the full stop into the
  // Marathi sentence.
  const inner = { ...outer, _id: 'inner', startOffset: from + 6, endOffset: from + 13 };
  // Nothing of it can be seen: the others lie before it in the list.
  const hidden = { ...outer, _id: 'hidden' };
  const { frame, command, heard } = await openReader(page, {
    text: LONG,
    hls: [outer, inner, hidden],
  });
  // The found mark goes away with time, so the clock stands still while it is looked at and
  // tapped.
  await page.clock.pauseAt(Date.now() + 60_000);
  await command('scrollToHighlight', 'inner');
  await expect(frame.locator('.found')).toHaveText('citizen');
  await expect(frame.locator('.found')).toBeInViewport();
  await frame.locator('.found').tap();
  expect(await heard('tapHighlight')).toMatchObject([{ id: 'inner' }]);

  await page.clock.runFor(5000);
  await command('scrollTop');
  await command('scrollToHighlight', 'hidden');
  // This highlight has the same 40 characters as the outer one, and the inner one cuts them into
  // three pieces, all of which have to be marked as found.
  await expect(frame.locator('.found')).toHaveText(['Every ', 'citizen', / can go to the court/]);
  await command('setHighlights', [outer]);
  await expect(frame.locator('mark')).toHaveText(/^Every citizen can/);
});

test('the place is told and found again, and marking alone does not move it', async ({ page }) => {
  const { frame, command, heard } = await openReader(page, { text: LONG });
  const lastPlace = async () => (await heard('scroll')).pop();
  await command('scrollToPercent', 60);
  await expect.poll(lastPlace).toMatchObject({ pct: 60, atTop: false, atEnd: false });

  const inView = frame.locator('.match').filter({ visible: true });
  await command('setSearch', 'citizen', -1);
  await expect(inView.first()).toBeAttached();
  await command('setSearch', '', -1);
  await expect(frame.locator('.match')).toHaveCount(0);
  await command('setChunk', -1, -1);

  // Gives the first line whose lower edge is still below the top of the window. Unlike a distance
  // in pixels, its number stays comparable when a larger font changes the heights.
  const lineOnTop = () =>
    frame.locator('#content').evaluate((content) => {
      const lines = [...content.children];
      return lines.findIndex((line) => line.getBoundingClientRect().bottom > 0);
    });
  const line = await lineOnTop();
  await command('setTypography', 24, 1.8);
  await expect(frame.locator('#content > div').nth(line)).toHaveCSS('font-size', '24px');
  // The last line has to have the new size too, or the place would be compared halfway through the
  // change.
  await expect(frame.locator('#content > div').last()).toHaveCSS('font-size', '24px');
  expect(await lineOnTop()).toBe(line);

  await command('scrollBottom');
  // Something above the page grows while it is on its way.
  await page.setViewportSize({ width: 360, height: 700 });
  await expect.poll(lastPlace).toMatchObject({ pct: 100, atEnd: true });
});

test('the Tab key goes to the text, then to what is marked on the screen, and reads nothing', async ({
  page,
}) => {
  const end = LONG.lastIndexOf('citizen');
  const far = highlight('citizen', { _id: 'far', startOffset: end, endOffset: end + 7 });
  // Takes in the first line's break and three signs of the next line, yet Tab has to stop at it
  // only once.
  const twoLines = highlight('', { startOffset: 0, endOffset: LONG.indexOf('\n') + 4 });
  const { frame, command, heard } = await openReader(page, {
    text: LONG,
    hls: [twoLines, highlight('अधिकार'), far],
  });
  const focused = () => frame.locator('body').evaluate(() => document.activeElement!.textContent);
  const lastPlace = async () => (await heard('scroll')).pop();
  // The text far below has been painted, too.
  await command('scrollToHighlight', 'far');
  await expect(frame.getByText('citizen').last()).toBeInViewport();
  // While the page still glides there, it can go on by some pixels.
  await expect(async () => {
    await command('scrollToPercent', 0);
    expect(await lastPlace()).toMatchObject({ pct: 0, atTop: true });
  }).toPass();

  await page.keyboard.press('Tab');
  await expect(frame.locator('#content')).toBeFocused();
  await page.keyboard.press('Tab');
  expect(await focused()).toMatch(/^Fundamental/);
  await page.keyboard.press('Tab');
  expect(await focused()).toBe('अधिकार');
  await page.keyboard.press('Enter');
  expect(await heard('tapHighlight')).toMatchObject([{ id: 'अधिकार' }]);
  expect(await lastPlace()).toMatchObject({ pct: 0 });

  await page.keyboard.press('Tab');
  await expect(frame.getByRole('button', { name: 'Flash' })).toBeFocused();
  // The focus has brought the page to its end, not reading, and isLed tells the two apart.
  await expect.poll(lastPlace).toMatchObject({ atEnd: true, isLed: true });

  // Whoever has come near the end by reading goes on by Tab without leaving anything out.
  await frame.locator('#content').focus();
  // In the frame of the focus itself, it would have led there.
  await frame.locator('html').evaluate(
    ({ scrollHeight }) =>
      new Promise((scrolled) => {
        requestAnimationFrame(() => {
          addEventListener('scroll', scrolled, { once: true });
          // Leaves nine tenths of a window below: at a height of 10000 in a window of 1000 it goes
          // to 8100 and shows down to 9100. From so near, the end is told without isLed.
          scrollTo(0, scrollHeight - 1.9 * innerHeight);
        });
      }),
  );
  await expect.poll(lastPlace).toMatchObject({ atEnd: false });
  await frame.getByRole('button', { name: 'Test' }).focus();
  await expect.poll(lastPlace).toEqual({ type: 'scroll', pct: 100, atTop: false, atEnd: true });
});

test('a picture that comes late does not move the place, unless the reader has moved', async ({
  page,
}) => {
  const { frame, command } = await openReader(page, { text: LONG });
  const percentAfterPicture = () =>
    frame.locator('body').evaluate(async (body) => {
      // The picture lengthens the way by 3000: 3600 of 6000 is 60 percent, but of 9000 only 40, so
      // the page has to move itself to 5400.
      const picture = new Image(300, 3000);
      picture.src = `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>`;
      body.append(picture);
      await new Promise((resolve) => picture.addEventListener('load', resolve));
      const { scrollHeight } = document.documentElement;
      return Math.round((scrollY / (scrollHeight - innerHeight)) * 100);
    });
  await command('scrollToPercent', 60);
  expect(await percentAfterPicture()).toBe(60);
  // After a scroll of the reader's own the page stays put, and the next picture makes the
  // percentage fall.
  await frame.locator('body').evaluate(() => scrollBy(0, -100));
  expect(await percentAfterPicture()).toBeLessThan(58);
});

test('a match, a spoken sentence and a highlight come into view', async ({ page }) => {
  await page.clock.install();
  const last = LONG.lastIndexOf('citizen');
  const far = highlight('citizen', { _id: 'far', startOffset: last, endOffset: last + 7 });
  const { frame, command } = await openReader(page, { text: LONG, hls: [far] });
  // The three targets lie far down, near the top and far down again, so each of them needs a move
  // of its own.
  await command('setSearch', 'court', LONG.lastIndexOf('court'));
  await expect(frame.locator('.current')).toBeInViewport();
  const start = LONG.indexOf('मूलभूत');
  await command('setChunk', start, LONG.indexOf('\n', start));
  await expect(frame.locator('.spoken')).toBeInViewport();
  // It flashes for so short that a busy machine would look too late.
  await page.clock.pauseAt(Date.now() + 60_000);
  await command('scrollToHighlight', 'far');
  await expect(frame.locator('.found')).toBeInViewport();
  await page.clock.runFor(5000);
  await expect(frame.locator('.found')).toHaveCount(0);
});
