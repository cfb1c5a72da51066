import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { BackHandler } from 'react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { syllabus } from '../../../../jest/samplePlan';
import { syllabusPlan, type SyllabusPlan } from '../../../api/shapes/study';
import { formatYMD } from '../../../core/dates';
import { kv } from '../../../core/kv';
import { PlanWizard, type PlanWizardProps } from './PlanWizard';
import { DRAFT_KEY } from './plannerDraft';

const TODAY = '2026-12-24';

let phone: ReturnType<typeof openStore>;
let sent: SyllabusPlan[];
const close = jest.fn();

/** The wizard on a screen whose save never ends. */
function Host(given: Partial<PlanWizardProps>) {
  const [isCreating, setCreating] = useState(false);
  return (
    <PlanWizard
      categories={syllabus}
      ticks={[]}
      today={TODAY}
      isCreating={isCreating}
      onCreate={(plan) => {
        sent.push(plan);
        setCreating(true);
      }}
      onClose={close}
      {...given}
    />
  );
}

const button = (name: string) => screen.getByRole('button', { name });
const press = (...names: string[]) => names.forEach((name) => fireEvent.press(button(name)));
const open = () => render(<Host />, { wrapper: inScreen(phone).wrapper });

beforeEach(() => {
  jest.useFakeTimers({ advanceTimers: true });
  phone = openStore({});
  sent = [];
  close.mockClear();
  kv.delete(DRAFT_KEY);
});
afterEach(async () => {
  await act(phone.close);
  jest.useRealTimers();
});

test('sends one plan, made of the choices on the screen', async () => {
  open();
  press('N per day', 'Next', 'Next');
  await waitFor(() => expect(button('Start plan')).toBeEnabled());
  expect(screen.getByText('Preamble')).toBeTruthy();
  expect(screen.getByText('Banking · Rights')).toBeTruthy();

  // Pressed before the preview has been updated.
  press('Fri', 'Start plan');
  expect(button('Saving…')).toBeDisabled();
  press('Saving…');
  await waitFor(() => expect(sent).toHaveLength(1));
  press('Saving…');
  expect(sent).toHaveLength(1);
  const [plan] = sent;
  expect(syllabusPlan.strict().parse(plan)).toEqual(plan);
  expect(plan).toMatchObject({ offDays: [5], endDate: '2027-01-03', dailyCapacity: 3 });
  expect(plan!.items.map(({ plannedDate }) => plannedDate)).not.toContain('2026-12-25');
});

test('ends after the days that were chosen last, from the start that was picked before', async () => {
  open();
  press('N per day', 'Later day', 'Finish in N days', '60d');
  expect(await screen.findByText(formatYMD('2027-02-23', 'long'))).toBeTruthy();
});

test('a second tap on "Next" starts no plan', async () => {
  open();
  press('Next');
  const next = button('Next');
  // Waits for the preview: from then on a plan could be started.
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  fireEvent.press(next);
  fireEvent.press(next);
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(button('Start plan')).toBeEnabled();
  expect(sent).toEqual([]);
});

test('goes back by steps, and then to the plan that there is', () => {
  const onBack = jest.spyOn(BackHandler, 'addEventListener');
  open();
  press('Next');
  fireEvent.press(screen.getByRole('tab', { name: 'Availability' }));
  const goBack = () => act(() => void onBack.mock.lastCall![1]());
  goBack();
  expect(screen.getByText('Subject order')).toBeTruthy();
  goBack();
  expect(screen.getByText('Start date')).toBeTruthy();
  expect(close).not.toHaveBeenCalled();
  goBack();
  expect(close).toHaveBeenCalledTimes(1);
  onBack.mockRestore();
});

test('shows a stored number as it is, and brings it back within its bounds', () => {
  kv.setJSON(DRAFT_KEY, { days: 1000, offDays: 'none', selectedSubjects: {} });
  open();
  expect(screen.getByText('1000')).toBeTruthy();
  press('More days');
  expect(screen.getByText('730')).toBeTruthy();
  press('Fewer days');
  expect(kv.getJSON(DRAFT_KEY)).toMatchObject({ days: 725, offDays: [] });
});

test('one day is written as one, and its buttons keep their names', () => {
  kv.setJSON(DRAFT_KEY, { days: 2, bufferDays: 0 });
  open();
  expect(screen.getByText('days')).toBeTruthy();
  press('Fewer days');
  expect(screen.getByText('day')).toBeTruthy();
  press('Next', 'Next', 'More days at the end');
  expect(screen.getByText('day at the end')).toBeTruthy();
});

test('holds the start within two years back and one ahead, and six off days at most', () => {
  kv.setJSON(DRAFT_KEY, { offDays: [0, 1, 2, 3, 4, 5] });
  open();
  press('1 mo ago');
  screen.rerender(<Host today="2028-11-22" />);
  expect(screen.getByText('729 days ago')).toBeTruthy();
  press('Earlier day', 'Earlier day');
  expect(screen.getByText('730 days ago')).toBeTruthy();
  press('Next', 'Next', 'Sat');
  expect(kv.getJSON(DRAFT_KEY)).toMatchObject({ offDays: [0, 1, 2, 3, 4, 5] });
});
