import { pauseClocks } from './watchAppInUse';

let resume: (() => void) | undefined;

/** Pauses the clocks until the first touch. For a start that reopens the last screen: nobody may be looking yet. */
export function pauseClocksUntilTouch(): void {
  resume ??= pauseClocks();
}

function noteTouch(): false {
  resume?.();
  resume = undefined;
  // Leaves the touch to the view under the finger.
  return false;
}

/** For the view around all screens. Screen readers send only clicks, keyboards only keys. */
export const touchProps = {
  onStartShouldSetResponderCapture: noteTouch,
  // In a browser, the only event for a touch in a dialog.
  onPointerDown: noteTouch,
  onClickCapture: noteTouch,
  onKeyDownCapture: noteTouch,
};
