/*
 * Exercises the clearing of kept answers against a store whose service is simulated. Each test
 * starts from one answer with a subscriber and two without, plus a saved text and a queued write.
 * `held` gathers the screen's value and the state of every cache into one object, so a test can
 * compare the whole situation before and after the clearing.
 */
import { openStore } from '../../../jest/openStore';
import { profileApi } from '../../api/profileApi';
import { questionsApi } from '../../api/questionsApi';
import { getQueueLength } from '../offline/queueStore';
import { enqueueMutation } from '../offline/writeQueue';
import { readCache, writeCache } from '../offline/responseCache';
import { setUser } from '../session/authSlice';
import { etagCacheSize } from './etagCache';
import { answersArrived, dropKeptAnswers } from './keptAnswers';
import { readPublicCache } from './publicCache';
import { readQuerySnapshots, setSnapshotOwner } from './querySnapshots';

const { getTotalQuestionCounts } = questionsApi.endpoints;
const { getPacingInsights, getAvailableExams } = profileApi.endpoints;

const COUNTS = 'GET /quiz/question-counts';
const answer = (total: number) => ({
  body: { success: true, data: { total } },
  headers: { etag: `"${total}"` },
});

let app: ReturnType<typeof openStore>;

/** One answer on screen, and three that no screen uses any more. */
beforeEach(async () => {
  app = openStore({
    [COUNTS]: answer(1),
    'GET /profile/pacing': answer(1),
    'GET /profile/exams': answer(1),
  });
  app.store.dispatch(setUser({ _id: 'a' }));
  // Without `subscribe: false` this call keeps its subscription, which is what makes the answer
  // count as being on screen. The next two leave cached entries with no subscriber, so the
  // clearing removes them.
  await app.store.dispatch(getTotalQuestionCounts.initiate());
  await app.store.dispatch(getPacingInsights.initiate(undefined, { subscribe: false }));
  await app.store.dispatch(getAvailableExams.initiate(undefined, { subscribe: false }));
  writeCache('saved', 'Notes');
  enqueueMutation({ url: '/study-progress/toggle', method: 'POST', body: {} });
  // Changed only after the first fetch: a total of 2 can then come from nothing but a refetch.
  app.service.answers[COUNTS] = answer(2);
});
afterEach(() => app.close());

function held() {
  const { baseApi } = app.store.getState();
  return {
    shown: getTotalQuestionCounts.select()(app.store.getState()).data?.data?.total,
    cached: Object.keys(baseApi.queries).length,
    snapshots: readQuerySnapshots().length,
    etags: etagCacheSize(),
    exams: readPublicCache('exams') !== null,
  };
}

test('answers on screen are refetched and others dropped; queued writes and saved content stay', async () => {
  expect(held()).toEqual({ shown: 1, cached: 3, snapshots: 2, etags: 3, exams: true });
  await dropKeptAnswers(app.store);
  // The refetch has started but is not awaited, so the screen keeps its old total of 1 instead of
  // going blank. The two entries without a subscriber are gone.
  expect(held()).toEqual({ shown: 1, cached: 1, snapshots: 0, etags: 0, exams: false });
  await answersArrived(app.store);
  // As the next start does, which clears the answers of any other user.
  setSnapshotOwner('a');
  // One snapshot and one etag are left, both from the refetch. Had the clearing not set the owner
  // again, the call above would have wiped the new snapshot.
  expect(held()).toEqual({ shown: 2, cached: 1, snapshots: 1, etags: 1, exams: false });
  expect([getQueueLength(), readCache('saved')?.data]).toEqual([1, 'Notes']);
});

test('without a connection everything stays', async () => {
  app.service.answers['GET /health'] = 'unreachable';
  const before = held();
  await dropKeptAnswers(app.store);
  expect(held()).toEqual(before);
  app.service.answers['GET /health'] = {};
});
