import { act, renderHook } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { keepWords, keptWords, useKeptDraft, useKeptWords } from './keptWords';
import { storage } from './kv';
import { bumpExamEpoch, logout, setCredentials } from './session/authSlice';

const NOTE = { title: 'Courts', text: '' };
const MINE = { title: 'Courts', text: 'Five kinds of writs' };

let phone: ReturnType<typeof openStore>;
const signInAs = (id: string) =>
  act(() => void phone.store.dispatch(setCredentials({ user: { _id: id }, token: 't' })));
const signOut = () => act(() => void phone.store.dispatch(logout()));
const open = (place = 'note 1', initial = NOTE) =>
  renderHook((at: string) => useKeptWords(at, initial), {
    wrapper: inScreen(phone).wrapper,
    initialProps: place,
  });
type Form = ReturnType<typeof open>;
const write = ({ result }: Form, text: string) =>
  act(() => result.current[1]((held) => ({ ...held, text })));

beforeEach(() => {
  phone = openStore({});
  signInAs('a');
});
afterEach(async () => {
  jest.restoreAllMocks();
  await phone.close();
});

const nothing = () => {};
const close = (form: Form) => form.unmount();

test.each<[string, (form: Form) => void, [place?: string, initial?: typeof NOTE], typeof NOTE]>([
  ['the phone ended the app', nothing, [], MINE],
  ['the form was saved or given up', close, [], NOTE],
  ['the words were taken back', (form) => write(form, ' '), [], NOTE],
  ['another note is opened', nothing, ['note 2'], NOTE],
  [
    'the user was signed out, and is back',
    (form) => {
      signOut();
      form.unmount();
      signInAs('a');
    },
    [],
    MINE,
  ],
  [
    'somebody else has signed in',
    (form) => {
      signOut();
      form.unmount();
      signInAs('b');
    },
    [],
    NOTE,
  ],
  [
    'all screens began anew with another exam',
    (form) => {
      act(() => void phone.store.dispatch(bumpExamEpoch()));
      form.unmount();
    },
    [],
    MINE,
  ],
  [
    'the title was changed on another phone',
    nothing,
    ['note 1', { ...NOTE, title: 'High Courts' }],
    { ...MINE, title: 'High Courts' },
  ],
  [
    'the text itself was changed there',
    nothing,
    ['note 1', { ...NOTE, text: 'Writs' }],
    { ...NOTE, text: 'Writs' },
  ],
])('what a form holds after %s', (_, happen, next, expected) => {
  const form = open();
  write(form, 'Five kinds of');
  write(form, MINE.text);
  happen(form);
  expect(open(...next).result.current[0]).toEqual(expected);
});

test('a form that stays open shows nobody the words of the last user', () => {
  const form = open();
  write(form, MINE.text);
  const late = form.result.current[1];
  signOut();
  expect(form.result.current[0]).toEqual(NOTE);
  signInAs('b');
  act(() => late({ title: '', text: 'Too late' }));
  expect(form.result.current[0]).toEqual(NOTE);
  write(form, 'Theirs');
  signInAs('a');
  expect(form.result.current[0]).toEqual(MINE);
});

test('a form that goes on to something else keeps the words of each, until it is closed', () => {
  const form = open();
  write(form, MINE.text);
  const saved = form.result.current[1];
  form.rerender('note 2');
  expect(form.result.current[0]).toEqual(NOTE);
  expect(form.result.current[2]()).toBe(true);
  write(form, 'Another');
  // An answer to the first one comes only now.
  act(() => saved(NOTE));
  expect(form.result.current[0].text).toBe('Another');
  expect(keptWords('a', 'note 1', NOTE)).toBe(NOTE);
  expect(keptWords('a', 'note 2', NOTE).text).toBe('Another');
  form.unmount();
  expect(keptWords('a', 'note 2', NOTE)).toBe(NOTE);
});

test('what a guest wrote is the next user’s alone, also if they never looked at it', () => {
  signOut();
  keepWords('', 'note 1', NOTE, MINE);
  signInAs('a');
  signOut();
  signInAs('b');
  expect(keptWords('b', 'note 1', NOTE)).toBe(NOTE);
  signInAs('a');
  expect(keptWords('a', 'note 1', NOTE)).toEqual(MINE);
});

test('words that wait for a sheet which isn’t shown are neither counted nor forgotten', () => {
  write(open(), MINE.text);
  const openSheet = () =>
    renderHook((isShown: boolean) => useKeptWords('note 1', NOTE, isShown), {
      wrapper: inScreen(phone).wrapper,
      initialProps: false,
    });
  const unseen = openSheet();
  expect(unseen.result.current[2]()).toBe(false);
  unseen.unmount();
  const { result, rerender, unmount } = openSheet();
  rerender(true);
  expect(result.current[0]).toEqual(MINE);
  rerender(false);
  expect(result.current[2]()).toBe(true);
  // Closed with its user, it stays out of sight once they are back.
  signOut();
  signInAs('a');
  unmount();
  expect(keptWords('a', 'note 1', NOTE)).toEqual(MINE);
});

test('people go on writing on a phone without room', () => {
  jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  const form = open();
  write(form, MINE.text);
  expect(form.result.current[0]).toEqual(MINE);
});

test('what is written in its place waits until it is edited again', () => {
  const { wrapper } = inScreen(phone);
  const openGoal = () => renderHook(() => useKeptDraft('goal', 'Pass'), { wrapper });
  const begin = ({ result }: ReturnType<typeof openGoal>) => {
    act(() => result.current.begin());
    return result.current.value;
  };
  const goal = openGoal();
  expect(goal.result.current.value).toBeNull();
  expect(begin(goal)).toBe('Pass');
  act(() => goal.result.current.set('Pass well'));

  // The app has ended; a look at the screen alone leaves the words there.
  openGoal().unmount();
  const next = openGoal();
  expect(begin(next)).toBe('Pass well');
  act(() => next.result.current.set(null));
  expect(begin(next)).toBe('Pass');
});
