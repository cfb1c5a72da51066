/*
 * Runs `useSavedBoxes` in a store against a faked service that keeps its saved ids in `saved`. A
 * status request answers with those ids and a toggle request flips one of them, so a test can
 * compare the screen with the service and count the requests between them. Tests replace entries
 * of `phone.service.answers` or hold the status back to change the service on the way.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../../jest/openStore';
import { blockBookmarkApi } from '../../api/blockBookmarkApi';
import type { BlockBookmarkToggle } from '../../api/shapes/feed';
import { currentDialog, dialog } from '../../core/dialog';
import { setUser } from '../../core/session/authSlice';
import { useSavedBoxes } from './savedBoxes';

const STATUS = 'POST /block-bookmarks/status';
const TOGGLE = 'POST /block-bookmarks/toggle';
const box: BlockBookmarkToggle = {
  kind: 'block',
  subTopicId: 's1',
  blockIndex: 4,
  mainTopic: 'Polity',
  snapshot: { type: 'LIST' },
};
const ID = 'block:s1:4';

let phone: ReturnType<typeof openStore>;
let saved: Set<string>;
/** What the status waits for before it arrives. */
let delay: Promise<void> | undefined;

/**
 * Makes a status asked for from now on wait until the returned function is called. The promise
 * runs its callback at once, so `release` is set by the time it is returned.
 */
function holdStatus() {
  let release!: () => void;
  delay = new Promise((resolve) => (release = resolve));
  return release;
}

/**
 * Flips blindly, whatever `isSaved` the request carries: `delete` gives true if the id was there,
 * otherwise it is added. Thus a flip sent twice undoes itself.
 */
const toggleOnService = async (request: Request) => {
  const { kind, subTopicId, blockIndex } = (await request.json()) as BlockBookmarkToggle;
  const id = `${kind}:${subTopicId}:${blockIndex}`;
  if (!saved.delete(id)) saved.add(id);
  return { body: { success: true } };
};

beforeEach(() => {
  saved = new Set();
  delay = undefined;
  phone = openStore({
    [STATUS]: async () => {
      // Copied before the wait: a held status tells what was saved when it was asked for, not when
      // it arrives.
      const answer = { body: { success: true, saved: [...saved] } };
      await delay;
      return answer;
    },
    [TOGGLE]: toggleOnService,
  });
  // Without a user the hook loads nothing and gives false for each tap.
  phone.store.dispatch(setUser({ _id: 'me' }));
});
afterEach(async () => {
  await act(phone.close);
  jest.useRealTimers();
});

const open = (subTopicIds = ['s1']) =>
  renderHook((ids: string[]) => useSavedBoxes(ids), {
    initialProps: subTopicIds,
    wrapper: ({ children }: PropsWithChildren) => (
      <Provider store={phone.store}>{children}</Provider>
    ),
  });
type Screen = ReturnType<typeof open>['result'];
const isKnown = (screen: Screen, isSaved: boolean) =>
  waitFor(() => expect(screen.current.isSaved(ID)).toBe(isSaved));
/**
 * Taps in two steps, so that a test can look at the screen before the service has answered. `void`
 * hides the promise from `act`, which thus ends at once; the returned function waits for the
 * outcome.
 */
const tap = (screen: Screen) => {
  let done: Promise<boolean>;
  act(() => void (done = screen.current.toggle(box)));
  return () => act(() => done);
};

// Taps while the status is held: each turns the wanted state, and unknown counts as not saved.
// Three taps want true, false, true; the status then arrives with an empty list, so the last wish
// needs one flip. After two taps the wish is false, as the service has it, and nothing is sent.
test.each([
  ['a saved box, tapped before that is known, stays saved', [ID], 1, true, 0],
  ['a box is saved once its state is known', [], 1, true, 1],
  ['two taps in a row leave it unsaved', [], 2, false, 0],
  ['three taps in a row save it once', [], 3, true, 1],
])('%s', async (_, before, taps, isSaved, flips) => {
  saved = new Set(before);
  const release = holdStatus();
  const { result: screen } = open();
  expect(screen.current.isSaved(ID)).toBeUndefined();
  const taken = Array.from({ length: taps }, () => tap(screen));
  expect(screen.current.isSaved(ID)).toBe(isSaved);
  expect(phone.service.count(TOGGLE)).toBe(0);
  release();
  for (const done of taken) expect(await done()).toBe(true);
  expect(screen.current.isSaved(ID)).toBe(isSaved);
  expect(saved.has(ID)).toBe(isSaved);
  expect(phone.service.count(TOGGLE)).toBe(flips);
  // The taps wait for the request that opening the screen has sent instead of sending their own.
  expect(phone.service.count(STATUS)).toBe(1);
});

