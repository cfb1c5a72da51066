interface MountOptions {
  refetchOnMountOrArgChange?: boolean | number;
}

/**
 * The hook of a query that asks the service again for every new subscriber and argument, and shows
 * the cached answer meanwhile; with a number, only when that answer is older than so many seconds.
 */
export function refetchOnMount<Hook extends (arg: never, options?: never) => unknown>(
  useQuery: Hook,
  ifOlderThan: true | number = true,
): Hook {
  const useAny = useQuery as unknown as (arg: unknown, options?: MountOptions) => unknown;
  const useFreshQuery: typeof useAny = (arg, options) =>
    useAny(arg, { refetchOnMountOrArgChange: ifOlderThan, ...options });
  return useFreshQuery as unknown as Hook;
}
