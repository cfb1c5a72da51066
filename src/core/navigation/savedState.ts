import { DAY_MS } from '../dates';
import { kv, tryStore } from '../kv';

export const NAV_STATE_KEY = 'pl-nav-state-v1';
const MAX_AGE_MS = 7 * DAY_MS;
const MAX_LENGTH = 524_288;
const SIGN_IN = ['Login', 'Register', 'ForgotPassword', 'ResetPassword'];
/** These screens start a run or a game when they are mounted: the app restarts on the screen below them. */
const STARTED_ON_MOUNT = ['RunPlay', 'GamePlay'];
const NEVER_RESTORED = [...SIGN_IN, ...STARTED_ON_MOUNT];

/** The fields that are read here; the navigation library's other fields are stored unchanged. */
export interface NavState {
  routes: NavRoute[];
  index?: number;
}

interface NavRoute {
  name: string;
  params?: object;
  state?: NavState;
}

interface NavStateRecord {
  owner: string;
  savedAt: number;
  state?: NavState;
}

/** `isOver` marks a test that was handed in: restored, it would start again. */
const isRestored = ({ name, params }: NavRoute): boolean =>
  !NEVER_RESTORED.includes(name) && !(params as { isOver?: boolean } | undefined)?.isOver;

/** Removes the routes that are never restored, at any depth. Undefined when no route is left. */
export function sanitizeNavState(state: NavState | null | undefined): NavState | undefined {
  if (!Array.isArray(state?.routes)) return undefined;
  const routes = (state.routes as (NavRoute | null | undefined)[])
    .filter((route): route is NavRoute => !!route && isRestored(route))
    .map(({ state: nested, ...route }) => {
      const kept = sanitizeNavState(nested);
      // The parameters name the tab that was opened first: they would override the current one at a restart.
      return kept ? { ...route, params: undefined, state: kept } : route;
    });
  if (!routes.length) return undefined;
  const last = routes.length - 1;
  const index = typeof state.index === 'number' ? Math.min(state.index, last) : last;
  return { ...state, routes, index };
}

/** Drops the newest screens until the state fits: their parameters can hold whole decks. */
function shortened(state: NavState): NavState | undefined {
  let fit = state;
  while (JSON.stringify(fit).length > MAX_LENGTH) {
    if (fit.routes.length <= 1) return undefined;
    const routes = fit.routes.slice(0, -1);
    fit = { ...fit, routes, index: Math.min(fit.index ?? 0, routes.length - 1) };
  }
  return fit;
}

export function clearNavState(): void {
  tryStore(() => kv.delete(NAV_STATE_KEY));
}

/** Stores the open screens for the next start. `owner` is the user's identifier, empty for a guest. */
export function saveNavState(state: NavState | undefined, owner: string): void {
  const clean = sanitizeNavState(state);
  if (!clean) return clearNavState();
  tryStore(() => {
    const fit = shortened(clean);
    if (fit) kv.setJSON(NAV_STATE_KEY, { owner, savedAt: Date.now(), state: fit });
  });
}

/** The screens that `owner` left open less than seven days ago. Anything older or of another user is deleted. */
export function readNavState(owner: string): NavState | undefined {
  const text = tryStore(() => kv.getString(NAV_STATE_KEY));
  if (!text) return undefined;
  const record = tryStore(() => JSON.parse(text) as NavStateRecord | null);
  if (record && !record.state) return undefined;
  const isFresh = record && Date.now() - Number(record.savedAt) < MAX_AGE_MS;
  if (isFresh && String(record.owner) === owner) return sanitizeNavState(record.state);
  clearNavState();
  return undefined;
}
