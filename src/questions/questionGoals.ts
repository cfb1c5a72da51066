import { useSyncExternalStore } from 'react';
import { kv, trySet } from '../core/kv';
import { createListeners } from '../core/listeners';

// How many questions the user wants to answer. Goals belong to the phone, whoever is signed in.

const DAILY = 'revision-daily-goal';
const USUAL = 20;
const MOST = 500;

const WEEKLY = 'pl-study-plan-weekly-goal-v1';

const listeners = createListeners();

function save(key: string, goal: number): void {
  trySet(key, String(goal));
  listeners.call();
}

export function readDailyGoal(): number {
  const goal = Number(kv.getString(DAILY));
  return Number.isFinite(goal) && goal >= 1 ? goal : USUAL;
}

/** Takes what was typed. */
export const saveDailyGoal = (entry: string): void =>
  save(DAILY, Math.max(1, Math.min(MOST, Number(entry) || USUAL)));

/** 0 when there is none. */
export function readWeeklyGoal(): number {
  const goal = parseInt(kv.getString(WEEKLY) ?? '', 10);
  return goal > 0 ? goal : 0;
}

export const saveWeeklyGoal = (goal: number): void => save(WEEKLY, goal);

/** How many questions a day of the study plan asks for where its chapters don't say. */
export function readPlanQuestionTarget(): number {
  const weekly = readWeeklyGoal();
  return weekly ? Math.round(weekly / 7) : readDailyGoal();
}

/** One of the goals, also after another screen has changed it. */
export const useGoal = (read: () => number): number => useSyncExternalStore(listeners.add, read);
