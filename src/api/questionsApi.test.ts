/*
 * Checks what the question endpoints send and what their cache keeps, with a store whose service
 * gives the answers set for each path. The deck test changes that answer halfway and reads what is
 * left.
 */
import { openStore } from '../../jest/openStore';
import { flashCardsBody, questionsApi } from './questionsApi';

/**
 * JSON drops keys that are undefined, so toEqual compares just what would be sent.
 */
const sent = (body: object) => JSON.parse(JSON.stringify(body));

test('a batch of flash cards is asked for by a known scope, or else by its subtopics', () => {
  const refs = [{ subTopicId: 'a' }];
  expect(sent(flashCardsBody({ scope: 'all', refs, cardOffset: 0, limit: '50' }))).toEqual({
    scope: 'all',
    cardOffset: 0,
    limit: 50,
  });
  expect(sent(flashCardsBody({ scope: 'chapter', refs, skipBookmarked: false }))).toEqual({ refs });
  expect(sent(flashCardsBody({ scope: 'chapter', refs: [], orderMode: 'newest' }))).toEqual({});
});

test('a deck stays when a later answer brings no questions; each page is a deck of its own', async () => {
  const { store, service, close } = openStore({
    'POST /quiz/questions': { body: { data: { subTopicData: [{ _id: 'q' }] } } },
  });
  const ask = (more: object) =>
    store.dispatch(
      questionsApi.endpoints.getQuestionsById.initiate(
        { collectionName: 'History', id: 's', ...more },
        { forceRefetch: true },
      ),
    );
  await ask({});
  service.answers['POST /quiz/questions'] = { body: { data: {} } };
  expect((await ask({ limit: 5, questionOffset: 20 })).data?.data?.subTopicData).toHaveLength(1);
  // Paging puts p20 into the cache key, so there is no earlier deck to keep and the empty answer
  // stands.
  expect((await ask({ paginate: true, questionOffset: 20 })).data?.data).toEqual({});
  await close();
});
