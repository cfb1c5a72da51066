import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { habitApi } from '../api/habitApi';
import { todoApi } from '../api/todoApi';
import { resetContent } from './contentReset';
import { currentDialog, dialog } from './dialog';
import { saveDraft, openDraft } from './drafts';
import { storage } from './kv';
import { bumpExamEpoch, logout, setCredentials } from './session/authSlice';
import { useDraft, type Saving } from './useDraft';

const NOTE = { title: 'Courts', text: '' };
const MINE = { title: 'Courts', text: 'Five kinds of writs' };

let phone: ReturnType<typeof openStore>;
const signInAs = (id: string) =>
  act(() => void phone.store.dispatch(setCredentials({ user: { _id: id }, token: 't' })));
const signOut = () => act(() => void phone.store.dispatch(logout()));
const open = (place = 'note 1', initial = NOTE, isEdit = false) =>
  renderHook((at: string) => useDraft(at, initial, { isEdit }), {
    wrapper: inScreen(phone).wrapper,
    // What was sent of an edit counts for the whole run.
    initialProps: isEdit ? `${place} ${expect.getState().currentTestName}` : place,
  });
type Form = ReturnType<typeof open>;
const write = ({ result }: Form, text: string) => act(() => result.current.write({ text }));

beforeEach(() => {
  phone = openStore({});
  signInAs('a');
  dialog.close();
});
afterEach(async () => {
  jest.restoreAllMocks();
  await phone.close();
});

const nothing = () => {};
const close = (form: Form) => form.unmount();
const giveUp = ({ result }: Form) => act(() => result.current.discard());

test.each<[string, (form: Form) => void, [place?: string, initial?: typeof NOTE], typeof NOTE]>([
  ['the phone ended the app', nothing, [], MINE],
  ['the form was closed', close, [], MINE],
  ['they were given up', giveUp, [], NOTE],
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
  expect(open(...next).result.current.words).toEqual(expected);
});

const REFUSED: Awaited<Saving> = { error: { status: 500 } };

/** What happens after a form was saved and closed, before and after the answer. */
test.each<[string, before: string, Awaited<Saving>, after: string]>([
  ['that is saved', '', {}, ''],
  ['that is refused', '', REFUSED, MINE.text],
  ['that is saved, and another written since,', 'Six', {}, 'Six'],
  ['that is refused, and another written since,', 'Six', REFUSED, `${MINE.text}\nSix`],
])('what waits of a text %s once its form has gone', async (_, since, answer, expected) => {
  let reply = (_answer: Awaited<Saving>) => {};
  const form = open();
  write(form, MINE.text);
  let saving: Promise<boolean>;
  act(() => {
    saving = form.result.current.save(() => new Promise((resolve) => (reply = resolve)), {
      refused: 'Not added',
    });
  });
  expect(form.result.current.isUnsaved).toBe(false);
  form.unmount();
  const next = open();
  expect(next.result.current.words).toEqual(NOTE);
  if (since) write(next, since);
  await act(async () => {
    reply(answer);
    await saving;
  });
  // An open form has at once what couldn't be saved.
  expect(next.result.current.words.text).toBe(expected);
  next.unmount();
  expect(open().result.current.words.text).toBe(expected);
  // Nothing else comes back at the next start.
  const kept = storage.getString('pl-words:note 1@a') ?? '{}';
  expect(Object.keys(JSON.parse(kept))).toHaveLength(expected ? 1 : 0);
  expect(currentDialog()?.title).toBe(answer.error && 'Not added');
});

/** Taps on the button that saves; the service answers when it is told to. */
function beginSave({ result }: Form, taps = 1) {
  const replies: ((answer: Awaited<Saving>) => void)[] = [];
  const send = jest.fn(() => new Promise<Awaited<Saving>>((resolve) => replies.push(resolve)));
  const tell = jest.fn();
  const { save } = result.current;
  const savings: Promise<boolean>[] = [];
  act(() => {
    for (let tap = 0; tap < taps; tap++) savings.push(save(send, { refused: 'Not added', tell }));
  });
  const answer = (outcome: Awaited<Saving>) =>
    act(async () => {
      for (const reply of replies) reply(outcome);
      await Promise.all(savings);
    });
  return { answer, send, tell };
}

test('a second tap, before the button is drawn as busy, saves nothing twice', async () => {
  const form = open();
  write(form, MINE.text);
  const { answer, send } = beginSave(form, 2);
  await answer({});
  expect(send).toHaveBeenCalledTimes(1);
});

test.each([
  ['is told to its user', 'a', 1],
  ['isn’t told to the next one', 'b', 0],
])('a failure %s', async (_, id, times) => {
  const form = open();
  write(form, MINE.text);
  const { answer, tell } = beginSave(form);
  signOut();
  signInAs(id);
  await answer(REFUSED);
  expect(tell).toHaveBeenCalledTimes(times);
  expect(currentDialog()).toBeNull();
});

