import { createListeners } from './listeners';

/** The app has gone back to where it was left, and nobody has touched it since. */
let isAwaited = false;
const listeners = createListeners();

export const isTouchAwaited = () => isAwaited;
export const onFirstTouch = listeners.add;

export function awaitTouch(): void {
  isAwaited = true;
}

function noteTouch(): false {
  if (isAwaited) {
    isAwaited = false;
    listeners.call();
  }
  // The touch is for whatever lies there.
  return false;
}

/** For the view around all screens. A screen reader clicks without a touch, a keyboard without both. */
export const touchProps = {
  onStartShouldSetResponderCapture: noteTouch,
  onClickCapture: noteTouch,
  onKeyDownCapture: noteTouch,
};
