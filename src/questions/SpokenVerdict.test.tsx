/*
 * Rerenders the verdict with changing picks and reads its live region, which must stay empty until
 * the verdict differs from the one at mounting.
 */
import { render, screen } from '@testing-library/react-native';
import { SpokenVerdict } from './SpokenVerdict';

test('every answer is read out, also a second wrong one, but none from before', () => {
  render(<SpokenVerdict pick={undefined} isRight={false} />);
  // The phone reads out only changes of an existing live region.
  expect(screen.root.props).toMatchObject({ accessibilityLiveRegion: 'polite' });
  expect(screen.root).toHaveTextContent('');
  screen.rerender(<SpokenVerdict pick={1} isRight={false} />);
  expect(screen.root).toHaveTextContent('Wrong, option B');
  screen.rerender(<SpokenVerdict pick={3} isRight={false} />);
  expect(screen.root).toHaveTextContent('Wrong, option D');

  // Mounting anew, as a new `key` would, makes "Wrong, option A" the initial verdict, which stays
  // silent.
  screen.unmount();
  render(<SpokenVerdict pick={0} isRight={false} />);
  expect(screen.root).toHaveTextContent('');
  screen.rerender(<SpokenVerdict pick={2} isRight />);
  expect(screen.root).toHaveTextContent('Right, option C');
  // This equals the initial verdict, yet is read out: once something has changed, the component no
  // longer compares.
  screen.rerender(<SpokenVerdict pick={0} isRight={false} />);
  expect(screen.root).toHaveTextContent('Wrong, option A');
});
