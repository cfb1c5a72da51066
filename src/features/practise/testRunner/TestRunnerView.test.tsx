/*
 * Runs the whole test view against a fake service and real local storage keys: the filters of the
 * navigator, and what stays blocked during submission. Each case gets a new store and drives the
 * view by pressing what a user would press. The dialog is shared by all cases, so it is closed
 * before each one.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { currentDialog, dialog } from '../../../core/dialog';
import { kv } from '../../../core/kv';
import { setUser } from '../../../core/session/authSlice';
import { TestRunnerView } from './TestRunnerView';

const BATCH = 'POST /quiz/save-attempts-batch';
const HISTORY = 'POST /profile/test-history';
const meta: QuizMeta = {
  mainTopic: 'Polity',
  topic: 'Union',
  subTopic: 'President',
  subTopicId: 'one',
  collectionName: 'Polity',
  type: 'subject',
};
/**
 * In a the first option is right, in b the second.
 */
const questions = [
  { _id: 'a', question: 'Who?', options: ['Yes', 'No'], answerIndex: 0 },
  { _id: 'b', question: 'When?', options: ['Then', 'Now'], answerIndex: 1 },
];

let phone: ReturnType<typeof openStore>;

beforeEach(() => {
  phone = openStore({
    [HISTORY]: { body: { success: true } },
    'GET /profile/test-history/u': { body: { success: true, data: [] } },
  });
  // The same key that the view gives to its onboarding tour, set before anything is rendered.
  kv.set('onboarding-test-v1', '1');
  dialog.close();
});

// Closing the store can still update mounted components, so it happens inside act.
afterEach(() => act(() => phone.close()));

const button = (name: string) => screen.getByRole('button', { name });
const open = (deck: Question[] = questions) =>
  render(
    <TestRunnerView
      questions={deck}
      meta={meta}
      title="President"
      onExit={() => {}}
      onPracticeWrong={() => {}}
    />,
    inScreen(phone),
  );

test('the list of questions finds those left, also flagged ones; each difficulty is counted', () => {
  // Two spellings, "moderate" and "MEDIUM", must fall into the same group, hence "Medium 2".
  open(questions.map((of, at) => ({ ...of, difficulty: ['moderate', 'MEDIUM'][at] })));
  expect(screen.getByText('Medium 2')).toBeTruthy();
  fireEvent.press(button('Flag for review'));
  fireEvent.press(button('Question navigator'));
  const listed = (filter: string) => {
    // Searched within the list, because the text of the open question is also on the screen behind
    // it.
    const list = within(screen.getByLabelText('Questions'));
    fireEvent.press(list.getAllByRole('button', { name: filter })[0]!);
    return questions.filter(({ question }) => list.queryByText(question)).map(({ _id }) => _id);
  };
  expect(['Left', 'Flagged', 'Answered', 'All'].map(listed)).toEqual([
    ['a', 'b'],
    ['a'],
    [],
    ['a', 'b'],
  ]);
});

test('while it is being submitted, a test takes neither an answer nor a second submission', async () => {
  // Does nothing until the request arrives and the promise below replaces it; from then on,
  // calling it lets the batch succeed. This holds the test in its submitting state for as long as
  // the checks need.
  let save = () => {};
  phone.service.answers[BATCH] = () =>
    new Promise((resolve) => (save = () => resolve({ body: { success: true } })));
  phone.store.dispatch(setUser({ _id: 'u' }));
  open();
  fireEvent.press(screen.getByText('Yes'));
  // The key holds the subtopic and the user, and the entry is written by the answer itself: "Yes"
  // is option 0.
  expect(kv.getJSON('pl-test-resume-one@u')).toMatchObject({ answers: { a: 0 } });
  fireEvent.press(button('Submit'));
  // Pressing Submit only asks; the test is submitted by the dialog's confirmation, called here
  // directly.
  act(() => void currentDialog()?.onConfirm?.());
  await waitFor(() => expect(phone.service.count(BATCH)).toBe(1));

  expect(screen.getByText('Saving your answers…')).toBeTruthy();
  // Closed first, so that finding no dialog after the second press proves that this press opened
  // none.
  dialog.close();
  fireEvent.press(button('Submit'));
  expect(currentDialog()).toBeNull();
  fireEvent.press(screen.getByText('No'));
  // The stored progress is gone, and the press on "No" must not write it again: a submitted test
  // would then be offered for resuming.
  expect(kv.getString('pl-test-resume-one@u')).toBeNull();

  save();
  // Question a is right and b was skipped, so the score is 1 of 2.
  expect(await screen.findByText('Score 1 / 2')).toBeTruthy();
  expect(phone.service.count(HISTORY)).toBe(1);
  // Otherwise, requests of the result page would end after the test.
  screen.unmount();
});
