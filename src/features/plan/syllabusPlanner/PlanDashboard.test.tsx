import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import {
  ECONOMY,
  item,
  planByWizard,
  planOf,
  POLITY,
  subjectOf,
  syllabus,
  tick,
} from '../../../../jest/samplePlan';
import { scroll } from '../../../../jest/scroll';
import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { addDays, formatYMD } from '../../../core/dates';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';
import { rebalancePlan } from '../../../syllabus/plan/rebalance';
import { PlanDashboard } from './PlanDashboard';
import { planFiguresOf } from './planFigures';

// Mocked because these cards list the same chapters once more.
jest.mock('./PlanTimelineCard', () => ({ PlanTimelineCard: () => null }));
jest.mock('./PlanTrackRecord', () => ({ PlanTrackRecord: () => null }));

/** A Thursday. */
const TODAY = '2026-12-10';
const store = configureStore({ reducer: () => null });
const idle = { launching: null, isUpdating: false, isAddingTodos: false };
const actions = {
  toggleUnit: jest.fn(),
  openUnitMaterial: jest.fn(),
  startPlanQuiz: jest.fn(),
  addTodayToTodos: jest.fn(),
  rebalanceNow: jest.fn(),
  extendDeadline: jest.fn(),
  applySyllabusUpdate: jest.fn(),
  ignoreSyllabusChange: jest.fn(),
  openWizard: jest.fn(),
  deletePlan: jest.fn(),
};

interface Shown {
  /** The same object as before, if only ticks change. */
  plan?: SyllabusPlan;
  ticks?: StudyProgressItem[];
  /** Ticks that the debounced figures don't include yet. */
  newTicks?: StudyProgressItem[];
  categories?: typeof syllabus;
  busy?: Partial<React.ComponentProps<typeof PlanDashboard>['busy']>;
}

function dashboard(
  more: Partial<SyllabusPlan>,
  { plan = planOf(more), ticks = [], newTicks = [], categories, busy }: Shown = {},
) {
  const figures = planFiguresOf(plan, ticks, categories, TODAY);
  return (
    <Provider store={store}>
      <PlanDashboard
        plan={plan}
        figures={figures}
        studied={buildStudiedSet([...ticks, ...newTicks])}
        showsSyllabusChange={figures.sync.hasChanges}
        actions={actions}
        busy={{ ...idle, ...busy }}
      />
    </Provider>
  );
}

const says = (text: string) => screen.queryAllByText(text).length > 0;
const buttons = (name: string | RegExp) => screen.queryAllByRole('button', { name });
const areOff = (name: string | RegExp) =>
  buttons(name).map(({ props }) => Boolean(props.accessibilityState?.disabled));
const several = (count: number, day: string): PlanItem[] =>
  Array.from({ length: count }, (_, index) => item(`${day} ${index + 1}`, day));

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(`${TODAY}T12:00`) });
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

const missed = item('Preamble', '2026-12-08', 2);
const due = item('Rights', TODAY);
const toCome = item('Duties', '2026-12-14');

/** A user who did five of sixty chapters in five days, after a rebalance. */
const slow = planByWizard(Array<number>(60).fill(1));
const slowTicks = slow.items.slice(0, 5).map((each) => tick(each, '2026-12-05'));
const moved = { ...slow, ...rebalancePlan(slow, buildStudiedSet(slowTicks), TODAY) };

