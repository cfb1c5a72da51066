import { waitFor } from '@testing-library/react-native';
import { openStore } from '../../../../jest/openStore';
import { authApi } from '../../../api/authApi';
import { studyProgressApi } from '../../../api/studyProgressApi';
import { startStore } from '../../../app/startStore';
import { DEFAULT_DATA_NAME } from '../../../core/config';
import { resetContent } from '../../../core/contentReset';
import { currentDialog, dialog } from '../../../core/dialog';
import {
  chosenExam,
  examDataName,
  GUEST_EXAM_KEY,
  readActiveDataName,
  syncActiveDataName,
} from '../../../core/examScope';
import { kv, storage } from '../../../core/kv';
import { getQueueLength } from '../../../core/offline/queueStore';
import { enqueueMutation, replayQueue } from '../../../core/offline/writeQueue';
import { setUser } from '../../../core/session/authSlice';
import { switchExam } from './switchExam';

// Its poll would keep the test running for ever.
jest.mock('../../../core/offline/connectivity', () => ({
  ...jest.requireActual<object>('../../../core/offline/connectivity'),
  initConnectivity: () => {},
}));

const english = {
  country: 'India',
  exam: 'State Services',
  language: 'English',
  dataName: DEFAULT_DATA_NAME,
};
const marathi = { ...english, exam: 'राज्यसेवा परीक्षा', language: 'Marathi' };
const other = { ...marathi, dataName: 'cvn_rajyaseva' };

const UPDATE = 'PUT /auth/update-context';
const TOGGLE = 'POST /study-progress/toggle';
const DRAFT = 'pl-syllabus-planner-draft-v1';

let phone: ReturnType<typeof openStore>;
const onSaved = jest.fn();

/** What the navigator does when the data name has changed. */
function follow() {
  const { store } = phone;
  if (syncActiveDataName(examDataName(store.getState().auth.user))) resetContent(store.dispatch);
}

beforeEach(() => {
  phone = openStore({
    [UPDATE]: async (request) => ({
      body: { user: { _id: 'a', selectedExam: await request.json() } },
    }),
    [TOGGLE]: { body: { success: true } },
  });
  dialog.close();
  onSaved.mockClear();
});

afterEach(() => phone.close());

function begin(who: 'a guest' | 'a user', exam: typeof english | null) {
  if (who === 'a user') phone.store.dispatch(setUser({ _id: 'a', selectedExam: exam }));
  else if (exam) kv.setJSON(GUEST_EXAM_KEY, exam);
  follow();
  kv.set(DRAFT, 'of the old exam');
}

const switchTo = (exam: typeof english) =>
  switchExam({ exam, dispatch: phone.store.dispatch, onSaved });

const tick = (mainTopic: string) =>
  phone.store.dispatch(
    studyProgressApi.endpoints.toggleStudyProgress.initiate({ level: 'subject', mainTopic }),
  );

describe.each(['before', 'after'])('with a navigator that draws %s the answer is read', (when) => {
  test.each([
    ['a guest', 'another exam', english, other],
    ['a guest', 'another language', english, marathi],
    ['a guest', 'the default exam as the first', null, english],
    ['a user', 'another exam', english, other],
    ['a user', 'another language', english, marathi],
    ['a user', 'the default exam as the first', null, english],
  ] as const)(
    '%s chooses %s: all is reset once, and under the new exam',
    async (who, _, old, exam) => {
      begin(who, old);
      const { store } = phone;
      const drawn: unknown[] = [];
      let epoch = store.getState().auth.examEpoch;
      store.subscribe(() => {
        const { user, examEpoch } = store.getState().auth;
        if (examEpoch !== epoch) drawn.push(chosenExam(user));
        epoch = examEpoch;
        if (when === 'before') follow();
      });

      await switchTo(exam);
      expect(kv.getString(DRAFT)).toBeNull();
      expect(readActiveDataName()).toBe(exam.dataName);
      follow();
      expect(drawn).toEqual([exam]);
      expect(onSaved).toHaveBeenCalledTimes(1);
      expect(currentDialog()).toMatchObject({
        title: 'Exam changed',
        message: `Now studying: ${exam.exam} (${exam.language}).`,
      });
    },
  );
});

