import type { Received } from '../../../api/shapes/common';
import type { PerformerRow } from '../../../api/shapes/profile';
import { displayText } from '../../../core/displayText';
import { joined, textOf } from '../../../core/fields';
import { itemStats, type ItemStats } from '../../../syllabus/itemStats';
import { isVolumeSort, type PerfSort } from './browseFilters';
import type { BrowseLaunchTarget } from './launchTarget';
import { rowOf, type LevelFigures } from './levelFigures';
import type { FiguresRow } from './mastery';
import type { BrowseItem } from './openLevel';

export type Performer = Received<PerformerRow>;
/** What can be ranked across the whole syllabus. */
export type Section = 'topics' | 'subtopics';

export interface ChartRow {
  id: string;
  name: string;
  subtitle?: string;
  stats: ItemStats;
  /** What a press opens: an entry of the level, or the choice of questions. */
  opens: { item: BrowseItem } | { target: BrowseLaunchTarget };
}

/** The syllabus order is no ranking: the chart then begins with the best. */
export const rankingOf = (sort: PerfSort) =>
  ({
    sortBy: isVolumeSort(sort) ? 'solved' : 'accuracy',
    order: sort === 'low' || sort === 'least' ? 'asc' : 'desc',
  }) as const;

function levelStats(row: FiguresRow = {}): ItemStats {
  const stats = itemStats({
    accuracy: Math.round(row.accuracy ?? 0),
    totalCorrect: row.correct,
    totalAttempted: row.attempted,
    totalQuestions: row.totalQuestions,
  });
  return { ...stats, wrong: row.wrong ?? stats.wrong, undone: row.unattempted ?? stats.undone };
}

/** The entries of the open level, ranked; equal ones stay in their order. */
export function levelRows(items: BrowseItem[], figures: LevelFigures, sort: PerfSort): ChartRow[] {
  const { sortBy, order } = rankingOf(sort);
  const direction = order === 'asc' ? 1 : -1;
  const compare = ({ stats: a }: ChartRow, { stats: b }: ChartRow) => {
    if (sortBy === 'solved') return direction * (a.attempted - b.attempted);
    // Without answers there is no accuracy: such entries are neither the best nor the weakest.
    return Number(!a.attempted) - Number(!b.attempted) || direction * (a.acc - b.acc);
  };
  return items
    .map((item) => ({
      id: item.id,
      name: item.title || 'Untitled',
      stats: levelStats(rowOf(figures, item)),
      opens: { item },
    }))
    .sort(compare);
}

/** In the service's order. */
export const performerRows = (performers: Performer[], section: Section): ChartRow[] =>
  performers.map((row, index) => {
    const { type = 'subject', subTopicId, collectionName } = row;
    const mainTopic = textOf(row.mainTopic);
    const topic = textOf(row.topic);
    const stats = itemStats(row);
    const { total: totalQuestions, attempted, correct, wrong } = stats;
    const isTopic = section === 'topics';
    const subTopic = textOf(row.subTopic);
    const title = displayText(isTopic ? topic : subTopic);
    const shared = { type, title, mainTopic, topic, totalQuestions, attempted, correct, wrong };
    return {
      // The rank, because chapters of several subjects can share a name.
      id: String(index),
      name: title || 'Untitled',
      subtitle: joined([isTopic ? '' : topic, mainTopic].map(displayText), ' • '),
      stats,
      opens: {
        target: isTopic
          ? { ...shared, level: 'topic' }
          : { ...shared, level: 'subtopic', subTopic, subTopicId, collectionName },
      },
    };
  });
