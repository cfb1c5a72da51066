/*
 * Renders the modal and the pill on a store whose service gives scripted answers, keyed by method
 * and path. A test replaces an answer before the step that needs it, and counts requests to see
 * what was really sent. The modal is opened and closed by rendering it again with another
 * `visible`, so state that must outlive closing is tested too.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import { currentDialog, dialog } from '../../../core/dialog';
import { GUEST_EXAM_KEY } from '../../../core/examScope';
import { kv } from '../../../core/kv';
import { setUser } from '../../../core/session/authSlice';
import { ExamPill } from './ExamPill';
import { ExamSwitchModal } from './ExamSwitchModal';

const english = { country: 'India', exam: 'State Services', language: 'English', dataName: 'one' };
const marathi = { ...english, exam: 'राज्यसेवा परीक्षा', language: 'Marathi', dataName: 'two' };
const LIST = 'GET /profile/exams';
const UPDATE = 'PUT /auth/update-context';

let phone: ReturnType<typeof openStore>;
const onClose = jest.fn();

beforeEach(() => {
  // The store is new for each test, but the dialog and `onClose` are shared by the module and
  // would carry over what an earlier test left in them.
  phone = openStore({ [LIST]: { body: { success: true, data: [english, marathi] } } });
  dialog.close();
  onClose.mockClear();
});

afterEach(() => phone.close());

const modal = (visible: boolean) => (
  <Provider store={phone.store}>
    <ExamSwitchModal visible={visible} onClose={onClose} />
  </Provider>
);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('the list is asked for when the modal opens; a failure says so and can be retried', async () => {
  phone.service.answers[LIST] = { status: 500 };
  render(modal(false));
  expect(phone.service.count(LIST)).toBe(0);
  screen.rerender(modal(true));
  expect(screen.getByText('Loading exams…')).toBeTruthy();
  expect(await screen.findByText('Server error occurred. Please try again later.')).toBeTruthy();
  // A list that failed to load must not look like a search without a match.
  expect(screen.queryByText(/^No exams match/)).toBeNull();

  phone.service.answers[LIST] = { body: { success: true, data: [english] } };
  press('Try again');
  expect(await screen.findByText('State Services')).toBeTruthy();
  // The store has no exam chosen, so no row is selected beforehand and there is nothing to confirm
  // yet.
  expect(screen.getByRole('button', { name: 'Confirm selection', disabled: true })).toBeTruthy();
});

test('a second confirmation is ignored, and closing the modal doesn’t stop the switch', async () => {
  // Replaced once the request arrives; calling it then releases the answer. Until then the switch
  // stays in flight, through the second press and the closing.
  let answer = () => {};
  phone.service.answers[UPDATE] = () =>
    new Promise(
      (resolve) =>
        (answer = () => resolve({ body: { user: { _id: 'a', selectedExam: marathi } } })),
    );
  phone.store.dispatch(setUser({ _id: 'a', selectedExam: english }));
  render(modal(true));
  fireEvent.press(await screen.findByText(marathi.exam));
  press('Confirm selection');
  await waitFor(() => expect(phone.service.count(UPDATE)).toBe(1));
  expect(screen.getByRole('button', { name: 'Confirm selection', busy: true })).toBeTruthy();
  press('Confirm selection');
  screen.rerender(modal(false));
  answer();
  await waitFor(() => expect(currentDialog()?.title).toBe('Exam changed'));
  expect(phone.service.count(UPDATE)).toBe(1);
  expect(phone.store.getState().auth.user?.selectedExam).toEqual(marathi);
});

test('names are shown without markup, and sent as they came', async () => {
  // The name holds an HTML entity and a backslash followed by an "n", not a line break. On screen
  // they become "&" and a real line break.
  const written = { ...english, exam: 'Jammu &amp; Kashmir\\n2027', dataName: 'three' };
  let sent: unknown;
  phone.service.answers[LIST] = { body: { success: true, data: [english, written] } };
  phone.service.answers[UPDATE] = async (request) => {
    sent = await request.json();
    return { body: { user: { _id: 'a', selectedExam: sent } } };
  };
  phone.store.dispatch(setUser({ _id: 'a', selectedExam: english }));
  render(modal(true));
  // The search compares the displayed form, so a plain "&" finds the name written with an entity.
  fireEvent.changeText(await screen.findByPlaceholderText(/^Search exam/), 'jammu & kashmir');
  fireEvent.press(await screen.findByText('Jammu & Kashmir\n2027'));
  press('Confirm selection');
  await waitFor(() => expect(currentDialog()?.message).toMatch('Jammu & Kashmir\n2027 (English)'));
  // The service must get back its own spelling, not the displayed one.
  expect(sent).toEqual(written);
  render(<ExamPill user={phone.store.getState().auth.user} onPress={onClose} />);
  expect(screen.getByText('Jammu & Kashmir\n2027')).toBeTruthy();
});

test('while the keyboard is open, the search results take the room of the button', async () => {
  render(modal(true));
  await screen.findByText(english.exam);
  const tell = (event: string) =>
    act(() => DeviceEventEmitter.emit(event, { endCoordinates: { screenY: 380 } }));
  tell('keyboardDidShow');
  expect(screen.queryByRole('button', { name: 'Confirm selection' })).toBeNull();
  tell('keyboardDidHide');
  expect(screen.getByRole('button', { name: 'Confirm selection' })).toBeTruthy();
});

test('the pill names the exam of whoever is there, never the guest’s for a user', () => {
  // A guest's exam stays stored while a user without an exam is shown: the pill must then fall
  // back to "Select Exam", not to this one.
  kv.setJSON(GUEST_EXAM_KEY, marathi);
  render(<ExamPill user={null} onPress={() => {}} />);
  expect(screen.getByRole('button', { name: 'Change exam, राज्यसेवा परीक्षा, Marathi' })).toBeTruthy();
  screen.rerender(<ExamPill user={{ _id: 'a' }} onPress={() => {}} />);
  expect(screen.getByText('Select Exam')).toBeTruthy();
  screen.rerender(
    <ExamPill user={{ _id: 'a', selectedExam: { ...english, language: '' } }} onPress={() => {}} />,
  );
  expect(screen.getByText('State Services')).toBeTruthy();
});
