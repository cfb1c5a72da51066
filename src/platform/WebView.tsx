import { useImperativeHandle, useRef } from 'react';
import { WebView as NativeWebView } from 'react-native-webview';
import { openLink } from './openLink';
import type { WebViewProps } from './types';

export function WebView({
  ref,
  title,
  source,
  scriptBeforeLoad,
  scriptAfterLoad,
  hideSelectionMenu = false,
  onMessage,
  onError,
  onCrash,
}: WebViewProps) {
  const view = useRef<NativeWebView>(null);
  useImperativeHandle(ref, () => ({
    run: (script) => view.current?.injectJavaScript(script),
  }));

  return (
    <NativeWebView
      ref={view}
      accessibilityLabel={title}
      source={source}
      injectedJavaScriptBeforeContentLoaded={scriptBeforeLoad}
      injectedJavaScript={scriptAfterLoad}
      menuItems={hideSelectionMenu ? [] : undefined}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onError={({ nativeEvent }) => onError?.(nativeEvent.description)}
      // Reports an HTTP error of the page itself, whose error text would otherwise be shown as the page.
      onHttpError={({ nativeEvent }) => onError?.(`status ${nativeEvent.statusCode}`)}
      onRenderProcessGone={onCrash}
      // Lets the check below decide on every address: the library itself opens those that aren't on this list.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => {
        if ('uri' in source ? /^https?:/i.test(url) : url.startsWith('about:')) return true;
        void openLink(url);
        return false;
      }}
      setSupportMultipleWindows={false}
      overScrollMode="never"
      // Lets a page open the keyboard without a tap, as it does for the field of a link.
      keyboardDisplayRequiresUserAction={false}
      hideKeyboardAccessoryView
      style={{ flex: 1, backgroundColor: 'transparent' }}
    />
  );
}
