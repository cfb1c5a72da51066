import { useState } from 'react';
import { filterLists, listsOf, subjectsOf, type Schedule } from './scheduleLists';
import { useScheduleWindow } from './scheduleWindow';

/** The schedule with the user's filters. */
export function useScheduleView(schedule: Schedule = {}, now: number) {
  const { window, chooseWindow } = useScheduleWindow(now);
  const [search, setSearch] = useState('');
  const [chosen, setChosen] = useState<string | null>(null);

  const all = listsOf(schedule);
  const subjects = subjectsOf(all);
  // If the subject's last entry has gone, its filter would hide everything.
  const subject = subjects.some(([name]) => name === chosen) ? chosen : null;
  const days = window?.days ?? null;
  return {
    all,
    visible: filterLists(all, { subject, search, window }),
    /** A new value leads all lists back to their first pages. */
    resetKey: [subject, search, days].join('|'),
    days,
    chooseWindow,
    search,
    setSearch,
    subjects,
    subject,
    /** Choosing the current subject again shows all subjects. */
    chooseSubject: (name: string | null) => setChosen(name === subject ? null : name),
  };
}

export type ScheduleView = ReturnType<typeof useScheduleView>;
