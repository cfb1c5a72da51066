import { holdClocks } from './followApp';

let letGo: (() => void) | undefined;

/** The app has gone back to where it was left: until somebody touches it, nobody may be there. */
export function awaitTouch(): void {
  letGo ??= holdClocks();
}

function noteTouch(): false {
  letGo?.();
  letGo = undefined;
  // The touch is for whatever lies there.
  return false;
}

/** For the view around all screens. A screen reader clicks without a touch, a keyboard without both. */
export const touchProps = {
  onStartShouldSetResponderCapture: noteTouch,
  // In a browser, nothing else tells of a touch in a dialog.
  onPointerDown: noteTouch,
  onClickCapture: noteTouch,
  onKeyDownCapture: noteTouch,
};
