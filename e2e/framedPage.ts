import { expect, type FrameLocator, type Page } from '@playwright/test';
import { bridgedPage } from '../src/platform/bridgedPage';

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

interface FramedPage<Message extends { type: string }> {
  frame: FrameLocator;
  /** What the page has said of one type, in order. */
  heard: <Type extends Message['type']>(type: Type) => Promise<Extract<Message, { type: Type }>[]>;
}

/** A web view's page alone, in a frame that fills the screen, once it has said that it is ready. */
export async function openFramed<Message extends { type: string }>(
  page: Page,
  html: string,
  readyType: Message['type'],
): Promise<FramedPage<Message>> {
  await page.setContent(
    '<meta name="viewport" content="width=device-width"><body style="margin:0"></body>',
  );
  await page.evaluate(
    ([text, ready]) =>
      new Promise<void>((resolve) => {
        const messages: { type: string }[] = [];
        Object.assign(window, { messages });
        addEventListener('message', ({ data }) => {
          const message = JSON.parse(data) as { type: string };
          messages.push(message);
          if (message.type === ready) resolve();
        });
        const frame = document.createElement('iframe');
        frame.setAttribute('sandbox', 'allow-scripts');
        frame.style.cssText = 'display:block;border:0;width:100vw;height:100vh';
        frame.srcdoc = text;
        document.body.append(frame);
      }),
    [bridgedPage(html, 'about:srcdoc', OLD_WEB_VIEW), readyType] as const,
  );
  const frame = page.frameLocator('iframe');
  /** Each message is handed over once: one with a picture is large. */
  const received: Message[] = [];
  const receive = async () => {
    const news = await page.evaluate(() =>
      (window as unknown as { messages: never[] }).messages.splice(0),
    );
    received.push(...news);
    return received.map(({ type }) => type);
  };
  let marks = 0;
  return {
    frame,
    heard: async (type) => {
      // Messages arrive in their order: once this one has come, all that was said before is there.
      const mark = `mark ${++marks}`;
      await frame
        .locator('body')
        .evaluate((_body, name) => parent.postMessage(JSON.stringify({ type: name }), '*'), mark);
      await expect.poll(receive).toContain(mark);
      return received.filter((message) => message.type === type) as never[];
    },
  };
}
