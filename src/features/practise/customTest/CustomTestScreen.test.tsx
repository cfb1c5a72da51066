/*
 * Runs the whole custom test screen on a store with a fake service, and judges it from outside: by
 * its labels, the requests it sends, the stored config and the calls to `navigate`. Each test gets
 * a new store, and `open` signs in as asha before rendering. Answers are keyed by method and path
 * and can be exchanged between two presses.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { currentDialog } from '../../../core/dialog';
import { purgeTenantScopedStorage } from '../../../core/examScope';
import { kv } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { setCredentials } from '../../../core/session/authSlice';
import { readCustomTestConfig } from '../../../questions/customTestConfig';
import { CustomTestScreen } from './CustomTestScreen';

const SYLLABUS = 'GET /auth/categories';
const SET = 'GET /profile/custom-test/asha';
/**
 * Polity is in both lists, so it has two checkboxes and two number fields, but is a single name in
 * the config.
 */
const categories = {
  subject: [{ mainTopic: 'Polity' }, { mainTopic: 'इतिहास' }],
  exam: [{ mainTopic: 'Polity' }],
};

let phone: ReturnType<typeof openStore>;
/**
 * Replaces `navigate`, so a started set is seen as a call with its arguments and no other screen
 * opens.
 */
let opened: jest.SpyInstance;

/**
 * Wrapped in `act`, because it is also used while the screen is mounted, to change the user under
 * it.
 */
const signIn = (_id: string) =>
  act(() => void phone.store.dispatch(setCredentials({ user: { _id }, token: 'token' })));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Returns a list, as a name in both lists has two boxes.
 */
const box = (name: string) => screen.getAllByRole('checkbox', { name });

beforeEach(() => {
  // `advanceTimers` lets the fake clock run along with real time, so the waiting queries below can
  // still finish.
  jest.useFakeTimers({ advanceTimers: true });
  phone = openStore({ [SYLLABUS]: { body: { categories } } });
  opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
});
afterEach(async () => {
  opened.mockRestore();
  await act(phone.close);
  jest.useRealTimers();
});

async function open() {
  // Comes before rendering, so the screen has an owner from its first render.
  await signIn('asha');
  render(<CustomTestScreen />, { wrapper: inScreen(phone).wrapper });
}

test('a name that is subject and exam is one choice with two counts', async () => {
  await open();
  await screen.findByText('Exams');
  press('All');
  press('Custom: Per subject');
  // Polity counts once for each list it is in: three fields of 16 make 48. After the 5 is typed
  // into one, both Polity fields hold it, and 5 + 5 + 16 makes 26.
  expect(screen.getByText('48 questions')).toBeTruthy();
  const [first, second] = await screen.findAllByLabelText('Questions: Polity');
  fireEvent.changeText(first!, '5');
  expect(second!.props.value).toBe('5');
  expect(screen.getByText('26 questions')).toBeTruthy();
  // Unticking the second box must clear the first as well, and remove Polity's count from the
  // stored config.
  fireEvent.press(box('Polity')[1]!);
  expect(box('Polity')[0]).not.toBeChecked();
  expect(screen.getByText('1 subject')).toBeTruthy();
  expect(readCustomTestConfig()).toEqual({
    subjects: ['इतिहास'],
    questionCount: 50,
    distribution: 'perSubject',
    subjectCounts: { इतिहास: 16 },
  });
});

