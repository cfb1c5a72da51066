/*
 * Drives the reader's page as the app does and checks its boxes, the visual notes and study aids:
 * `command` gives the page orders, `heard` lists the messages it sent back, and the frame shows
 * the result. Shared pictures are asked for through `drawCard`, which ties each answer to a
 * request number. To look inside a picture, `keepCards` must first run in the frame; it records
 * the document behind each one, and `readCard` takes the latest record, lays it out again and
 * measures it. The last tests lay out sample blocks in each language at a small and a large text
 * size.
 */
import type { BlockOf, StudyBlock } from '../src/api/shapes/blocks';
import { HOSTILE } from '../service/content/reading/hostile';
import { expect, test } from './fixtures';
import { openReader } from './readerPage';
import { WORDS, sampleAids, sampleBlocks, type Words } from './sampleBlocks';
import { doubleTap } from './taps';

type Reader = Awaited<ReturnType<typeof openReader>>;

/** One of the block's pictures, as the app receives it. */
async function drawCard({ command, heard }: Reader, block: StudyBlock, request: number, page = 1) {
  // Use a number that is new to this reader: with the number of the last picture the poll would be
  // content at once and the old picture would be given. The result is null where there is nothing
  // to draw.
  await command('renderShareCard', block, page, request);
  await expect
    .poll(async () => (await heard('shareImage')).at(-1)?.request, { timeout: 20_000 })
    .toBe(request);
  return (await heard('shareImage')).at(-1)!.dataUrl;
}

declare global {
  interface Window {
    cards: string[];
  }
}

/** Keeps the document of which each picture is made. */
function keepCards() {
  // The browser's own setter is kept and called after recording, since without it no picture would
  // load. Addresses are decoded so that the tests can search them as markup.
  const source = Object.getOwnPropertyDescriptor(HTMLImageElement.prototype, 'src')!;
  window.cards = [];
  Object.defineProperty(HTMLImageElement.prototype, 'src', {
    ...source,
    set(address: string) {
      window.cards.push(decodeURIComponent(address));
      source.set!.call(this, address);
    },
  });
}

test('filters show the blocks of their kinds, and boxes keep their numbers', async ({ page }) => {
  const reader = await openReader(page, {
    blocks: [
      { type: 'SUMMARY', points: ['In short'] },
      { type: 'PARAGRAPH', text: 'A paragraph' },
      { type: 'HEADING', text: 'Figures' },
      { type: 'UNKNOWN', title: 'From a later version' } as unknown as StudyBlock,
      { type: 'TABLE', headers: ['Year'], rows: [['1950']] },
      { type: 'CHART', title: 'Growth' },
    ],
  });
  const { frame, command, heard } = reader;
  const notes = frame.locator('#blocks');
  // TABLE and CHART share one filter, hence `Tables 2`; the paragraph, the heading and the unknown
  // kind have none.
  await expect(notes.getByRole('button', { name: /^(All|\w+ \d)$/ })).toHaveText([
    'All',
    'Recap 1',
    'Tables 2',
  ]);
  await expect(notes.getByRole('button', { name: 'Recall mode' })).toHaveCount(0);
  await expect(notes.getByText('From a later version')).toHaveCount(0);

  // Box numbers count from 0 over all blocks, the unknown one included, so 4 is the table and 5
  // the chart.
  await command('setSavedBoxes', ['block:4', 'trap:0']);
  await notes.getByRole('button', { name: 'Tables 2' }).click();
  await expect(notes.getByRole('heading')).toHaveText(['Visual Notes (2 of 6)', 'Figures']);
  await expect(notes.getByText('In short')).toHaveCount(0);

  // The first box on show is the table. It must report itself as 4, its number in the whole list,
  // and not as 0, its place under the filter.
  await notes.getByRole('button', { name: 'Share this box as an image' }).first().click();
  await notes.getByRole('button', { name: 'Remove from Revision' }).click();
  await notes.getByRole('button', { name: 'Save this box to Revision' }).click();
  expect(await heard('shareBox')).toEqual([{ type: 'shareBox', kind: 'block', index: 4 }]);
  expect(await heard('saveBox')).toMatchObject([{ index: 4 }, { index: 5 }]);
  // Only the app knows whether that worked.
  await expect(notes.getByRole('button', { name: 'Remove from Revision' })).toHaveCount(1);
});

