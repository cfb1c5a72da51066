import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { FitText } from './FitText';

const WIDTH = 100;

/** The widths of the lines of a text whose letters are half as wide as high. */
function setLines(text: string, fontSize: number, limit = Infinity) {
  const widths = [0];
  for (const word of text.split(' ')) {
    const width = (word.length + 1) * fontSize * 0.5;
    if ((widths.at(-1) as number) + width > WIDTH) widths.push(0);
    widths.push((widths.pop() as number) + width);
  }
  return widths.slice(0, limit).map((width) => ({ width }));
}

test.each([
  // how many words of four letters, in how many lines, set how large
  [4, 1, 10, 10],
  [5, 1, 7.5, 8],
  [12, 3, 10, 10],
  [13, 3, 7.5, 9.5],
  [40, 3, 6, 6],
])('%i words in %i lines are set at %d to %d', (words, lines, smallest, largest) => {
  const text = Array(words).fill('word').join(' ');
  render(
    <FitText lines={lines} minScale={0.6} style={{ fontSize: 10 }}>
      {text}
    </FitText>,
  );
  const shown = () => screen.getByText(text);
  const size = () => StyleSheet.flatten(shown().props.style).fontSize as number;
  const layOut = () =>
    fireEvent(shown(), 'textLayout', {
      nativeEvent: { lines: setLines(text, size(), shown().props.numberOfLines) },
    });

  layOut();
  fireEvent(shown(), 'layout', { nativeEvent: { layout: { width: WIDTH } } });
  for (let last = 0; last !== size();) {
    last = size();
    layOut();
  }
  expect(size()).toBeGreaterThanOrEqual(smallest);
  expect(size()).toBeLessThanOrEqual(largest);
  expect(shown().props.numberOfLines).toBe(size() === 6 ? lines : undefined);
});
