import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** The keyboard's upper edge on the screen; null while it is closed, and always in a browser. */
export function useKeyboardTop(): number | null {
  // The keyboard may still be open from the previous screen: no event reports that.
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
