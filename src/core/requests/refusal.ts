import { isRecord } from '../fields';
import type { ApiError, ApiErrorBody, EndpointOptions } from './types';

/**
 * To a read, the service may answer 200 and send nothing, or `success: false`. Shown, that would look like an empty
 * list: it counts as a failure. Null for a real answer.
 */
export function refusalIn(
  data: unknown,
  status = 200,
  { needsData = true }: EndpointOptions = {},
): ApiError | null {
  // The body is on the phone.
  if (status === 304) return null;
  if (data === null || data === undefined || data === '') return { status: 500 };
  if (!isRecord(data)) return null;
  if (!Object.keys(data).length) return { status: 500 };
  const body = data as ApiErrorBody;
  // `success: false` also comes with a set of questions when none match the filters.
  const isEmptySet = (body.data as { returned?: unknown } | null | undefined)?.returned === 0;
  if (body.success === false && !isEmptySet) {
    return { status: 500, data: body, isForPeople: true };
  }
  return needsData && body.data === null ? { status: 500 } : null;
}
