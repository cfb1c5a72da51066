/*
 * Runs the bar together with the real `usePagination`, so that page numbers, row ranges and button
 * states are checked as one. `getByText` throws if nothing matches, so those lines are assertions
 * too.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { PagerBar } from './PagerBar';
import { usePagination } from './usePagination';

function Pages({ count, filter = '' }: { count: number; filter?: string }) {
  const { pageRows, setPage, ...pages } = usePagination(
    Array.from({ length: count }, (_, at) => at + 1),
    5,
    filter,
  );
  // The label carries the page's rows, so one text shows both the range and the slice.
  return <PagerBar {...pages} label={`due (${pageRows.join()})`} onPageChange={setPage} />;
}

const turn = (name: RegExp) => fireEvent.press(screen.getByRole('button', { name }));

// The third turn happens on the last page and must change nothing. Ten rows then leave two pages,
// so page 3 becomes 2, and it stays 2 when the list grows again.
test('the pager follows a list that shrinks, grows and is filtered', async () => {
  await render(<Pages count={12} />);
  await turn(/^Next due/);
  screen.getByText('6–10 of 12 due (6,7,8,9,10) · page 2/3');
  await turn(/^Next due/);
  screen.getByText('11–12 of 12 due (11,12) · page 3/3');
  await turn(/^Next due/);

  await screen.rerender(<Pages count={10} />);
  screen.getByText('6–10 of 10 due (6,7,8,9,10) · page 2/2');
  await screen.rerender(<Pages count={12} />);
  screen.getByText(/page 2\/3/);
  await screen.rerender(<Pages count={12} filter="History" />);
  screen.getByText(/^1–5 of 12/);

  await screen.rerender(<Pages count={5} />);
  expect(screen.queryByRole('button')).toBeNull();
});
