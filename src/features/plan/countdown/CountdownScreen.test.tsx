/*
 * Renders the screen over a store with one canned exam and moves fake time past that exam's
 * moment, checking the digits on the way.
 */
import { act, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { CountdownScreen } from './CountdownScreen';

let phone: ReturnType<typeof openStore>;
afterEach(() => {
  jest.useRealTimers();
  return phone.close();
});

test('the time to a single exam runs, and at its moment the exam is past', async () => {
  // At 08:58:30 there are 90 seconds left, shown as 01 minute. Another 45 seconds leave 45, so 00,
  // and 60 more put the clock past nine.
  jest.useFakeTimers({ now: new Date(2026, 11, 24, 8, 58, 30) });
  const exam = { _id: 'e', name: 'Prelims', examDateTime: new Date(2026, 11, 24, 9).toISOString() };
  phone = openStore({ 'GET /countdowns': { body: { data: [exam] } } });
  render(<CountdownScreen />, { wrapper: inScreen(phone).wrapper });
  await screen.findByText('Upcoming (1)');
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  // Two parents up from the label is the tile, whose text joins figure and unit as "01Mins".
  const minutes = () => screen.getByText('Mins').parent!.parent!;
  expect(minutes()).toHaveTextContent('01Mins');
  await pass(45_000);
  expect(minutes()).toHaveTextContent('00Mins');
  await pass(60_000);
  expect(screen.getByText('Past (1)')).toBeTruthy();
});
