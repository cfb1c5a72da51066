import { fireEvent, screen } from '@testing-library/react-native';

/** Beside the card or sheet in front, unless told otherwise a while after it has opened. */
export function tapBeside(after = 1_000) {
  jest.spyOn(performance, 'now').mockReturnValueOnce(performance.now() + after);
  fireEvent(screen.getByTestId('backdrop'), 'responderRelease', { preventDefault() {} });
}
