/*
 * Renders the invitation for challenges of different ages and checks both its sentence and whether
 * the code is still on screen. Storage is emptied before each case, so no creation time is left
 * over from the one before.
 */
import { render, screen } from '@testing-library/react-native';
import { storage } from '../../../../core/kv';
import { rememberChallenge } from './expiry';
import { InviteOpponent } from './InviteOpponent';

const DAY = 24 * 60 * 60 * 1000;

beforeEach(() => storage.clearAll());

test.each([
  ['of today', 0, /it is good until \w+/, true],
  ['almost a week old', 6.9, /it is good until \w+/, true],
  ['eight days old', 8, /has expired/, false],
  ['made on another phone', null, /good for 7 days from its start/, true],
])('a challenge %s', (_, days, text, isOpen) => {
  // For null nothing is stored, so the expiry is unknown and the code stays. At 6.9 days a tenth
  // of a day is left of the 7; at 8 the challenge is a day past its end.
  if (days !== null) rememberChallenge('7K3PQM', Date.now() - days * DAY);
  const props = { label: 'Survival', accent: '#0ea5e9', isChecking: false };
  render(<InviteOpponent code="7K3PQM" {...props} onCheck={jest.fn()} showToast={jest.fn()} />);
  expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByText('7K3PQM') !== null).toBe(isOpen);
});
