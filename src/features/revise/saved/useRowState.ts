import { useState } from 'react';

/** What the rows of one list hold, by row. */
export type RowStates<State> = Map<string, State>;

/**
 * State of one row that outlives its drawing: a long list lets go of rows that are far from the screen,
 * and a note half typed must not go with them.
 */
export function useRowState<State>(states: RowStates<State>, row: string, initial: State) {
  const [state, setState] = useState(() => states.get(row) ?? initial);
  function change(part: Partial<State>) {
    // From the map, so that a change that comes late doesn't bring old fields back.
    const next = { ...(states.get(row) ?? initial), ...part };
    states.set(row, next);
    setState(next);
  }
  return [state, change] as const;
}
