/*
 * Checks how a section weighs the state of its answer, whether it has content, and the height
 * noted last time. Each row renders one section, then compares the texts on the screen and the
 * height that is left in the store. A probe beside the section tells whether its content was there
 * in the first frame.
 */
import { act, render, screen } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';
import { Text } from 'react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { forgetHeights, heightOf, noteHeight } from '../../../core/partHeights';
import { Brain } from '../../../ui/icons';
import { Section } from './Section';

const refetch = () => {};
/**
 * Only `come` has `currentData`, even though it is empty: that is how the section tells an answer
 * from a wait or a failure.
 */
const answers = {
  late: { isFetching: true, refetch },
  refused: { isFetching: false, error: { status: 500, data: { message: 'Later' } }, refetch },
  come: { isFetching: false, currentData: {}, refetch },
};

// The heights outlive a render. Without this, a row that expects none would find the one of the
// row before.
afterEach(forgetHeights);

test.each([
  // the answer, whether it has content, the last height; the texts shown, the height stored
  ['late', false, undefined, [], undefined],
  ['late', false, 0, [], 0],
  ['late', false, 300, ['Memory', 'Loading'], 300],
  ['refused', false, undefined, [], undefined],
  ['refused', false, 300, ['Memory', 'Later'], 300],
  ['come', false, 300, [], 0],
  ['come', true, 0, ['Memory', 'All solid'], 0],
] as const)('%s, with content: %p, %p px last time', async (state, isReady, last, texts, next) => {
  // A height of 0 has to be noted too: it says that the section was empty last time, while
  // `undefined` says that nothing is known.
  if (last !== undefined) noteHeight('memory', last);
  const opened = openStore({});
  const draw = jest.fn(() => <Text>All solid</Text>);
  let drawnAtFirst = 0;
  // Its layout effect runs once, in the first commit, and keeps the number of draws up to then.
  // `void` is needed because React would take a returned number for a cleanup function.
  const FirstFrame = () => {
    useLayoutEffect(() => void (drawnAtFirst = draw.mock.calls.length), []);
    return null;
  };
  render(
    <>
      <Section
        name="memory"
        answers={[answers[state]]}
        isReady={isReady}
        title="Memory"
        subtitle=""
        icon={Brain}
        accent="#10b981"
        label="memory"
      >
        {draw}
      </Section>
      <FirstFrame />
    </>,
    inScreen(opened),
  );
  // Content that is known from the start is drawn in the first frame.
  expect(drawnAtFirst > 0).toBe(isReady);
  await act(async () => {});
  const shown = ['Memory', 'All solid', 'Loading', 'Later'].filter(
    (text) => screen.queryByText(text) ?? screen.queryByLabelText(text),
  );
  expect(shown).toEqual(texts);
  expect(heightOf('memory')).toBe(next);
  await act(opened.close);
});
