import { fireEvent } from '@testing-library/react-native';

type Control = Parameters<typeof fireEvent.press>[0];

// Touches have the clock of `performance.now`.
let time = performance.now();

/**
 * A finger's tap, by default long after all that has happened. All hit one spot of the screen; a mere `fireEvent.press` has
 * none, like a key, and always counts.
 */
export function tap(control: Control, msAfterLast = 3_600_000): void {
  time += msAfterLast;
  fireEvent.press(control, { nativeEvent: { pageX: 180, pageY: 400, timestamp: time } });
}

/** `find` gives what lies under the finger: the first tap may have changed that. */
export function doubleTap(find: () => Control): void {
  tap(find());
  tap(find(), 150);
}
