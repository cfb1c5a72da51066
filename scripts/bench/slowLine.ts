import { once } from 'node:events';
import { createConnection, createServer, type AddressInfo, type Socket } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

const ROUND_TRIP_MS = 1_500;
/** 10 kB/s in each direction, for all requests together. */
const BYTES_PER_MS = 10;
const PACKET = 1_000;
/** After so long without a request, the app has come to rest. */
const REST_MS = 5_000;

/** Gives what lets packets through one after the other, whichever request they belong to. */
function createLane() {
  let freeAt = 0;
  return async (bytes: number) => {
    freeAt = Math.max(freeAt, Date.now()) + bytes / BYTES_PER_MS;
    await wait(freeAt - Date.now());
  };
}

/**
 * A bad, prepaid line in front of the service. It slows and counts what goes to "/api" and back, with a browser's
 * headers; the app's own files pass freely, as a phone has them. Opening a connection takes no time here, and the
 * answers aren't compressed.
 */
export async function openSlowLine(serviceUrl: string) {
  const { hostname: host, port } = new URL(serviceUrl);
  const [up, down] = [createLane(), createLane()];
  const sent = { requests: 0, bytes: 0 };
  let inFlight = 0;
  let restsSince = 0;

  async function connect(phone: Socket) {
    const service = createConnection({ host, port: Number(port) });
    // The phone speaks first, and the service takes one request for each connection.
    let isSlow: boolean | undefined;
    async function carry(from: Socket, to: Socket, passLane: typeof up) {
      for await (const chunk of from as AsyncIterable<Buffer>) {
        if (isSlow === undefined) {
          isSlow = /^\w+ \/api\//.test(chunk.toString('latin1', 0, 20));
          sent.requests += Number(isSlow);
          inFlight += Number(isSlow);
          if (isSlow) await wait(ROUND_TRIP_MS);
        }
        for (let at = 0; at < chunk.length && !to.destroyed; at += PACKET) {
          const packet = chunk.subarray(at, at + PACKET);
          if (isSlow) sent.bytes += packet.length;
          if (isSlow) await passLane(packet.length);
          to.write(packet);
        }
      }
    }
    // When one side hangs up, so does the other; the way back then breaks off.
    await Promise.allSettled([
      carry(phone, service, up).finally(() => service.destroySoon()),
      carry(service, phone, down).finally(() => phone.destroySoon()),
    ]);
    if (!isSlow) return;
    inFlight -= 1;
    restsSince = Date.now();
  }

  const server = createServer((phone) => void connect(phone)).listen(0, 'localhost');
  await once(server, 'listening');

  async function rest() {
    restsSince = Date.now();
    while (inFlight || Date.now() - restsSince < REST_MS) await wait(50);
  }
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    rest,
    /** What an action costs until all is at rest. Its times, in ms, begin with its last tap or key. */
    async measure(action: () => Promise<unknown>, content: () => Promise<unknown>) {
      await rest();
      Object.assign(sent, { requests: 0, bytes: 0 });
      await action();
      const start = Date.now();
      await content();
      const there = Date.now() - start;
      await rest();
      return { ...sent, there, rest: restsSince - start };
    },
    close: () => server.close(),
  };
}
