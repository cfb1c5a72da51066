/*
 * Checks that text typed into a form outlives whatever interrupts it until the service has it, and
 * that no other user sees it. The usual test writes into a form, lets something happen and opens
 * the form again: the new hook shares no React state with the old one, so its words come from the
 * stored draft. Saves wait on promises that the test resolves itself, which leaves time to write
 * on, close the form or change the user while a draft is in flight. Some tests call the functions
 * of `drafts` directly, to fix the exact order of steps.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { habitApi } from '../api/habitApi';
import { todoApi } from '../api/todoApi';
import { resetContent } from './contentReset';
import { currentDialog, dialog } from './dialog';
import { draftRestored, markSending, openDraft, saveDraft } from './drafts';
import * as kvModule from './kv';
import { bumpExamEpoch, logout, setCredentials } from './session/authSlice';
import { useDraft, type Saving } from './useDraft';

const NOTE = { title: 'Courts', text: '' };
const MINE = { title: 'Courts', text: 'Five kinds of writs' };

const { storage } = kvModule;
let phone: ReturnType<typeof openStore>;
const signInAs = (id: string) =>
  act(() => void phone.store.dispatch(setCredentials({ user: { _id: id }, token: 't' })));
const signOut = () => act(() => void phone.store.dispatch(logout()));
const open = (formKey = 'note 1', initial = NOTE, isEdit = false) =>
  renderHook((at: string) => useDraft(at, initial, { isEdit }), {
    wrapper: inScreen(phone).wrapper,
    // Sent edits are remembered for the whole run, so each test needs its own formKey.
    initialProps: isEdit ? `${formKey} ${expect.getState().currentTestName}` : formKey,
  });
type Form = ReturnType<typeof open>;
const write = ({ result }: Form, text: string) => act(() => result.current.write({ text }));

beforeEach(() => {
  phone = openStore({});
  signInAs('a');
  dialog.close();
});
afterEach(async () => {
  // Gives `storage.set` back its real behaviour before the store closes, since some tests make it
  // throw to act as a full phone.
  jest.restoreAllMocks();
  await phone.close();
});

const nothing = () => {};
const close = (form: Form) => form.unmount();
const discardText = ({ result }: Form) => act(() => result.current.discard());

// Each row holds what happens after the text is written, the arguments for opening the form again,
// and the words it must then show. A draft stores only fields that differ from `initial`. So a
// title changed elsewhere comes through beside the drafted text, while a text changed there no
// longer equals the draft's `from`, and the service's version wins.
test.each<[string, (form: Form) => void, [formKey?: string, initial?: typeof NOTE], typeof NOTE]>([
  ['the phone ended the app', nothing, [], MINE],
  ['the form was closed', close, [], MINE],
  ['the draft was discarded', discardText, [], NOTE],
  ['the text was deleted', (form) => write(form, ' '), [], NOTE],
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
    'a change of exam has reset all screens',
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

/** A form is saved and closed. Another text can be written before the answer. */
test.each<[string, before: string, Awaited<Saving>, after: string]>([
  ['that is saved', '', {}, ''],
  ['that is refused', '', REFUSED, MINE.text],
  ['that is saved, with a newer one,', 'Six', {}, 'Six'],
  ['that is refused, with a newer one,', 'Six', REFUSED, `${MINE.text}\nSix`],
])('the draft of a text %s after its form has closed', async (_, since, answer, expected) => {
  let reply = (_answer: Awaited<Saving>) => {};
  const form = open();
  write(form, MINE.text);
  let saving: Promise<boolean>;
  // The save can't be awaited here: its promise stays open until `reply` is called further down,
  // so waiting for it would hang the test.
  act(() => {
    saving = form.result.current.save(() => new Promise((resolve) => (reply = resolve)), {
      refusedText: 'Not added',
    });
  });
  expect(form.result.current.isUnsaved).toBe(false);
  form.unmount();
  const next = open();
  // The sent draft is still stored, but `startDraft` leaves out what is in flight and begins a new
  // draft under another id. Otherwise the same text could be sent twice.
  expect(next.result.current.words).toEqual(NOTE);
  if (since) write(next, since);
  await act(async () => {
    reply(answer);
    await saving;
  });
  // The text is restored at once in the open form.
  expect(next.result.current.words.text).toBe(expected);
  next.unmount();
  expect(open().result.current.words.text).toBe(expected);
  // No other draft is left on the phone.
  const kept = storage.getString('pl-words:note 1@a') ?? '{}';
  // Opening the form has merged all waiting drafts into one entry, so "Six" leaves one id even
  // though two drafts were stored before. Without any text the whole key is deleted, which the
  // `{}` above stands in for.
  expect(Object.keys(JSON.parse(kept))).toHaveLength(expected ? 1 : 0);
  expect(currentDialog()?.title).toBe(answer.error && 'Not added');
});