const SENT = 'My test is gone';
const WHOLE = `${SENT}. It was Monday’s`;

/** Of a text that was sent and written on in the same form, which has gone by the time of the answer. */
test.each<[string, Awaited<Saving>, isEdit: boolean, next: string, expected: string]>([
  ['something new that is refused', REFUSED, false, '', WHOLE],
  ['something new that is saved', {}, false, '', WHOLE],
  ['an edit that is refused', REFUSED, true, '', WHOLE],
  ['an edit that is saved', {}, true, SENT, WHOLE],
])('%s stands there once, with what was written on', async (_, outcome, isEdit, text, expected) => {
  const form = open('note 1', NOTE, isEdit);
  write(form, SENT);
  const { answer } = beginSave(form);
  write(form, WHOLE);
  // As with another exam, when nobody is asked.
  form.unmount();
  const next = open('note 1', NOTE, isEdit);
  expect(next.result.current.words.text).toBe('');
  await answer(outcome);
  next.unmount();
  const last = open('note 1', { ...NOTE, text }, isEdit);
  expect(last.result.current.words.text).toBe(expected);
});

/** Whether it has arrived, nobody knows. */
const LOST: Awaited<Saving> = { error: { status: 'FETCH_ERROR', data: { inDoubt: true } } };

test.each([
  ['what stood there before', '', WHOLE],
  ['what was sent', SENT, WHOLE],
  ['what another phone has written', 'Monday', 'Monday'],
])('an edit that got no answer, and was written on, when the form finds %s', async (...row) => {
  const [, text, expected] = row;
  const form = open('note 1', NOTE, true);
  write(form, SENT);
  await beginSave(form).answer(LOST);
  write(form, WHOLE);
  form.unmount();
  expect(open('note 1', { ...NOTE, text }, true).result.current.words.text).toBe(expected);
});

test('what was written on an old text, whose edit has arrived meanwhile, is still there', async () => {
  const form = open('note 1', NOTE, true);
  write(form, SENT);
  const { answer } = beginSave(form);
  form.unmount();
  const next = open('note 1', NOTE, true);
  await answer({});
  write(next, 'Six');
  next.unmount();
  expect(open('note 1', { ...NOTE, text: SENT }, true).result.current.words.text).toBe('Six');
});

test('what was written on after a save began can be given up alone', async () => {
  const form = open();
  write(form, SENT);
  const { answer } = beginSave(form);
  write(form, WHOLE);
  giveUp(form);
  form.unmount();
  await answer(REFUSED);
  expect(open().result.current.words.text).toBe(SENT);
});

const comeBack = (form: Form) => {
  signOut();
  signInAs('a');
  write(form, 'Six');
};
const changeExam = () => act(() => resetContent(phone.store.dispatch));

const makeRoom = () => {
  signOut();
  signInAs('b');
};
const newHabit = habitApi.endpoints.createHabit.initiate({ title: MINE.text, habitType: 'good' });
const editedTask = todoApi.endpoints.updateTodo.initiate({ id: 't', text: MINE.text });

/** The cache lets go of whoever waits for the answer. */
describe.each([
  ['a new text', 'POST /habits', newHabit, false],
  ['an edit', 'PUT /todos/t', editedTask, true],
])('what waits of %s', (_kind, line, change, isEdit) => {
  const both = isEdit ? 'Six' : `${MINE.text}\nSix`;
  test.each<[string, string, happen: (form: Form) => void, status: number, string, boolean]>([
    ['saved', 'exam changed', changeExam, 200, '', false],
    ['refused', 'exam changed', changeExam, 500, MINE.text, true],
    ['saved', 'user signed out', signOut, 200, '', false],
    ['refused', 'user signed out', signOut, 500, MINE.text, false],
    ['saved', 'next user signed in', makeRoom, 200, '', false],
    ['refused', 'next user signed in', makeRoom, 500, MINE.text, false],
    ['saved', 'user signed out, and wrote another one', comeBack, 200, 'Six', false],
    ['refused', 'user signed out, and wrote another one', comeBack, 500, both, true],
  ])('that is %s after the %s', async (_, _when, happen, status, expected, isTold) => {
    let answer = () => {};
    phone.service.answers[line] = () =>
      new Promise((resolve) => (answer = () => resolve({ status, body: {} })));
    const form = open('note 1', NOTE, isEdit);
    write(form, MINE.text);
    let saving: Promise<boolean>;
    act(() => {
      const send = () => phone.store.dispatch(change as typeof newHabit);
      saving = form.result.current.save(send, { refused: 'Not saved' });
    });
    await waitFor(() => expect(phone.service.count(line)).toBe(1));
    happen(form);
    await act(async () => {
      answer();
      await saving;
    });
    expect(currentDialog()?.title).toBe(isTold ? 'Not saved' : undefined);
    signInAs('a');
    // An open form has at once what couldn't be saved.
    expect(form.result.current.words.text).toBe(expected);
    form.unmount();
    expect(open('note 1', NOTE, isEdit).result.current.words.text).toBe(expected);
  });
});

