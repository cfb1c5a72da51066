type Value = string | number | boolean | null | undefined;

/** Only the parameters that say something; none at all when all are empty, false or 0. */
export function setParams<Params extends { [Name in keyof Params]?: Value }>(
  params: Params | void,
): Partial<Params> | undefined {
  const set = Object.entries(params ?? {}).filter(([, value]) => value);
  return set.length ? (Object.fromEntries(set) as Partial<Params>) : undefined;
}

/** Which part of a long list is asked for. */
export interface Slice {
  limit?: number;
  offset?: number;
}

/** A figure that may come as text; absent when there is none. */
export const numberOf = (value: number | string | null | undefined) =>
  value === null || value === undefined ? undefined : Number(value);

/** Absent when nothing is in it. */
export const filled = <Item>(list: Item[] | undefined) => (list?.length ? list : undefined);
