import { TextInput, View } from 'react-native';
import type { StickyNoteChange } from '../../../api/shapes/notes';
import { IconButton } from '../../../ui/IconButton';
import type { stickySurface } from '../../../ui/stickySurface';

type Item = NonNullable<StickyNoteChange['checklist']>[number];

interface StickyChecklistRowProps {
  item: Item;
  colors: ReturnType<typeof stickySurface>;
  isSaving: boolean;
  onChange: (news: Partial<Item>) => void;
  onRemove: () => void;
}

/** One thing of a note's checklist, as it is being written. */
export function StickyChecklistRow(props: StickyChecklistRowProps) {
  const { item, colors, isSaving, onChange, onRemove } = props;
  const { text, done } = item;
  return (
    <View className="flex-row items-center">
      <IconButton
        icon={done ? 'check-square' : 'square'}
        role="checkbox"
        label={text || 'List item'}
        aria-checked={done}
        size={18}
        tint={done ? colors.text : colors.muted}
        className="-ml-3"
        onPress={() => onChange({ done: !done })}
      />
      <TextInput
        accessibilityLabel="List item"
        placeholder="List item"
        placeholderTextColor={colors.muted}
        className={`min-h-11 min-w-0 flex-1 text-base web:outline-none ${done ? 'line-through opacity-70' : ''}`}
        style={{ color: colors.text }}
        editable={!isSaving}
        value={text}
        onChangeText={(typed) => onChange({ text: typed })}
      />
      <IconButton
        icon="trash-2"
        label="Remove item"
        isQuiet
        tint={colors.muted}
        disabled={isSaving}
        className="-mr-3"
        onPress={onRemove}
      />
    </View>
  );
}
