import { openStore } from '../../../jest/openStore';
import { feedApi } from '../../api/feedApi';
import { pinsApi } from '../../api/pinsApi';
import { revisionScheduleApi } from '../../api/revisionScheduleApi';
import { sixMonthsApi } from '../../api/sixMonthsApi';
import { studyProgressApi } from '../../api/studyProgressApi';
import { syllabusPlanApi } from '../../api/syllabusPlanApi';
import { todoApi } from '../../api/todoApi';
import { weeklyTestApi } from '../../api/weeklyTestApi';
import { baseApi, FORCE_REFETCH } from './baseApi';
import { readSnapshotOf } from './querySnapshots';
import { refusalIn } from './refusal';
import type { AppThunk } from './useThunkDispatch';

test.each<[unknown, number, isAnswer: boolean]>([
  [null, 200, false],
  ['', 200, false],
  [{}, 200, false],
  [null, 204, false],
  [{ success: false }, 200, false],
  [{ success: true, data: null }, 200, false],
  [{ success: false, data: { questions: [], returned: 0 } }, 200, true],
  [[], 200, true],
  [null, 304, true],
])('%j to a read with status %s is an answer: %s', (data, status, isAnswer) => {
  expect(refusalIn(data, status) === null).toBe(isAnswer);
});

// A sign-in page of a hotspot isn't from the service: whether the change has arrived is unknown.
test.each<[string | null, status: number, isDone: boolean]>([
  [null, 200, true],
  [null, 204, true],
  ['null', 200, true],
  ['OK', 201, true],
  ['{"success":false}', 200, true],
  ['{"succ', 200, true],
  [' <!DOCTYPE html>', 200, false],
  [null, 400, false],
])('a change that is answered with %j and status %s is done: %s', async (body, status, isDone) => {
  const { store, close } = openStore({});
  globalThis.fetch = async () => new Response(body, { status });
  const tick = todoApi.endpoints.updateTodo.initiate({ id: 't', isCompleted: true });
  const { data, error } = await store.dispatch(tick);
  expect([Boolean(data), error === undefined]).toEqual([isDone, isDone]);
  await close();
});

test.each<[string, body: string, AppThunk<PromiseLike<object>, any>, boolean]>([
  [
    'ticks',
    '{"message":"Not found"}',
    studyProgressApi.endpoints.getStudyProgress.initiate(),
    true,
  ],
  ['pins', '', pinsApi.endpoints.getPins.initiate(), true],
  ['pins behind a gateway', '<html>', pinsApi.endpoints.getPins.initiate(), false],
  [
    'revisions',
    '{"message":"Not found"}',
    revisionScheduleApi.endpoints.getRevisionSchedule.initiate(),
    false,
  ],
])('a 404 in place of %s with the body %j', async (_, body, request, isEmptyList) => {
  const { store, close } = openStore({});
  globalThis.fetch = async () => new Response(body, { status: 404 });
  const answer = await store.dispatch(request);
  expect(answer).toMatchObject(isEmptyList ? { data: { data: [] } } : { error: { status: 404 } });
  await close();
});

test('a 404 in place of ticks leaves those that are known', async () => {
  const ticks = { data: [{ level: 'subject', mainTopic: 'Polity' }] };
  const { store, service, close } = openStore({ 'GET /study-progress': { body: ticks } });
  const { getStudyProgress } = studyProgressApi.endpoints;
  const ask = () => store.dispatch(getStudyProgress.initiate(undefined, FORCE_REFETCH));
  await ask();
  service.answers['GET /study-progress'] = { status: 404 };
  expect((await ask()).data).toEqual(ticks);
  store.dispatch(baseApi.util.resetApiState());
  expect((await ask()).data).toEqual(ticks);
  await close();
});

const { getRevisionSchedule, completeRevision } = revisionScheduleApi.endpoints;
test.each<[string, AppThunk<PromiseLike<{ error?: unknown }>, any>, boolean]>([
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
  await close();
});
