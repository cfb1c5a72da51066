/*
 * Runs `useHighlights` against a fake service and a mocked page, with the hook's own sheets on
 * screen. `beforeEach` opens a new store with a signed-in user and one stored highlight, and
 * `open` renders the reader and waits for that highlight. The tests then call the hook through
 * `marks`, as the page would, press buttons in the sheets, and check what was sent to the service
 * and what reached the page.
 */
import {
  act,
  fireEvent,
  render,
  screen,
  waitFor,
  waitForElementToBeRemoved,
} from '@testing-library/react-native';
import { useEffect, useRef } from 'react';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { tapBeside } from '../../../../jest/tapBeside';
import type { StudyHighlight } from '../../../api/shapes/books';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import type { ExamContext } from '../../../core/examScope';
import { currentDialog, dialog } from '../../../core/dialog';
import { openLayer } from '../../../core/navigation/openLayers';
import { setUser } from '../../../core/session/authSlice';
import { openMaterial, type StudyModeParams } from './openMaterial';
import { useHighlights } from './useHighlights';

const LIST = 'GET /books/highlights';
const CREATE = 'POST /books/highlights';
const subTopicId = 'a'.repeat(24);
const material = { subTopicId, mainTopic: 'Polity', topic: 'Parliament', subTopic: 'Sessions' };
/**
 * The offsets span the text exactly: 44 - 10 = 34 characters.
 */
const stored = {
  _id: 'h1',
  text: 'The budget session is the longest.',
  startOffset: 10,
  endOffset: 44,
  color: 'green',
  note: 'Asked in 2019',
} as StudyHighlight;

let phone: ReturnType<typeof openStore>;
/**
 * The hook's result after the latest render, refreshed by `Reader`.
 */
let marks: ReturnType<typeof useHighlights>;
const share = jest.fn();
/**
 * Holds just the methods that the tests watch, hence the cast through `unknown` in `Reader`.
 */
const page = { setHighlights: jest.fn(), scrollToHighlight: jest.fn(), scrollToOffset: jest.fn() };

beforeEach(() => {
  phone = openStore({ [LIST]: { body: { success: true, data: [stored] } } });
  // The service may leave out an exam's language.
  phone.store.dispatch(setUser({ _id: 'me', selectedExam: { dataName: 'one' } as ExamContext }));
  // The dialog isn't part of the store opened above, so one left open by a test has to be closed
  // separately.
  dialog.close();
  jest.clearAllMocks();
});
afterEach(() => act(phone.close));

function Reader({ params, text }: { params: StudyModeParams; text?: string }) {
  const reader = useRef(page as unknown as ReaderHandle);
  const found = useHighlights(
    openMaterial(params, { ...material, studyMaterial: text }),
    reader,
    share,
  );
  // Without a dependency list this runs after each render, so the tests don't call outdated
  // callbacks.
  useEffect(() => {
    marks = found;
  });
  return found.sheets;
}

/**
 * Waits for exactly one highlight, so a test that changes the list's answer beforehand must still
 * give one. The returned `leave` takes the user off the screen.
 */
async function open(params: StudyModeParams = {}, text?: string) {
  const { wrapper, leave } = inScreen(phone);
  render(<Reader params={params} text={text} />, { wrapper });
  await waitFor(() => expect(marks.highlights).toHaveLength(1));
  return leave;
}
/**
 * The default span doesn't depend on the text: the hook is simply told 2 to 20.
 */
const select = (text: string, start = 2, end = 20) =>
  act(() => marks.onSelect({ text, start, end }));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Parses the bodies of the requests to one method and path, in the order sent. It suits only
 * requests that carry JSON.
 */
const bodies = (line: string) =>
  phone.service.sent
    .filter((one) => one.line === line)
    .map((one) => JSON.parse(one.body) as object);

