/*
 * Drives the card through a real query and a fake service, whose answers are swapped in the middle
 * of a test to fail, hang or change the list. The clock is faked as well, because rows that have
 * just moved ignore taps for a while and the tests have to step past that. Request counts show
 * whether a tap got through, which the screen alone cannot tell.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { phone as reminders } from '../../../../jest/fakeNotifications';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { tap } from '../../../../jest/tap';
import { useGetDueRevisionsQuery } from '../../../api/revisionScheduleApi';
import { currentDialog, dialog } from '../../../core/dialog';
import { SETTLING_MS } from '../../../core/doubleTap';
import { kv } from '../../../core/kv';
import { RevisionDueCard } from './RevisionDueCard';

// Jest lifts this call above the imports, so the card already loads the fake. The factory fetches
// it with requireActual because it cannot use the imported names; both lead to the same module, so
// what gets scheduled is visible in reminders.
jest.mock('../../../platform/notifications', () =>
  jest.requireActual('../../../../jest/fakeNotifications'),
);

const DUE = 'GET /revision-schedule/due';
const COMPLETE = 'POST /revision-schedule/complete';
const DAY = 86_400_000;

/**
 * The title doubles as the id, so request lines and reminder keys can be written with the title,
 * as in "DELETE /revision-schedule/Levies".
 */
const entry = (subTopic: string, inDays = 0) => ({
  subTopicId: subTopic,
  subTopic,
  topic: 'Taxes',
  stage: 4,
  nextRevisionAt: new Date(Date.now() + inDays * DAY).toISOString(),
});
const listed = (due: string[], upcoming: ReturnType<typeof entry>[] = []) => ({
  body: { data: { due: due.map((title) => entry(title)), upcoming } },
});

/**
 * Opened anew for each test, so request counts start from nothing.
 */
let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  jest.useFakeTimers();
  phone = openStore({});
});
afterEach(async () => {
  act(dialog.close);
  reminders.reset();
  jest.useRealTimers();
  await phone.close();
});

/**
 * Runs the query as a parent would, since the card itself takes the answer as a prop.
 */
const Card = () => <RevisionDueCard revisions={useGetDueRevisionsQuery()} />;
const open = () => render(<Card />, { wrapper: inScreen(phone).wrapper });
const button = (name: string) => screen.findByRole('button', { name });
/**
 * Waits until the button is enabled, because a press on a disabled one is dropped silently and the
 * test would fail later, far from the cause.
 */
async function press(name: string) {
  await waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name }));
}
/** Rows that have just moved ignore taps until then. */
const settle = () => act(() => jest.advanceTimersByTimeAsync(SETTLING_MS));
const isListed = (title: string | RegExp) => screen.queryByText(title) !== null;

/** Holds the answer back until the returned function is called. */
function holdAnswer(line: string, answer: object) {
  // Does nothing until the request has come in and replaced it. The function returned below looks
  // it up when called, so it must be called after the request.
  let arrive = () => {};
  phone.service.answers[line] = () =>
    new Promise((resolve) => {
      arrive = () => resolve(answer);
    });
  return () => act(() => arrive());
}

test('one rating at a time; what is recorded leaves the list before the next one comes', async () => {
  phone.service.answers[DUE] = listed(['Levies', 'Banks', 'Budgets']);
  open();
  await press('Done: Banks');
  await press('Done: Levies');
  const arrive = holdAnswer(COMPLETE, { body: { data: { stage: 5, completedAt: 'now' } } });
  // Both rows are asking by now, so there are two "Good" buttons; the first belongs to Levies, the
  // upper row.
  fireEvent.press(screen.getAllByRole('button', { name: 'Good' })[0]!);
  // Rating closed the question of Levies, whose usual buttons are back but off. Banks is still
  // asking, so its "Good" is the only one left and must be off too.
  expect(await button('Done: Levies')).toBeDisabled();
  expect(await button('Remove Budgets')).toBeDisabled();
  expect(await button('Good')).toBeDisabled();

  // The list read after the recording never arrives, so if Levies goes, it is the recording that
  // removed it and not a new list.
  phone.service.answers[DUE] = () => new Promise(() => {});
  arrive();
  await waitFor(() => expect(isListed('Levies')).toBe(false));
  expect(currentDialog()).toMatchObject({
    title: 'Retained! 🏆',
    message: 'Levies — full 30-day ladder complete.',
  });
  act(dialog.close);

  phone.service.answers[COMPLETE] = { status: 500 };
  // Banks has moved up into the place of Levies and ignores presses until it has settled.
  await settle();
  await press('Good');
  await waitFor(() =>
    expect(currentDialog()?.message).toBe("Couldn't record the revision. Try again."),
  );
  expect(isListed('Banks')).toBe(true);
  act(dialog.close);

  // The failed rating closed the question, so Banks has to be asked about again from "Done".
  phone.service.answers[COMPLETE] = 'unreachable';
  await press('Done: Banks');
  await press('Good');
  // Unlike the refusal with status 500, a broken connection lets the row go and opens no dialog.
  await waitFor(() => expect(isListed('Banks')).toBe(false));
  expect(currentDialog()).toBeNull();
});

