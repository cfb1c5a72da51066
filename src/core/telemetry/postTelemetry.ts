import { API_URL } from '../config';
import { withoutNulls } from '../fields';
import { withTimeout } from '../timeout';
import { currentToken } from '../session/session';

export const PLATFORM = 'android';
export const ANON_ID_KEY = 'analytics.anonId';

/** A request that never ends would hold up every later upload of the run. */
const TIMEOUT_MS = 60_000;

interface TelemetryAnswer {
  /** 0 when no answer arrived. */
  status: number;
  /** The answer's JSON; null when it has none. */
  body: unknown;
}

export const isAccepted = ({ status, body }: TelemetryAnswer): boolean =>
  status >= 200 && status < 300 && (body as { success?: unknown } | null)?.success !== false;

/**
 * Bypasses the request client: telemetry must neither wait for the app's own requests nor affect whether the app
 * counts as online. Never rejects.
 */
export async function postTelemetry(path: string, record: object): Promise<TelemetryAnswer> {
  const token = currentToken();
  try {
    return await withTimeout(TIMEOUT_MS, async (signal) => {
      const response = await fetch(`${API_URL}${path}`, {
        method: 'POST',
        headers: {
          'Content-Type': 'application/json',
          'X-App-Platform': PLATFORM,
          ...(token ? { Authorization: `Bearer ${token}` } : {}),
        },
        credentials: 'include',
        body: JSON.stringify(record),
        signal,
      });
      return {
        status: response.status,
        body: withoutNulls(await response.json().catch(() => null)),
      };
    });
  } catch {
    return { status: 0, body: null };
  }
}
