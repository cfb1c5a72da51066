import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { displayText } from '../../../core/displayText';
import { joined, listOf, textOf, textsOf, trimmedText } from '../../../core/fields';
import { CheckLine } from '../../../ui/CheckLine';
import { Icon } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { PinIcon } from '../../../ui/PinIcon';
import { stickySurface } from '../../../ui/stickySurface';
import { Tappable } from '../../../ui/Tappable';
import { tints, useIsDark, useTintInk } from '../../../ui/theme';
import { checklistProgress, reminderLabel } from './stickyNotes';

interface StickyNoteActions {
  onEdit: (note: StickyNote) => void;
  onTogglePin: (note: StickyNote) => void;
  onToggleItem: (note: StickyNote, index: number) => void;
  onArchive: (note: StickyNote) => void;
  onDelete: (note: StickyNote) => void;
}

/** The props that all cards share. */
export interface StickyCardProps extends StickyNoteActions {
  /** One more note may be pinned. */
  canPin: boolean;
  /** Whether the list has the archived notes; undefined while that isn't known. */
  isArchive: boolean | undefined;
}

interface StickyNoteCardProps extends StickyCardProps {
  note: StickyNote;
  /** Gets the card's height whenever it is laid out. */
  onHeight?: (note: StickyNote, height: number) => void;
}

/** Texts let taps through to the button below them, which covers the whole card. */
const { untouched, aroundButtons } = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  // In a browser, `box-none` only works in a style sheet.
  aroundButtons: { pointerEvents: 'box-none' },
});

/** Whether a note was just archived or restored, and belongs to the other list by now. */
export const isInOtherList = (note: StickyNote, isArchive: boolean | undefined): boolean =>
  isArchive !== undefined && isArchive !== Boolean(note.isArchived);

/** Memoized: it can be one of hundreds. */
export const StickyNoteCard = memo(function StickyNoteCard({
  note,
  canPin,
  isArchive,
  onHeight,
  ...actions
}: StickyNoteCardProps) {
  const colors = stickySurface(note.color, useIsDark());
  const [title, body] = [trimmedText(note.title), trimmedText(note.body)];
  const { isPinned } = note;
  const isPinOff = !isPinned && !canPin;
  const edit = () => actions.onEdit(note);
  const source = joined([note.source?.topic, note.source?.subtopic].map(displayText), ' · ');

  return (
    <View
      className={`rounded-2xl border ${isInOtherList(note, isArchive) ? 'opacity-50' : ''}`}
      style={{ backgroundColor: colors.bg, borderColor: colors.border }}
      onLayout={onHeight && (({ nativeEvent }) => onHeight(note, nativeEvent.layout.height))}
    >
      <Tappable
        label={`Sticky note: ${title || body || 'untitled'}. Tap to edit.`}
        className="absolute inset-0 rounded-2xl active:bg-black/5"
        onPress={edit}
      />
      <View className="flex-row" style={aroundButtons}>
        <View className="flex-1 gap-0.5 pt-2.5 pl-3" style={untouched}>
          {title !== '' && (
            <Text numberOfLines={2} className="text-sm/5 font-bold" style={{ color: colors.text }}>
              {title}
            </Text>
          )}
          {source !== '' && (
            <Text numberOfLines={1} className="text-[11px]/4" style={{ color: colors.muted }}>
              {source}
            </Text>
          )}
        </View>
        <Tappable
          label={isPinned ? 'Unpin note' : 'Pin note to float over the app'}
          disabled={isPinOff}
          className="size-11 items-center justify-center active:opacity-60"
          onPress={() => actions.onTogglePin(note)}
        >
          <View style={{ opacity: isPinned ? 1 : isPinOff ? 0.25 : 0.55 }}>
            <PinIcon isPinned={isPinned} size={16} tint={colors.text} idleTint={colors.text} />
          </View>
        </Tappable>
      </View>
      {body !== '' && (
        <View className="px-3 pb-2" style={untouched}>
          <Text numberOfLines={8} className="text-[13px]/5" style={{ color: colors.text }}>
            {note.body}
          </Text>
        </View>
      )}
      {listOf(note.checklist).map((item, index) => (
        <View key={item._id || index} className="flex-row px-3">
          <CheckLine
            text={textOf(item.text)}
            isDone={item.done}
            colors={colors}
            className="text-[13px]/5"
            onToggle={() => actions.onToggleItem(note, index)}
          />
        </View>
      ))}
      <View className="flex-row flex-wrap items-center pl-3" style={aroundButtons}>
        <View
          className="max-w-full flex-row flex-wrap items-center gap-1 py-1 pr-2"
          style={untouched}
        >
          <Chips note={note} text={colors.text} muted={colors.muted} />
        </View>
        <View className="ml-auto flex-row" style={aroundButtons}>
          <IconButton
            isNarrow
            size={14}
            icon="edit-2"
            label="Edit note"
            tint={colors.muted}
            onPress={edit}
          />
          <IconButton
            isNarrow
            size={14}
            icon={note.isArchived ? 'rotate-ccw' : 'archive'}
            label={note.isArchived ? 'Restore note' : 'Archive note'}
            tint={colors.muted}
            onPress={() => actions.onArchive(note)}
          />
          <IconButton
            isNarrow
            size={14}
            icon="trash-2"
            label="Delete note"
            tint={tints.rose}
            onPress={() => actions.onDelete(note)}
          />
        </View>
      </View>
    </View>
  );
});

function Chips({ note, text, muted }: { note: StickyNote; text: string; muted: string }) {
  const rose = useTintInk()(tints.rose);
  const progress = checklistProgress(note);
  // As of this render: the label doesn't count down by itself.
  // eslint-disable-next-line react-hooks/purity
  const reminder = reminderLabel(note, Date.now());
  const ground = reminder?.overdue ? '#f43f5e1a' : '#00000014';
  const ink = reminder?.overdue ? rose : text;
  return (
    <>
      {progress && <Chip text={`${progress.done}/${progress.total}`} color={muted} />}
      {reminder && (
        <View
          className="flex-row items-center gap-1 rounded-full px-1.5"
          style={{ backgroundColor: ground }}
        >
          <Icon name="bell" size={10} color={ink} />
          <Text className="text-[11px]/5 font-semibold" style={{ color: ink }}>
            {reminder.text}
          </Text>
        </View>
      )}
      {textsOf(note.tags)
        .slice(0, 3)
        .map((tag) => (
          <Chip key={tag} text={`#${tag}`} color={muted} />
        ))}
    </>
  );
}

const Chip = ({ text, color }: { text: string; color: string }) => (
  <Text numberOfLines={1} className="max-w-full text-[11px]/5 font-semibold" style={{ color }}>
    {text}
  </Text>
);
