import { openStore } from '../../jest/openStore';
import { revisionScheduleApi } from './revisionScheduleApi';

const { getDueRevisions, completeRevision } = revisionScheduleApi.endpoints;

test('what was revised offline is no longer due', async () => {
  const due = [{ subTopicId: 'a' }, { subTopicId: 'b' }];
  const { store, service, close } = openStore({
    'GET /revision-schedule/due': { body: { data: { due, stats: { dueCount: 2 } } } },
  });
  const list = store.dispatch(getDueRevisions.initiate());
  await list;
  service.answers['GET /revision-schedule/due'] = 'unreachable';
  service.answers['POST /revision-schedule/complete'] = 'unreachable';
  await store.dispatch(completeRevision.initiate({ subTopicId: 'a', quality: 'good' }));
  await list.refetch();
  expect(getDueRevisions.select()(store.getState()).data?.data).toEqual({
    due: [{ subTopicId: 'b' }],
    stats: { dueCount: 1 },
  });
  await close();
});
