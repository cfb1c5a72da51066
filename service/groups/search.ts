import type { SearchAnswers } from '../../src/api/shapes/notes';
import type { Bank } from '../bank';
import { bankFor, signedIn, type Api } from '../http';
import { countOf, queryOf } from '../input';
import { walkNotes } from './notes';

type TopicHit = NonNullable<NonNullable<SearchAnswers['globalSearch']['data']>['topics']>[number];

export function addSearch(api: Api) {
  api.get('/search', signedIn, (c) => {
    const asked = queryOf(c, 'q')?.trim().toLowerCase() ?? '';
    const limit = countOf(c, 'limit', 8);
    const holds = (text: string) => asked !== '' && text.toLowerCase().includes(asked);
    const topics = titlesOf(bankFor(c)).filter(({ label }) => holds(label));
    const notes = [...walkNotes(c.var.me.notes)]
      .map(({ node }) => node)
      .filter(({ name, body = '' }) => holds(name) || holds(body.replace(/<[^>]*>/g, ' ')))
      .map(({ _id, name, type }) => ({ _id, name, type }));
    return c.json({
      success: true,
      data: {
        topics: topics.slice(0, limit),
        notes: notes.slice(0, limit),
        totals: { topics: topics.length, notes: notes.length },
      },
    });
  });
}

/** Every title of the syllabus, the largest parts first. */
function titlesOf({ categories }: Bank): TopicHit[] {
  const mains = (['subject', 'exam'] as const).flatMap((sectionType) =>
    categories[sectionType].map((main) => ({ ...main, sectionType })),
  );
  const topics = mains.flatMap(({ topics, mainTopic, sectionType }) =>
    topics.map((topic) => ({ ...topic, mainTopic, sectionType })),
  );
  return [
    ...mains.map(({ mainTopic, sectionType, questionCount }) => ({
      type: 'mainTopic' as const,
      sectionType,
      label: mainTopic,
      breadcrumb: '',
      mainTopic,
      questionCount,
    })),
    ...topics.map(({ topicTitle: topic, mainTopic, sectionType, questionCount }) => ({
      type: 'topic' as const,
      sectionType,
      label: topic,
      breadcrumb: mainTopic,
      mainTopic,
      topic,
      questionCount,
    })),
    ...topics.flatMap(({ topicTitle: topic, mainTopic, sectionType, subTopics }) =>
      subTopics.map(({ subTopicTitle: subTopic, questionCount }) => ({
        type: 'subtopic' as const,
        sectionType,
        label: subTopic,
        breadcrumb: `${mainTopic} › ${topic}`,
        mainTopic,
        topic,
        subTopic,
        questionCount,
      })),
    ),
  ];
}
