import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { FitText } from './FitText';

const WIDTH = 100;

/** The lines of a text whose letters are half as wide as high. A word that is longer than a line is broken. */
function splitIntoLines(text: string, fontSize: number, limit = Infinity) {
  const room = Math.floor(WIDTH / (fontSize * 0.5));
  const pieces = text
    .split(' ')
    .flatMap((word) => `${word} `.match(new RegExp(`.{1,${room}}`, 'g')) ?? []);
  const lines = [''];
  for (const piece of pieces) {
    if (`${lines.at(-1)}${piece}`.length > room) lines.push('');
    lines.push(`${lines.pop()}${piece}`);
  }
  return lines.slice(0, limit).map((line) => ({ text: line, width: line.length * fontSize * 0.5 }));
}

/** Repeats the layout, from font size 10 on, until nothing changes any more. */
function fit(text: string, lines: number) {
  render(
    <FitText lines={lines} minScale={0.6} style={{ fontSize: 10 }}>
      {text}
    </FitText>,
  );
  const shown = () => screen.getByText(text);
  const size = () => StyleSheet.flatten(shown().props.style).fontSize as number;
  const layOut = () =>
    fireEvent(shown(), 'textLayout', {
      nativeEvent: { lines: splitIntoLines(text, size(), shown().props.numberOfLines) },
    });

  layOut();
  fireEvent(shown(), 'layout', { nativeEvent: { layout: { width: WIDTH } } });
  for (let last = 0; last !== size();) {
    last = size();
    layOut();
  }
  return { size: size(), numberOfLines: shown().props.numberOfLines };
}

test.each([
  // number of words with four letters, lines allowed, font size
  [4, 1, 10, 10],
  [5, 1, 7.5, 8],
  [12, 3, 10, 10],
  [13, 3, 7.5, 9.5],
  [40, 3, 6, 6],
])('%i words in %i lines are set at %d to %d', (words, lines, smallest, largest) => {
  const { size, numberOfLines } = fit(Array(words).fill('word').join(' '), lines);
  expect(size).toBeGreaterThanOrEqual(smallest);
  expect(size).toBeLessThanOrEqual(largest);
  expect(numberOfLines).toBe(size === 6 ? lines : undefined);
});

test('a long word is set smaller rather than broken, though there are lines enough', () => {
  const { size } = fit('Representativeness counts most', 4);
  expect(size).toBe(10);
  const long = fit('Counterrevolutionaries', 2).size;
  expect(long).toBeGreaterThanOrEqual(8);
  expect(long).toBeLessThan(9.1);
});
