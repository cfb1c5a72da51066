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
