/*
 * Renders a fresh marathon run over twelve questions with no opponent and expects "0 of 12": the
 * run is shorter than its mode when the questions run out.
 */
import { render, screen } from '@testing-library/react-native';
import { createRun } from '../rules/runEngine';
import { getRunMode } from '../rules/runModes';
import { RunningRun } from './RunningRun';
import { startPlay } from './runPlay';

test('a run is as long as its questions last', () => {
  const questions = Array.from({ length: 12 }, (_, at) => ({
    _id: `q${at}`,
    question: `Question ${at + 1}?`,
    options: ['One', 'Two'],
    answerIndex: 1,
  }));
  const run = {
    mode: getRunMode('marathon')!,
    play: startPlay(createRun('marathon', questions)!),
    opponent: null,
    fontPx: 16,
    controls: {} as never,
  };
  render(<RunningRun {...run} />);
  screen.getByText('0 of 12');
});
