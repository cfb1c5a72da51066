/** A set of subscribers. An error in one is logged, and the others are still called. */
export function createListeners<Args extends unknown[] = []>() {
  const listeners = new Set<(...args: Args) => void>();
  return {
    /** Returns the function that unsubscribes. */
    add(listener: (...args: Args) => void): () => void {
      // Wrapped, so that a listener that was added twice is removed only once.
      const entry = (...args: Args) => listener(...args);
      listeners.add(entry);
      return () => void listeners.delete(entry);
    },
    call(...args: Args): void {
      for (const listener of [...listeners]) {
        try {
          listener(...args);
        } catch (error) {
          console.error(error);
        }
      }
    },
  };
}
