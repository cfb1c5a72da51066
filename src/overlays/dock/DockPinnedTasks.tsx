import { Text, View } from 'react-native';
import type { TodoItem } from '../../api/shapes/organisers';
import { CheckLine } from '../../ui/CheckLine';
import { IconButton } from '../../ui/IconButton';
import { useThemeColors } from '../../ui/theme';

interface DockPinnedTasksProps {
  tasks: TodoItem[];
  onToggleDone: (task: TodoItem) => void;
  onUnpin: (task: TodoItem) => void;
}

export function DockPinnedTasks({ tasks, onToggleDone, onUnpin }: DockPinnedTasksProps) {
  const { textStrong, muted } = useThemeColors();
  return (
    <View>
      <Text className="text-[10px] font-bold text-secondary uppercase">Pinned tasks</Text>
      {tasks.map((task) => (
        <View key={task._id} className="-mr-2 flex-row items-center">
          <CheckLine
            text={task.text}
            isDone={task.isCompleted}
            colors={{ text: textStrong, muted }}
            lines={3}
            onToggle={() => onToggleDone(task)}
          />
          <IconButton
            size={16}
            icon="x"
            label="Unpin task"
            tint={muted}
            onPress={() => onUnpin(task)}
          />
        </View>
      ))}
    </View>
  );
}