test('a search finds what the boxes say, also one that a filter hides', async ({ page }) => {
  const nukta = 'स\u095cक'; // One character here, two where it is typed.
  const { frame, command, heard } = await openReader(page, {
    text: 'A levy is a tax.\n'.repeat(100),
    blocks: [
      { type: 'SUMMARY', title: 'Levies in short', points: [nukta] },
      { type: 'QUESTION', question: 'Who may levy?', answer: 'No levy without a law' },
      { type: 'TABLE', title: 'Levies', headers: ['Kind'], rows: [['Cess']] },
    ],
    aids: { mnemonics: [], examTraps: ['A levy is no fee'], comparisonTables: [] },
  });
  const found = async (query: string) => {
    await command('setSearch', query, -1);
    return (await heard('boxMatches')).at(-1)!;
  };
  const marked = () =>
    frame.locator('body').evaluate(() => {
      // Each range is read within its start container, so a match has to lie in a single text
      // node. The outcome is the number of marks followed by the current word, such as `[2,
      // 'Levi']`.
      const words = (name: string) =>
        [...CSS.highlights.get(name)!].map(({ startContainer, startOffset, endOffset }) =>
          startContainer.textContent!.slice(startOffset, endOffset),
        );
      return [words('match').length, ...words('current')];
    });
  // The word stands on the button `Show answer`, but a button's label is not part of what a box
  // says.
  expect(await found('answer')).toEqual({ type: 'boxMatches', query: 'answer', count: 0 });
  // Unicode excludes this letter from composition, so even NFC takes it apart; the query is then
  // one character longer than the text it has to find.
  expect(await found(nukta.normalize('NFC'))).toMatchObject({ count: 1 });

  await frame.getByRole('button', { name: 'Tables 1' }).click();
  // The titles `Levies in short` and `Levies` both count, though the filter hides the first.
  expect(await found('levi')).toMatchObject({ count: 2 });
  await command('showBoxMatch', 0);
  await expect(frame.getByText('Levies in short')).toBeInViewport();
  expect(await marked()).toEqual([2, 'Levi']);
  // Showing the match brought back the hidden box; with the filter set again, the mark in the
  // table's title is the one left.
  await frame.getByRole('button', { name: 'Tables 1' }).click();
  await expect.poll(async () => (await marked())[0]).toBe(1);

  // The question and the trap count. The hundred lines of text don't, and neither does the answer
  // until it is opened, which makes 3.
  expect(await found('levy')).toMatchObject({ count: 2 });
  await frame.getByRole('button', { name: 'Show answer' }).click();
  expect(await found('levy')).toMatchObject({ count: 3 });
  // Matches are numbered from 0, blocks before study aids, so the third is the trap.
  await command('showBoxMatch', 2);
  await expect(frame.getByText('A levy is no fee')).toBeInViewport();
  expect(await found('')).toMatchObject({ count: 0 });
  // An empty query clears the marks and leaves no current word.
  expect(await marked()).toEqual([0]);
});

test('a web view too old to mark a match in a box counts it and leads to it', async ({ page }) => {
  // Has to come before the reader opens, because an init script runs ahead of the scripts of pages
  // loaded after it.
  await page.addInitScript(() => {
    delete (window as { StaticRange?: unknown }).StaticRange;
    delete (CSS as { highlights?: unknown }).highlights;
  });
  const { frame, command, heard } = await openReader(page, {
    text: 'A levy is a tax.\n'.repeat(100),
    aids: { mnemonics: [], examTraps: ['A cess is no fee'], comparisonTables: [] },
  });
  await command('setSearch', 'cess', -1);
  expect(await heard('boxMatches')).toMatchObject([{ count: 1 }]);
  // The long text keeps the trap out of sight at first, so being in view proves that the page went
  // there.
  await command('showBoxMatch', 0);
  await expect(frame.getByText('A cess is no fee')).toBeInViewport();
});

