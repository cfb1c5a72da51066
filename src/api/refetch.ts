/**
 * The hook of a query that asks the service again for every new subscriber and argument, and shows
 * the cached answer meanwhile; with a number, only when that answer is older than so many seconds.
 */
export function refetchOnMount<Hook extends (arg: never, options?: never) => unknown>(
  useQuery: Hook,
  ifOlderThan: true | number = true,
): Hook {
  const useFreshQuery = (arg: never, options?: object) =>
    useQuery(arg, { refetchOnMountOrArgChange: ifOlderThan, ...options } as never);
  return useFreshQuery as Hook;
}
