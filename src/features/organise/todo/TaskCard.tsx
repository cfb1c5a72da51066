import { Text, View } from 'react-native';
import type { TodoItem } from '../../../api/shapes/organisers';
import { momentFormatter } from '../../../core/dates';
import { displayText } from '../../../core/displayText';
import { useInstantTick } from '../../../core/useInstantTick';
import { CheckSquare } from '../../../ui/CheckSquare';
import { CalendarClock, featherIcon, Icon } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { PinIcon } from '../../../ui/PinIcon';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors, useTintInk } from '../../../ui/theme';
import { TintChip } from '../../../ui/TintChip';
import { getDueDateStatus, getElapsedTime, PRIORITY_STYLES, priorityOf } from './taskRules';

/**
 * Made once when the module loads, so that the cards share one formatter.
 */
const createdText = momentFormatter({
  day: 'numeric',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
});

/**
 * The keys are the `icon` values of a due status. `none` is used for a status without an icon, so
 * a due chip has one in either case.
 */
const dueIcons = {
  alert: featherIcon('alert-circle'),
  clock: CalendarClock,
  none: featherIcon('calendar'),
};

/**
 * The callbacks get the task as it was drawn, before the change. A handler finds the new value by
 * inverting the field: for a pinned task, `isPinned` is still true when `onPinToggle` runs.
 */
export interface TaskActions {
  onToggle: (todo: TodoItem) => void;
  onPinToggle: (todo: TodoItem) => void;
  onEdit: (todo: TodoItem) => void;
  onDelete: (todo: TodoItem) => void;
}

interface TaskCardProps extends TaskActions {
  todo: TodoItem;
  today: string;
  now: number;
}

export function TaskCard({ todo, today, now, ...actions }: TaskCardProps) {
  'use memo';
  const { text, exam, isCompleted, isPinned, createdAt } = todo;
  const { muted } = useThemeColors();
  const amber = useTintInk()(tints.amber);
  const { border, label } = PRIORITY_STYLES[priorityOf(todo)];
  // Without a due status, the chips have no due line. `now` isn't needed here, so the label
  // changes with the task or the day, not with each tick of the clock.
  const due = getDueDateStatus(todo, today);

  // The priority colour is a style because it is known only at run time. It replaces just the left
  // side of the border colour set by the classes.
  return (
    <View
      className={`flex-row rounded-2xl border border-l-4 ${isPinned ? 'border-amber-500/40 bg-amber-500/6' : 'border-border bg-surface1'}`}
      style={{ borderLeftColor: border }}
    >
      <TaskTick todo={todo} onToggle={actions.onToggle} />
      <View className={`flex-1 gap-1.5 py-2.5 ${isCompleted ? 'opacity-70' : ''}`}>
        <View className="flex-row flex-wrap gap-1">
          <TintChip color={border} label={label} />
          <TintChip
            color={isCompleted ? tints.emerald : tints.indigo}
            label={isCompleted ? 'Done' : 'Active'}
          />
          {exam ? <TintChip color={tints.slate} label={displayText(exam)} /> : null}
          {due && (
            // On a line of its own: the label gets shorter once the task is done. Beside the other chips, the
            // card could lose a line, and the next task would move under the finger.
            <View className="w-full flex-row">
              <TintChip color={due.tint} icon={dueIcons[due.icon ?? 'none']} label={due.label} />
            </View>
          )}
        </View>
        <Text
          className={`text-base/6 font-semibold text-text-strong ${isCompleted ? 'line-through' : ''}`}
        >
          {text}
        </Text>
        <View className="flex-row flex-wrap items-center gap-x-1.5">
          <Icon name="clock" size={11} color={muted} />
          <Text className="text-xs/5 text-secondary">{createdText(createdAt)} ·</Text>
          <Text className="text-xs/5" style={{ color: amber }}>
            {getElapsedTime(createdAt, now)}
          </Text>
        </View>
      </View>
      <View>
        <Tappable
          label={
            isPinned
              ? 'Unpin — stop floating over the app'
              : 'Pin — float this task over the app while you study'
          }
          accessibilityHint={text}
          className="size-11 items-center justify-center active:opacity-60"
          onPress={() => actions.onPinToggle(todo)}
        >
          <PinIcon isPinned={isPinned} size={17} tint={tints.amber} />
        </Tappable>
        <IconButton icon="edit-2" label="Edit task" isQuiet onPress={() => actions.onEdit(todo)} />
        <IconButton
          icon="trash-2"
          label="Delete task"
          isQuiet
          onPress={() => actions.onDelete(todo)}
        />
      </View>
    </View>
  );
}

/** A component of its own: a tap redraws only the checkbox at once, and the list after it. */
function TaskTick({ todo, onToggle }: Pick<TaskCardProps, 'todo' | 'onToggle'>) {
  const { isShownOn, press } = useInstantTick(todo.isCompleted, () => onToggle(todo));
  return (
    <Tappable
      role="checkbox"
      label={todo.text}
      aria-checked={isShownOn}
      className="w-11 items-center pt-3 active:opacity-60"
      onPress={press}
    >
      <CheckSquare isOn={isShownOn} look="border-emerald-600 bg-emerald-600" />
    </Tappable>
  );
}