test('recall mode covers what should be known, one text at a time', async ({ page }) => {
  const blocks: StudyBlock[] = [
    { type: 'DEFINITION', term: 'Levy', meaning: 'A tax' },
    { type: 'TABLE', headers: ['Alone'], rows: [['Open']] },
    { type: 'TABLE', headers: ['Article', 'Topic'], rows: [['14', 'Equality'], ['21']] },
    { type: 'TIMELINE', events: [{ what: 'Undated' }, { when: '1950', what: 'Republic' }] },
    {
      type: 'TREE',
      nodes: [{ label: 'Taxes', children: [{ label: 'Direct', detail: 'Income' }] }],
    },
    { type: 'MINDMAP', center: 'State', branches: [{ label: 'Organs', children: ['Courts'] }] },
  ];
  const reader = await openReader(page, { blocks });
  const notes = reader.frame.locator('#blocks');
  const covers = notes.getByRole('button', { name: 'Reveal answer' });
  // Drawn before recall mode is on, to compare with the one drawn while the answer is covered.
  const openCard = await drawCard(reader, blocks[0]!, 1);

  // Two quick taps must switch the mode on and leave it on; if each counted, nothing would be
  // covered in the end.
  await doubleTap(page, notes.getByRole('button', { name: 'Recall mode' }));
  // Covered is what belongs to a cue: the meaning of a term, the second cell of a row, a dated
  // event, a detail, a branch's child. `Open` has no other column, `21` has no topic and `Undated`
  // has no date, so they get no cover.
  await expect(covers).toHaveText(['A tax', 'Equality', 'Republic', 'Income', 'Courts']);
  await covers.nth(1).click();
  await expect(covers).toHaveText(['A tax', 'Republic', 'Income', 'Courts']);

  expect(await drawCard(reader, blocks[0]!, 2), 'a shared picture hides nothing').toBe(openCard);
  // Drawing must not disturb the page either: the four covers that were left are still there.
  await expect(covers).toHaveCount(4);
  await notes.getByRole('button', { name: 'Show answers' }).click();
  await expect(covers).toHaveCount(0);
});

test('an answer shows when asked for, and marks only an option that exists', async ({ page }) => {
  const question: StudyBlock = { type: 'QUESTION', options: ['Yes', 'No'], hint: 'Think' };
  const { frame } = await openReader(page, {
    blocks: [
      { ...question, answerIndex: 1, answer: 'It is no', explanation: 'Because' },
      { ...question, answerIndex: 7, explanation: 'Nobody knows' },
    ],
  });
  const show = frame.getByRole('button', { name: 'Show answer' });
  await expect(frame.getByText('Because')).toBeHidden();
  await show.first().click();
  await expect(frame.getByText('It is no')).toBeVisible();
  // Both questions have the hint, but it goes when the answer shows, so one is left.
  await expect(frame.getByText('💡 Think')).toHaveCount(1);
  // Without `first`, as an opened answer no longer has this button and a single one remains.
  await show.click();
  await expect(frame.getByText('Nobody knows')).toBeVisible();
  // Index 1 marks B; index 7 points past the two options and marks nothing.
  await expect(frame.locator('.right')).toHaveText(['B. No']);
});

test('charts make the best of bad values', async ({ page }) => {
  const labels = ['A', 'B', 'C'];
  // A number as text, a gap, a negative number and a fourth value for which there is no label.
  const values = ['12.50', null, -25, 99] as unknown as number[];
  const chart: StudyBlock = { type: 'CHART', labels, series: [{ values }] };
  const nothing = [{ values: ['none', NaN, Infinity] as unknown as number[] }];
  const { frame } = await openReader(page, {
    blocks: [
      { ...chart, chart: 'BAR' },
      { ...chart, chart: 'LINE' },
      { ...chart, chart: 'PIE' },
      { ...chart, chart: 'PIE', series: nothing },
      { type: 'CHART', title: 'Only a title', labels, unit: 'kg', source: 'Census' },
    ],
  });
  const [bars, lines, pie, emptyPie, noSeries] = await frame.locator('.box').all();
  await expect(bars!.locator('b')).toHaveText(['12.5', '', '-25']);
  const widths = await bars!
    .locator('.fill')
    .evaluateAll((fills) => fills.map((fill) => (fill as HTMLElement).style.width));
  // Bars measure the size without the sign, against the largest: 12.5 / 25 = 50%, the gap 0%, and
  // 25 / 25 = 100%. The 99 has no label and doesn't count, or all bars would be shorter.
  expect(widths).toEqual(['50%', '0%', '100%']);
  const points = lines!.locator('polyline');
  await expect(points, 'no line runs over a missing value').toHaveCount(2);
  // The value after the gap stands alone, so its line has the same point twice.
  await expect(points.last()).toHaveAttribute('points', '314,114 314,114');
  await expect(lines!.locator('.figure')).toHaveText(['12.5', '', '-25']);
  // Shares go by size too: 12.5 of 37.5 is 33% and 25 is 67%, while the gap keeps its label
  // without a figure.
  await expect(pie!.locator('.key')).toHaveText(['A 12.5 · 33%', 'B', 'C 25 · 67%']);
  await expect(emptyPie!.locator('.key')).toHaveText(labels);
  // With no series there is nothing to label, so A, B and C don't appear.
  await expect(noSeries!).toHaveText('ChartOnly a titleUnit: kg · Census');
});

