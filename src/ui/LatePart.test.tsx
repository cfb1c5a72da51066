/*
 * Checks which height `LatePart` reserves at the next opening of a page, and how
 * `useDrawnPartCount` holds back parts below one that is still loading. Each case shows a part,
 * reports a layout by hand, unmounts, and then opens the page again. The stored heights outlive a
 * component, so they are cleared before each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { forgetHeights } from '../core/partHeights';
import { LatePart } from './LatePart';
import { useDrawnPartCount } from './useDrawnPartCount';

beforeEach(() => {
  jest.useFakeTimers();
  forgetHeights();
});
afterEach(() => void jest.useRealTimers());

const layOut = (text: string, height: number) =>
  fireEvent(screen.getByText(text), 'layout', { nativeEvent: { layout: { height } } });

/** The height that is reserved for the part when its page opens. */
function reservedHeight() {
  // With `isKnown` false, the part draws its placeholder or nothing and stores no height, so
  // measuring doesn't disturb the test. Without a placeholder the result is `null`.
  const { unmount } = render(
    <LatePart name="part" isKnown={false}>
      {null}
    </LatePart>,
  );
  const skeleton = screen.queryByLabelText('Loading');
  const height: unknown = skeleton && StyleSheet.flatten(skeleton.props.style).height;
  unmount();
  return height;
}

test.each<[string, { hasFailed?: boolean; height?: number }, number | null]>([
  ['was another height', { height: 300 }, 300],
  ['was hidden, as in a browser behind another screen', { height: 0 }, 540],
  ['told of a failure', { height: 90, hasFailed: true }, 540],
  ['was missing for a failure', { hasFailed: true }, 540],
  ['had nothing to show', {}, null],
])('a part that %s', (_case, { height, hasFailed }, reserved) => {
  expect(reservedHeight()).toBeNull();
  // The part is first shown at 540, then as the row says. A height of 300 replaces 540, while 0 or
  // a failure leaves it. Without height and failure the part is empty, which stores 0, and nothing
  // is reserved.
  for (const shown of [{ height: 540 }, { height, hasFailed }]) {
    const { unmount } = render(
      <LatePart name="part" isKnown hasFailed={shown.hasFailed}>
        {shown.height !== undefined && <Text>Part</Text>}
      </LatePart>,
    );
    if (shown.height !== undefined) layOut('Part', shown.height);
    // The failed part keeps its 540 on screen too, even with no child.
    if (shown.hasFailed) expect(screen.root).toHaveStyle({ minHeight: 540 });
    unmount();
  }
  expect(reservedHeight()).toBe(reserved);
});

test('a height that the user has changed, as by turning a page, is not stored', () => {
  const { unmount } = render(
    <LatePart name="part" isKnown>
      <Text>Part</Text>
    </LatePart>,
  );
  // The minute spent at height 0 doesn't use up the time for recording: 540 still counts 300 ms
  // after the first real height, but 200 comes too late.
  layOut('Part', 0);
  jest.advanceTimersByTime(60_000);
  layOut('Part', 400);
  jest.advanceTimersByTime(300);
  layOut('Part', 540);
  jest.advanceTimersByTime(5_000);
  layOut('Part', 200);
  unmount();
  expect(reservedHeight()).toBe(540);
});

/**
 * The last text tells whether parts are held back: "…" while the hook returns fewer than two,
 * "end" otherwise.
 */
function Page({ known }: { known: string[] }) {
  const parts = ['first', 'second'].map((name) => ({ name, isKnown: known.includes(name) }));
  const count = useDrawnPartCount(parts);
  return (
    <>
      {parts.slice(0, count).map((part) => (
        <LatePart key={part.name} {...part}>
          <Text>{part.name}</Text>
        </LatePart>
      ))}
      <Text>{count < parts.length ? '…' : 'end'}</Text>
    </>
  );
}
const page = (...known: string[]) => <Page known={known} />;
const shown = () => screen.queryAllByText(/./).map(({ props }) => props.children as string);

test('on the first opening, the parts below one that is still loading wait for a while', () => {
  const { rerender, unmount } = render(page('second'));
  // The second part has its answer, but would be pushed down by the first.
  expect(shown()).toEqual(['…']);
  rerender(page('first'));
  expect(shown()).toEqual(['first', '…']);
  layOut('first', 200);
  act(() => jest.advanceTimersByTime(2_000));
  // After the wait the second part is let in. It has neither an answer nor a stored height, so it
  // draws nothing yet.
  expect(shown()).toEqual(['first', 'end']);
  rerender(page('first', 'second'));
  expect(shown()).toEqual(['first', 'second', 'end']);
  layOut('second', 100);
  unmount();

  // The heights of all parts are known now.
  render(page());
  expect(shown()).toEqual(['end']);
  expect(screen.getAllByLabelText('Loading')).toHaveLength(2);
});
