import { View, type PointerEvent as TouchEvent } from 'react-native';
import type { ScrubArea as ScrubAreaType } from './scrubTypes';

export const ScrubArea: ScrubAreaType = ({ onTouch, children }) => {
  function follow({ currentTarget, nativeEvent }: TouchEvent) {
    const area = currentTarget as unknown as HTMLElement;
    onTouch(nativeEvent.clientX - area.getBoundingClientRect().left);
  }
  return (
    <View
      // The browser cancels pointer events once the finger scrolls the page.
      className="touch-pan-y select-none"
      onPointerDown={(event) => {
        const area = event.currentTarget as unknown as HTMLElement;
        area.setPointerCapture(event.nativeEvent.pointerId);
        follow(event);
      }}
      onPointerMove={(event) => {
        if (event.nativeEvent.buttons) follow(event);
      }}
    >
      {children}
    </View>
  );
};
