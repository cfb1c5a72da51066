import { render } from '@testing-library/react-native';
import { Linking } from 'react-native';
import type { WebViewProps as NativeProps } from 'react-native-webview';
import type { WebViewProps } from './types';
import { WebView } from './WebView';

let mockProps: NativeProps;
jest.mock('react-native-webview', () => ({
  WebView: (props: NativeProps) => {
    mockProps = props;
    return null;
  },
}));

/** Whether the page itself stays where it is, and what opens outside the app. */
function follow(source: WebViewProps['source'], url: string) {
  const openURL = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true);
  render(<WebView title="Page" source={source} onMessage={() => {}} onCrash={() => {}} />);
  const stays = !mockProps.onShouldStartLoadWithRequest?.({ url } as never);
  return { stays, opened: openURL.mock.calls.map(([address]) => address) };
}

const page = { html: '<p>' };
const remote = { uri: 'https://service.example/viewer' };

test.each([
  [page, 'https://example.org/', { stays: true, opened: ['https://example.org/'] }],
  [page, 'mailto:a@example.org', { stays: true, opened: ['mailto:a@example.org'] }],
  [page, 'intent://scan#Intent;end', { stays: true, opened: [] }],
  [page, 'javascript:alert(1)', { stays: true, opened: [] }],
  [page, 'about:blank#notes', { stays: false, opened: [] }],
  [remote, 'https://files.example/book', { stays: false, opened: [] }],
  [remote, 'file:///data/app', { stays: true, opened: [] }],
])('in %j a link to %s', (source, url, expected) => {
  expect(follow(source, url)).toEqual(expected);
});
