import { Text, View } from 'react-native';
import { sayRefused } from '../../../api/sayIfRefused';
import { joined } from '../../../core/fields';
import { formatTime12, isRunningAt, type BlockSpan } from '../../../organisers/timetable';
import { useBlockChange } from '../../../organisers/useBlockChange';
import { tints } from '../../../ui/theme';
import { RoundTick } from '../../../ui/RoundTick';

interface TimeBlockRowProps {
  span: BlockSpan;
  minute: number;
  /** The day on which the block began. */
  day: string;
  /** Undefined while the day's logs haven't loaded. */
  isDone: boolean | undefined;
  /** The query of the timetable's logs. */
  logs: Parameters<typeof useBlockChange>[0];
}

export function TimeBlockRow({ span, minute, day, isDone, logs }: TimeBlockRowProps) {
  const { block } = span;
  const { title, startTime, endTime, category } = block;
  const isCurrent = !isDone && isRunningAt(minute, span);
  const isPast = minute >= span.end;
  const times = `${formatTime12(startTime)} – ${formatTime12(endTime)}`;
  const look = isDone
    ? 'text-secondary line-through'
    : isPast
      ? 'text-secondary'
      : 'text-text-strong';
  const { isChanging, tick } = useBlockChange(logs, { blockId: block._id, date: day });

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
          onPress={() => void tick(!isDone, (error) => sayRefused(title, error))}
        />
      )}
      <View className="flex-1 py-1">
        <Text numberOfLines={1} className={`text-sm/6 font-semibold ${look}`}>
          {title}
        </Text>
        <Text className="text-xs/5 text-secondary">
          {joined([span.start < 0 ? 'Yesterday' : '', times, category], ' · ')}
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