/** Taps the save button. The service answers when `answer` is called. */
function beginSave({ result }: Form, taps = 1) {
  const replies: ((answer: Awaited<Saving>) => void)[] = [];
  const send = jest.fn(() => new Promise<Awaited<Saving>>((resolve) => replies.push(resolve)));
  const tell = jest.fn();
  // Taken once, before the first tap: the second tap then runs the very same function, as it does
  // on a phone when no new render has come between the two.
  const { save } = result.current;
  const savings: Promise<boolean>[] = [];
  act(() => {
    for (let tap = 0; tap < taps; tap++)
      savings.push(save(send, { refusedText: 'Not added', tell }));
  });
  const answer = (outcome: Awaited<Saving>) =>
    act(async () => {
      // Answers every call of `send`, so that a wrong second request would end too, and the test
      // would fail on its count instead of waiting forever.
      for (const reply of replies) reply(outcome);
      await Promise.all(savings);
    });
  return { answer, send, tell };
}

test('a double tap, before the button is drawn as busy, saves only once', async () => {
  const form = open();
  write(form, MINE.text);
  const { answer, send } = beginSave(form, 2);
  await answer({});
  expect(send).toHaveBeenCalledTimes(1);
});

test.each([
  ['is shown to its user', 'a', 1],
  ['isn’t shown to the next user', 'b', 0],
])('a failure %s', async (_, id, times) => {
  const form = open();
  write(form, MINE.text);
  const { answer, tell } = beginSave(form);
  signOut();
  signInAs(id);
  await answer(REFUSED);
  expect(tell).toHaveBeenCalledTimes(times);
  // The caller gave a `tell`, so the failure is told there or, for another user, not at all. No
  // dialog may open in either case.
  expect(currentDialog()).toBeNull();
});

const SENT = 'My test is gone';
/**
 * Begins with the sent text, so a merge that merely joined both versions would show the first
 * sentence twice.
 */
const WHOLE = `${SENT}. It was Monday’s`;

/** A text is sent, the user goes on writing, and the form closes before the answer. */
test.each<[string, Awaited<Saving>, isEdit: boolean, next: string, expected: string]>([
  ['something new that is refused', REFUSED, false, '', WHOLE],
  ['something new that is saved', {}, false, '', WHOLE],
  ['an edit that is refused', REFUSED, true, '', WHOLE],
  ['an edit that is saved', {}, true, SENT, WHOLE],
])('%s is restored once, with the text added later', async (_, outcome, isEdit, text, expected) => {
  const form = open('note 1', NOTE, isEdit);
  write(form, SENT);
  const { answer } = beginSave(form);
  write(form, WHOLE);
  // A change of exam closes the form without a dialog.
  form.unmount();
  const next = open('note 1', NOTE, isEdit);
  expect(next.result.current.words.text).toBe('');
  // Even a successful save brings text back here. The stored draft is WHOLE but `sent` is only
  // SENT, so `discard` finds them different, keeps the draft and calls `draftRestored` for the
  // reopened form.
  await answer(outcome);
  next.unmount();
  const last = open('note 1', { ...NOTE, text }, isEdit);
  expect(last.result.current.words.text).toBe(expected);
});

/** The change is in doubt. */
const LOST: Awaited<Saving> = { error: { status: 'FETCH_ERROR', data: { inDoubt: true } } };

// Sending an edit notes in `since` both contents the service may have: the old text "" and SENT.
// Writing on keeps that list, so WHOLE is restored over either of them. "Monday" is in neither
// place, so it must come from elsewhere and isn't overwritten.
test.each([
  ['the old text', '', WHOLE],
  ['the sent text', SENT, WHOLE],
  ['a text from another phone', 'Monday', 'Monday'],
])('an edit without an answer, written on, when the service has %s', async (...row) => {
  const [, text, expected] = row;
  const form = open('note 1', NOTE, true);
  write(form, SENT);
  await beginSave(form).answer(LOST);
  write(form, WHOLE);
  form.unmount();
  expect(open('note 1', { ...NOTE, text }, true).result.current.words.text).toBe(expected);
});

test('an edit that is saved on a full phone leaves no draft', async () => {
  const form = open('note 1', NOTE, true);
  write(form, SENT);
  // The first write is already stored, but `markSending` can't add `since` to it any more. It
  // therefore reads `sent` back from storage; compared with the version in memory, the stored
  // draft would look like newer text and stay. Clearing it needs only a delete, which still works.
  jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  await beginSave(form).answer({});
  form.unmount();
  expect(open('note 1', NOTE, true).result.current.words).toEqual(NOTE);
});

