import { request as sendHttp } from 'node:http';
import { text } from 'node:stream/consumers';

/** The phone's way to a real service, cookies included; the test environment has none of its own. */
export function createPhoneFetch(service: { url: string }) {
  let cookie = '';
  const phoneFetch: typeof fetch = async (input, init) => {
    const request = new Request(input, init);
    const { pathname, search } = new URL(request.url);
    const body = await request.text();
    return new Promise((resolve, reject) => {
      // Node leaves a DELETE's body without a length, which the service then can't read.
      const length = { 'content-length': String(Buffer.byteLength(body)) };
      const headers = { ...Object.fromEntries(request.headers), ...(body && length), cookie };
      const sent = sendHttp(`${service.url}${pathname}${search}`, {
        method: request.method,
        headers,
      });
      sent.on('error', () => reject(new TypeError('Network request failed')));
      sent.on('response', async (answer) => {
        const sentCookie = answer.headers['set-cookie']?.[0]?.split(';')[0];
        if (sentCookie !== undefined && !request.signal.aborted) cookie = sentCookie;
        const status = answer.statusCode ?? 0;
        const received = await text(answer);
        resolve(new Response(received || null, { status, headers: answer.headers as HeadersInit }));
      });
      sent.end(body);
    });
  };
  return phoneFetch;
}
