/*
 * Feeds raw rows through itemStats into the component and checks the edge colour, the texts and
 * the spoken name on both sides of each limit.
 */
import { render, screen } from '@testing-library/react-native';
import { itemStats } from '../../../syllabus/itemStats';
import { PerformerRow } from './PerformerRow';

const GREEN = '#22c55e';
const AMBER = '#f59e0b';
const RED = '#ef4444';
const GREY = 'rgba(120,120,120,0.45)';

// 69.9 is shown as "70%" but stays amber: the level goes by the exact accuracy, not the rounded
// text.
test.each<[Parameters<typeof itemStats>[0], string, string[]]>([
  [{ accuracy: 82, totalAttempted: 30, totalQuestions: 30 }, GREEN, ['Done', '30/30']],
  [{ accuracy: 70, totalAttempted: 20, totalQuestions: 30 }, GREEN, ['In Progress', '20/30']],
  [{ accuracy: 69.9, totalAttempted: 5 }, AMBER, ['In Progress', '70%']],
  [{ accuracy: 40, totalAttempted: 5 }, AMBER, ['In Progress']],
  [{ accuracy: 39, totalAttempted: 5 }, RED, ['In Progress']],
  [{ totalQuestions: 30 }, GREY, ['Not started', '—', '0%', '0/30']],
])('%j', (row, edge, texts) => {
  render(<PerformerRow name="Rights" stats={itemStats(row)} onPress={() => {}} />);
  expect(screen.getByRole('button', { name: /^Rights, / })).toHaveStyle({ borderLeftColor: edge });
  for (const text of texts) expect(screen.getAllByText(text)[0]).toBeTruthy();
  // The completion bar and the "Left" part need a total, so both appear or neither does.
  expect(screen.queryAllByText(/Completion| Left · /)).toHaveLength(row.totalQuestions ? 2 : 0);
});
