/*
 * Checks that chapters which never arrive hold back the questions only for a while, and that the
 * room kept above them depends on whether there is anything to review.
 */
import { act, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { forgetHeights } from '../../../core/partHeights';
import { BelowChapters } from './ChapterPanel';

beforeEach(() => {
  jest.useFakeTimers();
  forgetHeights();
});
afterEach(() => void jest.useRealTimers());

/**
 * Gives the height of the placeholder labelled Loading, or 0 if none is drawn, so a missing
 * placeholder counts as no room.
 */
const roomAbove = () => {
  const placeholder = screen.queryByLabelText('Loading');
  return Number(placeholder ? StyleSheet.flatten(placeholder.props.style).height : 0);
};

test.each([
  ['there is something to review', [{}], true],
  ['there is nothing to review', [], false],
])('chapters that load slowly, when %s', (_case, data, hasRoom) => {
  render(
    <BelowChapters
      name="chapters"
      questions={{ data: { data } }}
      chapters={{ refetch() {} }}
      panel={() => null}
    >
      <Text>Questions</Text>
    </BelowChapters>,
  );
  expect(screen.queryByText('Questions')).toBeNull();
  act(() => jest.advanceTimersByTime(2_000));
  expect(screen.getByText('Questions')).toBeOnTheScreen();
  // Space is reserved for the chapters, so that the questions don't move when they are loaded.
  expect(roomAbove() > 300).toBe(hasRoom);
});
