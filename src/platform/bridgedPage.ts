import { scriptValue } from './scriptedPage';

// Runs in the page before its own scripts, and provides what the phone's web view provides.
const BRIDGE = `
  const post = (message) => parent.postMessage(message, '*');
  const run = (text) => {
    const script = document.createElement('script');
    // A page of ours runs no other scripts than those with its secret.
    script.nonce = document.querySelector('script[nonce]')?.nonce ?? '';
    script.textContent = text;
    document.documentElement.append(script);
    script.remove();
  };
  window.ReactNativeWebView = { postMessage: (text) => post(String(text)) };
  addEventListener('message', ({ source, data }) => {
    if (source === parent && typeof data?.run === 'string') run(data.run);
  });
  // One in a drawing has a record for its address, which may be no address at all.
  const addressOf = ({ href }) => {
    try {
      return typeof href === 'string' ? href : new URL(href.baseVal, document.baseURI).href;
    } catch {
      return '';
    }
  };
  addEventListener('click', (event) => {
    const link = event.target.closest?.('a, area');
    const isLink = link?.hasAttribute('href') || link?.hasAttribute('xlink:href');
    if (!isLink || event.defaultPrevented || link.isContentEditable) return;
    const address = addressOf(link);
    if (address.startsWith('about:srcdoc#')) return;
    event.preventDefault();
    if (address) post({ link: address });
  });
`;

/** The page for a browser's iframe, with a bridge to the app and a script that runs before the page loads. */
export function bridgedPage(html: string, baseUrl: string, script: string): string {
  const base = baseUrl.replaceAll('"', '&quot;');
  return `<base href="${base}"><script>{${BRIDGE}run(${scriptValue(script)})}</script>${html}`;
}
