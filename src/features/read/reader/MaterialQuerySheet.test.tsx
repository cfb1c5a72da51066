/*
 * Checks the query sheet against a service with prepared answers: sending, a refusal, and a list
 * that can't be loaded. Every test gets a fresh store whose list is empty, and swaps entries in
 * `phone.service.answers` before the step that triggers the request. The assertions look at what
 * the user sees, and once at the body that was sent.
 */
import {
  act,
  fireEvent,
  render,
  screen,
  waitFor,
  waitForElementToBeRemoved,
} from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { ExamContext } from '../../../core/examScope';
import { setUser } from '../../../core/session/authSlice';
import { MaterialQuerySheet } from './MaterialQuerySheet';

const LIST = 'GET /books/study-material/my-queries';
const SEND = 'POST /books/study-material/query';
const material = { subTopicId: 's1', mainTopic: 'Polity', subTopic: 'Sessions' };
const answered = {
  _id: 'q1',
  query: 'Which year?',
  status: 'resolved',
  createdAt: '2026-05-01T06:00:00Z',
  adminNotes: 'It was 1950.',
};
/**
 * A query without an answer: its empty `adminNotes` must not produce a response block.
 */
const seen = { ...answered, _id: 'q2', query: 'And the other?', status: 'parked', adminNotes: '' };

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  phone = openStore({ [LIST]: { body: { success: true, data: [] } } });
  phone.store.dispatch(setUser({ _id: 'me', selectedExam: { dataName: 'mpsc' } as ExamContext }));
});
// Closing inside `act` lets React finish the updates this causes before the next test.
afterEach(() => act(phone.close));

const sheet = (visible = true) => (
  <MaterialQuerySheet visible={visible} onClose={jest.fn()} material={material} />
);
/**
 * The heading without a number stands only while the list loads. `queryByText` matches the whole
 * text, so its removal shows that the empty list has arrived.
 */
async function open() {
  render(sheet(), inScreen(phone));
  await waitForElementToBeRemoved(() => screen.queryByText('Your Previous Queries'));
}
const field = () => screen.getByPlaceholderText(/^e\.g\./);
const submit = () => fireEvent.press(screen.getByRole('button', { name: 'Submit Query' }));

test('a query is sent with the titles of its material, and then listed with the earlier ones', async () => {
  phone.service.answers[SEND] = { body: { success: true } };
  await open();
  // Spaces and a line break are not a query.
  fireEvent.changeText(field(), ' \n');
  expect(screen.getByRole('button', { name: 'Submit Query', disabled: true })).toBeTruthy();
  fireEvent.changeText(field(), ' Which year? ');
  // Swapped before sending, so that the list loaded afterwards holds both queries.
  phone.service.answers[LIST] = { body: { success: true, data: [answered, seen] } };
  submit();
  await waitFor(() => expect(field().props.value).toBe(''));
  expect(await screen.findByText('Your Previous Queries (2)')).toBeTruthy();
  expect(screen.getByText('It was 1950.')).toBeTruthy();
  expect(screen.getByText(/^Parked · /)).toBeTruthy();
  expect(screen.getAllByText('✓ Admin Response')).toHaveLength(1);
  const { body } = phone.service.sent.find(({ line }) => line === SEND)!;
  // Compared as a whole: the query is trimmed, and the `collectionName` and `topic` that the
  // material lacks are sent as empty texts.
  expect(JSON.parse(body)).toEqual({
    ...material,
    collectionName: '',
    topic: '',
    query: 'Which year?',
    dataName: 'mpsc',
  });
});

test('a refused text stays, even after the sheet was closed, and the reason is shown', async () => {
  phone.service.answers[SEND] = { status: 400, body: { message: 'Only one a day.' } };
  await open();
  fireEvent.changeText(field(), 'Which year?');
  submit();
  expect(await screen.findByText('Only one a day.')).toBeTruthy();
  // Hidden and shown again without unmounting, as the reader does it.
  screen.rerender(sheet(false));
  screen.rerender(sheet());
  expect(await screen.findByDisplayValue('Which year?')).toBeTruthy();
});

test('a list that failed to load doesn’t look empty', async () => {
  phone.service.answers[LIST] = { status: 500 };
  render(sheet(), inScreen(phone));
  const retry = await screen.findByRole('button', { name: 'Try again' });
  // The service recovers before the press, so the retry must really ask again.
  phone.service.answers[LIST] = { body: { success: true, data: [answered] } };
  fireEvent.press(retry);
  expect(await screen.findByText('Your Previous Queries (1)')).toBeTruthy();
});
