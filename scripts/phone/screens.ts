import { routeTable } from '../../src/app/routeTable';
import type { Phone } from './phone';

export type Screen = [name: string, open: (phone: Phone) => Promise<void>];

const tab = (name: string, screen: string, params?: object): Screen => [
  name,
  (phone) => phone.open('Tabs', { screen, params }),
];

/** Routes that show next to nothing without their parameters. */
const params: { [Route in keyof typeof routeTable]?: object } = {
  GamePlay: { gameId: 'timeline' },
  RunPlay: { modeId: 'sprint' },
};
const routes = Object.keys(routeTable) as (keyof typeof routeTable)[];

/** Every tab and every route, for somebody with half a year of study behind them. */
export const screens: Screen[] = [
  tab('Home', 'Home'),
  ['Flash Study', (phone) => phone.press('Flash Study')],
  tab('Feed', 'Feed'),
  ...['Today', 'Subject', 'Exam', 'Ebooks'].map((screen) => tab(screen, 'Study', { screen })),
  ...['quiz', 'games', 'brain'].map((section) => tab(`Play, ${section}`, 'Quiz', { section })),
  tab('Revision', 'Revision'),
  tab('Analysis', 'Profile'),
  ...routes.map((name): Screen => [name, (phone) => phone.open(name, params[name])]),
  [
    'Mixed Practice',
    async (phone) => {
      await phone.open('Tabs', { screen: 'Home' });
      await phone.press('Mixed Practice');
    },
  ],
];

/** For somebody without a plan. */
export const planner: Screen[] = [
  [
    'Planner, pace',
    async (phone) => {
      await phone.open('SyllabusPlanner');
      await phone.press('1 wk ago');
      await phone.press('N per day');
    },
  ],
  ['Planner, order', (phone) => phone.press('Next')],
  ['Planner, days', (phone) => phone.press('Next')],
  ['Planner, behind', (phone) => phone.press('Start plan')],
];
