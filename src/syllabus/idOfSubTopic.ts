import type { CategorySubTopic } from '../api/shapes/auth';

/** The identifier by which the service finds the questions and the material of a subtopic. */
export const idOfSubTopic = ({ subTopicId, _id }: CategorySubTopic) => subTopicId || _id;