test('no figure under a line is broken or lies over the next, at any text size', async ({
  page,
}) => {
  // The steps vary the length and sign of the figures: with -1e5 the third value is 145534.5 -
  // 200000 = -54465.5.
  const line = (length: number, label: (index: number) => string, step: number): StudyBlock => ({
    type: 'CHART',
    chart: 'LINE',
    labels: Array.from({ length }, (_, index) => label(index)),
    series: [{ values: Array.from({ length }, (_, index) => 145534.5 + index * step) }],
  });
  const { frame, command } = await openReader(page, {
    blocks: [
      line(2, (index) => `${1951 + index}`, 1e9),
      line(6, (index) => `FY ${2011 + index}-${12 + index}`, 0.25),
      line(12, () => 'सप्टेंबर', -1e5),
      line(24, (index) => `${2001 + index}`, 1e7),
    ],
  });
  const faults = () =>
    frame.locator('.figure, .unbroken').evaluateAll((parts) =>
      parts
        .filter((part) => {
          const text = document.createRange();
          text.selectNodeContents(part);
          const column = part.closest('.column')!;
          // The room that a font keeps above and below its letters may lie over the next column.
          const spare = 0.3 * parseFloat(getComputedStyle(column).fontSize);
          // A text on one line has one rectangle; a wrapped one has more, and an empty one has
          // none, which is reported as well.
          const isBroken = text.getClientRects().length !== 1;
          return isBroken || text.getBoundingClientRect().width > column.clientWidth + spare;
        })
        .map(({ textContent }) => textContent),
    );
  for (const fontPx of [12, 16, 32]) {
    await command('setTypography', fontPx, 1.6);
    await expect.poll(faults, `${fontPx} px`).toEqual([]);
  }
});

test('study aids have their buttons, and ways lead on', async ({ page }) => {
  const { frame, heard } = await openReader(page, {
    aids: sampleAids(WORDS.english),
    nextTitle: 'Judiciary',
    prevTitle: 'Executive',
  });
  const aids = frame.locator('#aids');
  await expect(aids.getByRole('heading')).toHaveText([
    'Study Aids',
    'Mnemonics (1)',
    'Exam Traps (2)',
    'Comparisons (1)',
    'Continue with this topic',
  ]);
  // Clicked in the order of the page, so the messages of each type must arrive in that order too.
  for (const button of await aids.getByRole('button').all()) await button.click();
  expect((await heard('shareBox')).map(({ kind, index }) => `${kind}:${index}`)).toEqual([
    'mnemonic:0',
    'trap:0',
    'trap:1',
    'table:0',
  ]);
  expect((await heard('mode')).map(({ mode }) => mode)).toEqual(['flash', 'practice', 'test']);
  expect((await heard('nav')).map(({ dir }) => dir)).toEqual([1, -1]);

  const bare = await openReader(page, {});
  // With no aids and no neighbouring topics, the three ways to practise are all that remains.
  await expect(bare.frame.getByRole('button')).toHaveText(['Flash', 'Practice', 'Test']);
});

