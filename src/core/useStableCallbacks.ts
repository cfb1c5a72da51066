import { useEffect, useState } from 'react';

type Action = (...given: never[]) => void;

function createStable<Actions extends { [Name in keyof Actions]: Action }>(first: Actions) {
  let latest = first;
  const calls = (Object.keys(first) as (keyof Actions)[]).map((name) => [
    name,
    (...given: never[]) => latest[name](...given),
  ]);
  return {
    stable: Object.fromEntries(calls) as Actions,
    follow(actions: Actions) {
      latest = actions;
    },
  };
}

/** Returns the same functions at every render; each calls the latest action. New functions would redraw every row. */
export function useStableCallbacks<Actions extends { [Name in keyof Actions]: Action }>(
  actions: Actions,
): Actions {
  const [{ stable, follow }] = useState(() => createStable(actions));
  useEffect(() => follow(actions));
  return stable;
}
