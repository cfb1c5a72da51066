/*
 * Tests the revision schedule through its rendered screen: sessions, single ratings, removals,
 * filters and failed loads. `phone.service.answers` maps a request to its answer and can be
 * changed in mid-test, so the usual pattern is to load a list, then swap the answer for a failure,
 * a pending promise or another list before the next press. Most tests read the open dialog from
 * `currentDialog()` instead of the rendered tree. The order of the lines matters: an answer has to
 * be swapped before the press that asks for it.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { tap } from '../../../../jest/tap';
import { currentDialog, dialog } from '../../../core/dialog';
import { kv } from '../../../core/kv';
import { DialogHost } from '../../../ui/DialogHost';
import { RevisionScheduleScreen } from './RevisionScheduleScreen';

const ALL = 'GET /revision-schedule/all';
const COMPLETE = 'POST /revision-schedule/complete';
const DAY = 86_400_000;

/**
 * The title is also the `subTopicId`, so the entry "Levies" is removed by a DELETE that ends in
 * `/Levies`. With `inDays` left out, the entry is due now.
 */
const entry = (subTopic: string, mainTopic: string, inDays = 0) => ({
  subTopicId: subTopic,
  collectionName: 'c',
  mainTopic,
  topic: 'Chapter',
  subTopic,
  stage: 0,
  nextRevisionAt: new Date(Date.now() + inDays * DAY).toISOString(),
  completedAt: null,
});
type Entry = ReturnType<typeof entry>;
/**
 * There is no `activeCount` in these stats, so an empty schedule counts as one in which nothing
 * was ever enrolled, unless a test adds that figure.
 */
const schedule = (due: Entry[], upcoming: Entry[] = []) => ({
  body: { data: { due, upcoming, retained: [], stats: { dueCount: due.length } } },
});
/**
 * A recorded first pass: stage 1 and a date three days ahead give "Pass 1/5 done" and "Next in 3
 * days.".
 */
const recorded = { body: { data: { stage: 1, nextRevisionAt: entry('', '', 3).nextRevisionAt } } };

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  phone = openStore({ [COMPLETE]: recorded });
});
afterEach(async () => {
  // The open dialog is kept outside the rendered tree, so it would still be open in the next test.
  act(dialog.close);
  await phone.close();
});

function open() {
  const { wrapper, leave } = inScreen(phone);
  render(<RevisionScheduleScreen />, { wrapper });
  return leave;
}
const button = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => fireEvent.press(await button(name));
/**
 * Looks for the button that rates an entry. Retained cards have none, so this can't tell whether
 * one of them is listed.
 */
const isListed = (title: string) => screen.queryByLabelText(`Done: ${title}`) !== null;

test('a session moves on once a rating is recorded, and outlasts a failed reload of the list', async () => {
  phone.service.answers[ALL] = schedule([entry('Levies', 'Economy'), entry('Banks', 'Economy')]);
  open();
  await press('Start session');
  // The session has its entries by now. From here on, reloads of the list fail, and so does the
  // first rating.
  phone.service.answers[ALL] = { status: 500 };
  phone.service.answers[COMPLETE] = { status: 500 };
  await press(/^Good/);
  await waitFor(() =>
    expect(currentDialog()?.message).toBe("Couldn't record the revision. Try again."),
  );
  // A rating that wasn't recorded must not move the session on.
  expect(screen.getByText('1 of 2')).toBeTruthy();
  act(dialog.close);

  phone.service.answers[COMPLETE] = recorded;
  await waitFor(async () => expect(await button(/^Good/)).toBeEnabled());
  await press(/^Good/);
  await screen.findByText('2 of 2');
  await waitFor(() => expect(phone.service.count(ALL)).toBe(3));
  await waitFor(async () => expect(await button(/^Good/)).toBeEnabled());
  // The loaded list stays as long as there is something in it.
  expect(isListed('Banks')).toBe(true);
  // This rates the last entry. Without rows, the screen has nothing left to show in place of the
  // failure, so the error of the reload appears only now.
  await press(/^Good/);
  await screen.findByText(/^You reviewed 2 subtopics\./);
  await screen.findByText("Couldn't load your schedule");
  expect(currentDialog()).toBeNull();
  await press('Done');

  phone.service.answers[ALL] = schedule([], [entry('Levies', 'Economy', 3)]);
  await press('Retry');
  await screen.findByText('All caught up — nothing due right now. 🎉');
});

