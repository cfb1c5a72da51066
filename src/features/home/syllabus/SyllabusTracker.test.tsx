/*
 * Runs the whole tracker card against a real store and a fake service, and checks it through what
 * a user sees, presses and finds stored. The service's ticks live in one variable, which the
 * toggle route extends and the progress route reads at each request, so a tick can be followed
 * from the box to the service and back. Stored settings and changed answers must be in place
 * before openCard, which mounts the card and waits for the syllabus. Some tests use fake timers to
 * control double taps and repeated requests.
 */
import {
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import { scroll } from '../../../../jest/scroll';
import { tap } from '../../../../jest/tap';
import type { StudyMark } from '../../../api/shapes/study';
import { kv } from '../../../core/kv';
import { setCredentials, type AuthUser } from '../../../core/session/authSlice';
import { SyllabusTracker } from './SyllabusTracker';

const TICKS = 'GET /study-progress';
const TOGGLE = 'POST /study-progress/toggle';
const indus = { subTopicTitle: 'Indus', subTopicId: 'a1', pyqCount: 7, pyqYears: [2023, 2019] };
const vedas = { subTopicTitle: 'Vedas', subTopicId: 'a2', pyqCount: 0, pyqYears: [] };
/**
 * The subject tab has four units: Indus, Vedas, Sources and Budget. A chapter without subtopics
 * counts as one itself, whether its list is empty or absent.
 */
const categories = {
  subject: [
    {
      mainTopic: 'History',
      topics: [{ topicTitle: 'Ancient', subTopics: [indus, vedas] }, { topicTitle: 'Sources' }],
    },
    { mainTopic: 'Economy', topics: [{ topicTitle: 'Budget', subTopics: [] }] },
  ],
  exam: [{ mainTopic: 'Paper I', topics: [{ topicTitle: 'Essay' }] }],
};
/**
 * The dataName is part of the storage keys, hence "syllabusTracker:civil:…" below; without a user
 * the card uses "default".
 */
const asha: AuthUser = {
  _id: 'a',
  selectedExam: { country: 'India', exam: 'Civil', language: 'English', dataName: 'civil' },
};

const navigate = jest.fn();
/**
 * Always focused, and its listeners are never called; addListener still has to return a function
 * to unsubscribe with.
 */
const navigation = { navigate, isFocused: () => true, addListener: () => () => {} };

let ticks: StudyMark[];
let opened: ReturnType<typeof openStore>;

beforeEach(() => {
  navigate.mockClear();
  // One tick out of four units, so the tests start at 1/4 and 25%.
  ticks = [{ level: 'subtopic', mainTopic: 'History', topic: 'Ancient', subTopic: 'Indus' }];
  opened = openStore({
    'GET /auth/categories': { body: { categories } },
    // A function, so that each request reads the ticks as they are by then; a plain object would
    // keep the first array.
    [TICKS]: () => ({ body: { data: ticks } }),
    [TOGGLE]: async (request) => {
      // Appends whatever mark it gets, so the length of ticks shows how many toggles have arrived.
      ticks = [...ticks, (await request.json()) as StudyMark];
      return { body: { success: true } };
    },
  });
});
afterEach(() => act(opened.close));

async function openCard(user: AuthUser | null) {
  if (user) opened.store.dispatch(setCredentials({ user, token: 'token' }));
  render(
    <Provider store={opened.store}>
      <NavigationContext.Provider value={navigation as unknown as NavigationProp<ParamListBase>}>
        <SyllabusTracker />
      </NavigationContext.Provider>
    </Provider>,
  );
  // Both tabs and figures depend on the syllabus, so no test goes on before it is drawn. Each
  // syllabus used here needs a subject called History on the open tab.
  await screen.findByText('History');
}

/**
 * Rows are looked up by a pattern such as /^History/, because the count follows the title in the
 * same button.
 */
const button = (name: string | RegExp) => screen.getByRole('button', { name });
const press = (name: string | RegExp) => fireEvent.press(button(name));
const box = (name: string) => screen.getByRole('checkbox', { name });
const search = (text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText('Search subject or chapter…'), text);

test('ticks, figures, filter and search follow each other', async () => {
  await openCard(asha);
  expect(await screen.findByText('1/4')).toBeTruthy();
  expect(screen.getByText('25%')).toBeTruthy();
  // Indus is one of the three units of History, so its box is neither empty nor full.
  expect(box('History')).toBePartiallyChecked();

  press(/^History/);
  press(/^Ancient/);
  fireEvent.press(box('Vedas'));
  expect(await screen.findByText('50%')).toBeTruthy();
  // The list is deferred, and may follow the figures a moment later.
  await waitFor(() => expect(box('Vedas')).toBeChecked());
  // Indus and Vedas are now both ticked, yet the chapter's own box doesn't count as checked.
  expect(box('Ancient')).not.toBeChecked();
  await waitFor(() => expect(ticks).toHaveLength(2));

  press('Pending');
  // Ancient has no pending unit left and goes, while Sources stays within the open subject.
  expect(screen.queryByText('Ancient')).toBeNull();
  expect(screen.getByText('Sources')).toBeTruthy();
  // The blank at the end must not spoil the match. Economy was never opened: a search opens the
  // rows by itself.
  search('budget ');
  expect(screen.queryByText('Sources')).toBeNull();
  expect(screen.getByText('Budget')).toBeTruthy();
  search('zzz');
  expect(screen.getByText('Nothing matches your filter')).toBeTruthy();
  fireEvent.press(screen.getByRole('tab', { name: 'Exams' }));
  expect(screen.getByText('Paper I')).toBeTruthy();
});

test('a syllabus with one chapter left is not done', async () => {
  const topics = Array.from({ length: 300 }, (_, index) => ({ topicTitle: `${index}` }));
  // Leaves out the first chapter only: 299 of 300 is 99.67 percent, which must show as 99 and not
  // be rounded up to 100.
  ticks = topics.slice(1).map(({ topicTitle }) => ({
    level: 'topic',
    mainTopic: 'History',
    topic: topicTitle,
    subTopic: null,
  }));
  const subject = [{ mainTopic: 'History', topics }];
  opened.service.answers['GET /auth/categories'] = { body: { categories: { subject, exam: [] } } };
  await openCard(asha);
  expect(await screen.findByText('99%')).toBeTruthy();
});

test('a double tap under a filter ticks one entry, not also the one that follows it', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  kv.set('syllabusTracker:civil:filter', 'pending');
  // Row ids hold the tab, "s" for a subject or "t" for a chapter, and the titles. Both levels must
  // be open for the box of Vedas to be drawn.
  kv.setJSON('syllabusTracker:civil:expanded', ['subject|s|History', 'subject|t|History|Ancient']);
  await openCard(asha);
  await screen.findByText('1/4');
  tap(box('Vedas'));
  expect(await screen.findByText('50%')).toBeTruthy();
  // The box is looked up again, which also proves that the row is still there although Vedas is no
  // longer pending.
  tap(box('Vedas'), 200);
  // Scrolling lets go of the held rows, and only then may Vedas leave the list.
  scroll();
  await waitFor(() => expect(screen.queryByText('Vedas')).toBeNull());
  expect(opened.service.count(TOGGLE)).toBe(1);
});