test('a tap during a flip is flipped back afterwards', async () => {
  const { result: screen } = open();
  await isKnown(screen, false);
  const first = tap(screen);
  // The second tap must come when the first flip is on its way. Any earlier, the two would cancel
  // out without a request.
  await waitFor(() => expect(phone.service.count(TOGGLE)).toBe(1));
  const second = tap(screen);
  expect(screen.current.isSaved(ID)).toBe(false);
  expect([await first(), await second()]).toEqual([true, true]);
  expect(saved.has(ID)).toBe(false);
  expect(phone.service.count(TOGGLE)).toBe(2);
});

test('a tap is refused, and says so, while the state can’t be loaded; the next one asks again', async () => {
  saved.add(ID);
  const { [STATUS]: working } = phone.service.answers;
  phone.service.answers[STATUS] = 'unreachable';
  const { result: screen } = open();
  expect(await tap(screen)()).toBe(false);
  expect(currentDialog()?.message).toMatch(/^You're offline/);
  dialog.close();
  expect(screen.current.isSaved(ID)).toBeUndefined();
  expect(phone.service.count(STATUS)).toBe(1);

  phone.service.answers[STATUS] = working!;
  // The failed load has left no request in flight and no fresh state, so this tap loads again. It
  // wants the box saved, finds it saved and sends no flip.
  expect(await tap(screen)()).toBe(true);
  expect(screen.current.isSaved(ID)).toBe(true);
  expect(phone.service.count(TOGGLE)).toBe(0);
});

test('a refused flip is taken back, and says why, unless the last tap wants that, too', async () => {
  const { result: screen } = open();
  await isKnown(screen, false);
  const refusal = { status: 400, body: { message: 'Not now' } };
  let refuse!: (answer: typeof refusal) => void;
  phone.service.answers[TOGGLE] = () => new Promise((resolve) => (refuse = resolve));
  const saving = tap(screen);
  await waitFor(() => expect(phone.service.count(TOGGLE)).toBe(1));
  // Wants the box unsaved again, as the refusal leaves it anyway: hence no dialog.
  tap(screen);
  refuse(refusal);
  await saving();
  expect(screen.current.isSaved(ID)).toBe(false);
  expect(currentDialog()).toBeNull();

  phone.service.answers[TOGGLE] = refusal;
  expect(await tap(screen)()).toBe(false);
  expect(screen.current.isSaved(ID)).toBe(false);
  expect(currentDialog()).toMatchObject({ title: 'Not saved', message: 'Not now' });
  dialog.close();
});

test('a flip whose answer was lost is not repeated', async () => {
  const { result: screen } = open();
  await isKnown(screen, false);
  const { [STATUS]: working } = phone.service.answers;
  phone.service.answers[STATUS] = 'unreachable';
  phone.service.answers[TOGGLE] = async (request) => {
    await toggleOnService(request);
    return 'unreachable' as const;
  };
  expect(await tap(screen)()).toBe(false);
  expect(screen.current.isSaved(ID)).toBe(false);

  phone.service.answers[STATUS] = working!;
  phone.service.answers[TOGGLE] = toggleOnService;
  // The failed flip has set `loadedAt` to 0, so the status is loaded first. It already lists the
  // box, and a second flip would have removed it.
  expect(await tap(screen)()).toBe(true);
  expect(saved.has(ID)).toBe(true);
});

test('after a flip in doubt, a box is shown as the service has it, once that can be reached', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  const { result: screen } = open();
  await isKnown(screen, false);
  const { [STATUS]: working } = phone.service.answers;
  phone.service.answers[STATUS] = 'unreachable';
  phone.service.answers[TOGGLE] = async (request) => {
    await toggleOnService(request);
    return 'unreachable' as const;
  };
  const other = { ...box, blockIndex: 5 };
  expect(await act(() => screen.current.toggle(other))).toBe(false);
  // No tap follows, so just the hook's own retry can bring the new state.
  phone.service.answers[STATUS] = working!;
  // The screen learns of the answer in a frame of its own.
  for (const ms of [30_000, 100]) await act(() => jest.advanceTimersByTimeAsync(ms));
  expect(screen.current.isSaved('block:s1:5')).toBe(true);
});

