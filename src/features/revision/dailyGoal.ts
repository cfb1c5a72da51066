import { kv, trySet } from '../../core/kv';

const KEY = 'revision-daily-goal';
const USUAL = 20;
const MOST = 500;

/** How many questions a day the user wants to answer. It belongs to the phone, whoever is signed in. */
export function readDailyGoal(): number {
  const goal = Number(kv.getString(KEY));
  return Number.isFinite(goal) && goal >= 1 ? goal : USUAL;
}

/** Takes what was typed, and gives the goal that it comes to. */
export function saveDailyGoal(entry: string): number {
  const goal = Math.max(1, Math.min(MOST, Number(entry) || USUAL));
  trySet(KEY, String(goal));
  return goal;
}
