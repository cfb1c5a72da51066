/*
 * Checks the note under the solved questions while nothing is answered, from the day before the
 * plan starts to its second day.
 */
import { render, screen } from '@testing-library/react-native';
import { item, planOf } from '../../../jest/samplePlan';
import { buildStudiedSet } from '../plan/planUnits';
import { measurePlan, type PlanMeasurement } from './planProgress';
import { QuestionTotals } from './QuestionTotals';

test.each([
  ['before the start', '2026-12-27', 0, 'nothing due yet'],
  ['on the first morning', '2026-12-28', 10, 'none answered yet'],
  ['on the second one', '2026-12-29', 20, '0% of goal so far'],
])('what is said of no answers %s', (_, today, target, note) => {
  const progress = measurePlan({
    plan: planOf({ startDate: '2026-12-28', items: [item('Rights', '2026-12-28')] }),
    studiedSet: buildStudiedSet([]),
    progressItems: [],
    dailyDays: [],
    questionTarget: 10,
    today,
  }) as PlanMeasurement;
  render(<QuestionTotals progress={progress} />);
  // The tile of correct answers can say "none answered yet" as well, so several texts may match.
  // The solved tile comes first in the row, which makes the first match the right one.
  const [ofSolved] = screen.getAllByText(/yet$|so far$/);
  expect([progress.questions.target, ofSolved!.props.children]).toEqual([target, note]);
});