test.each<[string, Partial<SyllabusPlan>, Shown, { yes: string[]; no: string[] }]>([
  [
    'behind',
    { items: [missed, due, toCome] },
    {},
    {
      yes: [
        'Behind by 1',
        "You've slipped behind",
        'Rebalance spreads the 1 missed subtopic over the days you have left (0.2 units/day).',
        'Missed (1)',
        'Day 10 of 31',
        'Needed (units/day)',
        'study a few days first',
        `A few subjects at a time · no off days · started ${formatYMD('2026-12-01')}`,
      ],
      no: ['On track', 'showing 25'],
    },
  ],
  [
    'a deadline that no longer fits',
    { items: [missed, due, toCome], endDate: '2026-12-11', dailyCapacity: 1, offDays: [0, 6] },
    {},
    {
      yes: [
        'This deadline no longer fits',
        '4 units left but room for only 2: 2 study days, at 1 a day.',
        `A few subjects at a time · off Sun, Sat · started ${formatYMD('2026-12-01')}`,
      ],
      no: ["You've slipped behind"],
    },
  ],
  [
    'too little time for the revision days',
    { items: [due, missed, toCome], endDate: '2026-12-12', dailyCapacity: 1, bufferDays: 2 },
    { ticks: [tick(due, TODAY)] },
    {
      yes: [
        'The revision days no longer fit',
        '3 units left but room for only 1: 1 study day before them, at 1 a day.',
      ],
      no: ['This deadline no longer fits', 'on pace', 'On track'],
    },
  ],
  [
    'the deadline is past',
    { items: [missed], endDate: '2026-12-01' },
    {},
    {
      yes: [
        'Passed',
        'The deadline has passed',
        '1 subtopic left. Extend the deadline to get more days.',
        '0 study days left',
        'Nothing left for today.',
      ],
      no: ['This deadline no longer fits'],
    },
  ],
  [
    'nothing but off days before the deadline',
    { items: [missed], endDate: '2026-12-11', offDays: [4, 5] },
    {},
    { yes: ['This deadline no longer fits', '1 subtopic left but no study day.'], no: ['Passed'] },
  ],
  [
    'ahead, on a day off',
    { items: [missed, toCome, item('Budget', '2026-12-15')], offDays: [4] },
    { ticks: [tick(missed, '2026-12-05'), tick(toCome, '2026-12-09')] },
    {
      yes: ['Ahead of schedule', 'Rest day — nothing scheduled. 😌', 'on pace', '2/3'],
      no: ["You've slipped behind", 'Practice'],
    },
  ],
  [
    'late at this pace',
    moved,
    { ticks: slowTicks },
    // The other 55 take 55 days, from today on.
    { yes: ['Running late', '33d late'], no: ['On track'] },
  ],
  [
    'the last chapter, on the last day',
    { items: [missed, due], endDate: TODAY },
    { ticks: [tick(missed, '2026-12-07')] },
    { yes: ['On track', 'on pace', 'Today', '1 study day left'], no: ['0'] },
  ],
  [
    'a day of revision, with all done',
    { items: [missed, toCome], endDate: '2026-12-11', bufferDays: 3 },
    { ticks: [tick(missed, '2026-12-07'), tick(toCome, '2026-12-07')] },
    {
      yes: ['Plan complete 🎉', '1 to revise', '0 study days left'],
      no: ['🎉 Every subtopic in this plan is done.'],
    },
  ],
  [
    'complete',
    { items: [missed, due] },
    { ticks: [tick(missed, '2026-12-08'), tick(due, TODAY)] },
    {
      yes: ['Plan complete 🎉', '🎉 Every subtopic in this plan is done.', '100%'],
      no: ['Practice', 'Test', 'To-Do', 'study a few days first'],
    },
  ],
])('%s', (_, plan, shown, { yes, no }) => {
  render(dashboard(plan, shown));
  expect(yes.filter((text) => !says(text))).toEqual([]);
  expect(no.filter(says)).toEqual([]);
});

test('missed chapters come 25 at a time, and as many stay after a change of the plan', () => {
  const plan = { items: several(60, '2026-12-08') };
  const rows = () => buttons('Mark as studied').length;
  render(dashboard(plan));
  expect([rows(), says('Missed (60)'), says('showing 25')]).toEqual([25, true, true]);
  fireEvent.press(screen.getByText('Show 25 more (35 left)'));
  expect([rows(), says('Show 10 more (10 left)')]).toEqual([50, true]);

  screen.rerender(dashboard({ items: several(1, addDays(TODAY, 1)) }));
  expect(rows()).toBe(0);
  screen.rerender(dashboard(plan));
  expect(rows()).toBe(50);
  fireEvent.press(screen.getByText('Show 10 more (10 left)'));
  expect([rows(), says('showing 60')]).toEqual([60, false]);
});

