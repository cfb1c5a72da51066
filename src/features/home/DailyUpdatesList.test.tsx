/*
 * Tests the list of daily updates on a real store with scripted answers: failure and emptiness are
 * told apart, days keep their order and survive a later failure, and sharing pictures a single
 * day. openList creates the store and renders the list, and the tests then change the next answer
 * through the shared `app`.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../jest/openStore';
import { baseApi } from '../../core/requests/baseApi';
import { captureView } from '../../platform/captureView';
import { shareSheet } from '../../platform/shareSheet';
import { DailyUpdatesList } from './DailyUpdatesList';

// Stands in for the capture of a view, so a test can look at what is rendered at that very moment.
jest.mock('../../platform/captureView', () => ({ captureView: jest.fn() }));

const UPDATES = 'GET /updates';
const EMPTY = 'No updates yet. Check back soon!';
const FAILURE = 'Server error occurred. Please try again later.';

let app: ReturnType<typeof openStore>;
// Closes the store that openList put into `app`, so each test has to call openList.
afterEach(() => app.close());

function openList(answer: Parameters<typeof openStore>[0][string]) {
  app = openStore({ [UPDATES]: answer });
  render(
    <Provider store={app.store}>
      <DailyUpdatesList />
    </Provider>,
  );
}

/**
 * Called without days, it gives a successful answer whose data is undefined, which the list must
 * show as empty and not as a failure.
 */
const answerOf = (data?: object[]) => ({ body: { success: true, data } });
const titles = (...all: string[]) => all.map((title) => ({ title }));

test('a failed first load can be retried, and never looks like an empty answer', async () => {
  openList({ status: 500 });
  expect(await screen.findByText(FAILURE)).toBeTruthy();
  expect(screen.queryByText(EMPTY)).toBeNull();

  app.service.answers[UPDATES] = answerOf();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(await screen.findByText(EMPTY)).toBeTruthy();
  expect(screen.queryByText(FAILURE)).toBeNull();
});

test('the days keep their order and say how much they hold, also after a later failure', async () => {
  // The dates are out of order on purpose, as the list must keep the order of the answer. The last
  // day has no updates field and must count as zero.
  openList(
    answerOf([
      { date: '6 May 2025', updates: titles('One') },
      { date: '7 May 2025', updates: titles('Two', 'Three') },
      { date: '5 May 2025' },
    ]),
  );
  await screen.findByText('One');
  // The pattern also matches the section's heading, which is why 'Daily Updates' leads the
  // expected texts.
  const shown = () =>
    screen.getAllByText(/May 2025|Updates?$/, { exact: false }).map((text) => text.props.children);
  const days = ['6 May 2025', '1 Update', '7 May 2025', '2 Updates', '5 May 2025', '0 Updates'];
  expect(shown()).toEqual(['Daily Updates', ...days]);

  app.service.answers[UPDATES] = { status: 500 };
  // Invalidating the tag makes the mounted query ask again. The wait gives the failed answer time
  // to arrive; without it, the checks below could pass while the old list was merely still on
  // show.
  await act(async () => {
    app.store.dispatch(baseApi.util.invalidateTags(['DailyUpdates']));
    await new Promise((resolve) => setTimeout(resolve, 50));
  });
  expect(app.service.count(UPDATES)).toBe(2);
  expect(shown()).toEqual(['Daily Updates', ...days]);
  expect(screen.queryByText(FAILURE)).toBeNull();
});

test('a day is shared as its own picture, one day at a time', async () => {
  const shareFile = jest.spyOn(shareSheet, 'shareFile').mockResolvedValue('shared');
  jest.spyOn(shareSheet, 'isAvailable').mockReturnValue(true);
  let pictured: string[] = [];
  // Only the picture writes "• " before a title, as the list draws its dot as a view, so this
  // pattern finds the picture's texts alone. They are hidden from accessibility and have to be
  // asked for.
  jest.mocked(captureView).mockImplementation(async () => {
    const hidden = { includeHiddenElements: true };
    pictured = screen.getAllByText(/^• /, hidden).map((text) => String(text.props.children));
    return 'file:day.png';
  });
  // Holds an HTML entity and a backslash followed by n, which must come out as "&" and as a line
  // break.
  openList(
    answerOf([
      { date: '7 May 2025', updates: titles('Two &amp; a half', 'Three\\nand more') },
      { date: '6 May 2025', updates: titles('One') },
    ]),
  );
  await screen.findByText('One');
  expect(screen.getByText('Two & a half')).toBeTruthy();
  const button = (name: string) => screen.getByRole('button', { name });
  fireEvent.press(button('Share 7 May 2025'));
  expect(within(button('Share 6 May 2025')).getByText('…')).toBeTruthy();
  // Pressed while the first day is still being shared, so it must do nothing: one call of
  // shareFile is expected at the end.
  fireEvent.press(button('Share 6 May 2025'));

  // The label returns only once sharing has ended, so the results are complete from here on.
  await screen.findAllByText('Share');
  expect(pictured).toEqual(['• Two & a half', '• Three\nand more']);
  expect(shareFile.mock.calls).toEqual([
    ['file:day.png', { mimeType: 'image/png', title: 'Share update' }],
  ]);
});
