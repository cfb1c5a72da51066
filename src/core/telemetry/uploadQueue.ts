import { kv, tryStore } from '../kv';
import { isOnline, subscribeOnline } from '../offline/connectivity';
import type { StoredKey } from '../storedKeys';
import { isAccepted, postTelemetry } from './postTelemetry';

interface UploadQueueOptions<Item> {
  key: StoredKey;
  path: string;
  /** Further items replace the oldest ones. */
  capacity: number;
  perUpload: number;
  delayMs: number;
  /** The record that carries the items to the service. */
  envelope: (items: Item[]) => object;
}

/**
 * Items that wait on the phone, oldest first, until the service has accepted them. Uploads run one at a time. Items of
 * a failed upload stay queued: a new item, or the return online, starts the next upload.
 */
export function createUploadQueue<Item extends object>(options: UploadQueueOptions<Item>) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isUploading = false;
  /** How many of the oldest items are in flight. A full queue may drop some of them meanwhile. */
  let sentAtFront = 0;

  const read = () => tryStore(() => kv.getRecords<Item>(options.key)) ?? [];

  function write(items: Item[]): void {
    const surplus = Math.max(0, items.length - options.capacity);
    sentAtFront = Math.max(0, sentAtFront - surplus);
    kv.setJSON(options.key, items.slice(surplus));
  }

  function uploadSoon(): void {
    timer ??= setTimeout(() => {
      timer = undefined;
      void upload();
    }, options.delayMs);
  }

  async function upload(): Promise<void> {
    if (isUploading || !isOnline()) return;
    const batch = read().slice(0, options.perUpload);
    if (!batch.length) return;
    isUploading = true;
    sentAtFront = batch.length;
    const answer = await postTelemetry(options.path, options.envelope(batch));
    isUploading = false;
    if (!isAccepted(answer)) return;
    const left = read().slice(sentAtFront);
    kv.setJSON(options.key, left);
    if (left.length) uploadSoon();
  }

  subscribeOnline((online) => {
    if (online) void upload();
  });

  return { read, write, upload, uploadSoon };
}
