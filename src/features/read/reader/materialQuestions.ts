import type { Question } from '../../../api/shapes/questions';
import { useSubtopicQuestions } from '../../../questions/useSubtopicQuestions';
import type { OpenMaterial } from './openMaterial';

/** The collection of the questions, as named by the material or by the route's parameters. */
export const questionCollection = ({ material, params }: OpenMaterial): string =>
  material.collectionName || params.mainTopic || params.collectionName || material.mainTopic || '';

/** Fetches the practice questions of the open material's subtopic. */
export function useMaterialQuestions(open: OpenMaterial): () => Promise<Question[]> {
  const fetchQuestions = useSubtopicQuestions();
  return () =>
    fetchQuestions({
      collectionName: questionCollection(open),
      id: open.subTopicId,
      dataName: open.params.dataName,
    });
}
