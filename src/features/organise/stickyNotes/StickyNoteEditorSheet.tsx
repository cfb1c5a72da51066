import { useState } from 'react';
import { ActivityIndicator, ScrollView, Text, TextInput, View } from 'react-native';
import { listOf, textsOf } from '../../../core/fields';
import { useDraft, type Saving } from '../../../core/useDraft';
import { keepFocusNear } from '../../../platform/focusInFront';
import { BottomSheet } from '../../../ui/BottomSheet';
import { IconButton } from '../../../ui/IconButton';
import { Icon } from '../../../ui/icons';
import { COLOR_NAMES, MARK_COLORS, type MarkColor } from '../../../ui/markColors';
import { stickySurface } from '../../../ui/stickySurface';
import { Tappable } from '../../../ui/Tappable';
import { TextButton } from '../../../ui/TextButton';
import { tints, useIsDark, useTintInk } from '../../../ui/theme';
import { ColorSwatch } from './ColorSwatch';
import { ReminderBox } from './ReminderBox';
import { StickyChecklistRow } from './StickyChecklistRow';
import {
  draftOf,
  isEmptyStickyNote,
  saveBodyOf,
  stickyDraftKey,
  withTag,
  type StickyDraft,
  type StickyNoteSaveBody,
} from './stickyNotes';

const NEW_ITEM = { text: '', done: false };

/** Includes the tag in the field: on a phone, a tap on the save button doesn't blur the field and add its tag. */
const bodyOf = ({ typedTag, ...draft }: ReturnType<typeof draftOf> & { typedTag: string }) =>
  saveBodyOf({ ...draft, tags: withTag(textsOf(draft.tags), typedTag) ?? draft.tags });

interface StickyNoteEditorSheetProps {
  /** The note to edit; a new one has no id. For another note, the sheet needs another `key`. */
  note: StickyDraft;
  suggestedTags: readonly string[];
  onClose: () => void;
  onSave: (body: StickyNoteSaveBody) => Saving;
  onDelete: () => void;
}