// The same tap is made twice: with a note typed it must change nothing, with the note emptied it
// closes the editor.
test('a tap beside the editor closes it only while no note would be lost', async () => {
  await open();
  select('wages');
  fireEvent.changeText(screen.getByPlaceholderText('Add a note…'), 'Half a thou');
  tapBeside();
  expect(screen.getByDisplayValue('Half a thou')).toBeTruthy();
  fireEvent.changeText(screen.getByPlaceholderText('Add a note…'), '');
  tapBeside();
  await waitFor(() => expect(screen.queryByText('Create Highlight')).toBeNull());
});

test('a new note also gets what was written beside the passage, which stays until that note is saved', async () => {
  phone.service.answers['GET /notes/tree'] = { body: { tree: [{ _id: 'f', type: 'folder' }] } };
  // The first attempt to save the note is refused, so that the test can see what was written
  // survive a failure.
  phone.service.answers['POST /notes'] = { status: 400 };
  await open();
  const writtenBeside = () => {
    select('wages');
    return screen.getByPlaceholderText('Add a note…');
  };
  fireEvent.changeText(writtenBeside(), 'Asked twice');
  press('Add to Note');
  // The new note starts with the passage, then a blank line, then what was written beside it.
  expect(screen.getByDisplayValue('wages\n\nAsked twice')).toBeTruthy();
  press('Close');
  // Closing the untouched note asks no question, as the text is still in the highlight's editor.
  expect(currentDialog()).toBeNull();

  expect(screen.getByDisplayValue('Asked twice')).toBeTruthy();
  press('Add to Note');
  press('Add Note');
  // The button can be pressed again once the refusal has arrived.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Add Note' })).toBeEnabled());
  press('Close');
  expect(screen.getByDisplayValue('Asked twice')).toBeTruthy();

  phone.service.answers['POST /notes'] = { body: { _id: 'new' } };
  press('Add to Note');
  press('Add Note');
  await waitForElementToBeRemoved(() => screen.queryByText('New Task / Note'));
  // Only now, after the note was saved, does a new selection start with an empty field.
  expect(writtenBeside()).toHaveProp('value', '');
});

test('two taps on "Create" make one highlight, and the page gets the new list', async () => {
  await open();
  select('  wages did not  ');
  fireEvent.changeText(screen.getByPlaceholderText('Add a note…'), ' Twice asked ');
  press('Definition');
  phone.service.answers[CREATE] = { body: { success: true, data: stored } };
  const added = { ...stored, _id: 'h2' };
  phone.service.answers[LIST] = { body: { success: true, data: [stored, added] } };
  // Both presses come before the service has answered, so the second meets a request that is still
  // under way.
  press('Create');
  press('Create');
  await waitForElementToBeRemoved(() => screen.queryByText('Create Highlight'));
  // Text and note are sent trimmed, while the offsets stay as selected. "Definition" is sent as
  // the colour blue, and `collectionName` is empty because the material has none.
  expect(bodies(CREATE)).toEqual([
    {
      ...material,
      collectionName: '',
      text: 'wages did not',
      startOffset: 2,
      endOffset: 20,
      color: 'blue',
      note: 'Twice asked',
    },
  ]);
  await waitFor(() => expect(page.setHighlights).toHaveBeenLastCalledWith([stored, added]));
});

test('a new highlight is shown once, though the service wraps it in its answer', async () => {
  await open();
  const added = { ...stored, _id: 'h2' };
  phone.service.answers[CREATE] = { body: { success: true, data: { highlight: added } } };
  phone.service.answers[LIST] = { body: { success: true, data: [stored, added] } };
  select('wages');
  press('Create');
  await waitFor(() => expect(marks.highlights).toEqual([stored, added]));
  // Looks at all lists the page was given, not just the last. If the wrapped answer were added in
  // a form that the refetched list doesn't match, one of them would briefly hold 3.
  const lists = page.setHighlights.mock.calls.map(([list]) => (list as unknown[]).length);
  expect(Math.max(...lists)).toBe(2);
});

