/*
 * Shows one timetable block with its tick, title, hours and, while it is current, a highlight and
 * a "Now" badge. The parent supplies the moment, the day and the mark; the row derives the phase
 * from them and sends a toggle for that same day through useBlockChange.
 */
import { Text, View } from 'react-native';
import type { TimeBlock } from '../../api/shapes/organisers';
import { useToggleLogMutation } from '../../api/timetableApi';
import { joined } from '../../core/fields';
import { formatTime12 } from '../../organisers/timetable';
import { useBlockChange } from '../../organisers/useBlockChange';
import { tints } from '../../ui/theme';
import { RoundTick } from '../../ui/RoundTick';
import { phaseOf } from './timetableDay';

interface TimeBlockRowProps {
  block: TimeBlock;
  now: Date;
  day: string;
  /** Undefined while the day's marks aren't known. */
  isDone: boolean | undefined;
  /** From which the marks are read. */
  logs: Parameters<typeof useBlockChange>[0];
}

export function TimeBlockRow({ block, now, day, isDone, logs }: TimeBlockRowProps) {
  const { title, startTime, endTime, category } = block;
  // Done comes before the hours, so a block ticked while it runs loses its highlight and badge. An
  // unknown mark, undefined, falls through to phaseOf just like false.
  const phase = isDone ? 'done' : phaseOf(block, now);
  const isCurrent = phase === 'current';
  const [toggle] = useToggleLogMutation();
  const { isChanging, change } = useBlockChange(logs);

  return (
    <View className={`min-h-11 flex-row items-center pr-3 ${isCurrent ? 'bg-blue-500/10' : ''}`}>
      {isDone === undefined ? (
        <View className="w-11" />
      ) : (
        <RoundTick
          label={isDone ? 'Mark not done' : 'Mark done'}
          title={title}
          isOn={isDone}
          color={isCurrent ? tints.blue : undefined}
          isBusy={isChanging}
          onPress={() => void change(() => toggle({ blockId: block._id, date: day }))}
        />
      )}
      <View className="flex-1 py-1">
        <Text numberOfLines={1} className={`text-sm/6 font-semibold ${TITLES[phase]}`}>
          {title}
        </Text>
        <Text className="text-xs/5 text-secondary">
          {joined([`${formatTime12(startTime)} – ${formatTime12(endTime)}`, category], ' · ')}
        </Text>
      </View>
      {isCurrent && (
        <Text className="ml-2 rounded-full bg-blue-600 px-2 text-[11px]/5 font-bold text-white uppercase">
          Now
        </Text>
      )}
    </View>
  );
}

const GREY = 'text-secondary';
/**
 * Needs a key for "done" and for each result of phaseOf. Standing below the component is fine,
 * since it is read when a row renders, after the module has loaded.
 */
const TITLES = {
  done: `${GREY} line-through`,
  past: GREY,
  current: 'text-text-strong',
  ahead: 'text-text-strong',
};
