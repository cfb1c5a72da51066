/** The choices, in days, for how long ago a question was last answered. */
export const STALENESS_WINDOWS = [
  { value: 3, label: '3 days' },
  { value: 7, label: '1 week' },
  { value: 14, label: '2 weeks' },
  { value: 21, label: '3 weeks' },
  { value: 60, label: '2 months' },
  { value: 90, label: '3 months' },
  { value: 180, label: '6 months' },
  { value: 240, label: '8 months' },
  { value: 365, label: '1 year' },
] as const;

/** 0 stands for any time. */
const STALENESS_VALUES: readonly number[] = [0, ...STALENESS_WINDOWS.map(({ value }) => value)];

export const DEFAULT_POWER_CHECK_DAYS = 90;

export function windowLabel(value: number | string): string {
  const days = Number(value);
  if (days === 0) return 'any time';
  return STALENESS_WINDOWS.find((window) => window.value === days)?.label ?? `${value} days`;
}

/** The stored window; the fallback if there is none, or it is no longer a choice. */
export function storedWindow(stored: string | null | undefined, fallback: number): number {
  // `Number('')` is 0, which would mean any time.
  const days = stored?.trim() ? Number(stored) : NaN;
  return STALENESS_VALUES.includes(days) ? days : fallback;
}
