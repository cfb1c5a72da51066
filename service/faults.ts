import { setTimeout as wait } from 'node:timers/promises';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { createMiddleware } from 'hono/factory';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import { apiPath, type Env } from './http';

export interface Fault {
  /** As after "/api"; a "*" at the end stands for any rest. */
  path: string;
  /** Any method when absent. */
  method?: string;
  /** Meets only requests with these words in their body. */
  holds?: string;
  /** How many requests it meets; all of them, until it is removed, when absent. */
  times?: number;
  /** Breaks the connection without an answer. */
  refuse?: boolean;
  /** The same, after it has done what was asked. */
  loseAnswer?: boolean;
  /** A slow connection: who hangs up meanwhile was never heard. Alone, the answer then is as usual. */
  delayMs?: number;
  status?: number;
  message?: string;
}

export type Faults = ReturnType<typeof createFaults>;

export function createFaults() {
  let faults: Fault[] = [];
  const remove = (fault: Fault) => {
    faults = faults.filter((other) => other !== fault);
  };

  const middleware = createMiddleware<Env>(async (c, next) => {
    const path = apiPath(c);
    const body = await c.req.text();
    const fault = faults.find(
      (each) => meets(each, c.req.method, path) && body.includes(each.holds ?? ''),
    );
    if (!fault) return next();
    if (fault.times !== undefined && --fault.times === 0) remove(fault);

    if (fault.delayMs) await wait(fault.delayMs);
    if (c.env.outgoing.destroyed) return RESPONSE_ALREADY_SENT;
    if (fault.loseAnswer) await next();
    if (fault.refuse || fault.loseAnswer) {
      c.env.outgoing.destroy();
      return RESPONSE_ALREADY_SENT;
    }
    if (!fault.status) return next();
    const message = fault.message ?? 'This answer was asked for.';
    return c.json({ success: false, message }, fault.status as ContentfulStatusCode);
  });

  return {
    middleware,
    /** Returns the way to remove it. */
    add(fault: Fault) {
      const own = { ...fault };
      faults.push(own);
      return () => remove(own);
    },
    clear() {
      faults = [];
    },
  };
}

function meets({ path, method }: Fault, askedMethod: string, askedPath: string): boolean {
  // A browser's own preflight is no request of the app.
  if (askedMethod === 'OPTIONS' || (method && method !== askedMethod)) return false;
  return path.endsWith('*') ? askedPath.startsWith(path.slice(0, -1)) : askedPath === path;
}

const FAULT_TEXT = /^(?:(GET|POST|PUT|PATCH|DELETE) )?(\/[^=]*|\*)=(?:(\d+)x )?(.+)$/;

/** Reads "/todos=refuse", "GET /todos=delay 3000", "*=503" or "/todos=2x 400 A sentence". */
export function parseFault(text: string): Fault {
  const [, method, path, times, effect] = FAULT_TEXT.exec(text) ?? [];
  if (path && effect) {
    const base = { path, method, times: times ? Number(times) : undefined };
    const delay = /^delay (\d+)$/.exec(effect)?.[1];
    const [, status, message] = /^([2-5]\d\d)(?: (.+))?$/.exec(effect) ?? [];
    if (effect === 'refuse') return { ...base, refuse: true };
    if (delay) return { ...base, delayMs: Number(delay) };
    if (status) return { ...base, status: Number(status), message };
  }
  throw new Error(
    `"${text}" is no fault. Write for instance "/todos=refuse", "GET /todos=delay 3000", ` +
      '"*=503" or "/todos=2x 400 A sentence".',
  );
}
