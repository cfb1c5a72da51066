import { useEffect, useState } from 'react';

type Action = (...given: never[]) => void;

function keeper<Actions extends { [Name in keyof Actions]: Action }>(first: Actions) {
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

/** The same functions at every drawing, for new ones would draw every row again; each does what it now should. */
export function useStable<Actions extends { [Name in keyof Actions]: Action }>(
  actions: Actions,
): Actions {
  const [{ stable, follow }] = useState(() => keeper(actions));
  useEffect(() => follow(actions));
  return stable;
}
