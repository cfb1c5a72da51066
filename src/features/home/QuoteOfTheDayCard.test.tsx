/*
 * Tests the quote card against a store whose requests are answered by the test. `openCard` opens a
 * store with one answer for the quote's request, puts it in `app` and renders the card through
 * `show`. Clipboard and share sheet are spied on, so that a test decides whether they succeed.
 * `app` is shared: each test must set it, directly or through `openCard`, since `afterEach` closes
 * it.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { quoteApi, useQuoteOfTheDay } from '../../api/quoteApi';
import { localDateKey } from '../../core/dates';
import { baseApi } from '../../core/requests/baseApi';
import { clipboard } from '../../platform/clipboard';
import { shareSheet } from '../../platform/shareSheet';
import { QuoteOfTheDayCard } from './QuoteOfTheDayCard';

const QUOTE = 'GET /quotes/today';
/**
 * What copying and sharing should yield for `quote`. The marks are straight here, while the card
 * itself shows curly ones.
 */
const TEXT = '"केल्याने होत आहे रे ।"\n— समर्थ रामदास\n\nvia Corvanta';

const canCopy = jest.spyOn(clipboard, 'isAvailable');
const write = jest.spyOn(clipboard, 'write');
const shareText = jest.spyOn(shareSheet, 'shareText');

let app: ReturnType<typeof openStore>;

// `mockReset` also drops calls and one-time answers left by an earlier test, on which the checks
// for "not called" rely.
beforeEach(() => {
  canCopy.mockReturnValue(true);
  write.mockReset().mockResolvedValue();
  shareText.mockReset().mockResolvedValue('shared');
});
afterEach(async () => {
  // Before the store is closed: under a fake clock, a wait for a timer in there would not end.
  jest.useRealTimers();
  await app.close();
});

const show = () =>
  render(
    <Provider store={app.store}>
      <QuoteOfTheDayCard />
    </Provider>,
  );

function openCard(answer: Parameters<typeof openStore>[0][string]) {
  app = openStore({ [QUOTE]: answer });
  return show();
}

const answerOf = (quote: object) => ({ body: { success: true, data: quote } });
const quote = { text: 'केल्याने होत आहे रे ।', author: 'समर्थ रामदास' };

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('"Copied" stands for two seconds after a copy that succeeded', async () => {
  openCard(answerOf(quote));
  await screen.findByText('“केल्याने होत आहे रे ।”');
  write.mockRejectedValueOnce(new Error('not allowed'));
  press('Copy quote');
  // An empty async `act` lets pending promises settle, along with the renders they cause.
  await act(async () => {});
  expect(screen.getByText('Copy')).toBeTruthy();

  // From here on the clock is stepped by hand: at 1999 ms the label still stands, and one more
  // millisecond ends it.
  jest.useFakeTimers();
  press('Copy quote');
  await act(async () => {});
  expect(write).toHaveBeenLastCalledWith(TEXT);
  act(() => jest.advanceTimersByTime(1999));
  expect(screen.getByText('Copied')).toBeTruthy();
  act(() => jest.advanceTimersByTime(1));
  expect(screen.getByText('Copy')).toBeTruthy();
  expect(shareText).not.toHaveBeenCalled();
});

test('without a clipboard, Copy opens the share sheet as Share does', async () => {
  canCopy.mockReturnValue(false);
  openCard(answerOf(quote));
  await screen.findByText('— समर्थ रामदास');
  press('Copy quote');
  shareText.mockRejectedValueOnce(new Error('no sheet'));
  press('Share quote as text');
  await act(async () => {});
  expect(shareText.mock.calls).toEqual([[TEXT], [TEXT]]);
  expect(write).not.toHaveBeenCalled();
  expect(screen.getByText('Copy')).toBeTruthy();
});

test.each([
  ['a failed request', { status: 500 }],
  ['a quote without text', answerOf({ author: 'Seneca' })],
])('%s leaves no card behind', async (_, answer) => {
  openCard(answer);
  // The placeholder must have been there first, or a card that never drew anything would pass too.
  expect(screen.toJSON()).not.toBeNull();
  await waitFor(() => expect(screen.toJSON()).toBeNull());
});

test('the author is shown and shared without markup, a quoted tag stays text', async () => {
  openCard(answerOf({ text: '&lt;b&gt; &amp; I', author: 'Marx &amp; Engels', tag: 'R&amp;D' }));
  expect(await screen.findByText('— Marx & Engels')).toBeTruthy();
  expect(screen.getByText('R&D')).toBeTruthy();
  press('Share quote as text');
  await act(async () => {});
  expect(shareText).toHaveBeenCalledWith('"<b> & I"\n— Marx & Engels\n\nvia Corvanta');
});

test('after a failure, a late quote appears only once the user has left Home', async () => {
  // Read anew by the handler on each request, so that changing it turns the failure into a success
  // for the next one.
  let answer: object = { status: 500 };
  app = openStore({ [QUOTE]: () => answer });
  const { wrapper, leave } = inScreen(app);
  // Drawn in the same frame as the card.
  const Beside = () => {
    // Watches the same quote as the card. Once it says 'arrived', a card without the text is
    // holding it back and isn't just late.
    const { quote, isError } = useQuoteOfTheDay(localDateKey());
    return <Text>{isError ? 'failed' : quote ? 'arrived' : 'on its way'}</Text>;
  };
  render(
    <>
      <QuoteOfTheDayCard />
      <Beside />
    </>,
    { wrapper },
  );
  await screen.findByText('failed');
  answer = answerOf(quote);
  const { initiate } = quoteApi.endpoints.getQuoteOfTheDay;
  void app.store.dispatch(initiate(localDateKey(), { forceRefetch: true }));
  await screen.findByText('arrived');
  // Hidden elements count too, so that null means the text isn't drawn at all, not merely out of
  // sight.
  const text = () => screen.queryByText('— समर्थ रामदास', { includeHiddenElements: true });
  expect(text()).toBeNull();
  act(leave);
  await waitFor(() => expect(text()).not.toBeNull());
});

test("the day's quote, once known, is there in the first frame of the next start", async () => {
  const card = openCard(answerOf(quote));
  await screen.findByText('— समर्थ रामदास');
  card.unmount();
  // Empties the answers cached in memory, as a new start would: the text in the next frame must
  // come from what was kept elsewhere.
  app.store.dispatch(baseApi.util.resetApiState());
  show();
  expect(screen.getByText('“केल्याने होत आहे रे ।”')).toBeTruthy();
  await act(async () => {});
  expect(app.service.count(QUOTE)).toBe(1);
});

test("after midnight the new day's quote is shown", async () => {
  // Ten seconds before midnight on 6 May, as months count from 0. The 31 seconds below lead past
  // midnight into 7 May.
  jest.useFakeTimers({ now: new Date(2025, 4, 6, 23, 59, 50) });
  // Sends the requested date back as the quote, which reveals the day that was asked for.
  openCard(({ url }: Request) => answerOf({ text: new URL(url).searchParams.get('date') }));
  await screen.findByText('“2025-05-06”');
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  expect(await screen.findByText('“2025-05-07”')).toBeTruthy();
});
