import { renderHook } from '@testing-library/react-native';
import { kv } from '../kv';
import { track, useTrackOnMount } from './analytics';

jest.mock('../offline/connectivity', () => ({
  isOnline: () => false,
  subscribeOnline: jest.fn(),
}));

const buffered = () => kv.getJSON<{ name: string }[]>('analytics.buffer.v1') ?? [];

beforeEach(() => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  kv.delete('analytics.buffer.v1');
});

test('the newest 200 events wait on the phone; one without details holds none', () => {
  for (let i = 0; i < 201; i += 1) track(`event ${i}`);
  expect(buffered()).toHaveLength(200);
  expect(buffered()[0]).toEqual({ name: 'event 1', at: 1_800_000_000_000 });
});

test('a screen is recorded once, with the details it opened with', () => {
  const { rerender } = renderHook(({ id }: { id: string }) => useTrackOnMount('open', { id }), {
    initialProps: { id: 'a' },
  });
  rerender({ id: 'b' });
  expect(buffered()).toEqual([{ name: 'open', props: { id: 'a' }, at: 1_800_000_000_000 }]);
});
