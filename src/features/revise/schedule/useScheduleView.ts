import { useState } from 'react';
import { filterLists, listsOf, subjectsOf, type Schedule } from './scheduleLists';
import { useScheduleWindow } from './scheduleWindow';

/** The schedule as its user has filtered it. */
export function useScheduleView(schedule: Schedule = {}, now: number) {
  const { window, chooseWindow } = useScheduleWindow(now);
  const [search, setSearch] = useState('');
  const [chosen, setChosen] = useState<string | null>(null);

  const all = listsOf(schedule);
  const subjects = subjectsOf(all);
  // Its last entry may have gone: everything would stay hidden.
  const subject = subjects.some(([name]) => name === chosen) ? chosen : null;
  const days = window?.days ?? null;
  return {
    all,
    visible: filterLists(all, { subject, search, window }),
    /** Another one leads back to the first pages. */
    resetKey: [subject, search, days].join('|'),
    days,
    chooseWindow,
    search,
    setSearch,
    subjects,
    subject,
    /** The chosen one, pressed again, stands for all. */
    chooseSubject: (name: string | null) => setChosen(name === subject ? null : name),
  };
}

export type ScheduleView = ReturnType<typeof useScheduleView>;
