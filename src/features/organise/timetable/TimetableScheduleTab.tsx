/*
 * Lists the blocks it is given as cards, in the order `byStart` puts them, each with its times,
 * its weekdays and buttons to change it. It keeps no state and sends no request: a press only
 * calls one of the callbacks in the props, with the block of that row, and the parent does the
 * rest. With no blocks at all, an invitation to add the first one takes the place of the list.
 */
import { Text, View } from 'react-native';
import type { TimeBlock } from '../../../api/shapes/organisers';
import { listOf } from '../../../core/fields';
import { withNoBreakSpaces } from '../../../core/withNoBreakSpaces';
import { byStart } from '../../../organisers/timetable';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { TintChip } from '../../../ui/TintChip';
import { BlockTile } from './BlockTile';
import { colorOf, timesText, WEEK_DAYS, durationLabel } from './blocks';

const ListIcon = featherIcon('list');

interface TimetableScheduleTabProps {
  blocks: TimeBlock[];
  onCreate: () => void;
  /**
   * Receives the whole block, not its id, so the parent can open an editor or name the block in a
   * question without a lookup.
   */
  onEdit: (block: TimeBlock) => void;
  onDelete: (block: TimeBlock) => void;
}

/** All blocks, with buttons to edit and delete them. */
export function TimetableScheduleTab(props: TimetableScheduleTabProps) {
  const { blocks, onCreate, onEdit, onDelete } = props;
  // Inactive blocks count as blocks here: a routine with one switched-off block shows that block
  // with its chip, not the empty state.
  if (!blocks.length) {
    return (
      <EmptyState
        icon={ListIcon}
        title="No blocks yet"
        message="Add your first time block to build your daily routine."
        actionLabel="Add First Block"
        onAction={onCreate}
      />
    );
  }
  // Keyed by id, so a row stays with its block when a changed start time moves it to another
  // place.
  return byStart(blocks).map((block) => (
    <ScheduleRow key={block._id} block={block} onEdit={onEdit} onDelete={onDelete} />
  ));
}

interface ScheduleRowProps extends Pick<TimetableScheduleTabProps, 'onEdit' | 'onDelete'> {
  block: TimeBlock;
}

/**
 * One colour runs through the card: faint behind it, stronger on its border, and on the weekdays
 * that apply. Text takes the ink made from that colour instead of the colour itself.
 */
function ScheduleRow({ block, onEdit, onDelete }: ScheduleRowProps) {
  const color = colorOf(block);
  // `useTintInk` is a hook that returns a function, so it must be called at the top of the row and
  // not inside the loop over the weekdays below, which uses its result.
  const ink = useTintInk()(color);
  return (
    <View
      className="gap-2 rounded-2xl border bg-surface1 p-3"
      style={{ borderColor: withAlpha(color, '59'), backgroundColor: withAlpha(color, '12') }}
    >
      <View className="flex-row items-center gap-2.5">
        <BlockTile block={block} />
        <View className="flex-1">
          <View className="flex-row flex-wrap items-center gap-1.5">
            <Text className="shrink text-base/6 font-bold text-text-strong">{block.title}</Text>
            {!block.isActive && <TintChip color={tints.slate} label="Inactive" />}
          </View>
          <Text className="text-xs/5 font-semibold" style={{ color: ink }}>
            {timesText(block)}
            <Text className="font-normal text-secondary">
              {'  '}
              {withNoBreakSpaces(durationLabel(block))}
            </Text>
          </Text>
        </View>
        <View className="-mr-2 flex-row">
          <IconButton
            icon="edit-2"
            label={`Edit ${block.title}`}
            isQuiet
            className="w-10"
            onPress={() => onEdit(block)}
          />
          <IconButton
            icon="trash-2"
            label={`Delete ${block.title}`}
            isQuiet
            className="w-10"
            onPress={() => onDelete(block)}
          />
        </View>
      </View>
      <View className="flex-row gap-1">
        {WEEK_DAYS.map(({ id, short }) => {
          // A weekday without the block keeps its place in the row, so the columns line up from
          // card to card. It is grey and hidden from screen readers: with `['mon', 'wed']`, only
          // those two are read out.
          const isOn = listOf(block.days).includes(id);
          return (
            <Text
              key={id}
              numberOfLines={1}
              maxFontSizeMultiplier={1}
              aria-hidden={!isOn}
              className={`flex-1 rounded-md text-center text-[10px]/5 ${isOn ? 'font-bold' : 'text-secondary'}`}
              style={isOn && { color: ink, backgroundColor: withAlpha(color, '26') }}
            >
              {short}
            </Text>
          );
        })}
      </View>
    </View>
  );
}