test('a revision disappears from the list at once, also if it is only queued on the phone', async () => {
  const due = ['Levies', 'Duties', 'Banks', 'Budgets'].map((title) => entry(title, 'Economy'));
  phone.service.answers[ALL] = schedule(due);
  const leave = open();
  // Rates an entry from its card, outside a session, and waits for its row to go. As the list
  // can't be reloaded in this test, only the rating itself can have hidden the row.
  const rate = async (title: string) => {
    await press(`Done: ${title}`);
    await press(/^Good/);
    await waitFor(() => expect(isListed(title)).toBe(false));
  };
  await button('Done: Levies');
  // The list is never reloaded.
  phone.service.answers[ALL] = () => new Promise(() => {});
  await rate('Levies');
  expect(currentDialog()).toMatchObject({ title: 'Pass 1/5 done', message: 'Next in 3 days.' });

  // No result may be shown over a session that was started meanwhile.
  act(dialog.close);
  // Replaced as soon as the request is sent, so `arrive` may be passed to `act` only after the
  // rating was pressed.
  let arrive = () => {};
  phone.service.answers[COMPLETE] = () =>
    new Promise((resolve) => (arrive = () => resolve(recorded)));
  await press('Done: Duties');
  await press(/^Good/);
  await press('Start session');
  act(arrive);
  await waitFor(() => expect(isListed('Duties')).toBe(false));
  expect(currentDialog()).toBeNull();
  await press('Close');

  // A rating that can't reach the service is queued: its row goes as well, but the dialog says
  // "Revision saved" and names no pass.
  phone.service.answers[COMPLETE] = 'unreachable';
  await rate('Banks');
  expect(currentDialog()?.title).toBe('Revision saved');

  // No result may be shown over another screen.
  act(dialog.close);
  await press('Done: Budgets');
  await press(/^Good/);
  act(leave);
  await waitFor(() => expect(isListed('Budgets')).toBe(false));
  expect(currentDialog()).toBeNull();
});

test('an impatient second tap leaves the result of a late answer open', async () => {
  phone.service.answers[ALL] = schedule([entry('Levies', 'Economy')]);
  phone.service.answers[COMPLETE] = () =>
    new Promise((resolve) => setTimeout(() => resolve(recorded), 400));
  // The host is rendered because this test taps the dialog's own button. The first tap on OK must
  // leave the result open, the second one closes it.
  render(
    <>
      <RevisionScheduleScreen />
      <DialogHost />
    </>,
    inScreen(phone),
  );
  await press('Done: Levies');
  tap(await button(/^Good/));
  tap(await button('OK'), 500);
  expect(currentDialog()?.title).toBe('Pass 1/5 done');
  tap(await button('OK'));
  expect(currentDialog()).toBeNull();
});

test('after it was closed and opened again, the screen still knows which rating is in flight', async () => {
  phone.service.answers[ALL] = schedule([entry('Levies', 'Economy'), entry('Banks', 'Economy')]);
  let arrive = () => {};
  phone.service.answers[COMPLETE] = () =>
    new Promise((resolve) => {
      arrive = () => resolve(recorded);
    });
  open();
  await press('Done: Levies');
  await press(/^Good/);
  // Unmounts the screen while the rating is pending. The store in `phone` lives on, and the second
  // `open` has to learn from it that Levies is busy.
  screen.unmount();
  open();
  // Another rating must wait: only one can be recorded at a time.
  expect(await button('Done: Levies')).toBeDisabled();
  expect(await button('Done: Banks')).toBeDisabled();
  await press('Start session');
  // The session starts with Banks, since the busy Levies is left out of its queue, but Banks can't
  // be rated yet either.
  expect(await button(/^Good — /)).toBeDisabled();
  act(arrive);
  await waitFor(() => expect(isListed('Levies')).toBe(false));
  expect(isListed('Banks')).toBe(true);
  // Neither the new mount nor the session has sent the rating again.
  expect(phone.service.count(COMPLETE)).toBe(1);
});

test('the last subtopic was just revised: its schedule is not called empty', async () => {
  // One active subtopic in the stats is what tells "all revised" from "nothing enrolled" once the
  // only row is gone.
  const { body } = schedule([entry('Levies', 'Economy')]);
  phone.service.answers[ALL] = {
    body: { data: { ...body.data, stats: { dueCount: 1, activeCount: 1 } } },
  };
  open();
  await press('Done: Levies');
  // The rating is queued and the list can't be read, so the screen has to manage with the stats of
  // the first load.
  phone.service.answers[ALL] = phone.service.answers[COMPLETE] = 'unreachable';
  await press(/^Good/);
  await screen.findByText(/^All caught up/);
  expect(screen.queryByText('Nothing scheduled yet')).toBeNull();
});

test('subtopics of one name say which subject they belong to', async () => {
  // The ids must differ, as both entries have the same title. Only these two get their subject in
  // front of the chapter; the unique Levies shows the chapter alone.
  const ofExam = (exam: string) => ({ ...entry('History', exam), subTopicId: exam });
  const due = [ofExam('Prelims 2019'), ofExam('Prelims 2020'), entry('Levies', 'Economy')];
  phone.service.answers[ALL] = schedule(due);
  open();
  await button('Done: Levies');
  const places = screen.getAllByText(/Chapter$/).map(({ props }) => String(props.children));
  expect(places).toEqual(['Prelims 2019 › Chapter', 'Prelims 2020 › Chapter', 'Chapter']);
});

