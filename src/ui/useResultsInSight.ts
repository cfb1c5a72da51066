import { useRef } from 'react';
import { Keyboard, TextInput, type FocusEvent, type HostInstance, type View } from 'react-native';

/** With less room between a search field and the keyboard, people wouldn't see what they find. */
const LEAST_ROOM = 200;
const SPACE_ABOVE = 12;

/** The inputs of all search fields that have been used. */
const searchInputs = new WeakSet<HostInstance>();

/** For the text input of a search field. */
export const searchFocus = {
  onFocus: ({ currentTarget }: FocusEvent) => {
    searchInputs.add(currentTarget);
  },
};

/**
 * For a page that scrolls: once the keyboard has opened for one of its search fields, this field moves to the top if the
 * keyboard would cover the results.
 */
export function useResultsInSight(scrollTo: (y: number) => void) {
  const content = useRef<View>(null!);

  /** `AboveKeyboard` has made room for the keyboard. */
  function onLayout() {
    if (!Keyboard.isVisible()) return;
    // Focus events don't tell: an input below an open sheet keeps the focus in its own window.
    const field = TextInput.State.currentlyFocusedInput();
    if (!searchInputs.has(field)) return;
    const keyboardTop = Keyboard.metrics()!.screenY;
    // Does nothing if the field is on another page.
    field.measureLayout(content.current, (_left, top) =>
      field.measure((_x, _y, _width, height, _pageX, pageY) => {
        if (keyboardTop - pageY - height < LEAST_ROOM) scrollTo(Math.max(0, top - SPACE_ABOVE));
      }),
    );
  }

  return { innerViewRef: content, onLayout };
}
