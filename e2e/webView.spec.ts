import { bridgedPage } from '../src/platform/bridgedPage';
import { expect, test } from './fixtures';

test('the script of a page runs as written, whatever tags and comments stand in it', async ({
  page,
}) => {
  const marks = '</script><img src=x><!-- <script> \\ \u2028';
  const script = `
    const marks = ${JSON.stringify(marks)}; // </script>
    ReactNativeWebView.postMessage(marks + /<!--/.test(marks) + String.raw\`</script>\`);`;
  const received = await page.evaluate(
    (html) =>
      new Promise((resolve) => {
        addEventListener('message', ({ data }) => resolve(data));
        const frame = document.createElement('iframe');
        frame.setAttribute('sandbox', 'allow-scripts');
        frame.srcdoc = html;
        document.body.append(frame);
      }),
    bridgedPage('<p>Notes</p>', 'about:srcdoc', script),
  );
  expect(received).toBe(`${marks}true</script>`);
  await expect(page.frameLocator('iframe').locator('body')).toHaveText('Notes');
});

test('a tap on a link never replaces the page, whatever the link is', async ({ page }) => {
  const drawn = (address: string) => `<svg><a ${address}><text y="20">link</text></a></svg>`;
  for (const [html, link] of [
    ['<a href="https://a.example/">link</a>', 'https://a.example/'],
    [drawn('href="https://a.example/"'), 'https://a.example/'],
    [drawn('xlink:href="https://a.example/"'), 'https://a.example/'],
    [drawn('href="http://["'), undefined],
    [drawn('href="#top"'), undefined],
  ] as const) {
    await page.setContent('');
    await page.evaluate(
      (text) => {
        const heard: unknown[] = [];
        Object.assign(window, { heard });
        addEventListener('message', ({ data }) => heard.push(data));
        const frame = document.createElement('iframe');
        frame.setAttribute('sandbox', 'allow-scripts');
        frame.srcdoc = text;
        document.body.append(frame);
      },
      bridgedPage(
        `${html}<button onclick="ReactNativeWebView.postMessage('still here')">ask</button>`,
        'about:srcdoc',
        '',
      ),
    );
    const frame = page.frameLocator('iframe');
    await frame.getByText('link').tap();
    await frame.getByText('ask').tap();
    await expect
      .poll(() => page.evaluate(() => (window as unknown as { heard: unknown[] }).heard))
      .toEqual([...(link ? [{ link }] : []), 'still here']);
  }
});
