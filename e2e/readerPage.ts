import type { FrameLocator, Page } from '@playwright/test';
import type {
  PageCommands,
  PageMessage,
  PageStart,
} from '../src/components/study/reader/pageTypes';
import { readerDocument } from '../src/components/study/reader/readerDocument';
import { bridgedPage } from '../src/platform/bridgedPage';

const EMPTY: PageStart = {
  lang: 'en',
  text: '',
  hls: [],
  hlMode: false,
  canHl: true,
  aids: { mnemonics: [], examTraps: [], comparisonTables: [] },
  blocks: [],
  prevTitle: '',
  nextTitle: '',
  crumb: '',
  isDark: false,
  fontPx: 16,
  lineHeight: 1.6,
  siteHost: 'example.org',
};

/** What the web view of a phone that is never updated lacks. */
const OLD_WEB_VIEW = `
  delete Object.hasOwn;
  delete window.structuredClone;
  delete String.prototype.replaceAll;
  delete Element.prototype.replaceChildren;
  for (const { prototype } of [Array, String]) {
    for (const name of ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed']) {
      delete prototype[name];
    }
  }`;

interface OpenReader {
  frame: FrameLocator;
  /** Calls the page as the app does. */
  command: <Name extends keyof PageCommands>(
    name: Name,
    ...values: Parameters<PageCommands[Name]>
  ) => Promise<void>;
  /** What the page has said of one type, in order. */
  heard: <Type extends PageMessage['type']>(
    type: Type,
  ) => Promise<Extract<PageMessage, { type: Type }>[]>;
}

/** The reader's page alone, in a frame that fills the screen, once it is ready. */
export async function openReader(page: Page, start: Partial<PageStart>): Promise<OpenReader> {
  const html = bridgedPage(readerDocument({ ...EMPTY, ...start }), 'about:srcdoc', OLD_WEB_VIEW);
  await page.setContent(
    '<meta name="viewport" content="width=device-width"><body style="margin:0"></body>',
  );
  await page.evaluate(
    (text) =>
      new Promise<void>((resolve) => {
        const messages: PageMessage[] = [];
        Object.assign(window, { messages });
        addEventListener('message', ({ data }) => {
          const message = JSON.parse(data) as PageMessage;
          messages.push(message);
          if (message.type === 'ready') resolve();
        });
        const frame = document.createElement('iframe');
        frame.setAttribute('sandbox', 'allow-scripts');
        frame.style.cssText = 'display:block;border:0;width:100vw;height:100vh';
        frame.srcdoc = text;
        document.body.append(frame);
      }),
    html,
  );
  const frame = page.frameLocator('iframe');
  return {
    frame,
    command: (name, ...values) =>
      frame.locator('body').evaluate(
        (_body, [called, given]) => {
          (window.reader[called] as (...all: unknown[]) => void)(...given);
        },
        [name, values] as const,
      ),
    heard: (type) =>
      page.evaluate(
        (wanted) =>
          (window as unknown as { messages: PageMessage[] }).messages.filter(
            (message) => message.type === wanted,
          ) as never,
        type,
      ),
  };
}
