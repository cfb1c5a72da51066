import { useEffect, useState } from 'react';
import type { CategoryTree } from '../../../api/shapes/auth';
import type { Scope } from '../../../api/shapes/common';
import { listOf } from '../../../core/fields';
import { kv, trySet, tryStore } from '../../../core/kv';
import type { StoredKey } from '../../../core/storedKeys';

export interface TrackerSettings {
  dataName: string;
  /** What the user chose; null until then. */
  tab: string | null;
  filter: string;
  openRows: ReadonlySet<string>;
}

const keysOf = (dataName: string) =>
  ({
    tab: `syllabusTracker:${dataName}:tab.v2`,
    filter: `syllabusTracker:${dataName}:filter`,
    openRows: `syllabusTracker:${dataName}:expanded`,
  }) satisfies Record<string, StoredKey>;

function readSettings(dataName: string): TrackerSettings {
  const keys = keysOf(dataName);
  return {
    dataName,
    tab: tryStore(() => kv.getString(keys.tab)),
    filter: tryStore(() => kv.getString(keys.filter)) || 'all',
    openRows: new Set(listOf(tryStore(() => kv.getJSON<string[]>(keys.openRows)))),
  };
}

/** The scope that the card opens on: the chosen one if it has anything, otherwise the subjects. */
export function openTab(chosen: string | null, hasSubjects: boolean, hasExams: boolean): Scope {
  if (chosen === 'exam' && hasExams) return 'exam';
  return hasSubjects ? 'subject' : 'exam';
}

/** Stored for each exam. After a switch, the new exam's settings are read before any are written. */
export function useTrackerSettings(
  dataName: string,
  { subject, exam }: CategoryTree['categories'],
) {
  const [held, setSettings] = useState(() => readSettings(dataName));
  const settings = held.dataName === dataName ? held : readSettings(dataName);
  if (settings !== held) setSettings(settings);

  const { filter, openRows } = settings;
  const tab = openTab(settings.tab, subject.length > 0, exam.length > 0);
  useEffect(() => {
    const keys = keysOf(dataName);
    trySet(keys.tab, tab);
    trySet(keys.filter, filter);
    kv.setJSON(keys.openRows, [...openRows]);
  }, [dataName, tab, filter, openRows]);

  return { tab, filter, openRows, setSettings };
}
