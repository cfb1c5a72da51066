/** The app's log: only errors are written. */
export const logger = {
  error: (...details: unknown[]): void => console.error(...details),
};
