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
      // The answer to the page itself; without this, a refusal would stand there as the page.
      onHttpError={({ nativeEvent }) => onError?.(`status ${nativeEvent.statusCode}`)}
      onRenderProcessGone={onCrash}
      // Every address passes here, so that the library opens none by itself.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => {
        if ('uri' in source ? /^https?:/i.test(url) : url.startsWith('about:')) return true;
        void openLink(url);
        return false;
      }}
      setSupportMultipleWindows={false}
      overScrollMode="never"
      // A page may ask for the keyboard by itself, as for its link field.
      keyboardDisplayRequiresUserAction={false}
      hideKeyboardAccessoryView
      style={{ flex: 1, backgroundColor: 'transparent' }}
    />
  );
}
