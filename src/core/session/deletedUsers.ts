/** Users whose accounts were deleted in this run: open screens and late answers store nothing more for them. */
const deleted = new Set<string>();

export const noteDeletedUser = (userId: string) => void deleted.add(userId);
export const isDeletedUser = (userId: string): boolean => deleted.has(userId);
