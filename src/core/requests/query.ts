type Value = string | number | boolean | null | undefined;

/** Only the parameters that say something; none at all when all are empty, false or 0. */
export function setParams<Params extends { [Name in keyof Params]?: Value }>(
  params: Params | void,
): Partial<Params> | undefined {
  const set = Object.entries(params ?? {}).filter(([, value]) => value);
  return set.length ? (Object.fromEntries(set) as Partial<Params>) : undefined;
}
