/*
 * Checks that the floating elements stack without overlap, by running their position hooks
 * together in one component, with and without a high bar.
 */
import { renderHook } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import {
  BUTTON_SIZE,
  useButtonsBottom,
  useFloatingTop,
  useHighBar,
  useNoticeBottom,
} from './floatingBottom';

const NOTICE = 32;

test.each([
  ['at the edge of the screen', null],
  ['above a high bar', { height: 160, corners: 108 }],
])('%s, toasts are shown above the notice and the buttons', async (_, bar) => {
  const phone = openStore({});
  const { result } = renderHook(
    () => {
      useHighBar(bar);
      return { notice: useNoticeBottom(true), buttons: useButtonsBottom(), top: useFloatingTop() };
    },
    { wrapper: inScreen(phone).wrapper },
  );
  const { notice, buttons, top } = result.current;
  // With the bar, 72 + (160 + 8 - 72) = 168 plus the bottom inset, so the notice clears its 160.
  expect(notice).toBeGreaterThan(bar?.height ?? 0);
  expect(top).toBeGreaterThanOrEqual(notice + NOTICE);
  expect(top).toBeGreaterThanOrEqual(buttons + BUTTON_SIZE);
  await phone.close();
});