test('a form that stays open shows nobody the words of the last user', () => {
  const form = open();
  write(form, MINE.text);
  const late = form.result.current.write;
  signOut();
  expect(form.result.current.words).toEqual(NOTE);
  signInAs('b');
  act(() => late({ title: '', text: 'Too late' }));
  expect(form.result.current.words).toEqual(NOTE);
  write(form, 'Theirs');
  signInAs('a');
  expect(form.result.current.words).toEqual(MINE);
});

test('a form that goes on to something else keeps the words of each, until it gives them up', () => {
  const form = open();
  write(form, MINE.text);
  const saved = form.result.current.write;
  form.rerender('note 2');
  expect(form.result.current.words).toEqual(NOTE);
  expect(form.result.current.isUnsaved).toBe(true);
  write(form, 'Another');
  // An answer to the first one comes only now.
  act(() => saved(NOTE));
  expect(form.result.current.words.text).toBe('Another');
  expect(openDraft('a', 'note 1', NOTE)).toBe(NOTE);
  expect(openDraft('a', 'note 2', NOTE).text).toBe('Another');
  act(() => form.result.current.discard());
  expect(openDraft('a', 'note 2', NOTE)).toBe(NOTE);
});

test('what is still being sent neither locks nor closes the form that has gone on', async () => {
  const onClose = jest.fn();
  const { result, rerender } = renderHook((at: string) => useDraft(at, NOTE, { onClose }), {
    wrapper: inScreen(phone).wrapper,
    initialProps: 'note 1',
  });
  const answers: ((answer: Awaited<Saving>) => void)[] = [];
  const savings: Promise<boolean>[] = [];
  const tell = jest.fn();
  const save = () => {
    const send = () => new Promise<Awaited<Saving>>((resolve) => answers.push(resolve));
    act(() => void savings.push(result.current.save(send, { refused: 'Not added', tell })));
  };
  const answer = (at: number, outcome: Awaited<Saving>) =>
    act(async () => {
      answers[at]!(outcome);
      await savings[at];
    });
  for (const [place, text] of [
    ['note 1', MINE.text],
    ['note 2', 'Another'],
    ['note 3', 'A third'],
  ] as const) {
    rerender(place);
    expect(result.current.isSaving).toBe(false);
    act(() => result.current.write({ text }));
    if (place !== 'note 3') save();
  }
  await answer(0, {});
  await answer(1, REFUSED);
  expect(onClose).not.toHaveBeenCalled();
  expect(tell).not.toHaveBeenCalled();
  expect(currentDialog()?.title).toBe('Not added');
  expect(result.current.words.text).toBe('A third');
  rerender('note 2');
  expect(result.current.words.text).toBe('Another');
});

test('what a guest wrote is the next user’s alone, also if they never looked at it', () => {
  signOut();
  saveDraft('', 'note 1', NOTE, MINE);
  signInAs('a');
  signOut();
  signInAs('b');
  expect(openDraft('b', 'note 1', NOTE)).toBe(NOTE);
  signInAs('a');
  expect(openDraft('a', 'note 1', NOTE)).toEqual(MINE);
});

test('words wait for a field that a new record doesn’t have yet', () => {
  saveDraft('a', 'sticky', { color: 'yellow' }, { color: 'yellow', body: 'Five kinds' });
  const note = { color: 'yellow', body: 'Five kinds' };
  expect(openDraft<Partial<typeof note>>('a', 'sticky', { color: 'yellow' })).toEqual(note);
});

test('words that an earlier version of the app kept are still there', () => {
  storage.set('pl-words:note 1@a', JSON.stringify({ text: { from: '', to: MINE.text } }));
  expect(open().result.current.words).toEqual(MINE);
  storage.set('pl-words:habit@a', JSON.stringify({ text: { from: '', to: 'Read' } }));
  expect(openDraft('a', 'habit', { title: '' })).toEqual({ title: 'Read' });
});

test('words that wait for a sheet which isn’t shown are neither counted nor forgotten', () => {
  write(open(), MINE.text);
  const openSheet = () =>
    renderHook((isShown: boolean) => useDraft('note 1', NOTE, { isShown }), {
      wrapper: inScreen(phone).wrapper,
      initialProps: false,
    });
  const unseen = openSheet();
  expect(unseen.result.current.isUnsaved).toBe(false);
  unseen.unmount();
  const { result, rerender, unmount } = openSheet();
  rerender(true);
  expect(result.current.words).toEqual(MINE);
  rerender(false);
  expect(result.current.isUnsaved).toBe(true);
  // Closed with its user, it stays out of sight once they are back.
  signOut();
  signInAs('a');
  unmount();
  expect(openDraft('a', 'note 1', NOTE)).toEqual(MINE);
});

test('people go on writing on a phone without room', () => {
  jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  const form = open();
  write(form, MINE.text);
  expect(form.result.current.words).toEqual(MINE);
});
