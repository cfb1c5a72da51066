import { once } from 'node:events';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createAdaptorServer } from '@hono/node-server';
import type { Hono } from 'hono';
import { createApp } from './api';
import { createBank, emptyBank, type Bank, type ExamContent } from './bank';
import { createClock } from './clock';
import { library } from './content/library';
import { dataSets, type DataName } from './data/sets';
import { createFaults } from './faults';
import type { Env } from './http';
import { createRequestLog } from './requestLog';
import { addSite } from './site';
import { emptyState } from './state';
import { createSaver, readState } from './stateFile';
import { addWeb } from './web';

export interface ServiceOptions {
  /** A free one when absent. */
  port?: number;
  data?: DataName;
  /** Keeps the state between runs; in memory only when absent. */
  stateFile?: string;
  /** The folder of the browser build, when it is served too. */
  webRoot?: string;
  /** A sign-in ends the user's other sessions. */
  oneSessionPerUser?: boolean;
  /** Answers as another service might: see `otherForms`. */
  hasOtherForms?: boolean;
  /** Gets what would otherwise go out by mail. */
  print?: (line: string) => void;
}

export type Service = Awaited<ReturnType<typeof startService>>;

export async function startService({
  port = 0,
  data = 'demo',
  stateFile,
  webRoot,
  oneSessionPerUser = false,
  hasOtherForms = false,
  print = () => {},
}: ServiceOptions = {}) {
  const clock = createClock();
  const { accounts, fill, content = () => library } = dataSets[data];
  const banks = new Map<string, Bank>();
  const publish = (exams: ExamContent[]) => {
    for (const each of exams) banks.set(each.exam.dataName, createBank(each));
  };
  publish(content());
  const bankOf = (dataName: string) => banks.get(dataName) ?? emptyBank();
  const saved = stateFile ? readState(stateFile) : undefined;
  const state = saved ?? emptyState();
  if (!saved) fill(state, clock.now(), bankOf);
  const saver = stateFile ? createSaver(stateFile, state) : undefined;

  const faults = createFaults();
  const requests = createRequestLog();
  const app = createApp({
    backend: { state, clock, bankOf, oneSessionPerUser, hasOtherForms, print },
    faults,
    requests,
    changed: () => saver?.changed(),
  });
  addSite(app);
  if (webRoot) addWeb(app, webRoot);

  let server = await listen(app, port);
  const { port: ownPort } = server.address() as AddressInfo;

  return {
    url: `http://localhost:${ownPort}`,
    accounts,
    state,
    clock,
    faults,
    requests: requests.entries,
    /** Replaces the content of these exams. What gets another title gets other ids, too. */
    publish,
    /** From here on connections are refused, until it is started again. */
    async stop() {
      saver?.flush();
      if (!server.listening) return;
      const closed = once(server, 'close');
      server.close();
      server.closeAllConnections();
      await closed;
    },
    /** Opens the same address again, with the state as it was. */
    async start() {
      if (!server.listening) server = await listen(app, ownPort);
    },
  };
}

async function listen(app: Hono<Env>, port: number): Promise<Server> {
  const server = createAdaptorServer({ fetch: app.fetch }) as Server;
  // A browser silently repeats a request when a connection it used before breaks, so a refused
  // request would arrive after all. Each one gets a connection of its own.
  server.maxRequestsPerSocket = 1;
  server.listen(port, 'localhost');
  await once(server, 'listening');
  return server;
}