test('a shared card is dark, whatever the page and its sizes, and its content fills it', async ({
  page,
}) => {
  const short: StudyBlock = { type: 'SUMMARY', points: ['₹ 500 💡', 'राज्यपाल'] };
  const dark = await openReader(page, { isDark: true });
  // These two pictures from the dark page are the measure: the light one, with other sizes and
  // almost no room, must give exactly the same.
  const picture = await drawCard(dark, short, 7);
  const listOf = (length: number): StudyBlock => ({
    type: 'LIST',
    items: Array.from({ length }, (_, index) => `Point ${index}`),
  });
  const full = await drawCard(dark, listOf(20), 8);
  expect(picture).toMatch(/^data:image\/png;base64,/);

  const light = await openReader(page, { isDark: false });
  // Recording starts in the light reader alone, so `cards` holds its pictures and none of the dark
  // one's.
  await light.frame.locator('body').evaluate(keepCards);
  // As small texts in the phone's settings do.
  await light.frame.locator('head').evaluate((head) => {
    head.append(
      Object.assign(document.createElement('style'), {
        textContent: '#share { font-size: calc(0.85 * var(--fs)) }',
      }),
    );
  });
  // As the Feed keeps it.
  await page
    .locator('iframe')
    .last()
    .evaluate((frame) => {
      frame.style.cssText = 'position:absolute;top:-10000px;width:1px;height:1px;opacity:0';
    });
  expect(await drawCard(light, short, 1)).toBe(picture);
  const unknown = { type: 'UNKNOWN' } as unknown as StudyBlock;
  // A block that can't be drawn still gets its answer, but no picture is made, so it adds nothing
  // to `cards`. The same goes for page 4 below, which leaves five records.
  expect(await drawCard(light, unknown, 2)).toBeNull();
  const cells = Array.from({ length: 5 }, (_, column) => `Column-${column}`);
  await drawCard(light, { type: 'TABLE', headers: cells, rows: [cells] }, 3);
  const where = Array.from({ length: 60 }, (_, index) => `Sign ${index}`);
  await drawCard(light, { type: 'FORMULA', where }, 4);
  expect(await drawCard(light, listOf(20), 5)).toBe(full);
  expect(await drawCard(light, listOf(20), 6, 2)).not.toBe(full);
  expect(await drawCard(light, listOf(20), 7, 4), 'there are three').toBeNull();

  const cards = await light.frame.locator('body').evaluate(() => window.cards);
  const fits = cards.map((card) => {
    const [, width, scale] = /class="layer" style="width: (\d+)px; transform: scale\(([\d.]+)/.exec(
      card,
    )!;
    return { width: Number(width), scale: Number(scale) };
  });
  // A short text is enlarged: 717 × 1.35 is just under 968, the width to be filled.
  expect(fits[0]).toEqual({ width: 717, scale: 1.35 });
  expect(fits[1]!.width).toBeGreaterThan(968);
  // The wide table is shrunk to the same 968: at a width of 1100 the scale would be 0.88.
  expect(fits[1]!.scale).toBeCloseTo(968 / fits[1]!.width, 3);
  // The scale goes no lower than this, even for sixty entries that stay on one picture.
  expect(fits[2]!.scale, 'what nothing can cut').toBe(0.45);
  const numbers = cards.map((card) => /class="pages">([^<]*)/.exec(card)?.[1]);
  // The first three fit on one picture and have no page number; the last two are pages of the same
  // list.
  expect(numbers).toEqual([undefined, undefined, undefined, '1 / 3', '2 / 3']);
});

/** What a picture says, and which of its texts are cut off or too small. */
function readCard(body: HTMLElement) {
  // Needs a picture drawn after `keepCards` ran, and takes its record off the list. What precedes
  // the card's own markup is cut away, and the rest joins the page because only there does it get
  // a layout.
  const card = body.ownerDocument.createElement('div');
  card.innerHTML = window.cards.pop()!.replace(/^.*?<foreignObject[^>]*>/, '');
  body.append(card);
  const space = card.querySelector('.space')!.getBoundingClientRect();
  const layer = card.querySelector<HTMLElement>('.layer')!;
  // `offsetWidth` ignores the transform and the rectangle includes it, so their ratio is the scale
  // in effect.
  const scale = layer.getBoundingClientRect().width / layer.offsetWidth;
  const parts = Array.from(layer.querySelectorAll<HTMLElement>('*'));
  const faults = parts.filter((part) => {
    const { top, right, bottom, left } = part.getBoundingClientRect();
    const isOutside = top < space.top - 1 || bottom > space.bottom + 1;
    const isBeside = left < space.left - 1 || right > space.right + 1;
    // The computed size knows nothing of the scale either: 16 px at 1.35 shows as 21.6 and passes,
    // 15 px as 20.25 and is reported.
    const letters = parseFloat(getComputedStyle(part).fontSize) * scale;
    return isOutside || isBeside || (letters < 21 && !part.matches('.eyebrow, .number'));
  });
  const textsOf = (selector: string) =>
    Array.from(layer.querySelectorAll(selector), (part) => part.textContent);
  // Taken out again so that it doesn't add to the page; its texts and styles can still be read
  // below.
  card.remove();
  return {
    faults: faults.map((part) => part.outerHTML),
    texts: textsOf('b, li > span:not(.muted, .number), td, .child, .row'),
    numbers: textsOf('.number'),
    bars: Array.from(layer.querySelectorAll<HTMLElement>('.fill'), ({ style }) => style.width),
  };
}

