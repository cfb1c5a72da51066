import { useState } from 'react';

/** The state of a list's rows, by their identifiers. */
export type RowStates<State> = Map<string, State>;

/** Like `useState`, but outlasts the row: a long list unmounts rows far from the viewport, even with unsaved text. */
export function useRowState<State>(states: RowStates<State>, row: string, initial: State) {
  const [state, setState] = useState(() => states.get(row) ?? initial);
  function change(part: Partial<State>) {
    // Merged into the map's state, because `state` can be stale in a late change.
    const next = { ...(states.get(row) ?? initial), ...part };
    states.set(row, next);
    setState(next);
  }
  return [state, change] as const;
}
