import type { QuizMeta } from './shapes/questions';

const NO_PLACE = {
  subTopicId: '',
  collectionName: '',
  mainTopic: '',
  topic: '',
  subTopic: '',
  type: 'subject',
} satisfies QuizMeta;

/** Fills in what a question's or a card's place in the syllabus lacks: the service may not know it any more. */
export const withPlace = <Row extends { meta: Partial<QuizMeta> }>(row: Row): Row => ({
  ...row,
  meta: { ...NO_PLACE, ...row.meta },
});
