import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { shownTarget } from './shownTarget';
import { TodayHeroCard, type TodayHeroCardProps } from './TodayHeroCard';

const counts = { questionGoal: 20, questionsDone: 12, reviewsPending: 0, reviewsBaseline: 0 };
const study = { total: 4, done: 1 };

const props: TodayHeroCardProps = {
  target: shownTarget(counts, study),
  streak: 0,
  headline: '',
  plan: null,
  userName: 'Asha',
  examCountdown: null,
  isKnown: true,
  onStartSession: () => {},
  starting: false,
};

const show = (more: Partial<TodayHeroCardProps>) => render(<TodayHeroCard {...props} {...more} />);

afterEach(() => jest.useRealTimers());

test('the greeting and the date follow the clock', () => {
  jest.useFakeTimers({ now: new Date(2026, 11, 28, 11, 59) });
  show({});
  for (const [minutes, text] of [
    [0, 'Mon, Dec 28 · Good morning, Asha'],
    [1, 'Mon, Dec 28 · Good afternoon, Asha'],
    [299, 'Mon, Dec 28 · Good afternoon, Asha'],
    [1, 'Mon, Dec 28 · Good evening, Asha'],
    [420, 'Tue, Dec 29 · Good morning, Asha'],
  ] as const) {
    act(() => jest.advanceTimersByTime(minutes * 60_000));
    expect(screen.getByText(text)).toBeTruthy();
  }
  screen.rerender(<TodayHeroCard {...props} userName="" />);
  expect(screen.getByText('Tue, Dec 29')).toBeTruthy();
});

test('what is not known is no figure', () => {
  show({ target: shownTarget({ ...counts, reviewsPending: null }, null) });
  expect(screen.getByLabelText("Today's target 60% complete")).toBeTruthy();
  expect(screen.getAllByText('–')).toHaveLength(2);
  expect(screen.queryByText('clear')).toBeNull();

  const nothing = shownTarget({ ...counts, questionsDone: null, reviewsPending: null }, null);
  screen.rerender(<TodayHeroCard {...props} target={nothing} />);
  expect(screen.getByLabelText("Today's target isn't known yet")).toBeTruthy();
  expect(screen.queryByText(/%|\d\/\d/)).toBeNull();
});

test.each([
  [64, 39, '25/25'],
  [64, 0, 'clear'],
  [0, 0, 'clear'],
])('of %i reviews, %i are still due: "%s"', (reviewsBaseline, reviewsPending, text) => {
  const questionGoal = 25;
  show({
    target: shownTarget({ ...counts, questionGoal, reviewsBaseline, reviewsPending }, study),
  });
  expect(screen.getByText(text)).toBeTruthy();
});

test('chips tell what there is to tell', () => {
  show({});
  for (const text of ['12/20', '1/4', 'clear']) expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByText(/streak|^Day|Behind|deadline/)).toBeNull();

  const planWith = (daysToDeadline: number) => ({
    dayText: 'Day 8 of 9',
    stats: { daysToDeadline, status: 'behind' as const },
  });
  const exam = { name: 'Prelims', days: 0, isOver: false };
  const some = { streak: 3, examCountdown: exam };
  screen.rerender(<TodayHeroCard {...props} {...some} plan={planWith(1)} />);
  for (const text of ['3-day streak', 'Day 8 of 9', 'Behind', '1 day to deadline', '· today!']) {
    expect(screen.getByText(text)).toBeTruthy();
  }
  screen.rerender(<TodayHeroCard {...props} plan={planWith(0)} />);
  expect(screen.getByText('Deadline today')).toBeTruthy();
  screen.rerender(<TodayHeroCard {...props} plan={planWith(-1)} />);
  expect(screen.queryByText(/deadline/i)).toBeNull();
  screen.rerender(<TodayHeroCard {...props} examCountdown={{ ...exam, isOver: true }} />);
  expect(screen.getByText('· over')).toBeTruthy();
});

test('a session that is being prepared is not started again', () => {
  const onStartSession = jest.fn();
  show({ onStartSession });
  fireEvent.press(screen.getByRole('button', { name: "Start Today's Session" }));
  screen.rerender(<TodayHeroCard {...props} onStartSession={onStartSession} starting />);
  fireEvent.press(screen.getByRole('button', { name: 'Preparing your session…', busy: true }));
  expect(onStartSession).toHaveBeenCalledTimes(1);
});
