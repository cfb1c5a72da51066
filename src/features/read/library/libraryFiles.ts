import { API_URL } from '../../../core/config';
import { isRecord, trimmedText } from '../../../core/fields';
import { withTimeout } from '../../../core/timeout';
import { noteRequestFailure } from '../../../core/offline/connectivity';
import { path } from '../../../core/requests/path';
import { openLink } from '../../../platform/openLink';

/** The same as for the app's other requests. */
const TIMEOUT_MS = 20_000;

type Failure = { ok: false; message: string };
type DownloadResult = { ok: true } | Failure;
type PreviewLink =
  | { ok: true; viewerUrl: string; url: string; pages: number }
  /** `gone`: the service has lost the file. `unanswered`: the connection may be gone. */
  | (Failure & { gone?: boolean; unanswered?: boolean });

interface Answer {
  isOk: boolean;
  status: number;
  text: string;
}

/** A plain `fetch`, without the app's request cache. Rejects if no answer comes in time. */
export async function getDirectly(address: string, token?: string | null): Promise<Answer> {
  const headers = token ? { Authorization: `Bearer ${token}` } : undefined;
  try {
    return await withTimeout(TIMEOUT_MS, async (signal) => {
      const answer = await fetch(API_URL + address, { headers, signal });
      return { isOk: answer.ok, status: answer.status, text: await answer.text() };
    });
  } catch (error) {
    noteRequestFailure();
    throw error;
  }
}

function readBody(text: string): { message: string; data: Record<string, unknown> } {
  try {
    const body = JSON.parse(text) as { message?: unknown; data?: unknown } | null;
    const data = isRecord(body?.data) ? (body.data as Record<string, unknown>) : {};
    return { message: trimmedText(body?.message), data };
  } catch {
    return { message: '', data: {} };
  }
}

async function askForLink(address: string, token: string | null) {
  const answer = await getDirectly(address, token);
  // Guests may read too, so an expired token is simply left out.
  const { text, ...rest } = answer.status === 401 && token ? await getDirectly(address) : answer;
  return { ...rest, ...readBody(text) };
}

const fail = (message: string): Failure => ({ ok: false, message });

/**
 * Opens the file in the phone's browser, which downloads it. `isWanted` is asked once the link has come: opened later,
 * the browser would cover what the user does by then, such as a test.
 */
export async function downloadLibraryFile(
  id: string,
  token: string | null,
  isWanted: () => boolean,
): Promise<DownloadResult> {
  try {
    const { isOk, message, data } = await askForLink(path`/ebooks/${id}/link`, token);
    if (!isOk) return fail(message || 'Could not prepare the download');
    const url = trimmedText(data.url);
    if (!url) return fail('The server did not return a link');
    if (!isWanted()) return { ok: true };
    return (await openLink(url)) ? { ok: true } : fail('No app on this device can open the file');
  } catch {
    // The error's own message is technical.
    return fail('Could not start the download');
  }
}

/** Gets the address of the page on which the service shows the file. */
export async function previewLibraryFile(id: string, token: string | null): Promise<PreviewLink> {
  const failure = 'Could not open this preview';
  try {
    const answer = await askForLink(path`/ebooks/${id}/preview-link`, token);
    const { isOk, status, message, data } = answer;
    if (!isOk) return { ...fail(message || failure), gone: status === 410 };
    const viewerUrl = trimmedText(data.viewerUrl);
    if (!viewerUrl) return fail('The server did not return a preview');
    return { ok: true, viewerUrl, url: trimmedText(data.url), pages: Number(data.pages) || 0 };
  } catch {
    return { ...fail(failure), unanswered: true };
  }
}