test('a highlight isn’t created twice if the first answer was lost', async () => {
  await open();
  // The highlight is stored, but the connection fails before the answer arrives. Only the list can
  // tell the hook that it exists.
  phone.service.answers[CREATE] = async (request) => {
    const added = { ...((await request.json()) as StudyHighlight), _id: 'h2' };
    phone.service.answers[LIST] = { body: { success: true, data: [stored, added] } };
    return 'unreachable' as const;
  };
  select('wages');
  press('Create');
  // The editor closes although the request failed. This may take longer than the default wait of
  // one second.
  await waitForElementToBeRemoved(() => screen.queryByText('Create Highlight'), { timeout: 5_000 });
  expect(bodies(CREATE)).toHaveLength(1);
});

test('a changed highlight is shown before the list has been refetched', async () => {
  await open();
  const added = { ...stored, _id: 'h2', startOffset: 2 };
  phone.service.answers[CREATE] = { body: { success: true, data: added } };
  phone.service.answers['PUT /books/highlights/h2'] = { body: { success: true } };
  phone.service.answers['DELETE /books/highlights/h1'] = { body: { success: true } };
  // With the list out of reach, what the page shows can come only from the answers and from the
  // changes themselves.
  phone.service.answers[LIST] = 'unreachable';
  select('wages');
  press('Create');
  await waitFor(() => expect(page.setHighlights).toHaveBeenLastCalledWith([stored, added]));
  act(() => marks.onTapHighlight('h2'));
  press('Definition');
  press('Update');
  await waitForElementToBeRemoved(() => screen.queryByText('Edit Highlight'));
  act(() => marks.onTapHighlight('h1'));
  press('Delete');
  // "Delete" sends nothing until its dialog is confirmed.
  expect(bodies('DELETE /books/highlights/h1')).toHaveLength(0);
  act(() => void currentDialog()?.onConfirm?.());
  await waitForElementToBeRemoved(() => screen.queryByText('Edit Highlight'));
  // The first highlight is gone and the second has its new colour, without any refetched list.
  expect(page.setHighlights).toHaveBeenLastCalledWith([{ ...added, color: 'blue' }]);
});

test('a highlight that can’t be saved stays in the editor with its note', async () => {
  phone.service.answers[CREATE] = { status: 400, body: { message: 'Too many highlights.' } };
  await open();
  select('wages');
  fireEvent.changeText(screen.getByPlaceholderText('Add a note…'), 'Mine');
  press('Create');
  expect(await screen.findByText('Too many highlights.')).toBeTruthy();
  expect(screen.getByDisplayValue('Mine')).toBeTruthy();
  // A refusal must not block the button: the second press sends a second request.
  press('Create');
  await waitFor(() => expect(bodies(CREATE)).toHaveLength(2));
});

test('a late answer doesn’t close an editor that was opened since', async () => {
  // Receives the `resolve` of the pending request, so the test decides when the refusal arrives.
  let refuse = (_: { status: number }) => {};
  phone.service.answers[CREATE] = () => new Promise((resolve) => (refuse = resolve));
  await open();
  select('wages');
  press('Create');
  await waitFor(() => expect(bodies(CREATE)).toHaveLength(1));
  // Closes the editor while its request is still pending; another highlight is then opened in its
  // place.
  press('Cancel');
  act(() => marks.onTapHighlight('h1'));
  refuse({ status: 500 });
  // The failure is told in a dialog, and the editor opened since keeps its own note.
  await waitFor(() => expect(currentDialog()?.title).toBe('Highlight not saved'));
  expect(screen.getByText('Edit Highlight')).toBeTruthy();
  expect(screen.getByDisplayValue('Asked in 2019')).toBeTruthy();
});

test('an empty selection opens nothing, nor does one that is reported late', async () => {
  const leave = await open();
  // Blank text is no selection, nor is a span that ends where it starts, as in the next line.
  select(' \n ');
  select('wages', 5, 5);
  // While another layer is open, a reported selection is ignored.
  const closeSheet = openLayer();
  select('wages');
  closeSheet();
  // The same goes for one that arrives after the user has left the screen.
  act(leave);
  select('wages');
  // Hidden elements are included, since an editor on a screen that was left could otherwise go
  // unnoticed.
  expect(screen.queryByText('Create Highlight', { includeHiddenElements: true })).toBeNull();
});

