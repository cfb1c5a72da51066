import { useState } from 'react';
import { textOf } from '../../../core/fields';
import { ListPosition } from './ListPosition';
import type { OpenLevel } from './openLevel';

/** A key for the level. It begins with the keys of all levels above. */
const pathOf = ({ scope, main, topic }: OpenLevel): string =>
  [scope, main && textOf(main.mainTopic), topic && textOf(topic.topicTitle)]
    .filter((title) => title !== undefined)
    .map((title) => `${title}\n`)
    .join('');

/**
 * The open level's scroll position. Going down keeps those of the levels above; going up drops those below.
 */
export function useListPosition(open: OpenLevel): { path: string; position: ListPosition } {
  const path = pathOf(open);
  const [lists, setLists] = useState(() => [{ path, position: new ListPosition() }]);
  const last = lists.at(-1)!;
  if (last.path === path) return last;
  const above = lists.filter((one) => one.path !== path && path.startsWith(one.path));
  const next = lists.find((one) => one.path === path) ?? { path, position: new ListPosition() };
  setLists([...above, next]);
  return next;
}
