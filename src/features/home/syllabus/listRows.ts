/*
 * Flattens the outline of subjects, chapters and subtopics into the rows to draw, given the
 * search, the filter, the open rows and the ticks. It first drops subjects with nothing to show,
 * then walks down the open ones, and finally marks each subject's last row so that the frame can
 * be closed there.
 */
import { searchQuery, searchText } from '../../../core/searchText';
import type { Entry, SubjectEntry, SubTopicEntry, TopicEntry } from '../../../syllabus/outline';
import type { Ticked } from '../../../syllabus/progress';
import type { StudyProgressKey } from '../../../api/studyProgressKey';

export interface SyllabusView {
  /** As typed. */
  search: string;
  /** "all", "done" or "pending"; anything else counts as pending. */
  filter: string;
  /**
   * Holds the rowId of entries, not the id that rows are keyed by.
   */
  openRows: ReadonlySet<string>;
  ticked: Ticked;
}

export type SyllabusRow = { id: string; isLast?: boolean } & (
  | { kind: 'subject'; subject: SubjectEntry; isOpen: boolean }
  | { kind: 'topic'; topic: TopicEntry; isOpen: boolean }
  | { kind: 'subTopic'; topic: TopicEntry; subTopic: SubTopicEntry }
  /** Says that nothing in an open subject or chapter matches. */
  | { kind: 'none'; isChapter: boolean }
);

/** Cached: a search reads thousands of titles again at each letter. */
const searchTitles = new WeakMap<Entry, string>();
/**
 * Keyed by the entry object, so a title must not be changed in place. Entries of a dropped outline
 * can be collected along with their cached text.
 */
function searchTitle(entry: Entry): string {
  const known = searchTitles.get(entry) ?? searchText(entry.title);
  searchTitles.set(entry, known);
  return known;
}

/** All rows that the card shows, from top to bottom; each subject's last one is marked. */
export function listRows(subjects: SubjectEntry[], view: SyllabusView): SyllabusRow[] {
  const { search, filter, openRows, ticked } = view;
  const query = searchQuery(search);
  const matches = (entry: Entry) => searchTitle(entry).includes(query);
  // For "pending", an unticked key gives false === false and passes.
  const passes = (key: StudyProgressKey) =>
    filter === 'all' || ticked.has(key) === (filter === 'done');
  // Any search opens everything without touching openRows, so clearing it brings back what the
  // user had open.
  const isOpen = ({ rowId }: { rowId: string }) => search !== '' || openRows.has(rowId);

  // With a search or filter, one and the same unit must match and pass: "vedas" under "done" lists
  // nothing while only Indus is ticked. Without either, subjects that have no chapters are listed
  // too.
  const isListed = (subject: SubjectEntry) =>
    (!query && filter === 'all') ||
    subject.children.some((topic) => {
      const isFound = matches(subject) || matches(topic);
      return topic.children.length
        ? topic.children.some((subTopic) => (isFound || matches(subTopic)) && passes(subTopic.key))
        : isFound && passes(topic.key);
    });

  const rows: SyllabusRow[] = [];
  for (const subject of subjects.filter(isListed)) {
    rows.push({ kind: 'subject', id: subject.id, subject, isOpen: isOpen(subject) });
    if (isOpen(subject)) {
      // Looser than the check for subtopics below, so a chapter can be listed with none of them.
      const topics = subject.children.filter(
        (topic) =>
          (matches(subject) || matches(topic) || topic.children.some(matches)) &&
          topic.units.some(passes),
      );
      if (!topics.length) rows.push({ kind: 'none', id: `${subject.id}.none`, isChapter: false });
      for (const topic of topics) {
        // A chapter without subtopics never counts as open, so it gets no filler either.
        const hasList = topic.children.length > 0 && isOpen(topic);
        rows.push({ kind: 'topic', id: topic.id, topic, isOpen: hasList });
        if (!hasList) continue;
        // A match on the subject alone doesn't count here: "history" lists Ancient with a filler
        // instead of all its subtopics.
        const subTopics = topic.children.filter(
          (subTopic) => (matches(topic) || matches(subTopic)) && passes(subTopic.key),
        );
        if (!subTopics.length) rows.push({ kind: 'none', id: `${topic.id}.none`, isChapter: true });
        for (const subTopic of subTopics) {
          rows.push({ kind: 'subTopic', id: subTopic.id, topic, subTopic });
        }
      }
    }
    // There is always a row to mark, as the subject itself was pushed above; when closed, it is
    // its own last row.
    rows.at(-1)!.isLast = true;
  }
  return rows;
}