test.each([
  ['is removed, whatever is known of it', [ID], 1],
  ['is not saved again when another phone has removed it', [], 0],
])('a box of a list %s', async (_, before, flips) => {
  saved = new Set(before);
  // With no subtopics given, nothing is loaded beforehand. `toggle` would take the unknown box for
  // unsaved and save it; `remove` wants false in any case and loads the status to see whether that
  // needs a flip.
  const { result: screen } = open([]);
  expect(await act(() => screen.current.remove(box))).toBe(true);
  expect(saved.has(ID)).toBe(false);
  expect(screen.current.isSaved(ID)).toBe(false);
  expect(phone.service.count(TOGGLE)).toBe(flips);
});

test('subtopics are asked for together, and only the new ones', async () => {
  const { rerender, result: screen } = open(['s1', 's2', 's1']);
  await isKnown(screen, false);
  rerender(['s1', 's2', 's3', 's4']);
  await waitFor(() => expect(screen.current.isSaved('block:s4:0')).toBe(false));
  open(['s2']);
  const asked = phone.service.sent.filter(({ line }) => line === STATUS);
  expect(asked.map(({ body }) => (JSON.parse(body) as { items: unknown[] }).items)).toEqual([
    [{ subTopicId: 's1' }, { subTopicId: 's2' }],
    [{ subTopicId: 's3' }, { subTopicId: 's4' }],
  ]);
});

test('a box that another screen removes is shown as removed', async () => {
  saved.add(ID);
  const { result: screen } = open();
  await isKnown(screen, true);
  const remove = blockBookmarkApi.endpoints.toggleBlockBookmark.initiate({
    ...box,
    isSaved: false,
  });
  await act(() => phone.store.dispatch(remove));
  await waitFor(() => expect(screen.current.isSaved(ID)).toBe(false));
  expect(phone.service.count(STATUS)).toBe(1);
});

test('a status from before a flip doesn’t show the box as it was', async () => {
  const { result: screen } = open();
  await isKnown(screen, false);
  let arrive!: () => void;
  const onItsWay = new Promise<void>((resolve) => (arrive = resolve));
  phone.service.answers[TOGGLE] = async (request) => {
    // A body can be read once, and `toggleOnService` still has to read it: hence the clone.
    const { blockIndex } = (await request.clone().json()) as BlockBookmarkToggle;
    if (blockIndex !== box.blockIndex) return { status: 500 };
    await onItsWay;
    return toggleOnService(request);
  };
  const saving = tap(screen);
  const toggleNext = () => screen.current.toggle({ ...box, blockIndex: 5 });
  expect(await act(toggleNext)).toBe(false);

  // After that failure, the next tap asks for the status of all boxes.
  const release = holdStatus();
  let next!: Promise<boolean>;
  act(() => void (next = toggleNext()));
  await waitFor(() => expect(phone.service.count(STATUS)).toBe(2));
  // The box gets saved now, while the second status, drawn up before that, is still held. The
  // finished flip clears the id of that request, so its answer is ignored when it is released
  // below.
  arrive();
  expect(await saving()).toBe(true);
  release();
  await act(() => next);
  expect(screen.current.isSaved(ID)).toBe(true);
});

test('the next user gets nothing of the last one, not even a late answer', async () => {
  saved.add(ID);
  const release = holdStatus();
  const { result: screen } = open();
  const done = tap(screen);
  saved.clear();
  delay = undefined;
  act(() => void phone.store.dispatch(setUser({ _id: 'other' })));
  expect(screen.current.isSaved(ID)).toBeUndefined();
  await isKnown(screen, false);
  release();
  // The last user's wish went with the emptied store, so their tap ends without a flip although
  // the subtopic is loaded again by now.
  expect(await done()).toBe(false);
  expect(screen.current.isSaved(ID)).toBe(false);
  expect(phone.service.count(TOGGLE)).toBe(0);
});
