import { Platform } from 'react-native';
import { APP_VERSION_NAME } from '../config';
import { kv, tryStore } from '../kv';
import { logger } from './logger';
import { ANON_ID_KEY, PLATFORM } from './postTelemetry';
import { createUploadQueue } from './uploadQueue';

interface ClientErrorReport {
  name: string;
  message: string;
  stack: string;
  componentStack: string;
  source: string;
  route: string;
  /** How often the error happened while its report was queued. */
  count: number;
  /** When the error last happened. */
  at: number;
}

interface ReportOptions {
  /** Who caught it: "boundary", "unhandled" or the caller's own word. */
  source?: string;
  componentStack?: string;
  route?: string;
  /** The app is about to end: there is no time to wait for more. */
  isFatal?: boolean;
}

const MAX_COUNT = 100;
const MAX_NEW_PER_RUN = 25;
const MAX_ROUTE_LENGTH = 200;
/** A lost connection is no fault of the app. Each runtime has its own words for it. */
const IGNORED = /network request failed|fetch failed|failed to fetch|aborted|aborterror/i;

let currentRoute = '';
let newInThisRun = 0;

const anonId = tryStore(() => kv.getString(ANON_ID_KEY));

const queue = createUploadQueue<ClientErrorReport>({
  key: 'errors.queue.v1',
  path: '/client-errors',
  capacity: 20,
  perUpload: 20,
  delayMs: 5_000,
  envelope: (errors) => ({ anonId, platform: PLATFORM, appVersion: APP_VERSION_NAME, errors }),
});

/** Anything can be thrown, not only errors. */
function describe(thrown: unknown): Pick<ClientErrorReport, 'name' | 'message' | 'stack'> {
  const error = thrown instanceof Error ? thrown : null;
  const type = (thrown as { constructor?: { name?: string } } | null | undefined)?.constructor
    ?.name;
  const message = error?.message || String(thrown ?? '');
  return {
    name: (error?.name || type || 'Error').slice(0, 120),
    message: message === '[object Object]' ? '' : message.slice(0, 1_000),
    stack: (error?.stack ?? '').slice(0, 6_000),
  };
}

function addReport(thrown: unknown, options: ReportOptions): void {
  const { name, message, stack } = describe(thrown);
  if ((!message && !stack) || IGNORED.test(message)) return;
  const source = options.source || 'unhandled';
  const route = (options.route ?? currentRoute).slice(0, MAX_ROUTE_LENGTH);
  const at = Date.now();

  const reports = queue.read();
  const same = reports.find(
    (held) =>
      held.name === name &&
      held.message === message &&
      held.source === source &&
      held.route === route,
  );
  if (same) {
    same.count = Math.min(same.count + 1, MAX_COUNT);
    same.at = at;
    queue.write(reports);
    return;
  }

  if (newInThisRun >= MAX_NEW_PER_RUN) return;
  newInThisRun += 1;
  const componentStack = (options.componentStack ?? '').slice(0, 4_000);
  queue.write([...reports, { name, message, stack, componentStack, source, route, count: 1, at }]);
  if (options.isFatal) flushErrorReports();
  else queue.uploadSoon();
}

/** Tells the service of an error that nothing handled. Never throws. */
export function reportError(thrown: unknown, options: ReportOptions = {}): void {
  try {
    addReport(thrown, options);
  } catch {
    // Reporting must not add an error of its own.
  }
}

/** The route that reports name as the error's location. */
export function setErrorRoute(name?: string): void {
  currentRoute = (name ?? '').slice(0, MAX_ROUTE_LENGTH);
}

export function flushErrorReports(): void {
  void queue.upload();
}

function onUncaught(error: unknown, isFatal: boolean): void {
  logger.error('[globalErrorHandler]', isFatal ? 'FATAL' : 'non-fatal', error);
  reportError(error, { source: 'unhandled', isFatal });
}

let isInstalled = false;

/** Sends the reports left over from earlier runs, and reports uncaught errors from now on. */
export function initGlobalErrorHandler(): void {
  if (isInstalled) return;
  isInstalled = true;
  flushErrorReports();
  if (Platform.OS === 'web') {
    window.addEventListener('error', ({ error, message }) => onUncaught(error ?? message, false));
    window.addEventListener('unhandledrejection', ({ reason }) => onUncaught(reason, false));
    return;
  }
  const platformHandler = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error: unknown, isFatal) => {
    onUncaught(error, Boolean(isFatal));
    platformHandler(error, isFatal);
  });
}
