import { useState } from 'react';
import { textOf } from '../../../core/fields';
import { ListPlace } from './ListPlace';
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
export function useListPlace(open: OpenLevel): { path: string; list: ListPlace } {
  const path = pathOf(open);
  const [places, setPlaces] = useState(() => [{ path, list: new ListPlace() }]);
  const last = places.at(-1)!;
  if (last.path === path) return last;
  const above = places.filter((one) => one.path !== path && path.startsWith(one.path));
  const place = places.find((one) => one.path === path) ?? { path, list: new ListPlace() };
  setPlaces([...above, place]);
  return place;
}
