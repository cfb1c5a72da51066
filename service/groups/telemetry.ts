import type { Api } from '../http';
import { readBody } from '../input';
import { refuse } from '../refusal';

/** Nobody here reads events and error reports; tests find them in the log of requests. */
export function addTelemetry(api: Api) {
  for (const [path, list] of [
    ['/track', 'events'],
    ['/client-errors', 'errors'],
  ] as const) {
    api.post(path, async (c) => {
      const body = await readBody(c);
      if (!Array.isArray(body[list])) refuse(400, `Send a list of ${list}.`);
      return c.json({ success: true });
    });
  }
}
