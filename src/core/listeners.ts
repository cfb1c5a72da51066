/** A set of subscribers. An error in one is logged, and the others are still called. */
export function createListeners<Args extends unknown[] = []>() {
  const listeners = new Set<(...args: Args) => void>();
  return {
    /** Returns the function that unsubscribes. */
    add(listener: (...args: Args) => void): () => void {
      // A wrapper of its own, so that a listener subscribed twice is removed once.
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
