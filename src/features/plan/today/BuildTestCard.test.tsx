import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { CategoryTree } from '../../../api/shapes/auth';
import { currentDialog, dialog } from '../../../core/dialog';
import { kv } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { setCredentials } from '../../../core/session/authSlice';
import { BuildTestCard } from './BuildTestCard';

const KEY = 'pl-custom-test-config';
const SET = 'GET /profile/custom-test/asha';
const main = (mainTopic: string) => ({ mainTopic, topics: [] });
const subjects = ['Polity', 'Art, Culture', 'History', 'Economy', 'Geography', 'Ecology'];
const tree = {
  categories: { subject: subjects.map(main), exam: [main('Polity'), main('राज्यसेवा')] },
} as unknown as CategoryTree;

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  jest.useFakeTimers({ advanceTimers: true });
  phone = openStore({});
  phone.store.dispatch(setCredentials({ user: { _id: 'asha' }, token: 'token' }));
});
afterEach(async () => {
  dialog.close();
  await act(phone.close);
  jest.useRealTimers();
});

function open(currentData: CategoryTree | undefined = tree) {
  const page = inScreen(phone);
  const syllabus = { currentData, isFetching: false, refetch: jest.fn() };
  render(<BuildTestCard syllabus={syllabus} dataName="mpsc" />, { wrapper: page.wrapper });
  return page;
}
const chips = (name: string) => screen.getAllByRole('button', { name });
const press = (name: string, at = 0) => fireEvent.press(chips(name)[at]!);
const field = () => screen.getByLabelText('Number of questions');

test('the choice is shared with the full builder, whose other fields stay', () => {
  const more = { distribution: 'perSubject', subjectCounts: { Polity: 5 } };
  kv.setJSON(KEY, { subjects: ['Left', 'Polity'], questionCount: 150, ...more });
  const { leave } = open();
  expect(field().props.value).toBe('150');
  press('+2 more');
  for (const chip of chips('Polity')) expect(chip).toBeSelected();
  press('Polity', 1);
  for (const chip of chips('Polity')) expect(chip).not.toBeSelected();
  fireEvent.changeText(field(), '');
  fireEvent.changeText(field(), '5');
  expect(kv.getJSON(KEY)).toEqual({ subjects: ['Left'], questionCount: 5, ...more });

  act(leave);
  kv.setJSON(KEY, { subjects: ['History', 'Economy'], questionCount: 30, ...more });
  act(() => navigationRef.goBack());
  expect(chips('30')[0]).toBeSelected();
  press('Geography');
  expect(screen.getByText('Clear (3)')).toBeTruthy();
  const chosen = ['History', 'Economy', 'Geography'];
  expect(kv.getJSON(KEY)).toEqual({ subjects: chosen, questionCount: 30, ...more });
});

test('a syllabus without subjects shows no card; the full builder begins with its choice', () => {
  open({ categories: { subject: [], exam: [] } });
  expect(screen.queryByText('Build a test')).toBeNull();
  expect(kv.getJSON(KEY)).toEqual({ subjects: [], questionCount: 20 });
});

test('asks for an equal share of each subject and opens what comes', async () => {
  kv.setJSON(KEY, { distribution: 'perSubject', subjectCounts: { History: 3 } });
  const opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
  const question = { question: 'Who?', options: ['A', 'B'], answerIndex: 0 };
  const questions = Array.from({ length: 20 }, (_, at) => ({ _id: `q${at}`, ...question }));
  const queries: string[] = [];
  phone.service.answers[SET] = ({ url }) => {
    queries.push(new URL(url).search);
    return { body: { success: true, data: { questions, returned: 20 } } };
  };
  open();
  press('History');
  press('Polity');
  press('Take a custom test');
  expect(chips('Practice a custom set')[0]).toBeDisabled();
  await waitFor(() => expect(opened).toHaveBeenCalled());
  expect(queries).toEqual(['?subjects=History%2CPolity&limit=20&distribution=equal']);
  expect(kv.getJSON('analytics.buffer.v1')).toMatchObject([
    { name: 'custom_test_start', props: { mode: 'test', from: 'today', count: 20, subjects: 2 } },
  ]);
  expect(opened.mock.calls[0]).toMatchObject([
    'TestRunner',
    { title: 'Custom Test', dataName: 'mpsc', meta: { mainTopic: 'History, Polity' } },
  ]);
  expect(chips('Practice a custom set')[0]).toBeEnabled();
  opened.mockRestore();
});

const NONE = { body: { success: false, data: { questions: [], returned: 0 } } };
const NONE_LEFT = 'No unsolved questions left for this selection — try more subjects.';
const FAILED = "Couldn't build the test. Please try again.";
test.each([
  ['nothing is left', 'History', NONE, 'info', NONE_LEFT],
  ['nothing is left of a subject that is asked for alone', 'Art, Culture', NONE, 'info', NONE_LEFT],
  ['there is no telling why', 'History', { body: { success: true, data: {} } }, 'info', FAILED],
  ['there is no connection', 'History', 'unreachable', 'danger', FAILED],
] as const)('says so when %s', async (_when, subject, answer, variant, message) => {
  phone.service.answers[SET] = answer;
  phone.service.answers['GET /profile/random-questions/asha'] = answer;
  open();
  press(subject);
  press('Practice a custom set');
  await waitFor(() => expect(currentDialog()).toMatchObject({ variant, message }));
  expect(chips(subject)[0]).toBeSelected();
});
