/**
 * Checks the text of the sign-in and registration forms and of a new password. Each check of a
 * field returns a message or undefined, and looks for a missing value before a malformed one. The
 * form validators collect these results and drop the undefined ones, so an object without keys
 * means a valid form. `newPasswordError` stands apart: it returns a single string for both inputs.
 */
export type FieldErrors<Name extends string> = Partial<Record<Name, string>>;

const MIN_PASSWORD_LENGTH = 6;

/** Doesn't trim the text: spaces around an address are refused. */
export const isEmail = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

function emailError(email: string) {
  if (!email.trim()) return 'Email is required';
  if (!isEmail(email)) return 'Enter a valid email';
}

function passwordError(password: string) {
  // Trimmed just to find a password of nothing but blanks. The length below counts blanks too: '
  // abcde' has 6 characters and passes.
  if (!password.trim()) return 'Password is required';
  if (password.length < MIN_PASSWORD_LENGTH) return 'At least 6 characters';
}

function confirmError(confirm: string, password: string) {
  if (!confirm) return 'Confirm your password';
  if (confirm !== password) return "Passwords don't match";
}

/** Only the fields that have an error. */
function onlyErrors<Name extends string>(
  errors: Record<Name, string | undefined>,
): FieldErrors<Name> {
  // `check` in `useForm` counts the keys, so a key left with undefined would make a valid form
  // fail.
  const entries = Object.entries(errors).filter(([, error]) => error);
  return Object.fromEntries(entries) as FieldErrors<Name>;
}

export const validateLoginForm = (email: string, password: string) =>
  onlyErrors({ email: emailError(email), password: passwordError(password) });

export const validateRegisterForm = (
  name: string,
  email: string,
  password: string,
  confirm: string,
) =>
  onlyErrors({
    name: name.trim() ? undefined : 'Name is required',
    email: emailError(email),
    password: passwordError(password),
    confirm: confirmError(confirm, password),
  });

/** The error of a new password; empty if it is valid. */
export function newPasswordError(password: string, confirm: string): string {
  if (password !== confirm) return 'Passwords do not match';
  if (password.length < MIN_PASSWORD_LENGTH) return 'Password must be at least 6 characters';
  return '';
}
