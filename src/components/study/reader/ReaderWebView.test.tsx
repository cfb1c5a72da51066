/*
 * Tests the reader component without a real web view. A mock keeps the props of its last render,
 * through which a test posts messages as the page would, and records the scripts that the
 * component runs. Each test opens its own host, whose callbacks log their name and values in the
 * order of the calls.
 */
import { act, render } from '@testing-library/react-native';
import { createRef, type ComponentProps } from 'react';
import type { StudyHighlight } from '../../../api/shapes/books';
import type { WebViewProps } from '../../../platform/types';
import { ReaderWebView, type ReaderHandle } from './ReaderWebView';

/**
 * Jest lifts `jest.mock` above the imports, and its factory may refer to outer variables only if
 * their names begin with `mock`.
 */
let mockView: WebViewProps;
const mockRun = jest.fn<void, [string]>();
jest.mock('../../../platform/WebView', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  return {
    WebView: (props: WebViewProps) => {
      mockView = props;
      useImperativeHandle(props.ref, () => ({ run: mockRun }));
      return null;
    },
  };
});

const NONE: never[] = [];

function openHost() {
  const ref = createRef<ReaderHandle | null>();
  const calls: unknown[][] = [];
  const heard =
    (name: string) =>
    (...values: unknown[]) =>
      void calls.push([name, ...values]);
  const props: ComponentProps<typeof ReaderWebView> = {
    ref,
    text: 'Text',
    isDark: false,
    blocks: NONE,
    mnemonics: NONE,
    examTraps: NONE,
    comparisonTables: NONE,
    highlights: NONE,
    fontPx: 16,
    lineHeight: 1.6,
    highlightMode: false,
    canHighlight: true,
    onNewPage: heard('newPage'),
    onReady: heard('ready'),
    onSelect: heard('select'),
    onTapHighlight: heard('tap'),
    onScroll: heard('scroll'),
    onNav: heard('nav'),
    onShareImage: heard('image'),
  };
  const { rerender } = render(<ReaderWebView {...props} />);
  return {
    reader: ref.current!,
    calls,
    // `Object.assign` writes into `props`, so changes add up over a test and lists left alone stay
    // the same arrays. A new array would count as new content and load another page.
    change: (change: Partial<typeof props>) =>
      rerender(<ReaderWebView {...Object.assign(props, change)} />),
    say: (message: unknown) => act(() => mockView.onMessage(JSON.stringify(message))),
  };
}

const html = () => ('html' in mockView.source ? mockView.source.html : '');

/** The commands sent since the last look. */
const sent = () => mockRun.mock.calls.splice(0).map(([script]) => script);

beforeEach(() => mockRun.mockClear());

test('only new content loads a new page, which gets later changes once it is ready', () => {
  const { change, say, calls } = openHost();
  const first = html();
  const highlights = [{ _id: 'h', text: '</script>' } as StudyHighlight];
  // None of these values is part of the page content, so the page stays. Until `ready` they only
  // wait in the props.
  change({ highlights, fontPx: 20, lineHeight: 1.8, highlightMode: true });
  expect(html() === first).toBe(true);
  say({ type: 'ready' });
  expect(sent().map((script) => script.replace('window.reader && reader.', ''))).toEqual([
    String.raw`setHighlights([{"_id":"h","text":"\u003c/script>"}]); true`,
    'setHighlightMode(true); true',
    'setTypography(20,1.8); true',
  ]);

  change({ isDark: true });
  expect(html() === first).toBe(false);
  // A crash loads the unchanged content again under the next page number, hence the last
  // `newPage`.
  act(() => mockView.onCrash());
  expect(calls.map(([name]) => name)).toEqual(['newPage', 'ready', 'newPage', 'newPage']);
});

test('a page is made of whatever the service sends as blocks and aids', () => {
  const { change } = openHost();
  // Only the object gets through: `null` and the string aren't records, and a text in place of a
  // list becomes an empty list.
  const bad = [null, 'text', { type: 'FACT' }] as unknown as never[];
  change({ blocks: bad, mnemonics: bad, comparisonTables: 'none' as unknown as never[] });
  expect(html()).toContain('"blocks":[{"type":"FACT"}]');
  expect(html()).toContain('"mnemonics":[{"type":"FACT"}],"examTraps":[],"comparisonTables":[]');
});

test('messages of the page are passed on, unknown ones are dropped', () => {
  const { say, calls } = openHost();
  calls.length = 0;
  act(() => mockView.onMessage('{'));
  // The `mode` message is a known one, but this host passes no `onMode`, so nothing is logged.
  for (const message of [null, 7, { type: 'other' }, { type: 'mode', mode: 'test' }]) say(message);
  say({ type: 'select', text: 'Te', start: 0, end: 2 });
  say({ type: 'scroll', pct: 5, atTop: false });
  expect(calls).toEqual([
    ['select', { text: 'Te', start: 0, end: 2 }],
    ['scroll', 5, false, false, false, false],
  ]);
});

test('a picture that arrives after the next one was requested is dropped', () => {
  const { reader, say, calls } = openHost();
  calls.length = 0;
  reader.renderShareCard({ type: 'FACT' }, 1);
  reader.renderShareCard({ type: 'SUMMARY' }, 2);
  expect(sent().at(-1)).toBe(
    'window.reader && reader.renderShareCard({"type":"SUMMARY"},2,2); true',
  );
  // Request 1 is below the latest, 2, so its picture is dropped. The empty picture of request 2
  // arrives as null, and the one without a number counts as the latest, with 1 page by default.
  say({ type: 'shareImage', dataUrl: 'late', pages: 1, request: 1 });
  say({ type: 'shareImage', dataUrl: '', pages: 3, request: 2 });
  say({ type: 'shareImage', dataUrl: 'unnumbered' });
  expect(calls).toEqual([
    ['image', null, 3],
    ['image', 'unnumbered', 1],
  ]);
});

// 'half' becomes NaN, which falls back to 0 before the limits 0 and 100 are applied.
test.each([
  [150, 100],
  [-3, 0],
  ['half', 0],
])('a scroll to %s goes to %s percent', (asked, percent) => {
  openHost().reader.scrollToPercent(asked as number);
  expect(sent()).toEqual([`window.reader && reader.scrollToPercent(${percent}); true`]);
});
