import { isRecord } from '../fields';
import type { ApiError, ApiErrorBody, EndpointOptions } from './types';

/**
 * An answer may say nothing, or that it was not done, although its status says it was. Shown, it would
 * read as "nothing there": it counts as a failure of the service. Null when it is an answer.
 */
export function refusalIn(
  data: unknown,
  method: string,
  status = 200,
  { needsData = method === 'GET' }: EndpointOptions = {},
): ApiError | null {
  const isRead = method === 'GET';
  // "Not modified" has its body on the phone, and a change needs none.
  if (status === 304 || (status === 204 && !isRead)) return null;
  if (data === null || data === undefined || data === '') return { status: 500 };
  if (!isRecord(data)) return null;
  if (isRead && !Object.keys(data).length) return { status: 500 };
  const body = data as ApiErrorBody;
  // So comes a set of questions when none match what was asked for.
  const isEmptySet = (body.data as { returned?: unknown } | null | undefined)?.returned === 0;
  if (body.success === false && !isEmptySet) {
    return { status: 500, data: body, isForPeople: true };
  }
  return needsData && body.data === null ? { status: 500 } : null;
}