test('without the syllabus a test of all subjects still starts, and says why there is none', async () => {
  phone.service.answers[SYLLABUS] = 'unreachable';
  await open();
  // The buttons don't wait for the syllabus.
  expect(screen.getByRole('button', { name: 'Practice' })).toBeEnabled();
  expect(await screen.findByText("Couldn't load subjects")).toBeTruthy();
  // A failed load must not be shown as an empty syllabus.
  expect(screen.queryByText('No subjects available.')).toBeNull();

  // The last two answers both say `success: false`. Only the one with an empty list means that no
  // question is left; the one without data is a failure.
  const answers = [
    ['unreachable', 'Failed to load questions'],
    [{ body: { success: false } }, 'Failed to load questions'],
    [
      { body: { success: false, data: { questions: [], returned: 0 } } },
      'No unsolved questions found.',
    ],
  ] as const;
  // All rounds use the same mounted screen, so each also shows that a start without result leaves
  // the button usable.
  for (const [answer, message] of answers) {
    phone.service.answers[SET] = answer;
    press('Practice');
    // Two, because both buttons show it although only Practice was pressed.
    expect(screen.getAllByText('Loading...')).toHaveLength(2);
    // Until the request has ended, the toast of the previous request may still be visible.
    await waitFor(() => expect(screen.queryByText('Loading...')).toBeNull());
    expect(await screen.findByText(message)).toBeTruthy();
  }
  expect(opened).not.toHaveBeenCalled();

  const questions = [{ _id: 'q', question: 'Who?', options: ['A', 'B'], answerIndex: 0 }];
  phone.service.answers[SET] = { body: { success: true, data: { questions, returned: 1 } } };
  press('Test');
  // Fifty were requested, but only one is left.
  await waitFor(() => expect(currentDialog()?.title).toBe('1 of 50 questions'));
  // Too few questions hold the set back: nothing opens until the dialog is confirmed.
  expect(opened).not.toHaveBeenCalled();
  currentDialog()?.onConfirm?.();
  expect(opened.mock.calls[0]).toMatchObject([
    'TestRunner',
    { questions, title: 'Custom Test', meta: { subTopicId: 'custom-test' } },
  ]);
});

test('a subject with a comma in its name is asked for alone, and mixed with the others', async () => {
  const names = ['Art, Culture', 'Polity', 'History'];
  const subject = names.map((mainTopic) => ({ mainTopic }));
  phone.service.answers[SYLLABUS] = { body: { categories: { subject, exam: [] } } };
  const asked: object[] = [];
  // Records the query of each request and deals one question per letter of `ids`, so the order of
  // the finished deck can be read as a word.
  const dealing = (ids: string) => (request: Request) => {
    asked.push(Object.fromEntries(new URL(request.url).searchParams));
    const questions = [...ids].map((_id) => ({ _id }));
    return { body: { success: true, data: { questions, returned: questions.length } } };
  };
  phone.service.answers[SET] = dealing('pqrst');
  phone.service.answers['GET /profile/random-questions/asha'] = dealing('abcd');
  await open();
  for (const name of names) fireEvent.press(await screen.findByRole('checkbox', { name }));
  fireEvent.changeText(screen.getByLabelText('Questions'), '6');
  press('Practice');
  await waitFor(() => expect(opened).toHaveBeenCalled());
  // `subjects` is separated by commas, so a name that contains one can't be part of it and gets a
  // request of its own. Each request asks for the full six.
  expect(asked).toEqual([
    { subjects: 'Polity,History', limit: '6', distribution: 'equal' },
    { questionType: 'undone', limit: '6', filterMainTopic: 'Art, Culture' },
  ]);
  const [, deck] = opened.mock.calls[0] as [string, { questions: { _id: string }[] }];
  // The shared request stands for two of the three subjects, so it gives two questions for each
  // one from the lone subject: pq, a, rs, b. That makes six; t, c and d are left over.
  expect(deck.questions.map(({ _id }) => _id).join('')).toBe('pqarsb');

  press('Custom: Per subject');
  for (const [name, count] of [
    ['Art, Culture', '2'],
    ['Polity', '0'],
    ['History', '0'],
  ])
    fireEvent.changeText(screen.getByLabelText(`Questions: ${name}`), count);
  press('Practice');
  await waitFor(() => expect(opened).toHaveBeenCalledTimes(2));
  // Skips the two requests of the first start. Polity and History have a count of 0, so the shared
  // request isn't sent at all.
  expect(asked.slice(2)).toEqual([
    { questionType: 'undone', limit: '2', filterMainTopic: 'Art, Culture' },
  ]);
});

test('choices go with their user and their exam', async () => {
  await open();
  await screen.findByText('Exams');
  fireEvent.press(box('इतिहास')[0]!);
  expect(readCustomTestConfig().subjects).toEqual(['इतिहास']);
  await signIn('meera');
  await screen.findByText('Exams');
  // The tick on the screen belonged to asha and must neither be shown to meera nor be stored for
  // her.
  expect(box('इतिहास')[0]).not.toBeChecked();
  expect(readCustomTestConfig().subjects).toEqual([]);

  fireEvent.press(box('इतिहास')[0]!);
  act(purgeTenantScopedStorage);
  // Reads the raw text, since the reader returns a config even when nothing is stored.
  expect(kv.getString('pl-custom-test-config')).toBeNull();
});
