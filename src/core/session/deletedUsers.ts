/**
 * Whose accounts were deleted in this run. Open screens and late answers may still have something of
 * theirs to keep: it is dropped.
 */
const deleted = new Set<string>();

export const noteDeletedUser = (userId: string) => void deleted.add(userId);
export const isDeletedUser = (userId: string): boolean => deleted.has(userId);
