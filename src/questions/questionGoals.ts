import { useSyncExternalStore } from 'react';
import { kv, trySet } from '../core/kv';
import { createListeners } from '../core/listeners';
import type { StoredKey } from '../core/storedKeys';

// How many questions the user wants to answer. The goals belong to the phone, not to who is signed in.

const DAILY = 'revision-daily-goal';
const USUAL = 20;
const MOST = 500;

const WEEKLY = 'pl-study-plan-weekly-goal-v1';

const listeners = createListeners();

function save(key: StoredKey, goal: number): void {
  trySet(key, String(goal));
  listeners.call();
}

export function readDailyGoal(): number {
  const goal = Number(kv.getString(DAILY));
  return Number.isFinite(goal) && goal >= 1 ? goal : USUAL;
}

/** Saves what was typed, or the usual goal if that is no number. */
export const saveDailyGoal = (entry: string): void =>
  save(DAILY, Math.max(1, Math.min(MOST, Number(entry) || USUAL)));

/** 0 when no weekly goal is set. */
export function readWeeklyGoal(): number {
  const goal = parseInt(kv.getString(WEEKLY) ?? '', 10);
  return goal > 0 ? goal : 0;
}

export const saveWeeklyGoal = (goal: number): void => save(WEEKLY, goal);

/** The daily number of questions in the study plan, for days whose chapters don't set one. */
export function readPlanQuestionTarget(): number {
  const weekly = readWeeklyGoal();
  return weekly ? Math.round(weekly / 7) : readDailyGoal();
}

/** The goal that `read` returns, kept up to date when another screen changes it. */
export const useGoal = (read: () => number): number => useSyncExternalStore(listeners.add, read);
