/*
 * Checks where a tapped push message leads, and what becomes of a tap that comes before the
 * navigator is ready. The table calls `routeForTap` directly. The later tests register the
 * handlers, tap on the fake phone and move the clock, while `isReady` is switched by hand.
 */
import { phone } from '../../../jest/fakeNotifications';
import { navigationRef } from '../navigation/navigationRef';
import { initPushHandlers, routeForTap } from './push';

// `push.ts` gets the same fake module that `phone` comes from, so `phone.tap` reaches the handler
// registered there.
jest.mock('../../platform/notifications', () =>
  jest.requireActual('../../../jest/fakeNotifications'),
);

/**
 * Without a `subTopicId` there is no topic to open, and the tap falls back to the notifications.
 */
const pick = { type: 'study_pick', mainTopic: 'राज्यघटना', topicTitle: 'Rights' };

test.each([
  [
    { ...pick, subTopicId: 42, subTopicTitle: 'Article 19' },
    [
      'StudyMode',
      {
        collectionName: 'राज्यघटना',
        mainTopic: 'राज्यघटना',
        topicTitle: 'Rights',
        subTopicId: '42',
        title: 'Article 19',
      },
    ],
  ],
  [pick, ['Notifications']],
  [{ type: 'daily_report', date: '2025-01-31' }, ['StudyReport', { initialDate: '2025-01-31' }]],
  [{ type: 'daily_report' }, ['Notifications']],
  [{ type: 'weak_point' }, ['Mistakes']],
  [{ type: 'power_check' }, ['PowerCheck']],
  [{ type: 'sticky_note' }, ['StickyNotes']],
  [{ type: 'daily_quiz' }, ['Tabs', { screen: 'Quiz', params: { section: 'quiz' } }]],
  [{ type: 'query_reply' }, ['Notifications']],
  [{}, null],
])('a tap on %j leads to %j', (data, route) => {
  expect(routeForTap(data)).toEqual(route);
});

describe('a tap before there is a navigator', () => {
  const navigate = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
  const isReady = jest.spyOn(navigationRef, 'isReady');

  beforeEach(() => {
    jest.useFakeTimers();
    navigate.mockClear();
    isReady.mockReturnValue(false);
  });

  const wait = (ms: number) => jest.advanceTimersByTime(ms);

  // Checks run every 300 ms after the tap, the twentieth and last at 6,000 ms. Ready at 5,800, the
  // navigator is found by that one; at 6,100 nobody looks any more.
  test.each([
    ['opens its screen once there is one', 5_800, 1],
    ['is dropped after six seconds', 6_100, 0],
  ])('%s', (_, readyAfter, opened) => {
    const remove = initPushHandlers();
    phone.tap({ type: 'power_check' });
    wait(readyAfter);
    isReady.mockReturnValue(true);
    // Long enough to show that the screen opens once and that nothing follows late.
    wait(60_000);
    expect(navigate).toHaveBeenCalledTimes(opened);
    remove();
  });

  test('opens nothing once the handlers are removed', () => {
    const remove = initPushHandlers();
    phone.tap({ type: 'power_check' });
    remove();
    isReady.mockReturnValue(true);
    // The navigator is ready now, so a listener that was still registered would navigate at once.
    phone.tap({ type: 'weak_point' });
    wait(60_000);
    expect(navigate).not.toHaveBeenCalled();
  });
});
