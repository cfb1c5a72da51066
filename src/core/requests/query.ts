type Value = string | number | boolean | null | undefined;

/** Only the parameters that say something; none at all when all are empty, false or 0. */
export function setParams<Name extends string>(
  params: Record<Name, Value>,
): Partial<Record<Name, Value>> | undefined {
  const set = Object.entries<Value>(params).filter(([, value]) => value);
  return set.length ? (Object.fromEntries(set) as Partial<Record<Name, Value>>) : undefined;
}
