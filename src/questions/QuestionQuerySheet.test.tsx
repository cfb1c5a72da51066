/*
 * Renders the sheet against a store with a canned service and follows a text from typing to its
 * request, dialog and closing. The cases cover blank text, a successful send, a refusal, and a
 * sheet closed while its request is under way. Small helpers type, submit and build the sheet, so
 * that a rerender can change its visibility or question.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import type { QuizMeta } from '../api/shapes/questions';
import { currentDialog, dialog } from '../core/dialog';
import { QuestionQuerySheet } from './QuestionQuerySheet';

const QUERIES = 'POST /queries';
/**
 * With `mainTopic` empty, the sheet falls back to `collectionName`, so the request below must
 * carry "Geography".
 */
const meta: QuizMeta = {
  mainTopic: '',
  topic: 'Rivers',
  subTopic: 'Godavari',
  subTopicId: 'custom-practice',
  collectionName: 'Geography',
  type: 'subject',
};
const onClose = jest.fn();
let phone: ReturnType<typeof openStore>;

beforeEach(() => {
  // A new store for each test keeps the request count at zero and leaves one mutation at most to
  // look for.
  phone = openStore({ [QUERIES]: { body: { success: true } } });
  // The open dialog is held outside the rendered tree, so one left by an earlier test would still
  // be found here.
  dialog.close();
  onClose.mockClear();
});
afterEach(() => phone.close());

const sheet = (kind: 'report' | 'query', visible = true, questionId = 'q1') => (
  <QuestionQuerySheet
    kind={kind}
    visible={visible}
    onClose={onClose}
    question={{ _id: questionId, question: 'Where does it rise?' }}
    meta={meta}
    dataName="two"
  />
);
const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText(/^Describe/), text);
const submit = () => fireEvent.press(screen.getByRole('button', { name: /^Submit/ }));

test.each([
  {
    kind: 'report' as const,
    missing: { title: 'Report', message: 'Please describe the issue.' },
    sent: 'Your report has been submitted.',
  },
  {
    kind: 'query' as const,
    missing: { title: 'Query', message: 'Please describe your query.' },
    sent: 'Your query has been submitted.',
  },
])('a $kind needs words, and is sent with the question’s place', async ({ kind, ...says }) => {
  render(sheet(kind), inScreen(phone));
  type('  \n');
  submit();
  expect(currentDialog()).toMatchObject({ ...says.missing, variant: 'warning' });
  // Blanks and a line break trim to an empty text, so `submit` returns before it creates a
  // request.
  expect(phone.service.count(QUERIES)).toBe(0);

  type(' Option B is right. ');
  submit();
  // Checked before anything is awaited, while the request is still pending: the button must be
  // disabled to prevent a second send.
  expect(screen.getByRole('button', { name: 'Submitting…', disabled: true })).toBeTruthy();
  await waitFor(() =>
    expect(currentDialog()).toMatchObject({ title: 'Thank you', message: says.sent }),
  );
  expect(onClose).toHaveBeenCalledTimes(1);
  // The blank attempt sent nothing, so the first request is the real one. Its `query` has lost the
  // outer spaces, and the `dataName` prop has won over the user's own.
  expect(JSON.parse(phone.service.sent[0]!.body)).toEqual({
    questionId: 'q1',
    questionText: 'Where does it rise?',
    collectionName: 'Geography',
    mainTopic: '',
    topic: 'Rivers',
    subTopic: 'Godavari',
    subTopicId: 'custom-practice',
    query: 'Option B is right.',
    dataName: 'two',
  });
  // A successful save empties the draft, although `visible` is still true because the mocked
  // `onClose` changes nothing.
  expect(screen.getByPlaceholderText(/^Describe/).props.value).toBe('');
});

test('what was typed survives a refusal and closing the sheet', async () => {
  // Replaces the canned success for this test; the service's own message is expected in the dialog
  // under the title "Report".
  phone.service.answers[QUERIES] = { status: 400, body: { message: 'You wrote this before.' } };
  render(sheet('report'), inScreen(phone));
  type('Option B is right.');
  submit();
  await waitFor(() =>
    expect(currentDialog()).toMatchObject({ title: 'Report', message: 'You wrote this before.' }),
  );
  // A refused save ends `submit` before it reaches `onClose`.
  expect(onClose).not.toHaveBeenCalled();
  // Only `visible` goes off and on; the component stays mounted.
  screen.rerender(sheet('report', false));
  screen.rerender(sheet('report'));
  expect(screen.getByDisplayValue('Option B is right.')).toBeTruthy();
  // The draft belongs to its question alone.
  screen.rerender(sheet('report', true, 'q2'));
  // The draft's key contains the question's id, so "q2" starts empty and going back to "q1" finds
  // the old words.
  expect(screen.queryByDisplayValue('Option B is right.')).toBeNull();
  screen.rerender(sheet('report'));
  expect(screen.getByDisplayValue('Option B is right.')).toBeTruthy();
});

test('a sheet that was closed while its text was sent is not closed again, and no thanks cover what follows', async () => {
  render(sheet('report'), inScreen(phone));
  type('Option B is right.');
  submit();
  // Hides the sheet before the answer arrives, so `isOpenFor` is false once the save is done, and
  // both `onClose` and the thanks are skipped.
  screen.rerender(sheet('report', false));
  // No dialog will mark the end of this send, so the mutation's status in the store is awaited
  // instead.
  await waitFor(() => {
    const [sent] = Object.values(phone.store.getState().baseApi.mutations);
    expect(sent?.status).toBe('fulfilled');
  });
  screen.rerender(sheet('report'));
  // The text was sent after all, so its draft is gone even though the sheet was hidden at the
  // time.
  await waitFor(() => expect(screen.getByPlaceholderText(/^Describe/)).toHaveProp('value', ''));
  expect(currentDialog()).toBeNull();
  expect(onClose).not.toHaveBeenCalled();
});
