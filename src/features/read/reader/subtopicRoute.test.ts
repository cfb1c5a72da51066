/*
 * Checks which subtopics lie beside the current one, and which parameters a neighbour is opened
 * with.
 */
import { neighbourParams, neighbours } from './subtopicRoute';

const sibling = (subTopicId: string, subTopicTitle: string) => ({ subTopicId, subTopicTitle });
/**
 * Two share a title, so only the id can tell "b" from "c".
 */
const subTopics = [sibling('a', 'Rivers'), sibling('b', 'Questions'), sibling('c', 'Questions')];

test.each([
  [{ subTopicId: 'a' }, [undefined, 'b']],
  // The title of another one fits first.
  [{ subTopicId: 'c', title: 'Questions' }, ['b', undefined]],
  [{ subTopicId: 'x', title: 'RIVERS' }, [undefined, 'b']],
  [{ subTopicId: 'x', title: 'Lakes' }, [undefined, undefined]],
  [{}, [undefined, undefined]],
])('beside %j', (params, ids) => {
  // An unknown id falls back to the title, whatever its case: "RIVERS" finds "Rivers", whose next
  // is "b".
  const { previous, next } = neighbours({ ...params, subTopics });
  expect([previous?.subTopicId, next?.subTopicId]).toEqual(ids);
});

test('the neighbour opens in the same topic, without the highlight', () => {
  const params = { collectionName: 'Polity', dataName: 'd', subTopics, highlightId: 'h' };
  expect(neighbourParams({ ...params, subTopicId: 'a', title: 'Rivers' }, subTopics[1]!)).toEqual({
    ...{ collectionName: 'Polity', dataName: 'd', subTopics },
    ...{ subTopicId: 'b', title: 'Questions' },
  });
});
