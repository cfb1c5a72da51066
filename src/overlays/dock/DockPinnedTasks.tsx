/*
 * Lists the dock's pinned tasks, each with a line to tick it off and a button to unpin it. It
 * keeps no state: both presses hand the whole task to the caller, and the list changes when new
 * `tasks` come in.
 */
import { Text, View } from 'react-native';
import type { TodoItem } from '../../api/shapes/organisers';
import { CheckLine } from '../../ui/CheckLine';
import { useThemeColors } from '../../ui/theme';
import { DockPinButton } from './DockPinButton';

interface DockPinnedTasksProps {
  tasks: TodoItem[];
  onToggleDone: (task: TodoItem) => void;
  onTogglePin: (task: TodoItem) => void;
}

/**
 * Tasks with `isPinned` false aren't filtered out but drawn at half opacity, so the caller decides
 * when they go. The heading is drawn for an empty list too.
 */
export function DockPinnedTasks({ tasks, onToggleDone, onTogglePin }: DockPinnedTasksProps) {
  const { textStrong, muted } = useThemeColors();
  return (
    <View>
      <Text className="text-[10px] font-bold text-secondary uppercase">Pinned tasks</Text>
      {tasks.map((task) => (
        <View
          key={task._id}
          className={`-mr-2 flex-row items-center ${task.isPinned ? '' : 'opacity-50'}`}
        >
          <CheckLine
            text={task.text}
            isDone={task.isCompleted}
            colors={{ text: textStrong, muted }}
            lines={3}
            onToggle={() => onToggleDone(task)}
          />
          <DockPinButton
            what="task"
            isPinned={task.isPinned}
            tint={muted}
            onPress={() => onTogglePin(task)}
          />
        </View>
      ))}
    </View>
  );
}
