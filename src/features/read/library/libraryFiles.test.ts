import { Linking } from 'react-native';
import { fakeService } from '../../../../jest/fakeService';
import { storage } from '../../../core/kv';
import { downloadLibraryFile, previewLibraryFile } from './libraryFiles';
import { getViewerHtml, withPreviewConfig } from './viewerPage';

const LINK = 'GET /ebooks/b1/link';
const PREVIEW = 'GET /ebooks/b1/preview-link';
const VIEWER = 'GET /ebooks/viewer';
const DAY = 24 * 60 * 60 * 1000;
const url = 'https://files.example/b1.pdf';

const openURL = jest.spyOn(Linking, 'openURL');
let service: ReturnType<typeof fakeService>;

beforeEach(() => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  storage.clearAll();
  openURL.mockReset().mockResolvedValue(true);
  service = fakeService({ 'GET /health': {} });
});
afterEach(() => jest.restoreAllMocks());

const fail = (message: string) => ({ ok: false, message });

test.each([
  ['a link', { body: { data: { url } } }, { ok: true }, [[url]]],
  ['a link too late', { body: { data: { url } } }, { ok: true }, []],
  ['no link', { body: { data: null } }, fail('The server did not return a link')],
  ['a refusal', { status: 410, body: { message: 'Lost.' } }, fail('Lost.')],
  ['a failure without words', { status: 500 }, fail('Could not prepare the download')],
  ['no answer', 'unreachable' as const, fail('Could not start the download')],
])('a download that gets %s', async (name, answer, result, opened = []) => {
  service.answers[LINK] = answer;
  const isWanted = () => name !== 'a link too late';
  expect(await downloadLibraryFile('b1', null, isWanted)).toEqual(result);
  expect(openURL.mock.calls).toEqual(opened);
});

test('a download that no app can open says so', async () => {
  service.answers[LINK] = { body: { data: { url } } };
  openURL.mockRejectedValue(new Error());
  const result = await downloadLibraryFile('b1', null, () => true);
  expect(result).toEqual(fail('No app on this device can open the file'));
});

test('a lost file differs from other failures, and an expired token is left out', async () => {
  service.answers[PREVIEW] = { status: 410 };
  expect(await previewLibraryFile('b1', null)).toMatchObject({ gone: true });
  service.answers[PREVIEW] = { status: 404 };
  expect(await previewLibraryFile('b1', null)).toMatchObject({ gone: false });
  service.answers[PREVIEW] = ({ headers }) =>
    headers.has('authorization') ? { status: 401 } : { body: { data: { viewerUrl: url } } };
  expect(await previewLibraryFile('b1', 'old')).toMatchObject({ ok: true, viewerUrl: url });
});

test('a dead connection is given up after 20 seconds', async () => {
  globalThis.fetch = (_, init) =>
    new Promise((_resolve, reject) => {
      init?.signal?.addEventListener('abort', () => reject(new Error('Aborted')));
    });
  const result = previewLibraryFile('b1', null);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await result).toMatchObject({ ...fail('Could not open this preview'), unanswered: true });
});

test('the viewer page is kept, renewed after a day, and never replaced by another page', async () => {
  expect(await getViewerHtml(false)).toEqual({ html: null, cached: false });
  expect(service.lines()).toEqual([]);

  const html = (edition: number) => expect.stringContaining(`__CV_PREVIEW__ ${edition}`);
  service.answers[VIEWER] = { body: '__CV_PREVIEW__ 1' };
  expect(await getViewerHtml(true)).toEqual({ html: html(1), cached: false });

  service.answers[VIEWER] = { body: 'Sign in to this network' };
  jest.advanceTimersByTime(DAY + 1);
  expect(await getViewerHtml(false)).toEqual({ html: html(1), cached: true });
  expect(service.count(VIEWER)).toBe(1);
  await getViewerHtml(true);
  await jest.advanceTimersByTimeAsync(0);
  expect(service.count(VIEWER)).toBe(2);

  service.answers[VIEWER] = { body: '__CV_PREVIEW__ 2' };
  expect(await getViewerHtml(true)).toEqual({ html: html(1), cached: true });
  await jest.advanceTimersByTimeAsync(0);
  expect(await getViewerHtml(true)).toEqual({ html: html(2), cached: true });
  expect(service.count(VIEWER)).toBe(3);
});

test('with a full store the page still opens, but isn’t kept', async () => {
  service.answers[VIEWER] = { body: '__CV_PREVIEW__' };
  jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  expect((await getViewerHtml(true)).html).toContain('__CV_PREVIEW__');
});

test('the configuration is inserted into the first head, and can’t end its script', () => {
  const config = { cacheKey: "</script>$&$'\u2028", cacheOnly: true, mode: 'full' } as const;
  const page = withPreviewConfig('<html><head><p><head>', config);
  const [, script] = /^<html><head><script>(.*)<\/script><p><head>$/.exec(page)!;
  expect(script).not.toMatch(/[<\u2028]/);
  const window: { __CV_PREVIEW__?: unknown } = {};
  new Function('window', script!)(window);
  expect(window.__CV_PREVIEW__).toEqual(config);
  expect(withPreviewConfig('<p>', config)).toMatch(/^<script>.*<p>$/);
});
