import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';
import { openStore } from '../../../jest/openStore';
import { feedApi } from '../../api/feedApi';
import { revisionScheduleApi } from '../../api/revisionScheduleApi';
import { sixMonthsApi } from '../../api/sixMonthsApi';
import { studyProgressApi } from '../../api/studyProgressApi';
import { syllabusPlanApi } from '../../api/syllabusPlanApi';
import { todoApi } from '../../api/todoApi';
import { weeklyTestApi } from '../../api/weeklyTestApi';
import { FORCE_REFETCH } from './baseApi';
import { readSnapshotOf } from './querySnapshots';
import { refusalIn } from './refusal';

test.each<[unknown, string, number, isAnswer: boolean]>([
  [null, 'GET', 200, false],
  ['', 'GET', 200, false],
  [{}, 'GET', 200, false],
  [null, 'GET', 204, false],
  [{ success: false }, 'GET', 200, false],
  [{ success: true, data: null }, 'GET', 200, false],
  [{ success: true, data: null }, 'POST', 200, true],
  [{ success: false, data: { questions: [], returned: 0 } }, 'GET', 200, true],
  [[], 'GET', 200, true],
  [null, 'GET', 304, true],
  [null, 'POST', 200, false],
  [{ success: false }, 'POST', 201, false],
  [{}, 'POST', 200, true],
  [null, 'DELETE', 204, true],
])('%j to a %s with status %s is an answer: %s', (data, method, status, isAnswer) => {
  expect(refusalIn(data, method, status) === null).toBe(isAnswer);
});

const { getRevisionSchedule, completeRevision } = revisionScheduleApi.endpoints;
test.each<
  [string, ThunkAction<PromiseLike<{ error?: unknown }>, any, unknown, UnknownAction>, boolean]
>([
  ['the revision schedule', getRevisionSchedule.initiate(), false],
  ['the weekly test', weeklyTestApi.endpoints.getWeeklyTestStatus.initiate(), false],
  ['cards that are dealt', feedApi.endpoints.getFeedPage.initiate(), false],
  ['a plan', syllabusPlanApi.endpoints.getSyllabusPlan.initiate(), true],
  ['a challenge', sixMonthsApi.endpoints.getSixMonthChallenge.initiate(), true],
  ['a revision', completeRevision.initiate({ subTopicId: 's', quality: 'good' }), true],
])('null in place of %s', async (_, request, isAnswer) => {
  const { store, close } = openStore({});
  globalThis.fetch = async () => new Response('{"success":true,"data":null}');
  const { error } = await store.dispatch(request);
  expect(error === undefined).toBe(isAnswer);
  await close();
});

const GENERAL = 'Server error occurred. Please try again later.';

test.each([
  ['nothing', null, GENERAL],
  ['"not done"', { success: false }, GENERAL],
  ['"not done" and why', { success: false, message: 'Closed until 6.' }, 'Closed until 6.'],
])('%s in place of a list is a failure, and the last list stays', async (_, body, message) => {
  const ticks = { data: [{ level: 'subject', mainTopic: 'Polity' }] };
  const { store, service, close } = openStore({ 'GET /study-progress': { body: ticks } });
  const { getStudyProgress } = studyProgressApi.endpoints;
  const ask = () => store.dispatch(getStudyProgress.initiate(undefined, FORCE_REFETCH));
  await ask();
  service.answers['GET /study-progress'] = { body };
  expect((await ask()).error).toMatchObject({ data: { message } });
  expect(readSnapshotOf('getStudyProgress', undefined)).toEqual(ticks);

  // What the phone gives without a connection.
  service.answers['GET /study-progress'] = 'unreachable';
  expect((await ask()).data).toEqual(ticks);

  service.answers['POST /todos'] = { body };
  const created = await store.dispatch(todoApi.endpoints.createTodo.initiate({ text: 'Read' }));
  expect(created.error).toMatchObject({ data: { message } });
  await close();
});
