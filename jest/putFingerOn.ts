import { fireEvent } from '@testing-library/react-native';

/** Begins a press. Returns the function that lifts the finger. */
export function putFingerOn(element: Parameters<typeof fireEvent>[0]): () => void {
  const touch = { nativeEvent: {}, persist() {}, currentTarget: { measure() {} } };
  fireEvent(element, 'responderGrant', touch);
  return () => fireEvent(element, 'responderRelease', touch);
}
