/*
 * Shows one day's tasks in a card, with a heading, count chips and a button to add a task. Whether
 * there are rows or an empty message depends on the length of `tasks` alone. The rows pass through
 * `TaskRows`, which asks `detailOf` for the second line of each task, and which is exported for
 * use without the card. No state is kept here: a tap hands the task to `onToggle`, and the parent
 * passes the changed task back in.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { TodoItem } from '../../../api/shapes/organisers';
import { PillButton } from '../../../ui/PillButton';
import { RoundTick } from '../../../ui/RoundTick';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { featherIcon } from '../../../ui/icons';
import { TintChip } from '../../../ui/TintChip';
import { PRIORITY_STYLES, priorityOf } from './taskRules';

/**
 * Made outside the component, because a component type created anew in each render would be
 * mounted again each time.
 */
const Plus = featherIcon('plus');

interface TasksOfDayProps {
  /**
   * Like `date`, this is text to read, not a key to look up tasks with.
   */
  weekday: string;
  date: string;
  /** Chips that say how many tasks are left, or done. */
  counts: { label: string; tint: string }[];
  /**
   * Drawn in the given order, open and completed ones mixed; nothing is sorted or filtered here.
   */
  tasks: TodoItem[];
  /** Shown when there are no tasks. */
  emptyText: string;
  /**
   * The visible text of the button on an empty day. Otherwise it is the spoken name of the short
   * "Add" button.
   */
  addLabel: string;
  onAdd: () => void;
  onToggle: (todo: TodoItem) => void;
  /** The line below a task's text. */
  detailOf: (todo: TodoItem) => string;
}

/** The tasks of the day chosen in the week or month view. */
export function TasksOfDay(props: TasksOfDayProps) {
  // The labels in `counts` serve as React keys, so they must differ within a day, as "2 pending"
  // and "2 done" do.
  const { weekday, date, counts, tasks, emptyText, addLabel, onAdd, onToggle, detailOf } = props;
  // The weekday and date are one polite live region, so a newly chosen day is read out without
  // moving the focus.
  return (
    <SurfaceCard level="sm" className="p-3.5">
      <View className="flex-row flex-wrap items-center gap-2">
        <View className="grow" accessible accessibilityLiveRegion="polite">
          <Text className="text-base/6 font-bold text-text-strong">{weekday}</Text>
          <Text className="text-xs/5 text-secondary">{date}</Text>
        </View>
        {tasks.length > 0 &&
          counts.map(({ label, tint }) => <TintChip key={label} color={tint} label={label} />)}
        {tasks.length > 0 && (
          <PillButton label="Add" accessibilityLabel={addLabel} icon={Plus} onPress={onAdd} />
        )}
      </View>
      {tasks.length > 0 ? (
        <TaskRows tasks={tasks} onToggle={onToggle} detailOf={detailOf} />
      ) : (
        <View className="items-center pt-4">
          <Text className="text-sm/6 text-secondary">{emptyText}</Text>
          <PillButton label={addLabel} onPress={onAdd} />
        </View>
      )}
    </SurfaceCard>
  );
}

interface TaskRowsProps {
  tasks: TodoItem[];
  onToggle: (todo: TodoItem) => void;
  detailOf: (todo: TodoItem) => string;
  /**
   * Drawn below the last row, within the same margins.
   */
  children?: ReactNode;
}

/**
 * `detailOf` is called here, and the row gets its text. Strings compare by value, so a memoised
 * row can be reused even if the parent passes a new function on each render.
 */
export const TaskRows = ({ tasks, onToggle, detailOf, children }: TaskRowsProps) => (
  <View className="-mx-2 mt-2">
    {tasks.map((todo) => (
      <TaskRow key={todo._id} todo={todo} detail={detailOf(todo)} onToggle={onToggle} />
    ))}
    {children}
  </View>
);

interface TaskRowProps {
  todo: TodoItem;
  /**
   * If empty, the row has no second line.
   */
  detail: string;
  onToggle: (todo: TodoItem) => void;
}

function TaskRow({ todo, detail, onToggle }: TaskRowProps) {
  'use memo';
  const { text, isCompleted } = todo;
  // The dot shows the priority by colour alone, so it is exposed as an image with a spoken label
  // from the same style entry.
  return (
    <View className="min-h-11 flex-row items-start border-t border-border">
      <RoundTick
        label={isCompleted ? 'Reopen task' : 'Complete task'}
        title={text}
        isOn={isCompleted}
        isBusy={false}
        onPress={() => onToggle(todo)}
      />
      <View className={`flex-1 py-2 ${isCompleted ? 'opacity-50' : ''}`}>
        <Text
          className={`text-sm/6 font-semibold text-text-strong ${isCompleted ? 'line-through' : ''}`}
        >
          {text}
        </Text>
        {detail ? <Text className="text-xs/5 text-secondary">{detail}</Text> : null}
      </View>
      <View
        accessible
        role="img"
        accessibilityLabel={`${PRIORITY_STYLES[priorityOf(todo)].label} priority`}
        className="mx-2 mt-4.5 size-2 rounded-full"
        style={{ backgroundColor: PRIORITY_STYLES[priorityOf(todo)].border }}
      />
    </View>
  );
}
