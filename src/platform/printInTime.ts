const MOST_SECONDS = 15;

/** In steps: on return from the background, a single overdue timer would fire before the answers are read. */
async function timeIsOver(): Promise<undefined> {
  for (let seconds = 0; seconds < MOST_SECONDS; seconds++) {
    await new Promise((resolve) => setTimeout(resolve, 1_000));
  }
}

/**
 * Waits for a page with its pictures, but no longer than 15 seconds: a single one that never arrives would hold it up
 * for good. Undefined once the time is over.
 */
export const inTime = <Page>(loading: Promise<Page>): Promise<Page | undefined> =>
  Promise.race([loading, timeIsOver()]);
