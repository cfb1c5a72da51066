/*
 * Draws one checklist item and keeps no copy of it: ticking and typing go to the parent, and the
 * row shows what comes back as `item`. The enter key asks for a next item only if this one has
 * more than blanks in it; otherwise it closes the keyboard.
 */
import { useEffect, useRef } from 'react';
import { TextInput, View } from 'react-native';
import type { StickyNoteChange } from '../../../api/shapes/notes';
import { IconButton } from '../../../ui/IconButton';
import type { stickySurface } from '../../../ui/stickySurface';

type Item = NonNullable<StickyNoteChange['checklist']>[number];

interface StickyChecklistRowProps {
  item: Item;
  colors: ReturnType<typeof stickySurface>;
  isSaving: boolean;
  /** The row takes the focus whenever it gets another object here. */
  cursor?: object;
  /** Adds an item after this one. */
  onNext: () => void;
  /**
   * Gets only the field that has changed, such as `{ done: true }` without the text, so the
   * receiver has to merge it into the item.
   */
  onChange: (news: Partial<Item>) => void;
  onRemove: () => void;
}

/** An item of a note's checklist, in the editor. */
export function StickyChecklistRow(props: StickyChecklistRowProps) {
  const { item, colors, isSaving, cursor, onNext, onChange, onRemove } = props;
  const { text, done } = item;
  const field = useRef<TextInput>(null);
  // Compares objects by identity: a new `{}` focuses the same row once more, while rendering again
  // with the same object leaves the focus where the user has put it. Without a cursor nothing
  // happens.
  useEffect(() => {
    if (cursor) field.current?.focus();
  }, [cursor]);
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
        ref={field}
        accessibilityLabel="List item"
        placeholder="List item"
        placeholderTextColor={colors.muted}
        className={`min-h-11 min-w-0 flex-1 text-base web:outline-none ${done ? 'line-through opacity-70' : ''}`}
        style={{ color: colors.text }}
        editable={!isSaving}
        value={text}
        onChangeText={(typed) => onChange({ text: typed })}
        // An empty item ends the list.
        returnKeyType={text.trim() ? 'next' : 'done'}
        blurOnSubmit={!text.trim()}
        onSubmitEditing={() => text.trim() && onNext()}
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
