import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { tapBeside } from '../../jest/tapBeside';
import { dialog, DialogFailure } from '../core/dialog';
import { DialogHost } from './DialogHost';

const open = (show: () => void) => act(show);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const systemBack = () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');

function deferred() {
  let settle = { resolve: () => {}, reject: () => {} };
  const promise = new Promise<void>((resolve, reject) => (settle = { resolve, reject }));
  return { promise, ...settle };
}

beforeEach(() => {
  dialog.close();
  render(<DialogHost />);
});

test.each([
  { way: 'the cancel button', cancel: () => press('Cancel'), dismissable: false, closes: true },
  { way: 'the close icon', cancel: () => press('Close'), dismissable: true, closes: true },
  { way: 'a tap beside the card', cancel: () => tapBeside(), dismissable: true, closes: true },
  { way: 'a tap beside the card', cancel: () => tapBeside(), dismissable: false, closes: false },
  { way: 'the system back', cancel: systemBack, dismissable: false, closes: true },
])('$way, dismissable: $dismissable → closes: $closes', ({ cancel, dismissable, closes }) => {
  const onCancel = jest.fn();
  open(() => dialog.confirm({ title: 'Leave?', dismissable, onCancel }));
  expect(screen.queryAllByRole('button', { name: 'Close' })).toHaveLength(dismissable ? 1 : 0);
  cancel();
  expect(onCancel).toHaveBeenCalledTimes(closes ? 1 : 0);
  expect(screen.queryAllByText('Leave?')).toHaveLength(closes ? 0 : 1);
});

test.each([
  ['the close icon', () => press('Close'), 'dismiss'],
  ['the system back', systemBack, 'dismiss'],
  ['the other button', () => press('Delete…'), 'cancel'],
])('a dialog whose other button does something: %s', (_, leave, expected) => {
  const reactions: string[] = [];
  const options = {
    onCancel: () => reactions.push('cancel'),
    onDismiss: () => reactions.push('dismiss'),
  };
  open(() => dialog.confirm({ title: 'Try again?', cancelLabel: 'Delete…', ...options }));
  leave();
  expect(reactions).toEqual([expected]);
});

test('screen readers call a dialog without a title by its message', () => {
  open(() => dialog.error('', 'No questions found'));
  expect(screen.UNSAFE_getByType(Modal).props).toMatchObject({
    'aria-label': 'No questions found',
  });
});

test('a new dialog replaces the current one for good', () => {
  const onCancel = jest.fn();
  open(() => dialog.confirm({ title: 'First', onCancel }));
  open(() => dialog.alert('Second', ''));
  expect(screen.queryByText('First')).toBeNull();
  press('OK');
  expect(screen.queryByRole('button')).toBeNull();
  expect(onCancel).not.toHaveBeenCalled();
});

test('a busy dialog ignores presses, and a notice that it opens at the end stays open', async () => {
  const work = deferred();
  const onConfirm = jest.fn(() => work.promise.then(() => dialog.success('Removed', '')));
  const onCancel = jest.fn();
  open(() => dialog.confirm({ title: 'Remove?', onConfirm, onCancel }));
  press('Confirm');
  press('Confirm');
  press('Cancel');
  tapBeside();
  systemBack();
  expect(screen.getByRole('button', { name: 'Confirm', busy: true, disabled: true })).toBeTruthy();
  expect(screen.getByText('Remove?')).toBeTruthy();

  await act(async () => work.resolve());
  expect(screen.getByText('Removed')).toBeTruthy();
  expect(onConfirm).toHaveBeenCalledTimes(1);
  expect(onCancel).not.toHaveBeenCalled();
  press('OK');
  expect(screen.queryByText('Removed')).toBeNull();
});

test('a dialog whose work fails stays open for another try, and can say why', async () => {
  const failing = deferred();
  const onConfirm = jest.fn<unknown, []>().mockReturnValueOnce(failing.promise);
  onConfirm.mockImplementationOnce(() => {
    throw new DialogFailure('The service is away');
  });
  open(() => dialog.confirm({ title: 'Send?', onConfirm }));
  press('Confirm');
  await act(async () => failing.reject());
  press('Confirm');
  expect(screen.getByText('Send?')).toBeTruthy();
  expect(screen.getByText('The service is away')).toBeTruthy();
  press('Confirm');
  expect(onConfirm).toHaveBeenCalledTimes(3);
  expect(screen.queryByText('Send?')).toBeNull();
});
