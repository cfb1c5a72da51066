import { View } from 'react-native';
import { Icon } from '../ui/icons';
import { Tappable } from '../ui/Tappable';
import { tints } from '../ui/theme';
import type { TickState } from './progress';

export interface TickProps<Entry extends { title: string }> {
  entry: Entry;
  tick: TickState;
  canTick: boolean;
  onTick: (entry: Entry) => void;
}

/** The round checkbox of a subject, chapter or subtopic. `size`: the circle's diameter. */
export function StudyTick<Entry extends { title: string }>({
  entry,
  tick,
  canTick,
  size,
  onTick,
}: TickProps<Entry> & { size: number }) {
  'use memo'; // Lists have hundreds of ticks: one tap must not re-render them all.
  const hasCheck = tick === true || tick === 'all';
  const color = hasCheck ? tints.emerald : tick ? tints.indigo : tints.slate;
  return (
    <Tappable
      role="checkbox"
      label={entry.title}
      aria-checked={typeof tick === 'string' ? 'mixed' : tick}
      accessibilityHint={tick === 'all' ? 'All its parts are ticked' : undefined}
      disabled={!canTick}
      className="min-h-11 min-w-11 items-center justify-center self-stretch active:opacity-60 disabled:opacity-40"
      onPress={() => onTick(entry)}
    >
      <View
        className="items-center justify-center rounded-full border-2"
        style={{
          width: size,
          height: size,
          borderColor: color,
          backgroundColor: tick === true ? color : undefined,
        }}
      >
        {hasCheck && (
          <Icon name="check" size={size - 6} color={tick === true ? '#ffffff' : color} />
        )}
        {tick === 'some' && (
          <View
            className="rounded-full"
            style={{ width: size - 10, height: size - 10, backgroundColor: color }}
          />
        )}
      </View>
    </Tappable>
  );
}
