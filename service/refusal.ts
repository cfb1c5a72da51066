import type { ContentfulStatusCode } from 'hono/utils/http-status';

export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    message: string,
  ) {
    super(message);
  }
}

/**
 * Ends a request with a sentence. People read it word for word only when the status is 400 and it
 * doesn't speak of tokens, sessions or things "not found": those the app words itself.
 */
export function refuse(status: ContentfulStatusCode, message: string): never {
  throw new Refusal(status, message);
}

export const refuseUnknown = () => refuse(404, 'There is no such item.');
