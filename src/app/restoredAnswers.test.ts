/*
 * Stores one good and one broken answer, restores them into a store and reads the good one
 * straight from the cache, without a request.
 */
import { openStore } from '../../jest/openStore';
import { questionsApi } from '../api/questionsApi';
import { enqueueMutation } from '../core/offline/writeQueue';
import { saveQuerySnapshot } from '../core/requests/querySnapshots';
import { hydrateQuerySnapshots } from './restoredAnswers';

test('a kept answer that is broken does not keep the others from a start without a connection', async () => {
  const { store, close } = openStore({});
  const counts = { data: { total: 7 } };
  saveQuerySnapshot('getTotalQuestionCounts', undefined, counts);
  // A queued tick is applied to the restored ones.
  enqueueMutation({ url: '/study-progress/toggle', method: 'POST', body: { level: 'subject' } });
  // The null is no tick, so applying the queued toggle can fail here. That has to drop this answer
  // alone, not the whole restore.
  saveQuerySnapshot('getStudyProgress', undefined, { data: ['lost', null] });
  hydrateQuerySnapshots(store);
  const { getTotalQuestionCounts } = questionsApi.endpoints;
  expect(getTotalQuestionCounts.select()(store.getState()).data).toEqual(counts);
  await close();
});
