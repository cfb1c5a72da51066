import { dialog } from '../core/dialog';
import { textOf } from '../core/fields';
import {
  keepUnsent,
  queueOnReturn,
  sendUnsent,
  type UnsentWrite,
} from '../core/offline/unsentWrites';
import { isFinalRefusal } from '../core/requests/describeRequest';
import type { ApiError } from '../core/requests/types';
import { logger } from '../core/telemetry/logger';

// What came of a game, on its way to the service.

const GAME_PATHS = ['/quiz/games/', '/quiz/brain/'];

/** For a write that is dropped: says so if it was a game's, since the phone shows it as played. */
export function noteRefused(url: string, error: ApiError): void {
  if (!GAME_PATHS.some((path) => url.startsWith(path))) return;
  logger.error(`Games: ${url} was not taken`, error);
  dialog.error(
    'Result not saved',
    textOf(error.data?.message) || 'The service did not accept the result of your last game.',
  );
}

/** Nobody waits for it: the phone has a copy, under its own user and exam, until the service has it. */
export async function deliverResult(
  write: UnsentWrite,
  post: () => PromiseLike<{ error?: unknown }>,
): Promise<void> {
  keepUnsent(write, write);
  const error = await sendUnsent(write, async () => (await post()).error as ApiError | undefined);
  if (!error) return;
  if (!isFinalRefusal(error)) return queueOnReturn(write);
  keepUnsent(write, null);
  noteRefused(write.url, error);
}
