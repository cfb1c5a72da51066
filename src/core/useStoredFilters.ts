import { useEffect, useState } from 'react';
import { kv, tryStore } from './kv';

/** What was stored, where it is of the right kind; the defaults otherwise. */
function readFilters<Filters extends object>(key: string, defaults: Filters): Filters {
  const stored = tryStore(() => kv.getJSON<Record<string, unknown>>(key)) ?? {};
  const read = Object.entries(defaults).map(([name, value]): [string, unknown] => {
    const held = stored[name];
    return [name, held !== '' && typeof held === typeof value ? held : value];
  });
  return Object.fromEntries(read) as Filters;
}

/** The filters of a screen, as they were left. */
export function useStoredFilters<Filters extends object>(key: string, defaults: Filters) {
  const [filters, setFilters] = useState(() => readFilters(key, defaults));
  useEffect(() => {
    kv.setJSON(key, filters);
  }, [key, filters]);
  return [filters, setFilters] as const;
}
