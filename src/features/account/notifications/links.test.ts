import { ANALYSIS } from '../../../core/navigation/navigationRef';
import { resolveNotificationLink } from './links';

const study = (screen: string) => ['Tabs', { screen: 'Study', params: { screen } }];
const tab = (screen: string) => ['Tabs', { screen }];

test.each([
  ['/', tab('Home')],
  ['  /quiz?x=1 ', ['Tabs', { screen: 'Quiz', params: { section: 'quiz' } }]],
  ['/today', study('Today')],
  ['/books/subject/polity', study('Subject')],
  ['/books/exam/mains', study('Exam')],
  ['/profile/notifications', ['Notifications']],
  ['/profile/settings', ANALYSIS],
  ['/report/2025-01-31', ['StudyReport']],
  ['/notes', ['MyNotes']],
  ['/habits', ['HabitTracker']],
  ['/countdowns', ['Countdown']],
  ['/revision?tab=power-check', ['PowerCheck']],
  ['/revision?foo=1&tab=my%2Dnotes&tab=todo', ['MyNotes']],
  ['/revision?subtab=todo', tab('Revision')],
  ['/revision?tab=constructor', tab('Revision')],
  ['/revision', tab('Revision')],
])('the link %j leads to %j', (link, route) => {
  expect(resolveNotificationLink(link)).toEqual(route);
});

test.each([
  undefined,
  42,
  '',
  '  ',
  'https://example.org/quiz',
  'quiz',
  '/Quiz',
  '/books/subject',
  '/constructor',
  '/revision?tab=%zz',
])('the link %j opens nothing', (link) => {
  expect(resolveNotificationLink(link)).toBeNull();
});
