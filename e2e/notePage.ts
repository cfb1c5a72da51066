import { expect, type FrameLocator, type Locator, type Page } from '@playwright/test';
import { noteDocument } from '../src/features/organise/notes/editor/noteDocument';
import type {
  NotePageCommands,
  NotePageMessage,
  NotePageStart,
} from '../src/features/organise/notes/editor/pageTypes';
import { openFramed } from './framedPage';

interface OpenNote {
  frame: FrameLocator;
  title: Locator;
  text: Locator;
  tool: (name: string) => Locator;
  /** Calls the page as the app does. */
  command: <Name extends keyof NotePageCommands>(
    name: Name,
    ...values: Parameters<NotePageCommands[Name]>
  ) => Promise<void>;
  heard: <Type extends NotePageMessage['type']>(
    type: Type,
  ) => Promise<Extract<NotePageMessage, { type: Type }>[]>;
  /** The stored text as of now. */
  saved: () => Promise<Extract<NotePageMessage, { type: 'save' }>>;
  /** Selects from the first of these to the end of the second, the first alone without it. */
  select: (from: string, to?: string) => Promise<void>;
  /** Puts the caret behind it. */
  caretAfter: (words: string) => Promise<void>;
}

/** A phone's keyboard: it composes each word, which is underlined until it is committed. */
export async function phoneKeyboard(page: Page) {
  const session = await page.context().newCDPSession(page);
  return {
    compose: (text: string) =>
      session.send('Input.imeSetComposition', {
        text,
        selectionStart: text.length,
        selectionEnd: text.length,
      }),
    commit: (text: string) => session.send('Input.insertText', { text }),
    /** Takes up a finished word of the first line, as Android does when the caret comes to it: that alone tells the page nothing but a `compositionupdate`. */
    async takeUp(note: Locator, word: string) {
      const start = (await note.textContent())!.indexOf(word);
      const hide = await note.evaluateHandle(() => {
        const stop = (event: Event) => event.stopImmediatePropagation();
        const types = ['compositionstart', 'beforeinput', 'input'];
        for (const type of types) addEventListener(type, stop, true);
        return () => types.forEach((type) => removeEventListener(type, stop, true));
      });
      await session.send('Input.imeSetComposition', {
        text: word,
        selectionStart: word.length,
        selectionEnd: word.length,
        replacementStart: start,
        replacementEnd: start + word.length,
      });
      await hide.evaluate((show) => show());
    },
  };
}

/** Copies a text without any HTML. */
export async function copyPlain(page: Page, plain: string) {
  await page.setContent('<textarea autofocus></textarea>');
  await page.locator('textarea').fill(plain);
  for (const key of ['a', 'c']) await page.keyboard.press(`Control+${key}`);
}

/** The page of a note alone, in a frame that fills the screen, once it has loaded. */
export async function openNote(page: Page, start: Partial<NotePageStart>): Promise<OpenNote> {
  const { frame, heard } = await openFramed<NotePageMessage>(
    page,
    noteDocument({ name: '', body: '', isDark: false, spaceBelow: 120, secret: '', ...start }),
    'wc',
  );
  const text = frame.getByRole('textbox', { name: 'Note' });
  const command: OpenNote['command'] = (name, ...values) =>
    frame.locator('body').evaluate(
      (_body, [called, given]) => {
        (window[called] as (...all: unknown[]) => void)(...given);
      },
      [name, values] as const,
    );
  const place = (from: string, to: string, isCaret: boolean) =>
    text.evaluate(
      (content, [first, last, collapsed]) => {
        content.focus();
        const places = [first, last].map((words) => {
          const texts = document.createTreeWalker(content, NodeFilter.SHOW_TEXT);
          while (!texts.nextNode()?.textContent?.includes(words));
          const node = texts.currentNode as Text;
          return [node, node.data.indexOf(words)] as const;
        });
        const [[begin, at], [end, lastAt]] = places as [[Text, number], [Text, number]];
        const endAt = lastAt + last.length;
        if (collapsed) getSelection()!.collapse(end, endAt);
        else getSelection()!.setBaseAndExtent(begin, at, end, endAt);
      },
      [from, to, isCaret] as const,
    );
  return {
    frame,
    title: frame.getByRole('textbox', { name: 'Title' }),
    text,
    tool: (name) => frame.locator('header').getByRole('button', { name, exact: true }),
    command,
    heard,
    async saved() {
      const count = (await heard('save')).length;
      await command('__flush');
      await expect.poll(async () => (await heard('save')).length).toBeGreaterThan(count);
      return (await heard('save')).pop()!;
    },
    select: (from, to = from) => place(from, to, false),
    caretAfter: (words) => place(words, words, true),
  };
}