test('ticked rows stay until somebody scrolls, and what is written of them has the room of what was there', () => {
  const plan = planOf({ items: [missed, due, toCome] });
  const ticks = [tick(missed, TODAY), tick(due, TODAY)];
  const rows = () => buttons(/^Mark as/).map(({ props }) => props.accessibilityLabel);
  const shown = () =>
    [
      'Missed (0)',
      "You've slipped behind",
      "You're back on track.",
      'To-Do',
      'All done for today.',
      "Nothing left for today. You're all caught up.",
    ].filter(says);
  render(dashboard({}, { plan }));
  expect(shown()).toEqual(["You've slipped behind", 'To-Do']);

  fireEvent.press(buttons('Mark as studied')[0]!);
  screen.rerender(dashboard({}, { plan, ticks }));
  expect(rows()).toEqual(['Mark as not studied', 'Mark as not studied']);
  expect(shown()).toEqual(['Missed (0)', "You're back on track.", 'All done for today.']);
  for (const hidden of ["You've slipped behind", 'To-Do'])
    expect(screen.getByText(hidden, { includeHiddenElements: true })).toBeTruthy();
  // The tick can be undone in the same place.
  fireEvent.press(buttons('Mark as not studied')[0]!);
  expect(actions.toggleUnit.mock.calls).toEqual([[missed], [missed]]);

  scroll();
  expect(rows()).toEqual([]);
  expect(shown()).toEqual(["Nothing left for today. You're all caught up."]);
});

test("the buttons of today's topics wait for a deck, those that change the plan for the plan", () => {
  const plan = { items: [missed, due] };
  const practice = "Practice today's planned topics";
  const timed = "Take a timed test on today's planned topics";
  render(dashboard(plan));
  fireEvent.press(buttons(timed)[0]!);
  expect(actions.startPlanQuiz).toHaveBeenCalledWith([missed, due], 'test');

  const categories = { subject: [subjectOf('Polity', 'Constitution', POLITY)], exam: [] };
  screen.rerender(dashboard(plan, { categories, busy: { launching: 'test', isUpdating: true } }));
  expect([...areOff(practice), ...areOff(timed), says('…')]).toEqual([true, true, true]);
  expect(areOff('Rebalance')).toEqual([true, true]);
  expect(['Update my plan', '+7d', '+15d', '+30d'].flatMap(areOff)).toEqual(Array(4).fill(true));
  expect(['Ignore', 'New plan', 'Delete'].flatMap(areOff)).toEqual(Array(3).fill(false));

  // Without a day left, a rebalance would put everything on today: only more days are offered.
  for (const over of [{ endDate: '2026-12-09' }, { endDate: '2026-12-11', offDays: [4, 5] }]) {
    screen.rerender(dashboard({ ...plan, ...over }));
    expect([areOff('Rebalance'), areOff('+7d')]).toEqual([[true], [false]]);
  }
});

test.each<[string, Partial<SyllabusPlan>, string[]]>([
  ['yesterday', { endDate: '2026-12-09' }, ['+7d', '+15d', '+30d']],
  // Of the seven days from today on, one is a Sunday, and five are for revision.
  ['yesterday', { endDate: '2026-12-09', bufferDays: 5, offDays: [0] }, ['+15d', '+30d']],
  ['tomorrow', { endDate: '2026-12-11', bufferDays: 5, offDays: [0] }, ['+7d', '+15d', '+30d']],
  ['yesterday', { endDate: '2026-12-09', bufferDays: 30 }, ['+60d']],
  ['last year', { endDate: '2025-12-09', bufferDays: 30, offDays: [0, 1, 2, 3, 4, 5] }, ['+240d']],
])('a deadline of %s can be moved if %j: %j', (_, plan, offered) => {
  render(dashboard({ startDate: '2025-12-01', items: [missed], ...plan }));
  expect(buttons(/^\+/).map(({ props }) => props.accessibilityLabel)).toEqual(offered);
  const days = parseInt(offered[0]!);
  fireEvent.press(buttons(offered[0]!)[0]!);
  expect(actions.extendDeadline).toHaveBeenCalledWith(days);
});

test('what has changed in the syllabus is told in words', () => {
  const economy = subjectOf('Economy', 'Money', ECONOMY);
  const polity = subjectOf('Polity', 'Constitution', { Preamble: 15, Rights: 35 });
  const plan = { items: [missed, due, toCome] };
  render(dashboard(plan, { categories: { subject: [polity, economy], exam: [] } }));
  const lines = [
    '3 new subtopics added — Economy',
    '1 removed — no longer in the syllabus',
    '1 chapter grew — more questions added, so they need more time',
    '1 chapter shrank — questions removed, so they need less time',
    'Daily load goes from 0.2 to 0.4 per day.',
  ];
  expect(lines.filter((line) => !says(line))).toEqual([]);
  expect(screen.queryByText(/renamed/)).toBeNull();
});
