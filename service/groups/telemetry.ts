import { z } from 'zod';
import type { Api } from '../http';
import { readBody } from '../input';

/** Nobody here reads events and error reports; tests find them in the log of requests. */
export function addTelemetry(api: Api) {
  for (const [path, list] of [
    ['/track', 'events'],
    ['/client-errors', 'errors'],
  ] as const) {
    api.post(path, async (c) => {
      await readBody(c, z.object({ [list]: z.array(z.unknown()) }));
      return c.json({ success: true });
    });
  }
}
