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

/** Gives the same functions at every drawing, each doing what the latest one does: new ones would draw every row again. */
export function useStable<Actions extends { [Name in keyof Actions]: Action }>(
  actions: Actions,
): Actions {
  const [{ stable, follow }] = useState(() => keeper(actions));
  useEffect(() => follow(actions));
  return stable;
}
