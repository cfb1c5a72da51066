import type { CategorySubTopic } from '../api/shapes/auth';

/** Under which the service has its questions and its material. */
export const idOfSubTopic = ({ subTopicId, _id }: CategorySubTopic) => subTopicId || _id;