test('a number stands apart from its text for who copies it, and buttons stay behind', async ({
  page,
}) => {
  const { frame } = await openReader(page, {
    text: 'Writs',
    blocks: [
      { type: 'LIST', style: 'NUMBERED', items: ['1947: Independence'] },
      { type: 'FLOWCHART', steps: [{ label: '50 % of the states' }] },
      { type: 'DEFINITION', term: 'Writ', meaning: 'An order' },
      { type: 'QUESTION', question: 'When?', options: ['1947'], answer: '1947' },
    ],
  });
  await expect(frame.getByRole('listitem')).toHaveText([
    '1.\u00a01947: Independence',
    '1.\u00a050 % of the states',
    'A.\u00a01947',
  ]);
  // Puts the focus into the frame, so that the keys select its content.
  await frame.locator('#content').click();
  await page.keyboard.press('Control+a');
  await page.keyboard.press('Control+c');
  // The page is replaced while the clipboard stays, and pasting shows what another app would get.
  await page.setContent('<textarea autofocus></textarea>');
  await page.locator('textarea').focus();
  await page.keyboard.press('Control+v');
  const lines = (await page.locator('textarea').inputValue()).split(/\n+/).filter(Boolean);
  // No button label is among the lines, nor is the answer that wasn't opened. Each number has a
  // space after it, as `1.1947` would read like another number.
  expect(lines).toEqual([
    'Writs',
    'Visual Notes',
    '1. 1947: Independence',
    'Process',
    '1. 50 % of the states',
    'Definition',
    'Writ',
    'An order',
    'Check yourself',
    'When?',
    'A. 1947',
  ]);
});

test('long blocks have as many pictures as it takes to read them, and numbers go on', async ({
  page,
}) => {
  const reader = await openReader(page, { crumb: WORDS.marathi.title });
  await reader.frame.locator('body').evaluate(keepCards);
  const { title, names, sentence, long } = WORDS.marathi;
  const many = <Entry>(length: number, make: (index: number) => Entry) =>
    Array.from({ length }, (_, index) => make(index));
  // Nests eight levels, 1 to 8, each with a detail.
  const chain = (depth: number): NonNullable<BlockOf<'TREE'>['nodes']>[number] => ({
    label: `${depth}`,
    detail: sentence,
    children: depth < 8 ? [chain(depth + 1)] : [],
  });
  let request = 0;
  const readAll = async (block: StudyBlock) => {
    const cards: ReturnType<typeof readCard>[] = [];
    // One page is assumed until the first answer tells the real count: if it says 3, the loop goes
    // on with 2 and 3. The number rises with each call, as `drawCard` needs.
    let pages = 1;
    for (let at = 1; at <= pages; at++) {
      expect(await drawCard(reader, block, ++request, at)).toBeTruthy();
      pages = (await reader.heard('shareImage')).at(-1)!.pages!;
      cards.push(await reader.frame.locator('body').evaluate(readCard));
    }
    // Checked in here, so the blocks below whose result isn't used are tested for cut or tiny
    // texts all the same.
    expect(cards.flatMap(({ faults }) => faults)).toEqual([]);
    return cards;
  };

  // The dot at the end sets these labels apart from the path that is repeated on later pages.
  // Every third child has a detail, so the heights differ.
  const children = many(40, (index) => ({ label: `${index}.`, detail: index % 3 ? '' : sentence }));
  const tree = await readAll({
    type: 'TREE',
    title,
    nodes: [{ label: names[0], detail: long, children }, chain(1), chain(1)],
  });
  const labels = tree.flatMap(({ texts }) => texts);
  const numbered = labels.filter((label) => label.endsWith('.'));
  // In order, with none lost or doubled where one page ends and the next begins.
  expect(numbered).toEqual(children.map(({ label }) => `↳ ${label}`));
  expect(
    tree.every(({ texts }) => !texts[0]!.startsWith('↳')),
    'each page names its path',
  ).toBe(true);

  const steps = await readAll({
    type: 'FLOWCHART',
    title,
    steps: many(14, (index) => ({ label: names[index % 4], note: long })),
  });
  expect(steps.flatMap(({ numbers }) => numbers)).toEqual(many(14, (index) => `${index + 1}`));
  expect(steps.length).toBeLessThan(5);

  const chart = await readAll({
    type: 'CHART',
    title,
    labels: many(25, (index) => names[index % 4]!),
    series: [{ values: many(25, (index) => index + 1) }],
  });
  const widths = chart.flatMap(({ bars }) => bars.map((width) => Math.round(parseFloat(width))));
  // The largest of all 25 values sets the scale, so 7 has 28% wherever it lands. Scaled by
  // picture, the largest bar on each would reach 100%.
  expect(widths, 'one scale on all pictures').toEqual(many(25, (index) => (index + 1) * 4));

  await readAll({
    type: 'MINDMAP',
    center: title,
    branches: many(3, (at) => ({ label: names[at], children: many(20, () => sentence) })),
  });
  await readAll({
    type: 'TABLE',
    title,
    headers: many(9, (index) => names[index % 4]!),
    rows: many(5, () => many(9, (index) => (index === 4 ? long : names[index % 4]!))),
  });
});

