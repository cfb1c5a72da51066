import type { CategoryMain } from '../src/api/shapes/auth';
import { outlineOf } from '../src/syllabus/outline';

const chapter = (topicTitle: string, ...titles: string[]) => ({
  topicTitle,
  subTopics: titles.map((subTopicTitle) => ({ subTopicTitle })),
});
const tree: CategoryMain[] = [
  {
    mainTopic: 'History',
    topics: [chapter('Ancient', 'Indus', 'Vedas', 'Maurya'), { topicTitle: 'Sources' }],
  },
  { mainTopic: 'Science', topics: [chapter('Numbers', 'Applied Maths'), chapter('Heat', 'Gases')] },
  { mainTopic: 'Essay' },
];

/** A subject with a chapter that has no subtopics, an ordinary one, and one without chapters. */
export const subjects = outlineOf('subject', tree);

export const INDUS = 'subtopic|History|Ancient|Indus';
export const GASES = 'subtopic|Science|Heat|Gases';
