import { act, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { NoteNode } from '../../../api/shapes/notes';
import { wholeList } from '../../../overlays/PagedFlatList';
import { NotesBrowser } from './NotesBrowser';

/** In milliseconds: each text takes one or more, as on a phone. */
let mockTime = 0;
jest.mock('../../../core/htmlText', () => {
  const real =
    jest.requireActual<typeof import('../../../core/htmlText')>('../../../core/htmlText');
  return {
    ...real,
    htmlToText(html?: string) {
      mockTime += 1 + (html?.length ?? 0) / 1000;
      return real.htmlToText(html);
    },
  };
});

const written = (name: string, body: string): NoteNode => ({
  _id: name,
  type: 'note',
  name,
  body,
  createdAt: '2026-03-01T00:00:00Z',
  updatedAt: '2026-03-01T00:00:00Z',
});

test('a search among many notes never holds up the phone, and shows its results all at once', async () => {
  jest.useFakeTimers();
  jest.spyOn(performance, 'now').mockImplementation(() => mockTime);
  const phone = openStore({});
  const notes = Array.from({ length: 400 }, (_, at) =>
    written(`Note ${at}`, at % 399 ? 'Duties' : 'All <b>writs</b>'),
  );
  const nothing = () => {};
  const browser = (forest: NoteNode[], search: string) => (
    <NotesBrowser
      paging={wholeList({ currentData: {}, isFetching: false, refetch: nothing } as never)}
      nodes={forest}
      forest={forest}
      search={search}
      onSearch={nothing}
      onCreate={nothing}
      onOpen={nothing}
      onMore={nothing}
      onRefreshFailed={nothing}
    />
  );
  let longest = 0;
  function measure(work: () => void) {
    const begin = mockTime;
    work();
    longest = Math.max(longest, mockTime - begin);
  }
  const found = () =>
    screen
      .queryAllByRole('button', { name: /^Note \d/ })
      .map((row) => row.props.accessibilityLabel);

  measure(() => void render(browser(notes, ''), { wrapper: inScreen(phone).wrapper }));
  for (let step = 0; step < 5; step++) measure(() => act(() => jest.advanceTimersToNextTimer()));
  const shown = new Set<string>();
  measure(() => screen.rerender(browser(notes, 'writs')));
  for (let step = 0; step < 200; step++) {
    shown.add(found().join());
    measure(() => act(() => jest.advanceTimersToNextTimer()));
  }
  expect(longest).toBeLessThan(30);
  expect([...shown]).toEqual(['', 'Note 0,Note 399']);

  // A note that has changed is found by its new text, at once.
  const changed = [...notes.slice(0, -1), written('Note 399', 'Courts')];
  screen.rerender(browser(changed, 'writs'));
  expect(found()).toEqual(['Note 0']);
  screen.rerender(browser(changed, 'courts'));
  expect(found()).toEqual(['Note 399']);
  // However long it is.
  screen.rerender(
    browser([written('Note 0', 'Courts '.repeat(2000)), ...changed.slice(1)], 'courts'),
  );
  expect(found()).toEqual(['Note 0', 'Note 399']);

  screen.unmount();
  jest.restoreAllMocks();
  jest.useRealTimers();
  await phone.close();
});
