import { act } from '@testing-library/react-native';
import { scrollProps } from '../src/platform/scrolling';

/** Begins to scroll, as the app hears of it: lists that were held in place close up. */
export const scroll = () => act(() => scrollProps.onTouchCancel?.());
