/*
 * Pins down which message each kind of bad input gets, and that good input gets none. The
 * validators depend on nothing but their arguments, so plain tables of input and expected message
 * are enough. In a table, `undefined` stands for a valid field. `%j` prints the input as JSON,
 * which makes blanks and the line break visible in the test names.
 */
import { newPasswordError, validateLoginForm, validateRegisterForm } from './validation';

test.each([
  ['asha@example.com', undefined],
  ['a@b.c', undefined],
  ['   ', 'Email is required'],
  ['asha@example', 'Enter a valid email'],
  ['asha@.com', 'Enter a valid email'],
  ['asha@example.', 'Enter a valid email'],
  ['asha@@example.com', 'Enter a valid email'],
  [' asha@example.com', 'Enter a valid email'],
  ['asha@example.com\n', 'Enter a valid email'],
])('the email %j: %s', (email, error) => {
  // The password is a valid one, so an error can come from the email alone.
  expect(validateLoginForm(email, 'study-daily')).toEqual(error ? { email: error } : {});
});

test.each([
  [' abcde', undefined],
  ['      ', 'Password is required'],
  ['12345', 'At least 6 characters'],
])('the password %j: %s', (password, error) => {
  expect(validateLoginForm('a@b.c', password)).toEqual(error ? { password: error } : {});
});

test('a registration needs a name and the same password twice, blanks included', () => {
  expect(validateRegisterForm(' ', 'a@b.c', '', '')).toEqual({
    name: 'Name is required',
    password: 'Password is required',
    confirm: 'Confirm your password',
  });
  expect(validateRegisterForm('Asha', 'a@b.c', ' abcde', 'abcde')).toEqual({
    confirm: "Passwords don't match",
  });
});

// The second row is both too short and different: the mismatch is reported first.
test.each([
  ['', '', 'Password must be at least 6 characters'],
  ['a', 'b', 'Passwords do not match'],
  ['      ', '      ', ''],
])('the new password %j, confirmed as %j: %s', (password, confirm, error) => {
  expect(newPasswordError(password, confirm)).toBe(error);
});
