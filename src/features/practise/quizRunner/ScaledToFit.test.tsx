/*
 * Plays the layout engine for `ScaledToFit`, as nothing is measured in tests: it reports heights
 * until the width settles.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { ScaledToFit } from './ScaledToFit';

// Twelve flowing lines need 120 of 100: √(100/120) ≈ 0.91, and at that width eleven lines fit.
// Fifteen set lines still overflow at 0.82, so the full ratio 100/150 ≈ 0.67 follows.
test.each([
  // lines that shrink with a wider layout, lines that don't, the resulting scale
  [10, 0, 1],
  [12, 0, 0.91],
  [0, 15, 0.67],
  [40, 40, 0.5],
])('%i flowing and %i set lines in a room for ten are drawn at %d', (flowing, set, scale) => {
  render(
    <ScaledToFit width={900} height={300} smallest={0.5}>
      {null}
    </ScaledToFit>,
  );
  const style = () => StyleSheet.flatten(screen.root.props.style);
  for (let last = 0; last !== style().width;) {
    last = style().width;
    // Wider layouts take fewer flowing lines; set lines stay as many.
    const height = 10 * (Math.ceil((flowing * 300) / last) + set);
    fireEvent(screen.root, 'layout', {
      nativeEvent: { layout: { height: Math.max(height, style().minHeight) } },
    });
  }
  expect(style().transform).toEqual([{ scale: expect.closeTo(scale, 2) }]);
  expect(style().width).toBeCloseTo(300 / scale, -1);
});
