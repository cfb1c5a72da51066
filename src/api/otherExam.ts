import type { ApiError } from '../core/requests/types';

/** The failure of a read whose answer belongs to another exam's content than the session's. */
export function otherExamError(
  what: string,
  answered: string | undefined,
  dataName: string,
): ApiError | undefined {
  if (!dataName || !answered || answered === dataName) return undefined;
  const message = `${what} came back for "${answered}" but this session studies "${dataName}"`;
  return { status: 'CUSTOM_ERROR', error: message, data: { message } };
}
