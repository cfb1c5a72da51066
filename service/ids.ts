import { createHash, randomBytes } from 'node:crypto';

/** 24 hexadecimal digits, like every id that the app meets. */
export const newId = () => randomBytes(12).toString('hex');

export const newToken = () => randomBytes(32).toString('base64url');

/** Tokens are kept only in this form, so that a saved state signs nobody in. */
export const digest = (text: string) => createHash('sha256').update(text).digest('base64url');
