const silent: (...details: unknown[]) => void = () => {};

/** The app's log. Only errors are written. */
export const logger = {
  log: silent,
  info: silent,
  warn: silent,
  debug: silent,
  time: silent,
  timeEnd: silent,
  error: (...details: unknown[]): void => console.error(...details),
};
