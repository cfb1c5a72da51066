/*
 * Feeds made-up heights to the component through layout events and reads back the minHeight of its
 * outer view, through a shrink, a scroll and a growth.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { scroll } from '../../../../jest/scroll';
import { NeverShrinks } from './NeverShrinks';

test('what loses a line keeps its height until somebody scrolls', () => {
  render(
    <NeverShrinks>
      <Text>Behind</Text>
    </NeverShrinks>,
  );
  const becomes = (height: number) =>
    fireEvent(screen.getByText('Behind'), 'layout', { nativeEvent: { layout: { height } } });
  const isAtLeast = (minHeight: number) =>
    expect(screen.toJSON()).toMatchObject({ props: { style: { minHeight } } });
  becomes(120);
  becomes(100);
  isAtLeast(120);
  // The scroll drops the reserved 120 to the last measured height, 100.
  scroll();
  isAtLeast(100);
  becomes(140);
  isAtLeast(140);
});
