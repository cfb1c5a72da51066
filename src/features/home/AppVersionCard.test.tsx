/*
 * Tests the version card on a real store. The first test takes one card from a failed check
 * through "latest" to an available update and its download, changing the service's answer before
 * each press. The second holds the request open, to see that unmounting aborts it and that a late
 * answer does no harm.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../jest/openStore';
import { PROD_WEB_ORIGIN } from '../../core/config';
import { track } from '../../core/telemetry/analytics';
import { AppVersionCard } from './AppVersionCard';

jest.mock('../../core/telemetry/analytics', () => ({ track: jest.fn() }));

const DOCUMENT = 'GET /app-version.json';
/**
 * One build newer than the app under test: the same release with code 102 reads as the latest
 * version, and with 103 as an update.
 */
const release = { versionCode: 103, versionName: '1.102', apk: '/app.apk', sizeMB: 42 };

const press = (name: RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test('the row tells how the check went and repeats it; an update can be downloaded', async () => {
  const opened = openStore({ [DOCUMENT]: { status: 404 } });
  const { service, store } = opened;
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const card = render(
    <Provider store={store}>
      <AppVersionCard />
    </Provider>,
  );
  expect(screen.getByText('Checking for updates…')).toBeTruthy();
  await screen.findByText("Couldn't check for updates — tap to retry.");

  service.answers[DOCUMENT] = { body: { ...release, versionCode: 102 } };
  press(/^App version/);
  // Read without waiting, because the press itself must put the row back to checking before any
  // answer arrives.
  expect(screen.getByText('Checking for updates…')).toBeTruthy();
  await screen.findByText("You're on the latest version.");

  service.answers[DOCUMENT] = { body: release };
  press(/^App version/);
  await screen.findByText('New version available — v1.102');
  press(/^Update available/);
  // The release names its file by a path alone; the link must add the web origin to it.
  expect(openUrl).toHaveBeenCalledWith(`${PROD_WEB_ORIGIN}/app.apk`);
  expect(track).toHaveBeenCalledWith('apk_download', { version: '1.102', from: '1.101' });
  // One check on mounting and one for each of the two presses that repeat it. The press that
  // downloads must not start a fourth.
  expect(service.count(DOCUMENT)).toBe(3);

  card.unmount();
  await opened.close();
});

test('an unmounted card aborts its check', async () => {
  const opened = openStore({});
  let signal: AbortSignal | null | undefined;
  // Becomes the resolve function of the pending request, so the test decides when the answer
  // comes.
  let answer = (_: Response) => {};
  globalThis.fetch = (_, init) => {
    signal = init?.signal;
    return new Promise((resolve) => (answer = resolve));
  };
  const complaints = jest.spyOn(console, 'error');
  const card = render(
    <Provider store={opened.store}>
      <AppVersionCard />
    </Provider>,
  );
  expect(signal?.aborted).toBe(false);
  card.unmount();
  expect(signal?.aborted).toBe(true);
  // This fetch ignores the abort and still delivers a release, so the card itself has to drop what
  // comes after unmounting.
  await act(async () => answer(new Response(JSON.stringify(release))));
  expect(complaints).not.toHaveBeenCalled();
  await opened.close();
});
