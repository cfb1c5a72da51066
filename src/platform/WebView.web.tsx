import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { bridgedPage } from './bridgedPage';
import { openLink } from './openLink';
import type { WebViewProps } from './types';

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
      // Explicit, though it is the default: a closing modal that returns the focus sets a missing `tabIndex` to -1.
      tabIndex={0}
      // Never `allow-same-origin`: the page shows texts that others wrote, and could read the session.
      sandbox="allow-scripts"
      {...('uri' in source
        ? { src: source.uri }
        : { srcDoc: bridgedPage(source.html, source.baseUrl ?? 'about:srcdoc', scriptBeforeLoad) })}
      onLoad={() => scriptAfterLoad && run(scriptAfterLoad)}
      // If the page's colour scheme differed from the app's, the browser would give it an opaque background.
      style={{ flex: 1, width: '100%', height: '100%', border: 0, colorScheme: 'normal' }}
    />
  );
}