test('removing the last entry of the chosen subject clears its filter', async () => {
  // Must be set before the screen opens. In a window of 7 days, Rivers (in 3 days) is listed and
  // Lakes (in 9) is not.
  kv.set('revision-schedule-window', '7');
  const levies = entry('Levies', 'Economy');
  const later = [entry('Rivers', 'Geography', 3), entry('Lakes', 'Geography', 9)];
  phone.service.answers[ALL] = schedule([levies], later);
  open();
  await button('Done: Rivers');
  expect(isListed('Lakes')).toBe(false);
  // Levies is the only entry of Economy. Once it is removed, the filter would match nothing, so
  // Rivers must come back.
  await press('Economy  1');
  await waitFor(() => expect(isListed('Rivers')).toBe(false));

  let reply = () => {};
  // Each read now waits for `reply`, which lets the test look at the dialog between the removal
  // and the reload.
  phone.service.answers[ALL] = () =>
    new Promise((resolve) => (reply = () => resolve(schedule([], later))));
  const removal = 'DELETE /revision-schedule/Levies';
  phone.service.answers[removal] = 'unreachable';
  await press('Remove Levies');
  const confirm = () => currentDialog()?.onConfirm?.() as Promise<void>;
  // The dialog stays open for a retry.
  await act(() => expect(confirm()).rejects.toThrow(/^You're offline/));
  expect(currentDialog()?.title).toBe('Remove from schedule?');
  await act(reply);
  // Counted after the failed attempt, so that the wait below sees only a read that follows the
  // successful one.
  const reads = phone.service.count(ALL);

  phone.service.answers[removal] = { body: { success: true } };
  const onClosed = jest.fn();
  // `onConfirm` resolves only after the reload, so `onClosed` stands for the moment at which the
  // dialog may close.
  act(() => void confirm().then(onClosed));
  await waitFor(() => expect(phone.service.count(ALL)).toBe(reads + 1));
  // The dialog covers the list until the entry is gone.
  expect(onClosed).not.toHaveBeenCalled();
  act(reply);
  await button('Done: Rivers');
  expect(isListed('Levies')).toBe(false);
  expect(onClosed).toHaveBeenCalled();

  // A removed subtopic leaves the list even if the service can no longer be asked for it.
  phone.service.answers[ALL] = { status: 500 };
  phone.service.answers['DELETE /revision-schedule/Rivers'] = { body: { success: true } };
  await press('Remove Rivers');
  await act(confirm);
  expect(isListed('Rivers')).toBe(false);
});

test('a removed retained subtopic leaves the list though that can’t be read again', async () => {
  const retained = [{ ...entry('Levies', 'Economy'), completedAt: new Date().toISOString() }];
  phone.service.answers[ALL] = { body: { data: { due: [entry('Banks', 'Economy')], retained } } };
  phone.service.answers['DELETE /revision-schedule/Levies'] = { body: { success: true } };
  open();
  await press('Retained: 1');
  // Set after the first load: the entry must leave the list by the removal alone.
  phone.service.answers[ALL] = { status: 500 };
  await press('Remove Levies');
  await act(() => currentDialog()?.onConfirm?.() as Promise<void>);
  expect(screen.queryByRole('button', { name: 'Remove Levies' })).toBeNull();
});

test.each([
  [401, 'Your session may have expired — please sign in again.'],
  [500, 'Check your connection and try again.'],
])('after a %d: "%s"', async (status, message) => {
  phone.service.answers[ALL] = { status };
  open();
  await screen.findByText(message);
  // Retry has to replace the failure by the notice for an empty schedule, which differs from "All
  // caught up".
  phone.service.answers[ALL] = schedule([]);
  await press('Retry');
  await screen.findByText('Nothing scheduled yet');
});

test.each([
  ['a search', () => fireEvent.changeText(screen.getByPlaceholderText(/Search/), 'Levies')],
  ['a window of time', () => fireEvent.press(screen.getByRole('button', { name: '1 day' }))],
  ['a subject', () => fireEvent.press(screen.getByRole('button', { name: /^History/ }))],
])('%s does not change the workload of the week', async (_, filter) => {
  phone.service.answers[ALL] = schedule(
    [entry('Levies', 'Economy')],
    [entry('Forts', 'History', 2), entry('Budgets', 'Economy', 3)],
  );
  open();
  await button('Start session');
  // One entry that is due plus two upcoming ones, in 2 and 3 days, make 3. Each filter would leave
  // fewer rows, yet the figure must stay.
  expect(screen.getByLabelText('7 days 3')).toBeTruthy();
  filter();
  expect(screen.getByLabelText('7 days 3')).toBeTruthy();
});
