/*
 * Tests the row of social links with its theme button, and the colour rule behind the logos. Each
 * test starts with an emptied store, the light scheme and a freshly rendered row, so the first
 * press of the toggle leads to dark. Spies are restored afterwards, so that a failing store or
 * link doesn't reach the next test.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { Uniwind } from 'uniwind';
import { currentDialog } from '../../core/dialog';
import { storage } from '../../core/kv';
import { getSavedTheme } from '../../ui/theme';
import { SocialLinksRow } from './SocialLinksRow';
import { SOCIAL_ITEMS, socialColor } from './socialItems';

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  storage.clearAll();
  act(() => Uniwind.setTheme('light'));
  render(<SocialLinksRow />);
});
afterEach(() => jest.restoreAllMocks());

test('the toggle changes the scheme and stores it; a second tap returns', () => {
  press('Toggle theme');
  expect([Uniwind.currentTheme, getSavedTheme()]).toEqual(['dark', 'dark']);
  press('Toggle theme');
  expect([Uniwind.currentTheme, getSavedTheme()]).toEqual(['light', 'light']);
});

test('a full store does not hold the scheme back', () => {
  // The error from storing must not reach the press, nor undo the scheme that was set before it.
  jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('QuotaExceededError');
  });
  press('Toggle theme');
  expect(Uniwind.currentTheme).toBe('dark');
});

test('only the black logos change their colour in the dark scheme', () => {
  const changed = SOCIAL_ITEMS.filter((item) => socialColor(item, true) !== item.color);
  expect(changed.map(({ key }) => key)).toEqual(['x', 'threads']);
  expect(SOCIAL_ITEMS.every((item) => socialColor(item, false) === item.color)).toBe(true);
});

test('a link that nothing can open is shown', async () => {
  jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No activity found'));
  press('Telegram');
  // Index 2 has to be the Telegram entry, as the dialog shows the address of the link just
  // pressed.
  const { url } = SOCIAL_ITEMS[2]!;
  await waitFor(() =>
    expect(currentDialog()).toMatchObject({ title: 'Cannot open link', message: url }),
  );
});
