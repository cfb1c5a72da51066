export type Clock = ReturnType<typeof createClock>;

/** The service's only source of the time. Tests set it; it runs on from there. */
export function createClock() {
  let ahead = 0;
  return {
    now: () => Date.now() + ahead,
    set: (moment: Date | string | number) => {
      ahead = new Date(moment).getTime() - Date.now();
    },
    advance: (ms: number) => {
      ahead += ms;
    },
  };
}
