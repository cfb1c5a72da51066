import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Where on the screen the keyboard begins; null while it is closed, and always in a browser. */
export function useKeyboardTop(): number | null {
  // It may still be open from the screen below, and then nothing more is told about it.
  const [top, setTop] = useState(() =>
    Keyboard.isVisible() ? (Keyboard.metrics()?.screenY ?? null) : null,
  );
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
        setTop(endCoordinates.screenY),
      ),
      Keyboard.addListener('keyboardDidHide', () => setTop(null)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return top;
}