test('a text that is saved leaves no draft, though another browser tab has opened it meanwhile', () => {
  let otherTab!: typeof import('./drafts');
  jest.isolateModules(() => {
    // The second copy of the module has its own `inFlight`, as another tab would, but works on the
    // same storage.
    jest.doMock('./kv', () => kvModule);
    otherTab = jest.requireActual<typeof import('./drafts')>('./drafts');
  });
  saveDraft('a', 'note 1', NOTE, MINE);
  const sending = markSending('a', 'note 1');
  // This tab doesn't know that the draft is being sent, so it takes it over as its own. It keeps
  // the id, and that is how `discard` below still finds the draft.
  expect(otherTab.openDraft('a', 'note 1', NOTE)).toEqual(MINE);
  sending.discard();
  expect(openDraft('a', 'note 1', NOTE)).toBe(NOTE);
});

test('the answer to a superseded edit leaves a reopened form alone', () => {
  const restored = jest.fn();
  const stop = draftRestored.add(restored);
  saveDraft('a', 'note 3', NOTE, MINE);
  // Sending the second edit removes this one from `inFlight`. Its late `keep` then finds that it
  // isn't the newest and tells no form, although the form was reopened under a new draft id.
  const superseded = markSending('a', 'note 3', true);
  saveDraft('a', 'note 3', NOTE, { ...MINE, text: WHOLE });
  markSending('a', 'note 3', true);
  openDraft('a', 'note 3', NOTE);
  superseded.keep();
  expect(restored).not.toHaveBeenCalled();
  stop();
});

test('a draft on an old text is kept after an earlier edit of that text has arrived', async () => {
  const form = open('note 1', NOTE, true);
  write(form, SENT);
  const { answer } = beginSave(form);
  form.unmount();
  // Opened before the answer, so it still has the old text "". When "Six" is written, `saveDraft`
  // takes `since` from `sentEdits`, which lists "" and SENT. That is why the draft still fits the
  // form that is opened with SENT at the end.
  const next = open('note 1', NOTE, true);
  await answer({});
  write(next, 'Six');
  next.unmount();
  expect(open('note 1', { ...NOTE, text: SENT }, true).result.current.words.text).toBe('Six');
});

test('discarding during a save leaves the sent text, which is restored if the save fails', async () => {
  const form = open();
  write(form, SENT);
  const { answer } = beginSave(form);
  write(form, WHOLE);
  // With a draft in flight, storing a form without changes puts back `sent` instead of an empty
  // draft. Only the words added after the tap are lost.
  discardText(form);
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

const changeUser = () => {
  signOut();
  signInAs('b');
};
const newHabit = habitApi.endpoints.createHabit.initiate({ title: MINE.text, habitType: 'good' });
const editedTask = todoApi.endpoints.updateTodo.initiate({ id: 't', text: MINE.text });

/** A reset of the request cache aborts the waiting callers, but not the change. */
describe.each([
  ['a new text', 'POST /habits', newHabit, false],
  ['an edit', 'PUT /todos/t', editedTask, true],
])('the draft of %s', (_kind, line, change, isEdit) => {
  // Two new things are both wanted, so their texts are joined by a line break. An edit replaces
  // the whole text, so the newer version alone counts.
  const both = isEdit ? 'Six' : `${MINE.text}\nSix`;
  // The last column says whether a dialog opens: only if the user who sent the text is signed in
  // when the refusal arrives. After a sign-out or a change of user, the text waits silently in its
  // owner's draft.
  test.each<[string, string, happen: (form: Form) => void, status: number, string, boolean]>([
    ['saved', 'exam changed', changeExam, 200, '', false],
    ['refused', 'exam changed', changeExam, 500, MINE.text, true],
    ['saved', 'user signed out', signOut, 200, '', false],
    ['refused', 'user signed out', signOut, 500, MINE.text, false],
    ['saved', 'next user signed in', changeUser, 200, '', false],
    ['refused', 'next user signed in', changeUser, 500, MINE.text, false],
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
      saving = form.result.current.save(send, { refusedText: 'Not saved' });
    });
    // The request must have reached the service first. Before that, `answer` does nothing, and the
    // test wouldn't cover a change that is already under way.
    await waitFor(() => expect(phone.service.count(line)).toBe(1));
    happen(form);
    await act(async () => {
      answer();
      await saving;
    });
    expect(currentDialog()?.title).toBe(isTold ? 'Not saved' : undefined);
    signInAs('a');
    // The text is restored at once in the open form.
    expect(form.result.current.words.text).toBe(expected);
    form.unmount();
    expect(open('note 1', NOTE, isEdit).result.current.words.text).toBe(expected);
  });
});