export function StickyNoteEditorSheet(props: StickyNoteEditorSheetProps) {
  const { note, suggestedTags, onClose, onSave, onDelete } = props;
  const {
    words: draft,
    write,
    isSaving,
    close,
    save,
  } = useDraft(
    stickyDraftKey(note._id),
    { ...draftOf(note), typedTag: '' },
    {
      textOf: (held) => (isEmptyStickyNote(held) ? null : bodyOf(held)),
      isEdit: Boolean(note._id),
      onClose,
    },
  );
  /** The checklist item that was added last, which gets the cursor. */
  const [newItem, setNewItem] = useState<{ at: number } | null>(null);
  const colors = stickySurface(draft.color, useIsDark());
  const rose = useTintInk()(tints.rose);
  // Nothing changes during a save: the sheet closes after it, and the change would be lost.
  const change = (news: Partial<typeof draft>) => {
    if (!isSaving) write(news);
  };
  const { text, muted } = colors;

  const tags = textsOf(draft.tags);
  const checklist = listOf(draft.checklist);
  const suggestions = suggestedTags.filter((tag) => !tags.includes(tag)).slice(0, 6);
  const colorName = COLOR_NAMES[draft.color as MarkColor];
  const isOff = isSaving || isEmptyStickyNote(draft);

  function keepOnly(left: Partial<typeof draft>) {
    keepFocusNear();
    change(left);
  }
  function beginItem(at: number) {
    if (isSaving) return;
    change({ checklist: [...checklist.slice(0, at), NEW_ITEM, ...checklist.slice(at)] });
    setNewItem({ at });
  }
  function offerTag(tag: string) {
    const more = withTag(tags, tag);
    if (more) change({ tags: more, typedTag: '' });
  }

  return (
    <BottomSheet
      visible
      title={note._id ? 'Edit sticky note' : 'New sticky note'}
      maxHeight="88%"
      colors={{ backgroundColor: colors.bg, borderColor: colors.border }}
      onClose={close}
      // A tap beside the sheet doesn't close it: that would be too easy a way to lose a text.
      onTapBeside={() => {}}
    >
      <View className="flex-row items-center pl-4">
        <TextInput
          accessibilityLabel="Title"
          placeholder="Title (optional)"
          placeholderTextColor={muted}
          maxLength={120}
          className="min-h-12 min-w-0 flex-1 text-lg font-bold web:outline-none"
          style={{ color: text }}
          editable={!isSaving}
          value={draft.title ?? ''}
          onChangeText={(title) => change({ title })}
        />
        <IconButton icon="x" label="Close" isQuiet tint={text} onPress={close} />
      </View>
      <ScrollView
        className="shrink"
        contentContainerClassName="gap-3 px-4 pb-4"
        keyboardShouldPersistTaps="handled"
      >
        <TextInput
          accessibilityLabel="Note"
          placeholder="Write it down before you forget…"
          placeholderTextColor={muted}
          multiline
          maxLength={5000}
          textAlignVertical="top"
          className="min-h-24 text-base web:field-sizing-content web:resize-none web:outline-none"
          style={{ color: text }}
          editable={!isSaving}
          value={draft.body ?? ''}
          onChangeText={(body) => change({ body })}
        />
        <View>
          {checklist.map((item, index) => (
            <StickyChecklistRow
              key={item._id || index}
              item={item}
              colors={colors}
              isSaving={isSaving}
              cursor={newItem?.at === index ? newItem : undefined}
              onNext={() => beginItem(index + 1)}
              onChange={(news) =>
                change({
                  checklist: checklist.map((held, at) =>
                    at === index ? { ...held, ...news } : held,
                  ),
                })
              }
              onRemove={() => {
                setNewItem(null);
                keepOnly({ checklist: checklist.filter((_, at) => at !== index) });
              }}
            />
          ))}
          <TextButton
            icon="plus"
            label="Add checklist item"
            tint={muted}
            className="self-start"
            onPress={() => beginItem(checklist.length)}
          />
        </View>
        <View className="flex-row flex-wrap items-center">
          {MARK_COLORS.map((color) => (
            <ColorSwatch
              key={color}
              color={color}
              label={`${COLOR_NAMES[color]} colour`}
              isChosen={color === draft.color}
              ring={text}
              onPress={() => change({ color })}
            />
          ))}
          <Text className="text-xs/5 font-semibold" style={{ color: muted }}>
            {colorName}
          </Text>
        </View>
        <View className="flex-row flex-wrap items-center gap-x-1.5">
          {tags.map((tag) => (
            <TagChip
              key={tag}
              label={`Remove tag ${tag}`}
              tag={tag}
              color={text}
              isRemovable
              onPress={() => keepOnly({ tags: tags.filter((other) => other !== tag) })}
            />
          ))}
          <TextInput
            accessibilityLabel="Add a tag"
            placeholder="#tag"
            placeholderTextColor={muted}
            autoCapitalize="none"
            returnKeyType="done"
            blurOnSubmit={false}
            className="min-h-11 min-w-24 flex-1 text-sm web:outline-none"
            style={{ color: text }}
            editable={!isSaving}
            value={draft.typedTag}
            onChangeText={(typedTag) => change({ typedTag })}
            onSubmitEditing={() => offerTag(draft.typedTag)}
            onBlur={() => offerTag(draft.typedTag)}
          />
        </View>
        {suggestions.length > 0 && (
          <View className="flex-row flex-wrap items-center gap-x-1.5">
            <Text className="text-xs/5" style={{ color: muted }}>
              Recent:
            </Text>
            {suggestions.map((tag) => (
              <TagChip
                key={tag}
                label={`Add tag ${tag}`}
                tag={tag}
                color={text}
                onPress={() => offerTag(tag)}
              />
            ))}
          </View>
        )}
        <ReminderBox
          reminderAt={draft.reminderAt ?? null}
          colors={colors}
          onChange={(reminderAt) => change({ reminderAt })}
        />
      </ScrollView>
      <View className="flex-row flex-wrap items-center justify-end gap-2 px-4 pt-2">
        {note._id && (
          <TextButton
            icon="trash-2"
            label="Delete"
            tint={rose}
            disabled={isSaving}
            className="mr-auto pr-2"
            onPress={onDelete}
          />
        )}
        <TextButton
          label="Cancel"
          tint={muted}
          disabled={isSaving}
          className="px-3"
          onPress={close}
        />
        <Tappable
          busy={isSaving}
          disabled={isOff}
          className="min-h-12 flex-row items-center gap-2 rounded-2xl px-5 active:opacity-70 disabled:opacity-40"
          style={{ backgroundColor: text }}
          onPress={() => void save(() => onSave(bodyOf(draft)), { refusedText: 'Could not save' })}
        >
          {isSaving ? (
            <ActivityIndicator size="small" color={colors.bg} accessibilityLabel="Saving" />
          ) : (
            <Icon name={note._id ? 'check' : 'plus'} size={16} color={colors.bg} />
          )}
          <Text className="text-base/6 font-bold" style={{ color: colors.bg }}>
            {note._id ? 'Save' : 'Add note'}
          </Text>
        </Tappable>
      </View>
    </BottomSheet>
  );
}

interface TagChipProps {
  label: string;
  tag: string;
  color: string;
  isRemovable?: boolean;
  onPress: () => void;
}

const TagChip = ({ label, tag, color, isRemovable, onPress }: TagChipProps) => (
  <Tappable
    label={label}
    className="min-h-11 max-w-full justify-center active:opacity-60"
    onPress={onPress}
  >
    <View className="flex-row items-center gap-1 rounded-full bg-black/8 px-2.5 py-1 dark:bg-white/10">
      <Text numberOfLines={1} className="shrink text-xs/5 font-semibold" style={{ color }}>
        #{tag}
      </Text>
      {isRemovable && <Icon name="x" size={11} color={color} />}
    </View>
  </Tappable>
);
