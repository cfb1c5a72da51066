/*
 * Compares a card's title with the last studied names, by a different rule for each level.
 */
import type { LastStudiedContext } from './lastStudied';
import { nameOf, type BrowseItem, type OpenLevel } from './openLevel';

/**
 * An empty stored name matches nothing, not even an empty title.
 */
const isSame = (title: unknown, last: string) => last !== '' && nameOf(title) === nameOf(last);

/** Whether the card last opened is this one, or lies below it. */
export function wasLastStudied(
  { level, main, topic }: OpenLevel,
  { title }: BrowseItem,
  last: LastStudiedContext,
): boolean {
  switch (level) {
    case 'top':
      return isSame(title, last.main);
    case 'main':
      return isSame(title, last.topic);
    case 'topic':
      // Subtopic titles may recur, so the whole path must match.
      return (
        isSame(main?.mainTopic, last.main) &&
        isSame(topic?.topicTitle, last.topic) &&
        isSame(title, last.subTopic)
      );
  }
}
