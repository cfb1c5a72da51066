/** What the service answers: "done" unless a body is given, headers if any; or no answer at all. */
type Answer = { status?: number; body?: unknown; headers?: Record<string, string> } | 'unreachable';
type Handler = Answer | ((request: Request) => Answer | Promise<Answer>);

interface SentRequest {
  line: string;
  headers: Headers;
  body: string;
}

/** Stands in for the network: answers by "METHOD /path" and remembers what was sent. */
export function fakeService(answers: Record<string, Handler>) {
  const sent: SentRequest[] = [];
  globalThis.fetch = async (input, init) => {
    const request = input instanceof Request ? input : new Request(input as string, init);
    const { pathname } = new URL(request.url);
    const line = `${request.method} ${pathname.replace(/^\/api/, '')}`;
    sent.push({ line, headers: request.headers, body: await request.clone().text() });
    const handler = answers[line] ?? { status: 404, body: { message: `No answer for ${line}` } };
    const answer = typeof handler === 'function' ? await handler(request) : handler;
    if (answer === 'unreachable') throw new TypeError('Network request failed');
    const { status = 200, headers, body = status === 200 ? { success: true } : undefined } = answer;
    const text = body === undefined ? null : JSON.stringify(body);
    return new Response(text, { status, headers });
  };
  return {
    answers,
    sent,
    lines: () => sent.map((request) => request.line),
    count: (line: string) => sent.filter((request) => request.line === line).length,
  };
}
