/*
 * Checks that a card which throws is replaced by a message while its neighbour still shows, that
 * the failure is logged with its label, and that a retry brings the card back once the cause is
 * gone.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { SectionErrorBoundary } from './SectionErrorBoundary';

// The real module would send an error report later on.
jest.mock('../../../core/telemetry/errorReports');

test('a card that cannot be drawn says so in its place alone, and can be tried again', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  // React logs a caught render error here too; muted, since this one is expected.
  jest.spyOn(console, 'error').mockImplementation();
  const opened = openStore({});
  // `Card` reads this each time it renders, so clearing it later lets the retry succeed with the
  // same element.
  let isBroken = true;
  function Card() {
    if (isBroken) throw new Error('No cells');
    return <Text>Cells</Text>;
  }
  render(
    <>
      <SectionErrorBoundary label="the performance heatmap">
        <Card />
      </SectionErrorBoundary>
      <SectionErrorBoundary label="the study report">
        <Text>Report</Text>
      </SectionErrorBoundary>
    </>,
    inScreen(opened),
  );
  screen.getByText("Couldn't render the performance heatmap.");
  screen.getByText('Report');
  const line = ['[ProfileScreen] section failed:', 'the performance heatmap', 'No cells'];
  expect(warn).toHaveBeenCalledWith(...line);

  isBroken = false;
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  // Waits for the text, as the retry need not redraw the card at once.
  await screen.findByText('Cells');
  jest.restoreAllMocks();
  await act(opened.close);
});
