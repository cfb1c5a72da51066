import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Download } from '@playwright/test';
import type { buildTopicDocument } from '../src/share/print/topicDocument';
import { root } from '../scripts/run';
import { sideRoot } from '../scripts/webBuild';
import { createBank } from '../service/bank';
import { library } from '../service/content/library';
import { expect, test } from './fixtures';

// The pictures and documents that leave the app are kept, to be looked at.
const shared = (name: string) => join(root, 'dist', 'shared', name);

test.use({ site: sideRoot('gallery') });

for (const language of ['english', 'marathi', 'hindi']) {
  for (const [texts, cards] of [
    ['long', { hasText: 'long' }],
    ['other', { hasNotText: 'long' }],
  ] as const) {
    test(`share cards in ${language}, ${texts} texts`, async ({ page }) => {
      await page.goto('/');
      const buttons = page.getByRole('button', { name: language }).filter(cards);
      await expect(buttons).not.toHaveCount(0);
      for (const name of await buttons.allTextContents()) {
        const [file] = await Promise.all([
          page.waitForEvent('download'),
          page.getByRole('button', { name, exact: true }).click(),
        ]);
        const path = shared(`${name}.png`);
        await file.saveAs(path);
        const picture = readFileSync(path);
        // The file's header has its width and height.
        expect([picture.readUInt32BE(16), picture.readUInt32BE(20)], name).toEqual([1080, 1778]);
        expect(picture.length, `${name}: an empty picture is small`).toBeGreaterThan(100_000);
      }
    });
  }
}

test('a passage is cut where its lines no longer fit, and loses none', async ({ page }) => {
  await page.addInitScript(() => {
    const passage = Object.assign(window, { passage: [] as object[] }).passage;
    // Each picture leaves while its card is still there.
    const leave = HTMLAnchorElement.prototype.click;
    HTMLAnchorElement.prototype.click = function () {
      const [label] = [...document.querySelectorAll('div')].filter(
        ({ textContent }) => textContent === 'IMPORTANT NOTE',
      );
      const body = label!.nextElementSibling!;
      const room = label!.parentElement!.getBoundingClientRect().bottom;
      const { bottom } = body.getBoundingClientRect();
      const number = /Page \d of \d|Study Mode/.exec(document.body.textContent)?.[0];
      passage.push({ text: body.textContent, isWhole: bottom <= room, number });
      leave.call(this);
    };
  });
  const files: Download[] = [];
  page.on('download', (file) => files.push(file));
  await page.goto('/');
  for (const [name, numbers] of [
    ['a list', ['Page 1 of 2', 'Page 2 of 2']],
    ['long lines', ['Page 1 of 2', 'Page 2 of 2']],
    ['Devanagari', ['Study Mode']],
  ] as const) {
    files.length = 0;
    await page.getByRole('button', { name, exact: true }).click();
    await expect.poll(() => files.length).toBe(numbers.length);
    for (const [at, file] of files.entries()) await file.saveAs(shared(`${name} ${at + 1}.png`));
    const pages = await page.evaluate(() => (window as unknown as Gallery).passage.splice(0));
    expect(pages.map(({ number }) => number)).toEqual(numbers);
    expect(pages.every(({ isWhole }) => isWhole)).toBe(true);
  }
});

test('printed notes keep to the paper', async ({ page }) => {
  await page.goto('/');
  const units = library.flatMap((content) => createBank(content).units);
  for (const subTopic of ['Fundamental Rights', 'मूलभूत हक्क आणि कर्तव्ये']) {
    const unit = units.find(({ place, material }) => material && place.subTopic === subTopic);
    const questions = unit?.questions.map(({ question }) => question);
    const { html, sections } = await page.evaluate(
      (content) => (window as unknown as Gallery).buildTopicDocument(content),
      { material: unit?.material ?? {}, questions },
    );
    expect(sections).toHaveLength(5);

    const paper = await page.context().newPage();
    // A4 without its margins.
    await paper.setViewportSize({ width: 688, height: 1017 });
    await paper.setContent(html);
    const widest = await paper.evaluate(() => document.documentElement.scrollWidth);
    expect(widest, subTopic).toBe(688);
    await paper.pdf({ path: shared(`${subTopic}.pdf`), preferCSSPageSize: true });
    await paper.close();
  }
});

interface Gallery {
  passage: { text: string; isWhole: boolean; number: string }[];
  buildTopicDocument: typeof buildTopicDocument;
}
