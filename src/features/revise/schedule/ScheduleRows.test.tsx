import { fireEvent, render, screen } from '@testing-library/react-native';
import type { RevisionEntry } from '../../../api/shapes/study';
import { tints } from '../../../ui/theme';
import { RevisionRow } from './ScheduleRows';

const entry = { subTopic: 'Levies', topic: 'Taxes', stage: 2 } as RevisionEntry;
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('a row asks for one rating, which can be cancelled', () => {
  const actions = { onOpen: jest.fn(), onRemove: jest.fn(), onRate: jest.fn() };
  const row = (isBusy: boolean) => (
    <RevisionRow
      entry={entry}
      showsSubject={false}
      kind="due"
      when={{ label: 'due today', tint: tints.amber }}
      isBusy={isBusy}
      {...actions}
    />
  );
  render(row(false));
  press('Done: Levies');
  expect(screen.queryByRole('button', { name: 'Revise Levies' })).toBeNull();
  press("Don't rate Levies");
  press('Done: Levies');
  press('Hard');
  expect(actions.onRate.mock.calls).toEqual([[entry, 'hard']]);
  expect(screen.queryByRole('button', { name: 'Hard' })).toBeNull();

  screen.rerender(row(true));
  expect(screen.getByRole('button', { name: 'Done: Levies' })).toBeDisabled();
  press('Revise Levies');
  press('Remove Levies');
  expect(actions.onOpen).toHaveBeenCalledWith(entry);
  expect(actions.onRemove).toHaveBeenCalledWith(entry);
});
