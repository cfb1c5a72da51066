import { PROD_WEB_ORIGIN } from '../../core/config';
import {
  checkAgain,
  downloadUrl,
  finishCheck,
  firstCheck,
  readVersionInfo,
  versionTexts,
} from './appVersion';

const release = { versionCode: 103, versionName: '1.102', apk: '/app.apk', sizeMB: 42 };
const checked = (document: unknown) => finishCheck(firstCheck, readVersionInfo(document));

// The installed version is 102.
test.each([
  ['a newer release', release, 'update'],
  ['its number as a text', { ...release, versionCode: '103' }, 'update'],
  ['the installed one', { ...release, versionCode: 102 }, 'latest'],
  ['a newer one without a package', { versionCode: 150, versionName: '2.0' }, 'latest'],
  ['no number', { ...release, versionCode: '' }, 'unknown'],
  ['a number that is none', { ...release, versionCode: 'new' }, 'unknown'],
  ['no document', null, 'unknown'],
  ['an address of its own', { ...release, apk: 'https://other.example/app.apk' }, 'unknown'],
  ['the end of a host name', { ...release, apk: '.other.example/app.apk' }, 'unknown'],
  ['a host behind an @', { ...release, apk: '@other.example/app.apk' }, 'unknown'],
])('%s', (_, document, status) => {
  expect(checked(document).status).toBe(status);
});

test.each(['/app.apk', '//other.example/app.apk', '/\\other.example', '/@other.example'])(
  'the package %s comes from the web site',
  (apk) => {
    const address = downloadUrl(readVersionInfo({ ...release, apk })!);
    expect(new URL(address).origin).toBe(new URL(PROD_WEB_ORIGIN).origin);
  },
);

test.each([
  [42, 'You have v1.101. Tap to download the update (~42 MB).'],
  [0, 'You have v1.101. Tap to download the update.'],
  [undefined, 'You have v1.101. Tap to download the update.'],
])('an update of %p MB', (sizeMB, line) => {
  expect(versionTexts(checked({ ...release, sizeMB }))).toEqual({
    title: 'New version available — v1.102',
    line,
    label: 'Update available, version 1.102. Download',
  });
});

test('a known update stays on offer during a check; a failed check keeps the release', () => {
  const again = checkAgain(checked(release));
  expect(again.status).toBe('update');
  const failed = finishCheck(again, null);
  expect(failed).toMatchObject({ status: 'unknown', release: { versionName: '1.102' } });
  expect(checkAgain(failed).status).toBe('checking');
});
