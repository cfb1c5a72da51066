/** Moves the phone to another time zone, in a test whose environment is `inZone`. */
export const setZone = (zone: string): void =>
  (globalThis as unknown as { setZone: (zone: string) => void }).setZone(zone);