test('a highlight without "_id" can be changed and deleted', async () => {
  // Takes `_id` out, so that the service's answer carries the id as `id` only.
  const { _id, ...rest } = stored;
  phone.service.answers[LIST] = { body: { success: true, data: [{ ...rest, id: 'old' }] } };
  phone.service.answers['PUT /books/highlights/old'] = { body: { success: true } };
  phone.service.answers['DELETE /books/highlights/old'] = { status: 500 };
  await open();
  act(() => marks.onTapHighlight('old'));
  press('Update');
  await waitForElementToBeRemoved(() => screen.queryByText('Edit Highlight'));
  // An update sends colour and note even when neither was changed.
  expect(bodies('PUT /books/highlights/old')).toEqual([{ color: 'green', note: 'Asked in 2019' }]);
  act(() => marks.onTapHighlight('old'));
  press('Delete');
  act(() => void currentDialog()?.onConfirm?.());
  // The refused deletion is reported to the user.
  expect(await screen.findByRole('alert')).toBeTruthy();
});

test.each(['before', 'after'])(
  'the reader jumps once to the highlight it was opened for, with the page ready %s the list',
  async (order) => {
    // Not awaited yet, so that the page can report itself ready before the list has arrived.
    const opened = open({ highlightId: 'h1' });
    if (order === 'before') act(() => marks.onReady());
    await opened;
    if (order === 'after') act(() => marks.onReady());
    await waitFor(() => expect(page.scrollToHighlight).toHaveBeenCalledWith('h1'));
    // A new page, after a switch to dark.
    act(() => marks.onReady());
    // Leaves time for a second jump, which would otherwise go unseen if it came late.
    await new Promise((resolve) => setTimeout(resolve, 400));
    expect(page.scrollToHighlight).toHaveBeenCalledTimes(1);
  },
);

test('the list leads to where a highlight stands in a text that was revised since', async () => {
  // These 34 characters push the passage from its stored offset of 10 to 34, where the list must
  // lead.
  const before = 'The President summons each House. ';
  await open({}, before + stored.text);
  act(() => marks.openList());
  fireEvent.press(screen.getByText(stored.text));
  expect(page.scrollToOffset.mock.calls).toEqual([[before.length]]);
});

test('an older highlight loses the no-break spaces of its text where it is read and shared, not on the page', async () => {
  const text = stored.text.replaceAll(' ', '\u00a0');
  phone.service.answers[LIST] = { body: { success: true, data: [{ ...stored, text }] } };
  await open({}, stored.text);
  // The page gets the text as stored, with its no-break spaces.
  expect(page.setHighlights).toHaveBeenLastCalledWith([{ ...stored, text }]);
  act(() => marks.openList());
  // By default, all blanks count as the same.
  const asWritten = { normalizer: String };
  fireEvent(screen.getByText(stored.text, asWritten), 'longPress');
  expect(screen.getByText(stored.text, asWritten)).toBeTruthy();
  press('Share');
  expect(share.mock.calls).toEqual([[stored.text]]);
});

test('the list can scroll to a highlight and open its editor', async () => {
  await open();
  act(() => marks.openList());
  fireEvent.press(screen.getByText(stored.text));
  // The material has no text here in which to find the passage, so the stored offset is used.
  expect(page.scrollToOffset).toHaveBeenCalledWith(10);
  expect(screen.queryByText('Highlights (1)')).toBeNull();
  const ways = [
    () => fireEvent(screen.getByText(stored.text), 'longPress'),
    () => press('Edit highlight'),
  ];
  // Either way must close the list as it opens the editor.
  for (const edit of ways) {
    act(() => marks.openList());
    edit();
    expect(screen.getByText('Edit Highlight')).toBeTruthy();
    expect(screen.queryByText('Highlights (1)')).toBeNull();
    press('Cancel');
  }
});
