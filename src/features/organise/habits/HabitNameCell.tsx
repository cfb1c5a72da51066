/*
 * Draws the fixed first column of a habit's row: the title, the completion ring with its figures,
 * the streak, the type badge and the edit and delete buttons. It also supplies the row and head
 * heights that the scrolling columns must use to stay level with it. The figures are computed from
 * the habit and today's date at drawing time, while presses are handed up to the owner with the
 * whole habit.
 */
import { memo } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import type { Habit } from '../../../api/shapes/organisers';
import { currentStreakOf, isBad } from '../../../organisers/habits';
import { Flame } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { Ring } from '../../../ui/Ring';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { tintOf } from './habitLooks';
import { allTimeCompletion } from './habitRecords';

/** Room for two lines of the title, the ring, and buttons that a finger can hit. */
const ROW_HEIGHT = 112;
const HEAD_HEIGHT = 44;

/** Shared by the fixed and the scrolling columns: their rows stay aligned, also with large fonts. */
export function useGridSizes() {
  // A font scale below 1 doesn't shrink the rows, because the buttons inside keep their size. At
  // 0.8 a row stays 112 high; at 1.5 it becomes 168 and the head 66.
  const scale = Math.max(1, useWindowDimensions().fontScale);
  return { rowHeight: ROW_HEIGHT * scale, headHeight: HEAD_HEIGHT * scale };
}

/**
 * Both callbacks get the habit itself, not its id: the editor fills its draft from the title and
 * type.
 */
export interface HabitActions {
  onEdit: (habit: Habit) => void;
  onDelete: (habit: Habit) => void;
}

/**
 * The cell is memoised and its props are compared one by one, so the callbacks must keep their
 * identity between renders, or each row is drawn again. The date is a prop so that a new day does
 * redraw the figures.
 */
interface HabitNameCellProps extends HabitActions {
  habit: Habit;
  today: string;
}

/** The first column of a habit's row. */
export const HabitNameCell = memo(function HabitNameCell(props: HabitNameCellProps) {
  const { habit, today, onEdit, onDelete } = props;
  const { rowHeight } = useGridSizes();
  return (
    <View className="justify-between border-t border-border pt-1" style={{ height: rowHeight }}>
      <Text numberOfLines={2} className="text-xs/4 font-semibold text-text-strong">
        {habit.title}
      </Text>
      <View>
        <HabitFigures habit={habit} today={today} />
        <View className="-mr-1 flex-row items-center justify-between">
          <HabitTypeBadge habit={habit} />
          <HabitButtons habit={habit} onEdit={onEdit} onDelete={onDelete} />
        </View>
      </View>
    </View>
  );
});

/** Expensive: it reads years of ticks. */
function HabitFigures({ habit, today }: Pick<HabitNameCellProps, 'habit' | 'today'>) {
  // Read before it is known whether there is a streak, since a hook may not be called
  // conditionally.
  const amber = useTintInk()(tints.amber);
  // With a total of 0 there is nothing to take a share of, and the text is a dash instead of a
  // percentage. With 3 of 4 days done it would read "75% · 3/4".
  const { pct, done, total } = allTimeCompletion(habit, today);
  // A streak of 0 hides the flame line altogether, so "0d" is never shown.
  const streak = currentStreakOf(habit, today);
  return (
    <View className="flex-row items-center gap-2">
      <Ring size={30} strokeWidth={3} percent={pct} color={tintOf(habit)} />
      <View className="flex-1">
        <Text className="text-[11px]/4 font-semibold text-text">
          {total ? `${pct}% · ${done}/${total}` : '—'}
        </Text>
        {streak > 0 && (
          <View className="flex-row items-center gap-0.5">
            <Flame size={11} color={amber} />
            <Text className="text-[11px]/4 font-bold" style={{ color: amber }}>
              {`${streak}d`}
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The title is part of each label because every row has the same two icons. Without it a screen
 * reader, or a test, couldn't tell the buttons of two habits apart.
 */
export const HabitButtons = ({ habit, onEdit, onDelete }: HabitActions & { habit: Habit }) => (
  <View className="flex-row">
    <IconButton
      icon="edit-2"
      label={`Edit ${habit.title}`}
      isQuiet
      className="h-9 w-10"
      onPress={() => onEdit(habit)}
    />
    <IconButton
      icon="trash-2"
      label={`Delete ${habit.title}`}
      isQuiet
      className="h-9 w-10"
      onPress={() => onDelete(habit)}
    />
  </View>
);

export function HabitTypeBadge({ habit }: { habit: Habit }) {
  const tint = tintOf(habit);
  // The text takes the ink made from the tint, while the border and background below use the tint
  // itself at two strengths.
  const ink = useTintInk()(tint);
  return (
    <Text
      className="rounded border px-1 text-[10px]/4 font-bold uppercase"
      style={{
        color: ink,
        borderColor: withAlpha(tint, '59'),
        backgroundColor: withAlpha(tint, '1f'),
      }}
    >
      {isBad(habit) ? 'Bad' : 'Good'}
    </Text>
  );
}
