import { useState } from 'react';
import { View } from 'react-native';
import { FilterChip, FilterSection } from '../../../ui/FilterSheet';
import { featherIcon } from '../../../ui/icons';
import { TextButton } from '../../../ui/TextButton';
import { tints } from '../../../ui/theme';
import { displayText } from '../../../core/displayText';

const CheckIcon = featherIcon('check');
const SHOWN = 6;

interface SubjectChipsProps {
  /** A subject that is also an exam is listed twice. */
  names: string[];
  /** May hold subjects that the syllabus no longer has. Empty means all subjects. */
  chosen: string[];
  onToggle: (name: string) => void;
  onClear: () => void;
}

export function SubjectChips({ names, chosen, onToggle, onClear }: SubjectChipsProps) {
  const [isExpanded, setExpanded] = useState(false);
  const shown = isExpanded ? names : names.slice(0, SHOWN);
  const hidden = names.length - shown.length;
  const chip = (label: string, active: boolean, onPress: () => void) => ({
    label,
    active,
    icon: active ? CheckIcon : undefined,
    tint: tints.amber,
    onPress,
  });
  return (
    <View role="group" aria-label="Subjects">
      <FilterSection
        title="Subjects"
        action={
          // A fixed height, so that the chips don't move away under a finger when the link appears.
          <View className="-my-2 -mr-3 min-h-11">
            {chosen.length > 0 && (
              <TextButton className="px-3" label={`Clear (${chosen.length})`} onPress={onClear} />
            )}
          </View>
        }
      >
        <FilterChip {...chip('All subjects', !chosen.length, onClear)} />
        {shown.map((name, index) => (
          <FilterChip
            key={index}
            {...chip(displayText(name), chosen.includes(name), () => onToggle(name))}
          />
        ))}
        {hidden > 0 && <FilterChip label={`+${hidden} more`} onPress={() => setExpanded(true)} />}
      </FilterSection>
    </View>
  );
}
