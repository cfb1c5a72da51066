import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { fakeAppState } from '../../../../jest/appState';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { scroll } from '../../../../jest/scroll';
import { resetContent } from '../../../core/contentReset';
import { currentDialog, dialog } from '../../../core/dialog';
import { StickyNotesScreen } from './StickyNotesScreen';

const NOTES = 'GET /sticky-notes';
const CREATE = 'POST /sticky-notes';
const note = { _id: 'n', title: 'Writs', body: '', color: 'pink', tags: ['polity'], checklist: [] };
const listed = { body: { success: true, notes: [note], tags: [], pinnedCount: 0, maxPinned: 4 } };

let phone: ReturnType<typeof openStore>;
function open(answers: Parameters<typeof openStore>[0]) {
  phone = openStore({ [NOTES]: listed, ...answers });
  render(<StickyNotesScreen />, { wrapper: inScreen(phone).wrapper });
}
afterEach(async () => {
  dialog.close();
  await act(phone.close);
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const type = (field: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(field), text);
const bodies = (line: string) =>
  phone.service.sent.filter((sent) => sent.line === line).map(({ body }) => JSON.parse(body));

test('a save takes over the tag in the field, which keeps the focus on a phone', async () => {
  open({ 'PUT /sticky-notes/n': { body: { success: true } } });
  fireEvent.press(await screen.findByRole('button', { name: /^Sticky note: Writs/ }));
  type('Add a tag', '#rights');
  press('Save');
  await waitFor(() => expect(screen.queryByLabelText('Add a tag')).toBeNull());
  expect(bodies('PUT /sticky-notes/n')).toMatchObject([{ tags: ['polity', 'rights'] }]);
});

test('the sheet stays until its own save is answered, and keeps what was refused', async () => {
  let answer = (_: { status: number; body: object }) => {};
  open({ [CREATE]: () => new Promise((resolve) => (answer = resolve)) });
  await screen.findByText('Writs');
  press('New sticky note');
  type('Note', 'five writs');
  const save = screen.getByRole('button', { name: 'Add note' });
  fireEvent.press(save);
  fireEvent.press(save);
  await screen.findByRole('button', { name: 'Add note', busy: true });
  press('Close');
  type('Note', 'lost');
  await waitFor(() => expect(bodies(CREATE)).toHaveLength(1));

  await act(async () => answer({ status: 500, body: { message: 'Full' } }));
  await waitFor(() => expect(currentDialog()?.title).toBe('Could not save'));
  expect(screen.getByLabelText('Note').props.value).toBe('five writs');

  press('Add note');
  await waitFor(() => expect(bodies(CREATE)).toHaveLength(2));
  await act(async () => answer({ status: 200, body: { success: true } }));
  await waitFor(() => expect(screen.queryByLabelText('Note')).toBeNull());
});

test.each<[string, () => void]>([
  ['Close', () => press('Close')],
  ['Cancel', () => press('Cancel')],
  ['Back', () => fireEvent(screen.getByLabelText('Edit sticky note'), 'requestClose')],
])('%s asks before it drops what was written, and only then', async (_, leave) => {
  open({});
  const openNote = async () =>
    fireEvent.press(await screen.findByRole('button', { name: /^Sticky note: Writs/ }));
  await openNote();
  leave();
  expect(currentDialog()).toBeNull();
  expect(screen.queryByLabelText('Note')).toBeNull();

  await openNote();
  type('Note', 'five writs');
  leave();
  expect(screen.getByLabelText('Note')).toHaveProp('value', 'five writs');
  act(() => void currentDialog()?.onConfirm?.());
  expect(screen.queryByLabelText('Note')).toBeNull();
});

test.each([
  ['is refused says so', undefined, 'Could not delete'],
  ['is in flight while the exam is changed shows nothing afterwards', resetContent, undefined],
])('a deletion that %s', async (_, happen, said) => {
  let answer = (_: { status: number }) => {};
  open({ 'DELETE /sticky-notes/n': () => new Promise((resolve) => (answer = resolve)) });
  fireEvent.press(await screen.findByRole('button', { name: 'Delete note' }));
  await act(async () => void currentDialog()!.onConfirm!());
  dialog.close();
  if (happen) await act(async () => happen(phone.store.dispatch));
  await act(async () => answer({ status: 400 }));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(currentDialog()?.title).toBe(said);
});

test('a list that couldn’t be loaded doesn’t look empty', async () => {
  open({ [NOTES]: { status: 500 } });
  const retry = await screen.findByRole('button', { name: 'Try again' });
  expect(screen.queryByText('No sticky notes yet')).toBeNull();
  phone.service.answers[NOTES] = listed;
  fireEvent.press(retry);
  await screen.findByText('Writs');
});

test('what another phone has changed shows on return to the app', async () => {
  const setAppState = fakeAppState();
  open({});
  await screen.findByText('Writs');
  phone.service.answers[NOTES] = {
    body: { ...listed.body, notes: [{ ...note, title: 'Courts' }] },
  };
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 301_000);
  act(() => setAppState('active'));
  await screen.findByText('Courts');
  now.mockRestore();
});

test('an archived note stays where it is, can be restored there, and goes with the next scroll', async () => {
  const other = { ...note, _id: 'o', title: 'Rights' };
  open({
    [NOTES]: { body: { ...listed.body, notes: [note, other] } },
    'PUT /sticky-notes/n': { body: { success: true } },
  });
  const look = () =>
    screen
      .getAllByRole('button', { name: /^(Archive|Restore) note/ })
      .map(({ props }) => props.accessibilityLabel);
  await screen.findByText('Writs');
  const press = (name: string) => fireEvent.press(screen.getAllByRole('button', { name })[0]!);
  phone.service.answers[NOTES] = { body: { ...listed.body, notes: [other] } };
  press('Archive note');
  await waitFor(() => expect(phone.service.count(NOTES)).toBe(2));
  await waitFor(() => expect(look()).toEqual(['Restore note', 'Archive note']));
  scroll();
  expect(look()).toEqual(['Archive note']);
});

test('of hundreds of notes, only those near the viewport are drawn, in the grid and on the board', async () => {
  const notes = Array.from({ length: 300 }, (_, at) => ({
    ...note,
    _id: `n${at}`,
    title: `No ${at}`,
  }));
  open({ [NOTES]: { body: { ...listed.body, notes } } });
  const scrollTo = (y: number) =>
    fireEvent.scroll(screen.getAllByText(/^No /)[0]!, { nativeEvent: { contentOffset: { y } } });
  const isDrawn = (at: number) => screen.queryByText(`No ${at}`) !== null;
  await screen.findByText('No 1');
  for (const view of ['Grid view', 'Board view — drag notes anywhere']) {
    press(view);
    scrollTo(0);
    await waitFor(() => expect([2, 3, 150, 296].map(isDrawn)).toEqual([true, true, false, false]));
    scrollTo(1_000_000);
    await waitFor(() => expect([2, 3, 150, 296].map(isDrawn)).toEqual([false, false, false, true]));
    // The keyboard's focus goes from the end of the first column to the top of the second: that card must exist.
    expect(isDrawn(1)).toBe(view === 'Grid view');
  }
  // A very high card stays drawn while its lower end is visible.
  scrollTo(0);
  const layout = { height: 3_000 };
  fireEvent(await screen.findByText('No 2'), 'layout', { nativeEvent: { layout } });
  scrollTo(2_800);
  await waitFor(() => expect([2, 3, 30].map(isDrawn)).toEqual([true, false, true]));
});