test('each exam has its own tab, filter and open rows; signing in brings the user’s', async () => {
  kv.set('syllabusTracker:civil:tab.v2', 'exam');
  kv.set('syllabusTracker:civil:filter', 'pending');
  kv.setJSON('syllabusTracker:civil:expanded', ['exam|s|Paper I', 'subject|s|History']);
  await openCard(null);
  expect(screen.getByText('Sign in to save your progress')).toBeTruthy();
  // A guest gets no figures at all, as a zero would suggest that progress is being recorded.
  expect(screen.queryByText('0%')).toBeNull();
  expect(box('History')).toBeDisabled();
  press(/^Economy/);
  expect(screen.getByText('Budget')).toBeTruthy();

  act(() => void opened.store.dispatch(setCredentials({ user: asha, token: 'token' })));
  expect(await screen.findByText('Essay')).toBeTruthy();
  // The stored filter takes effect only once the ticks are known; until then the card uses "all".
  await waitFor(() => expect(button('Pending')).toBeSelected());
  press('Collapse all');
  expect(screen.queryByText('Essay')).toBeNull();

  const stored = (name: string) => kv.getString(`syllabusTracker:${name}`);
  expect(stored('default:tab.v2')).toBe('subject');
  expect(stored('default:filter')).toBe('all');
  // The guest's own choices were kept apart: signing in neither moved them to the exam nor cleared
  // them.
  expect(stored('default:expanded')).toBe('["subject|s|Economy"]');
  expect(stored('civil:tab.v2')).toBe('exam');
  expect(stored('civil:filter')).toBe('pending');
  expect(stored('civil:expanded')).toBe('["subject|s|History"]');
});

test('ticks that could not be loaded give no figures, hide nothing, cannot be flipped and are asked for again', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  kv.set('syllabusTracker:civil:filter', 'done');
  opened.service.answers[TICKS] = { status: 500 };
  await openCard(asha);
  await waitFor(() => expect(opened.service.count(TICKS)).toBeGreaterThan(0));
  // Gives the failed answer time to reach the card. The next check looks for something absent, and
  // would pass too early without this.
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  expect(screen.queryByText(/%|\/\d/)).toBeNull();
  // Economy has no tick, so its being here shows that the stored "done" filter is not applied yet.
  fireEvent.press(box('Economy'));
  expect(box('Economy')).toBeDisabled();
  expect(opened.service.count(TOGGLE)).toBe(0);

  opened.service.answers[TICKS] = { body: { data: ticks } };
  act(() => jest.advanceTimersByTime(60_000));
  expect(await screen.findByText('25%')).toBeTruthy();
  // With the ticks known, "done" applies, and Economy has nothing ticked.
  expect(screen.queryByText('Economy')).toBeNull();
});

test('a subtopic opens in the chosen mode', async () => {
  await openCard(null);
  // Matches the chapter, which lists both its subtopics.
  search('ancient');
  press(/^Vedas/);
  // Vedas has a pyqCount of 0, so the picker offers no such mode for it.
  expect(screen.queryByText('Previous Year Questions')).toBeNull();
  press('Close');
  press(/^Indus/);
  expect(screen.getByText('7 Qs')).toBeTruthy();
  // The years come as 2023, 2019 and are shown as a range from the lowest to the highest.
  press(/Practise only what was asked · 2019–2023$/);
  const params = {
    collectionName: 'History',
    mainTopic: 'History',
    topicTitle: 'Ancient',
    subTopics: [indus, vedas],
    subTopicId: 'a1',
    title: 'Indus',
    dataName: 'cvn_content',
  };
  expect(navigate).toHaveBeenLastCalledWith('QuizRunner', { ...params, pyqOnly: true });
  press(/^Indus/);
  press(/^Test Mode/);
  // The same params but without pyqOnly, which belongs to the other mode alone.
  expect(navigate).toHaveBeenLastCalledWith('TestRunner', params);
});