test('of two subtopics with one title, the card says where they belong', async () => {
  // Adds the topic to the id, giving "IntroductionTaxes" and "IntroductionBanks", as two rows with
  // one id would share a React key. The main topic has an escaped ampersand and a trailing space,
  // which must not reach the screen.
  const named = ({ subTopicId, ...rest }: ReturnType<typeof entry>, topic: string) => ({
    ...{ ...rest, subTopicId: subTopicId + topic, mainTopic: 'R&amp;D ', topic },
  });
  const both = (inDays: number) =>
    ['Taxes', 'Banks'].map((topic) => named(entry('Introduction', inDays), topic));
  phone.service.answers[DUE] = {
    body: { data: { due: [...both(0), entry('Levies')], upcoming: both(3) } },
  };
  open();
  await button('Done: Levies');
  // Two matches for three due rows: the title Levies occurs once, so its row shows no place.
  expect(screen.getAllByText(/ › /).map(({ props }) => props.children as string)).toEqual([
    'R&D › Taxes',
    'R&D › Banks',
  ]);
  expect(isListed(/Taxes: Introduction in 3d · Banks: Introduction/)).toBe(true);
});

test('a double tap is one tap, and none hits a row that has just moved up', async () => {
  const removed = (title: string) => phone.service.count(`DELETE /revision-schedule/${title}`);
  for (const title of ['Levies', 'Banks']) {
    phone.service.answers[`DELETE /revision-schedule/${title}`] = {};
  }
  phone.service.answers[DUE] = listed(['Levies', 'Banks']);
  open();
  tap(await button('Done: Levies'));
  // Lands on the button that has taken the place of "Done". It comes too soon after the first tap
  // to count, so the question must still be open on the next line.
  tap(await button("Don't rate Levies"), 200);
  await button('Good');
  await press("Don't rate Levies");

  phone.service.answers['DELETE /revision-schedule/Levies'] = { status: 500 };
  await press('Remove Levies');
  await waitFor(() => expect(currentDialog()?.message).toMatch(/^“Levies” stays as it was/));
  act(dialog.close);

  // The list is read again after a failure, too.
  await waitFor(() => expect(phone.service.count(DUE)).toBe(2));
  phone.service.answers['DELETE /revision-schedule/Levies'] = {};
  // Holds back the list that is read after the removal, to look at the row in between.
  const arrive = holdAnswer(DUE, listed(['Banks']));
  await press('Remove Levies');
  await waitFor(() => expect(phone.service.count(DUE)).toBe(3));
  // The removal has succeeded but the old list is still shown; the row has to stay off, or it
  // could be removed twice.
  expect(await button('Done: Levies')).toBeDisabled();
  arrive();
  await waitFor(() => expect(isListed('Levies')).toBe(false));
  // Pressed while Banks is still moving up, so this must have no effect. Settling before the count
  // gives a wrongly sent request time to show.
  await press('Remove Banks');
  await settle();
  expect(removed('Banks')).toBe(0);
  await press('Remove Banks');
  await waitFor(() => expect(removed('Banks')).toBe(1));
});

test('the phone reminds of what comes up; with nothing left the card goes', async () => {
  // Set before the card opens, so that it is in place when the list arrives.
  kv.set('pl-mistakes-reminder', '1');
  phone.service.answers[DUE] = listed([], [entry('Levies', 2)]);
  open();
  await screen.findByText(/Levies/);
  await waitFor(() => expect([...reminders.scheduled.keys()]).toEqual(['revision-Levies']));
  screen.unmount();

  // The store is the same as before, so the reminder scheduled for Levies is still there and has
  // to be withdrawn once the list comes back empty.
  phone.service.answers[DUE] = listed([]);
  open();
  await waitFor(() => expect(screen.queryByText('Revision schedule')).toBeNull());
  await waitFor(() => expect(reminders.scheduled.size).toBe(0));
});
