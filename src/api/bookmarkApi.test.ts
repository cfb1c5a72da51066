import { openStore } from '../../jest/openStore';
import { bookmarkApi } from './bookmarkApi';

test('a saved card whose place the service no longer knows has an empty one', async () => {
  const data = [
    { _id: '1', question: { _id: 'a' }, meta: null },
    { _id: '2', question: { _id: 'b' }, meta: { mainTopic: 'Polity', type: 'exam' } },
  ];
  const { store, close } = openStore({ 'GET /bookmarks/questions': { body: { data, total: 2 } } });
  const { getBookmarkedQuestions } = bookmarkApi.endpoints;
  const saved = await store.dispatch(getBookmarkedQuestions.initiate({ userId: 'me' }));
  const nowhere = { subTopicId: '', collectionName: '', mainTopic: '', topic: '', subTopic: '' };
  expect(saved.data?.data?.map(({ meta }) => meta)).toEqual([
    { ...nowhere, type: 'subject' },
    { ...nowhere, mainTopic: 'Polity', type: 'exam' },
  ]);
  await close();
});
