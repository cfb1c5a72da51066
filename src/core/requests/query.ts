type Value = string | number | boolean | null | undefined;

/** Drops parameters that are empty, false or 0; undefined when none is left. */
export function nonEmpty<Params extends { [Name in keyof Params]?: Value }>(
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

/** The service may send a figure as text. */
export const numberOf = (value: number | string | null | undefined) =>
  value === null || value === undefined ? undefined : Number(value);

/** Undefined for an empty list, which is then left out of the request. */
export const filled = <Item>(list: Item[] | undefined) => (list?.length ? list : undefined);
