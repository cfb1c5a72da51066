import { kv, storage, tryStore } from '../kv';
import { setFirst } from '../offline/expendable';
import { heldUserId } from './session';

/** Without a player's name at its end: so the records of games lay before several could play here. */
const NOBODYS = /^pl-(arena|brain)-[^@]*$/;

let isHandedOver = false;

/** Gives the records without a name to a player, the empty text being a guest. Only the first call does. */
export function handOverRecords(playerId: string): void {
  if (isHandedOver) return;
  isHandedOver = true;
  for (const key of storage.getAllKeys().filter((name) => NOBODYS.test(name))) {
    const text = kv.getString(key) ?? '';
    // First, since a full store may have room for one of the two only.
    kv.delete(key);
    setFirst(`${key}@${playerId}`, text);
  }
}

/** Where the phone keeps a record of whoever is signed in; it goes with the account. */
export function recordKey(name: string): string {
  const playerId = heldUserId();
  tryStore(() => handOverRecords(playerId));
  return `${name}@${playerId}`;
}