test('texts are shown as they stand, in shared pictures too', async ({ page }) => {
  // A control character would end the picture's document.
  const words: Words = {
    title: HOSTILE,
    names: [HOSTILE, HOSTILE, HOSTILE, `${HOSTILE}\u000b\ud800`],
    sentence: HOSTILE,
    long: HOSTILE,
  };
  const blocks = sampleBlocks(words);
  const reader = await openReader(page, {
    blocks,
    aids: sampleAids(words),
    crumb: HOSTILE,
    nextTitle: HOSTILE,
  });
  // An element here would mean that a text had been read as markup.
  await expect(reader.frame.locator('img[src=x]')).toHaveCount(0);
  await expect(reader.frame.locator('.heading').first()).toHaveText(HOSTILE);
  // The index serves as the request number, so the three differ.
  for (const [index, type] of ['CHART', 'MINDMAP', 'QUESTION'].entries()) {
    const block = { ...blocks.find((sample) => sample.type === type)!, shareLabel: HOSTILE };
    expect(await drawCard(reader, block, index), type).toBeTruthy();
  }
});

for (const [language, words] of Object.entries(WORDS)) {
  // The two ends of the text sizes, each with one of the two themes.
  for (const [fontPx, isDark] of [
    [12, true],
    [32, false],
  ] as const) {
    test(`all kinds fit a small phone, ${language}, ${fontPx} px`, async ({ page }) => {
      await page.setViewportSize({ width: 320, height: 740 });
      const { frame } = await openReader(page, {
        ...{ fontPx, isDark },
        blocks: sampleBlocks(words),
        aids: sampleAids(words),
        nextTitle: words.sentence,
      });
      // Recall mode adds covers, which have to fit as well.
      await frame.getByRole('button', { name: 'Recall mode' }).click();
      const faults = await frame.locator('body').evaluate((body) => {
        const all = Array.from(body.querySelectorAll<HTMLElement>('#blocks *, #aids *'));
        // `innerWidth` is the frame's own width here; what lies inside a `.frame` may be wider.
        const tooWide = all.filter(
          (part) => !part.closest('.frame') && part.getBoundingClientRect().right > innerWidth,
        );
        // Buttons need 44 px in height to be easy to hit; covers stand within the text and are
        // excused.
        const tooSmall = all.filter(
          (part) => part.matches('button:not(.cover)') && part.offsetHeight < 44,
        );
        return [...tooWide, ...tooSmall].map((part) => part.outerHTML);
      });
      expect(faults).toEqual([]);
      // Made tall after measuring, so that the screenshot takes in far more of the boxes than a
      // phone shows.
      await page.setViewportSize({ width: 320, height: 10_000 });
      await page.screenshot({ path: test.info().outputPath('boxes.png') });
    });
  }
}
