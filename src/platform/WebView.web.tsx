import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { openLink } from './openLink';
import type { WebViewProps } from './types';

// Runs in the page before anything of its own. It offers what the phone's web view offers there.
const BRIDGE = `(() => {
  const post = (message) => parent.postMessage(message, '*');
  window.ReactNativeWebView = { postMessage: (text) => post(String(text)) };
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || typeof data?.run !== 'string') return;
    const script = document.createElement('script');
    script.textContent = data.run;
    document.documentElement.append(script);
    script.remove();
  });
  addEventListener('click', (event) => {
    const link = event.target.closest?.('a[href]');
    if (!link || event.defaultPrevented || link.isContentEditable) return;
    if (link.href.startsWith('about:srcdoc#')) return;
    event.preventDefault();
    post({ link: link.href });
  });
})()`;

function withBridge(html: string, baseUrl: string, script: string): string {
  const base = baseUrl.replaceAll('"', '&quot;');
  return `<base href="${base}"><script>${BRIDGE};${script}</script>${html}`;
}

export function WebView({
  ref,
  title,
  source,
  scriptBeforeLoad = '',
  scriptAfterLoad,
  onMessage,
}: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const run = (script: string) => frame.current?.contentWindow?.postMessage({ run: script }, '*');
  useImperativeHandle(ref, () => ({ run }));

  useLayoutEffect(() => {
    const receive = ({ source: sender, data }: MessageEvent) => {
      if (sender !== frame.current?.contentWindow) return;
      if (typeof data === 'string') onMessage(data);
      else if (typeof data?.link === 'string') void openLink(data.link);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [onMessage]);

  return (
    <iframe
      ref={frame}
      title={title}
      // Never with its own origin: the page shows texts of others and would reach the session.
      sandbox="allow-scripts"
      {...('uri' in source
        ? { src: source.uri }
        : { srcDoc: withBridge(source.html, source.baseUrl ?? 'about:srcdoc', scriptBeforeLoad) })}
      onLoad={() => scriptAfterLoad && run(scriptAfterLoad)}
      // A page of another colour scheme than the app's would get an opaque background.
      style={{ flex: 1, width: '100%', height: '100%', border: 0, colorScheme: 'normal' }}
    />
  );
}
