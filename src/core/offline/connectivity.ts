import { networkState } from '../../platform/networkState';
import type { NetworkState } from '../../platform/types';
import { API_URL } from '../config';
import { delay, withTimeout } from '../timeout';
import { createListeners } from '../listeners';
import { onForeground } from '../onForeground';

/** In both offline states the service doesn't answer; if "server-unreachable", the device still has a network. */
export type ConnectionState = 'online' | 'device-offline' | 'server-unreachable';

const PING_TIMEOUT_MS = 8_000;
const CONFIRM_DELAY_MS = 1_200;
/** For this long after an answer of the service, the device's claim to be offline is ignored. */
const SUCCESS_GRACE_MS = 60_000;
const ONLINE_POLL_MS = 15_000;
const FIRST_BACKOFF_MS = 6_000;
const MAX_BACKOFF_MS = 60_000;

let state: ConnectionState = 'online';
let started = false;
let backoff = FIRST_BACKOFF_MS;
let lastSuccessAt = 0;
/** Lets a running check see that a request succeeded meanwhile. */
let successCount = 0;
let pollTimer: ReturnType<typeof setTimeout> | undefined;
let runningCheck: Promise<void> | undefined;

const stateListeners = createListeners<[online: boolean]>();
const onlineListeners = createListeners<[online: boolean]>();

export const getConnectionState = (): ConnectionState => state;
export const isOnline = (): boolean => state === 'online';

/** Called on every change of the state, also between the two offline ones. */
export const subscribeOnline = stateListeners.add;
/** Called only when online begins or ends, after everyone who subscribed to the state. */
export const onOnlineChange = onlineListeners.add;

const isWithinGrace = () => Date.now() - lastSuccessAt < SUCCESS_GRACE_MS;

const saysOffline = (device: NetworkState | null): boolean =>
  device?.isConnected === false || device?.isInternetReachable === false;

/**
 * Whether a request sent now can't leave the phone. The state alone doesn't tell: the service may only be slow, or the
 * network back since the last ping.
 */
export const isCutOff = async (): Promise<boolean> =>
  state === 'device-offline' && (await networkState.getState())?.isConnected === false;

function schedulePoll(): void {
  clearTimeout(pollTimer);
  pollTimer = setTimeout(poll, isOnline() ? ONLINE_POLL_MS : backoff);
}

function setState(next: ConnectionState): void {
  if (next === state) return;
  const wasOnline = isOnline();
  state = next;
  stateListeners.call(isOnline());
  if (isOnline() === wasOnline) return;
  if (isOnline()) backoff = FIRST_BACKOFF_MS;
  onlineListeners.call(isOnline());
  if (started) schedulePoll();
}

function noteReachable(): void {
  lastSuccessAt = Date.now();
  setState('online');
}

/** Any answer below 500 shows that the service is reachable, even a 404. */
async function ping(): Promise<boolean> {
  let isSent = false;
  try {
    const { status } = await withTimeout(PING_TIMEOUT_MS, (signal) => {
      const headers = { 'Cache-Control': 'no-cache' };
      const answer = fetch(`${API_URL}/health?ping=${Date.now()}`, { headers, signal });
      isSent = true;
      return answer;
    });
    return status > 0 && status < 500;
  } catch {
    return !isSent; // A ping that was never sent says nothing about the service.
  }
}

async function offlineKind(): Promise<ConnectionState> {
  const device = await networkState.getState();
  return device && !saysOffline(device) ? 'server-unreachable' : 'device-offline';
}

async function check(): Promise<void> {
  const successesBefore = successCount;
  const isOutdated = () => successCount !== successesBefore;

  if (await ping()) return noteReachable();
  if (isOnline()) {
    // One lost answer is common on a phone connection: only a second one in a row counts.
    await delay(CONFIRM_DELAY_MS);
    if (isOutdated()) return;
    if (await ping()) return noteReachable();
  }
  if (isOutdated()) return;
  if (!isOnline()) backoff = Math.min(2 * backoff, MAX_BACKOFF_MS);
  const kind = await offlineKind();
  if (!isOutdated()) setState(kind);
}

/** One check at a time, shared by everything that asks for one. */
function checkReachability(): Promise<void> {
  runningCheck ??= check().finally(() => {
    runningCheck = undefined;
  });
  return runningCheck;
}

/** Saves pings while online: the service is asked only if the device says it is offline. */
async function checkDevice(): Promise<void> {
  if (saysOffline(await networkState.getState())) await checkReachability();
}

function poll(): void {
  pollTimer = undefined;
  if (isOnline() && isWithinGrace()) return schedulePoll();
  void (isOnline() ? checkDevice() : checkReachability()).finally(() => {
    if (pollTimer === undefined) schedulePoll();
  });
}

/**
 * Pings the service. The state may still say "online" for a minute after the connection was lost: too long for
 * callers that are about to delete what only a fresh answer can replace.
 */
export async function confirmOnline(): Promise<boolean> {
  const isReached = await ping();
  if (isReached) noteReachable();
  else noteRequestFailure();
  return isReached;
}

/** For the request client: the service answered. */
export function noteRequestSuccess(): void {
  successCount += 1;
  noteReachable();
}

/** For the request client: no answer of the service arrived. */
export function noteRequestFailure(): void {
  if (isOnline()) void checkReachability();
}

/** Starts watching, for the rest of the run. */
export function initConnectivity(): void {
  if (started) return;
  started = true;
  networkState.onChange((device) => {
    if (saysOffline(device)) {
      if (!isOnline() || !isWithinGrace()) void checkReachability();
    } else if (device.isConnected && !isOnline()) {
      void checkReachability();
    }
  });
  schedulePoll();
  onForeground(() => {
    backoff = FIRST_BACKOFF_MS;
    if (!isOnline()) void checkReachability();
  });
}
