/** A copy of the list with another entry at `at`. */
export const replacedAt = <Entry>(list: readonly Entry[], at: number, entry: Entry): Entry[] =>
  list.map((old, index) => (index === at ? entry : old));
