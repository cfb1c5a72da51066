import { DAY_MS } from '../../../../core/dates';
import { kv } from '../../../../core/kv';
import { recordKey } from '../../../../core/session/ownRecords';

// The service doesn't say when a challenge was created, so the phone that created it stores the time.

const MADE_KEY = 'pl-arena-challenges';
const MAX_STORED = 20;
const OPEN_MS = 7 * DAY_MS;

interface MadeChallenge {
  code: string;
  madeAt: number;
}

const createdHere = () => kv.getRecords<MadeChallenge>(recordKey(MADE_KEY));

export function rememberChallenge(code: string, madeAt = Date.now()): void {
  kv.setJSON(recordKey(MADE_KEY), [{ code, madeAt }, ...createdHere()].slice(0, MAX_STORED));
}

/** When the challenge expires; null if it was created on another phone. */
export function expiryOf(code: string): number | null {
  const made = createdHere().find((one) => one.code === code);
  return made ? made.madeAt + OPEN_MS : null;
}
