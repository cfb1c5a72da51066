import type { SearchAnswers } from '../../src/api/shapes/notes';
import { mainsOf, type Bank } from '../bank';
import { bankFor, signedIn, type Api } from '../http';
import { countOf, queryOf } from '../input';
import { notesIn } from './notes';

type TopicHit = NonNullable<NonNullable<SearchAnswers['globalSearch']['data']>['topics']>[number];

export function addSearch(api: Api) {
  api.get('/search', signedIn, (c) => {
    const asked = queryOf(c, 'q')?.trim().toLowerCase() ?? '';
    const limit = countOf(c, 'limit', 8);
    const holds = (text: string) => asked !== '' && text.toLowerCase().includes(asked);
    const topics = titlesOf(bankFor(c)).filter(({ label }) => holds(label));
    const notes = notesIn(c.var.me.notes)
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
function titlesOf(bank: Bank): TopicHit[] {
  const mains = mainsOf(bank);
  const topics = mains.flatMap(({ topics, mainTopic, scope }) =>
    topics.map((topic) => ({ ...topic, mainTopic, scope })),
  );
  return [
    ...mains.map(({ mainTopic, scope, questionCount }) => ({
      type: 'mainTopic' as const,
      sectionType: scope,
      label: mainTopic,
      breadcrumb: '',
      mainTopic,
      questionCount,
    })),
    ...topics.map(({ topicTitle: topic, mainTopic, scope, questionCount }) => ({
      type: 'topic' as const,
      sectionType: scope,
      label: topic,
      breadcrumb: mainTopic,
      mainTopic,
      topic,
      questionCount,
    })),
    ...topics.flatMap(({ topicTitle: topic, mainTopic, scope, subTopics }) =>
      subTopics.map(({ subTopicTitle: subTopic, questionCount }) => ({
        type: 'subtopic' as const,
        sectionType: scope,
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
