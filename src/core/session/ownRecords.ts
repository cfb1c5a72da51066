import { currentUserId } from './session';

/** The key for a record of the current user, which is deleted with the account. */
export const recordKey = (name: string): string => `${name}@${currentUserId()}`;
