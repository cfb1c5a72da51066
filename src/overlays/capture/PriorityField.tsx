/*
 * Offers the priorities of a task as a row of coloured chips, with the parent holding the choice.
 */
import { View } from 'react-native';
import type { TodoItem } from '../../api/shapes/organisers';
import { FilterChip } from '../../ui/FilterSheet';
import { CaptureSection } from './CaptureSection';

type Priority = TodoItem['priority'];

const PRIORITIES: { priority: Priority; label: string; tint: string }[] = [
  { priority: 'low', label: 'Low', tint: '#22c55e' },
  { priority: 'medium', label: 'Medium', tint: '#3b82f6' },
  { priority: 'high', label: 'High', tint: '#ef4444' },
];

interface PriorityFieldProps {
  priority: Priority;
  /**
   * Also called when the active chip is pressed, with the same priority: a choice can be changed
   * but not removed.
   */
  onChange: (priority: Priority) => void;
}

export function PriorityField({ priority: chosen, onChange }: PriorityFieldProps) {
  return (
    <CaptureSection caption="Priority">
      <View className="flex-row flex-wrap gap-2">
        {PRIORITIES.map(({ priority, label, tint }) => (
          <FilterChip
            key={priority}
            label={label}
            tint={tint}
            active={priority === chosen}
            onPress={() => onChange(priority)}
          />
        ))}
      </View>
    </CaptureSection>
  );
}
