import { kv } from '../src/core/kv';
import { followSession } from '../src/core/offline/writeQueue';

/** Nothing waits to be sent any more, and nobody waits to send it. */
export function emptyQueue(): void {
  kv.delete('offline.queue.v1');
  followSession();
}
