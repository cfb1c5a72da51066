/*
 * Keeps the tracker's tab, filter and open rows in the key-value store, under keys that carry the
 * data name. They are read during render, at first and whenever the name changes. Effects write
 * the filter and the open rows back, while the tab is written only through storeTab.
 */
import { useEffect, useState } from 'react';
import type { Scope } from '../../api/shapes/common';
import { listOf } from '../../core/fields';
import { kv, tryStore } from '../../core/kv';

export interface TrackerSettings {
  /**
   * The name these values were read for, by which the hook notices that they belong to another
   * one.
   */
  dataName: string;
  /** What the user chose; null until then. */
  tab: string | null;
  filter: string;
  openRows: ReadonlySet<string>;
}

const keysOf = (dataName: string) => ({
  tab: `syllabusTracker:${dataName}:tab.v2`,
  filter: `syllabusTracker:${dataName}:filter`,
  openRows: `syllabusTracker:${dataName}:expanded`,
});

function readSettings(dataName: string): TrackerSettings {
  const keys = keysOf(dataName);
  return {
    dataName,
    tab: tryStore(() => kv.getString(keys.tab)),
    filter: tryStore(() => kv.getString(keys.filter)) || 'all',
    openRows: new Set(listOf(tryStore(() => kv.getJSON<string[]>(keys.openRows)))),
  };
}

export function storeTab(dataName: string, tab: Scope): void {
  tryStore(() => kv.set(keysOf(dataName).tab, tab));
}

/** Kept once per data name. After a change of it, the new settings are read before any is written. */
export function useTrackerSettings(dataName: string) {
  const [held, setSettings] = useState(() => readSettings(dataName));
  // Setting state during render makes React render again before the effects run, so the old filter
  // isn't stored under the new name.
  const settings = held.dataName === dataName ? held : readSettings(dataName);
  if (settings !== held) setSettings(settings);

  const { filter, openRows } = settings;
  useEffect(() => {
    tryStore(() => kv.set(keysOf(dataName).filter, filter));
  }, [dataName, filter]);
  useEffect(() => {
    // JSON has no sets, so an array is stored and readSettings builds the set again.
    kv.setJSON(keysOf(dataName).openRows, [...openRows]);
  }, [dataName, openRows]);

  return [settings, setSettings] as const;
}
