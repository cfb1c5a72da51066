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
      // The default, but a layer that gives the focus back to what lacks it keeps the Tab key away.
      tabIndex={0}
      // Never with its own origin: the page shows texts of others and would reach the session.
      sandbox="allow-scripts"
      {...('uri' in source
        ? { src: source.uri }
        : { srcDoc: bridgedPage(source.html, source.baseUrl ?? 'about:srcdoc', scriptBeforeLoad) })}
      onLoad={() => scriptAfterLoad && run(scriptAfterLoad)}
      // A page of another colour scheme than the app's would get an opaque background.
      style={{ flex: 1, width: '100%', height: '100%', border: 0, colorScheme: 'normal' }}
    />
  );
}
