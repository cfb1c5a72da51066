import { act, renderHook } from '@testing-library/react-native';
import { View } from 'react-native';
import { captureView } from '../platform/captureView';
import { shareSheet } from '../platform/shareSheet';
import { useCardShare } from './useCardShare';

jest.mock('../platform/captureView', () => ({ captureView: jest.fn() }));
jest.mock('../platform/shareSheet', () => ({
  shareSheet: { isAvailable: jest.fn(), shareFile: jest.fn() },
}));
const capture = jest.mocked(captureView);
const sheet = jest.mocked(shareSheet);

const page = (title: string) => ({ title, draw: () => <View testID={title} /> });

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  sheet.isAvailable.mockReturnValue(true);
  capture.mockResolvedValue('file:card.png');
});
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTimeAsync(150));

test('each card is drawn, captured and shared before the next one', async () => {
  const { result } = renderHook(() => useCardShare());
  let closeSheet = () => {};
  sheet.shareFile.mockImplementation(
    () => new Promise((resolve) => (closeSheet = () => resolve('shared'))),
  );
  let outcome;
  await act(async () => {
    outcome = result.current.share([page('one'), page('two')]);
    expect(await result.current.share([page('three')])).toBe('busy');
  });
  expect(result.current.isSharing).toBe(true);
  expect(capture).not.toHaveBeenCalled();

  await settle();
  expect(sheet.shareFile.mock.calls).toEqual([
    ['file:card.png', { mimeType: 'image/png', title: 'one' }],
  ]);
  await act(async () => closeSheet());
  await settle();
  await act(async () => closeSheet());
  expect(sheet.shareFile).toHaveBeenCalledTimes(2);
  expect(capture).toHaveBeenCalledTimes(2);
  await expect(outcome).resolves.toBe('shared');
  expect(result.current).toMatchObject({ isSharing: false, stage: null });
});

test('a failure ends the run and leaves the button usable', async () => {
  const { result } = renderHook(() => useCardShare());
  capture.mockRejectedValueOnce(new Error('not laid out'));
  let outcome;
  await act(async () => {
    outcome = result.current.share([page('one'), page('two')]);
  });
  await settle();
  await expect(outcome).resolves.toBe('failed');
  expect(sheet.shareFile).not.toHaveBeenCalled();
  expect(result.current).toMatchObject({ isSharing: false, stage: null });

  sheet.isAvailable.mockReturnValue(false);
  await act(async () => {
    expect(await result.current.share([page('one')])).toBe('unavailable');
  });
});
