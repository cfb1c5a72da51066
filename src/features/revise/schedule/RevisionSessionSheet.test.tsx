import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { tap } from '../../../../jest/tap';
import type { RevisionEntry } from '../../../api/shapes/study';
import { RevisionSessionSheet } from './RevisionSessionSheet';

const entryOf = (subTopic: string) =>
  ({ subTopicId: subTopic, subTopic, topic: 'Economy', mainTopic: '', stage: 0 }) as RevisionEntry;
const queue = ['Levies', 'Budgets', 'Banks'].map(entryOf);

const onRate = jest.fn<Promise<boolean>, [RevisionEntry, string]>();
const onOpenMaterial = jest.fn();
const onClose = jest.fn();
const sheet = (isShown = true, entries = queue) => (
  <RevisionSessionSheet
    queue={entries}
    isBusy={false}
    {...{ isShown, onRate, onOpenMaterial, onClose }}
  />
);
const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const rated = () => onRate.mock.calls.map(([{ subTopic }, quality]) => `${subTopic} ${quality}`);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  onRate.mockResolvedValue(true);
});
afterEach(() => jest.useRealTimers());

test('goes through the entries that were due when it opened, then shows a summary', async () => {
  render(sheet());
  for (const [at, quality] of ['Forgot', 'Hard', 'Easy'].entries()) {
    expect(screen.getByText(`${at + 1} of 3`)).toBeTruthy();
    press(new RegExp(`^${quality}`));
    await pass();
    // The screen's list shrinks with each rating, and can fail to load.
    screen.rerender(sheet(true, []));
  }
  expect(rated()).toEqual(['Levies forgot', 'Budgets hard', 'Banks easy']);
  expect(screen.getByText('3 reviewed')).toBeTruthy();
  expect(screen.getByText(/^You reviewed 3 subtopics\. /)).toBeTruthy();
  expect(onClose).not.toHaveBeenCalled();
  press('Done');
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('after a rating that was not recorded, the subtopic stays', async () => {
  onRate.mockResolvedValueOnce(false);
  render(sheet());
  press(/^Good/);
  await pass();
  expect(screen.getByText('1 of 3')).toBeTruthy();
  press(/^Good/);
  await pass();
  expect(screen.getByText('2 of 3')).toBeTruthy();
});

test.each([
  ['before the answer', 0],
  ['after an answer that came at once', 150],
])('a second quick tap, %s, rates nothing', async (_, ms) => {
  render(sheet());
  const good = () => screen.getByRole('button', { name: /^Good/ });
  tap(good());
  if (ms) await pass(ms);
  // The next subtopic may be there by then.
  tap(good(), ms);
  await pass();
  expect(rated()).toEqual(['Levies good']);
  expect(screen.getByText('2 of 3')).toBeTruthy();
});

test.each([0, 200, 350, 1500])(
  'who knows the titles rates each 400 ms after it has come; the answers take %d ms',
  async (answerMs) => {
    onRate.mockImplementation(async () => {
      await new Promise((answer) => setTimeout(answer, answerMs));
      return true;
    });
    render(sheet());
    for (const { subTopic } of queue) {
      expect(screen.getByText(subTopic)).toBeTruthy();
      tap(screen.getByRole('button', { name: /^Good/ }), answerMs + 400);
      await pass(answerMs);
      await pass(400);
    }
    expect(rated()).toEqual(['Levies good', 'Budgets good', 'Banks good']);
  },
);

test('is hidden while the material is open, and returns with the same subtopic', async () => {
  render(sheet());
  press(/^Good/);
  await pass();
  press('Open the material');
  expect(onOpenMaterial).toHaveBeenCalledWith(queue[1]);
  screen.rerender(sheet(false));
  expect(screen.toJSON()).toBeNull();
  screen.rerender(sheet());
  expect(screen.getByText('Budgets')).toBeTruthy();
  expect(screen.getByText('2 of 3')).toBeTruthy();
});

test('closes at once if there is nothing to revise', () => {
  render(sheet(true, []));
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(screen.toJSON()).toBeNull();
});
