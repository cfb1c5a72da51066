import { renderHook } from '@testing-library/react-native';
import { Keyboard, TextInput, type FocusEvent, type HostInstance, type View } from 'react-native';
import { searchFocus, useResultsInSight } from './useResultsInSight';

const KEYBOARD_TOP = 450;
const TOP_IN_PAGE = 1000;

/** A search field on the page, or on another one, at this height of the screen. */
const fieldAt = (pageY: number, isOnPage = true): object => ({
  measureLayout: (_page: View, tell: (x: number, y: number) => void) =>
    isOnPage && tell(16, TOP_IN_PAGE),
  measure: (tell: (...box: number[]) => void) => tell(0, 0, 300, 44, 16, pageY),
});

interface Now {
  /** What has the keyboard now, if not the field. */
  input?: object;
  isOpen?: boolean;
}

test.each<[what: string, field: object, now: Now, scrolled: number[]]>([
  ['the keyboard covers the results', fieldAt(390), {}, [TOP_IN_PAGE - 12]],
  ['the results are in sight', fieldAt(120), {}, []],
  ['another kind of field has the keyboard', fieldAt(390), { input: fieldAt(390) }, []],
  ['the field is on another page', fieldAt(390, false), {}, []],
  ['the keyboard has closed', fieldAt(390), { isOpen: false }, []],
])('%s', (_, field, { input = field, isOpen = true }, scrolled) => {
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(isOpen);
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(input as HostInstance);
  jest
    .spyOn(Keyboard, 'metrics')
    .mockReturnValue({ screenX: 0, screenY: KEYBOARD_TOP, width: 360, height: 290 });
  const scrollTo = jest.fn();
  const { result } = renderHook(() => useResultsInSight(scrollTo));
  searchFocus.onFocus({ currentTarget: field } as FocusEvent);
  // A field below a sheet keeps its focus: no event comes when it has the keyboard again.
  searchFocus.onFocus({ currentTarget: fieldAt(390, false) } as FocusEvent);
  result.current.onLayout();
  expect(scrollTo.mock.calls.flat()).toEqual(scrolled);
});