test.each([
  ['waits', () => {}],
  ['is being sent from the queue', () => void replayQueue()],
])('an answer that %s reaches the service once, before the new exam', async (_, meanwhile) => {
  startStore(phone.store);
  begin('a user', english);
  phone.service.answers[TOGGLE] = 'unreachable';
  await tick('Polity');
  expect(getQueueLength()).toBe(1);
  phone.service.answers[TOGGLE] = { body: { success: true } };
  phone.service.sent.length = 0;
  meanwhile();
  await switchTo(other);
  expect(phone.service.lines().filter((line) => [TOGGLE, UPDATE].includes(line))).toEqual([
    TOGGLE,
    UPDATE,
  ]);
});

test('what the service goes on refusing waits under its exam, and holds nobody there', async () => {
  startStore(phone.store);
  begin('a user', english);
  phone.service.answers[TOGGLE] = { status: 500 };
  enqueueMutation({ url: '/quiz/brain/result', method: 'POST', body: {} });
  const results: (string | undefined)[] = [];
  for (let i = 0; i < 3; i++) {
    dialog.close();
    await switchTo(other);
    results.push(currentDialog()?.title);
  }
  expect(results).toEqual(['Could not switch', 'Could not switch', 'Exam changed']);
  begin('a user', english);
  expect(getQueueLength()).toBe(1);
});

test('an answer still on its way is waited for, and sent again when it was lost', async () => {
  startStore(phone.store);
  begin('a user', english);
  let lose = () => {};
  phone.service.answers[TOGGLE] = () =>
    new Promise((resolve) => (lose = () => resolve('unreachable')));
  void tick('Polity');
  const switching = switchTo(other);
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(phone.service.count(UPDATE)).toBe(0);
  phone.service.answers[TOGGLE] = { body: { success: true } };
  lose();
  await switching;
  expect(phone.service.count(TOGGLE)).toBe(2);
  expect(phone.service.lines().indexOf(UPDATE)).toBeGreaterThan(
    phone.service.lines().lastIndexOf(TOGGLE),
  );
});

test.each([
  [
    'answers that can’t be sent',
    'a user',
    "Your last answers haven't been sent yet. Please try again in a moment.",
    async () => {
      phone.service.answers[TOGGLE] = 'unreachable';
      await tick('Polity');
    },
  ],
  [
    'a service that refuses',
    'a user',
    'This exam is not available.',
    () => {
      phone.service.answers[UPDATE] = {
        status: 400,
        body: { message: 'This exam is not available.' },
      };
    },
  ],
  [
    'a store without room',
    'a guest',
    'Failed to update exam. Please try again.',
    () => {
      const set = storage.set.bind(storage);
      jest.spyOn(storage, 'set').mockImplementation((key, value) => {
        if (key === GUEST_EXAM_KEY) throw new Error('QuotaExceededError');
        set(key, value);
      });
    },
  ],
] as const)('%s: %s is told, and nothing is lost', async (_, who, message, spoil) => {
  startStore(phone.store);
  begin(who, english);
  await spoil();
  const waiting = getQueueLength();
  await switchTo(other);
  jest.restoreAllMocks();

  expect(currentDialog()).toMatchObject({ title: 'Could not switch', message });
  expect(onSaved).not.toHaveBeenCalled();
  expect(chosenExam(phone.store.getState().auth.user)).toEqual(english);
  expect(kv.getString(DRAFT)).toBe('of the old exam');
  expect(getQueueLength()).toBe(waiting);
  expect(phone.store.getState().auth.examEpoch).toBe(0);
});

test('a choice that nobody knows of is no refusal, and the app follows what the service says later', async () => {
  begin('a user', english);
  const { answers } = phone.service;
  let chosen = english;
  answers['GET /auth/me'] = () => ({ body: { user: { _id: 'a', selectedExam: chosen } } });
  await phone.store.dispatch(authApi.endpoints.getCurrentUser.initiate());
  answers[UPDATE] = () => {
    chosen = other;
    return 'unreachable';
  };
  await switchTo(other);
  expect(currentDialog()?.title).toBe('No answer');
  await waitFor(() => expect(chosenExam(phone.store.getState().auth.user)).toEqual(other));
});

test('whoever signs in while the choice is being saved keeps everything', async () => {
  begin('a user', english);
  const switching = switchTo(other);
  phone.store.dispatch(setUser({ _id: 'b', selectedExam: english }));
  kv.set(DRAFT, 'of the next user');
  await switching;
  expect(kv.getString(DRAFT)).toBe('of the next user');
  expect(currentDialog()).toBeNull();
});