test('an open form never shows the text of the last user', () => {
  const form = open();
  write(form, MINE.text);
  const late = form.result.current.write;
  signOut();
  expect(form.result.current.words).toEqual(NOTE);
  signInAs('b');
  // A callback kept from the first user's form must reach neither user's draft: "b" still sees
  // NOTE here, and "a" gets MINE back at the end.
  act(() => late({ title: '', text: 'Too late' }));
  expect(form.result.current.words).toEqual(NOTE);
  write(form, 'Theirs');
  signInAs('a');
  expect(form.result.current.words).toEqual(MINE);
});

test('a form that moves on to another question keeps a draft for each, until all are discarded', () => {
  const form = open();
  write(form, MINE.text);
  const saved = form.result.current.write;
  form.rerender('note 2');
  expect(form.result.current.words).toEqual(NOTE);
  // Nothing is written for "note 2" yet. The draft left behind at "note 1" still counts, since
  // closing the form would leave it unsaved.
  expect(form.result.current.isUnsaved).toBe(true);
  write(form, 'Another');
  // A late change of the first draft.
  act(() => saved(NOTE));
  expect(form.result.current.words.text).toBe('Another');
  expect(openDraft('a', 'note 1', NOTE)).toBe(NOTE);
  expect(openDraft('a', 'note 2', NOTE).text).toBe('Another');
  act(() => form.result.current.discard());
  expect(openDraft('a', 'note 2', NOTE)).toBe(NOTE);
});

test('a save in flight neither locks nor closes a form that has moved on to another question', async () => {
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
    act(() => void savings.push(result.current.save(send, { refusedText: 'Not added', tell })));
  };
  const answer = (at: number, outcome: Awaited<Saving>) =>
    act(async () => {
      answers[at]!(outcome);
      await savings[at];
    });
  for (const [formKey, text] of [
    ['note 1', MINE.text],
    ['note 2', 'Another'],
    ['note 3', 'A third'],
  ] as const) {
    rerender(formKey);
    // For "note 2" and "note 3" an earlier question is still being saved at this point, which must
    // not lock the new one.
    expect(result.current.isSaving).toBe(false);
    act(() => result.current.write({ text }));
    if (formKey !== 'note 3') save();
  }
  await answer(0, {});
  await answer(1, REFUSED);
  expect(onClose).not.toHaveBeenCalled();
  // The form has moved on, so its own way to tell would put the failure beside the wrong question.
  // A dialog reports it instead.
  expect(tell).not.toHaveBeenCalled();
  expect(currentDialog()?.title).toBe('Not added');
  expect(result.current.words.text).toBe('A third');
  rerender('note 2');
  expect(result.current.words.text).toBe('Another');
});

test('a guest’s draft belongs to the next user alone, even if they never opened it', () => {
  signOut();
  saveDraft('', 'note 1', NOTE, MINE);
  signInAs('a');
  signOut();
  signInAs('b');
  // "b" is asked first on purpose: a guest's draft that was handed over only when a form opens
  // would turn up here.
  expect(openDraft('b', 'note 1', NOTE)).toBe(NOTE);
  signInAs('a');
  expect(openDraft('a', 'note 1', NOTE)).toEqual(MINE);
});

test('a draft restores a field that a new record doesn’t have yet', () => {
  saveDraft('a', 'sticky', { color: 'yellow' }, { color: 'yellow', body: 'Five kinds' });
  // The new record has no `body`, so the draft's `from` is undefined. It matches the equally
  // missing field when the form opens, and the text is restored.
  const note = { color: 'yellow', body: 'Five kinds' };
  expect(openDraft<Partial<typeof note>>('a', 'sticky', { color: 'yellow' })).toEqual(note);
});

test('the draft of a hidden sheet neither counts as unsaved nor gets lost', () => {
  write(open(), MINE.text);
  const openSheet = () =>
    renderHook((isShown: boolean) => useDraft('note 1', NOTE, { isShown }), {
      wrapper: inScreen(phone).wrapper,
      initialProps: false,
    });
  const unseen = openSheet();
  // The sheet hasn't been shown yet, so its user can't know of the stored text and mustn't be
  // asked about it. Once it has been shown and hidden again, the text does count.
  expect(unseen.result.current.isUnsaved).toBe(false);
  unseen.unmount();
  const { result, rerender, unmount } = openSheet();
  rerender(true);
  expect(result.current.words).toEqual(MINE);
  rerender(false);
  expect(result.current.isUnsaved).toBe(true);
  // After a sign-out and a new sign-in, the sheet stays hidden.
  signOut();
  signInAs('a');
  unmount();
  expect(openDraft('a', 'note 1', NOTE)).toEqual(MINE);
});

test('on a full phone, people can still write', () => {
  jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  const form = open();
  write(form, MINE.text);
  expect(form.result.current.words).toEqual(MINE);
});
