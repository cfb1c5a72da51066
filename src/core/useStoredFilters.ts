import { useEffect, useState } from 'react';
import { kv, tryStore } from './kv';
import type { StoredKey } from './storedKeys';

/** Each stored filter whose type matches its default; the default for any other. */
function readFilters<Filters extends object>(key: StoredKey, defaults: Filters): Filters {
  const stored = tryStore(() => kv.getJSON<Record<string, unknown>>(key)) ?? {};
  const read = Object.entries(defaults).map(([name, value]): [string, unknown] => {
    const kept = stored[name];
    return [name, kept !== '' && typeof kept === typeof value ? kept : value];
  });
  return Object.fromEntries(read) as Filters;
}

/** The filters of a screen, stored on the phone. */
export function useStoredFilters<Filters extends object>(key: StoredKey, defaults: Filters) {
  const [filters, setFilters] = useState(() => readFilters(key, defaults));
  useEffect(() => {
    kv.setJSON(key, filters);
  }, [key, filters]);
  return [filters, setFilters] as const;
}
