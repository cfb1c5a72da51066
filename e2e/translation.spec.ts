import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openTool } from './phone';

/**
 * Translates as Chrome does: not at all if a meta tag forbids it, and nothing within `translate="no"`. Each text that is
 * there or comes later is replaced by elements with another.
 */
const translate = (page: Page) =>
  page.evaluate(() => {
    if (document.querySelector('meta[name="google"][content="notranslate"]')) return;
    const inElement = (content: Node | string) => {
      const element = document.createElement('font');
      element.append(content);
      return element;
    };
    function translateAll() {
      const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
      const found: Text[] = [];
      while (texts.nextNode()) found.push(texts.currentNode as Text);
      for (const text of found) {
        const around = text.parentElement!;
        if (!text.data.trim() || !around.translate || around.closest('font, script, style'))
          continue;
        text.replaceWith(inElement(inElement(`«${text.data}»`)));
      }
    }
    translateAll();
    new MutationObserver(translateAll).observe(document.body, { childList: true, subtree: true });
  });

test('a browser that translates pages breaks no search', async ({ page, signIn }) => {
  await signIn(page);
  await openTool(page, 'Search');
  const search = page.getByPlaceholder('Type at least 2 characters to search…');
  const polity = page.getByRole('button', { name: /Indian Polity/ }).first();
  await search.fill('poli');
  await polity.waitFor();
  await translate(page);
  await search.fill('fiscal');
  await expect(page.getByRole('button', { name: /Fiscal Policy/ }).first()).toBeVisible();
  await search.fill('polity');
  await expect(polity).toBeVisible();
});
