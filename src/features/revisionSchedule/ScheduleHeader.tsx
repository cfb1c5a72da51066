/*
 * Draws the screen's header with the steps of the revision ladder in its subtitle and, while there
 * is a streak, a badge with its days. A schedule without a streak counts as 0 days and gets no
 * badge.
 */
import { Text, View } from 'react-native';
import { counted } from '../../core/counted';
import { REVISION_LADDER } from '../../core/revisionLadder';
import { unbroken } from '../../core/unbroken';
import { CalendarClock, Flame } from '../../ui/icons';
import { ScreenHeader } from '../../ui/ScreenHeader';
import { tints, withAlpha } from '../../ui/theme';
import type { Schedule } from './scheduleLists';

const SUBTITLE = `Spaced revision of studied subtopics — ${unbroken(`${REVISION_LADDER.join(' · ')} days`)}`;
const BURNING = '#f97316';

export function ScheduleHeader({ streak }: Pick<Schedule, 'streak'>) {
  const days = streak?.current ?? 0;
  // Days and activity are separate: a streak that isn't active keeps its number but turns from
  // orange to slate. Flame and background share the colour, the background with transparency.
  const color = streak?.active ? BURNING : tints.slate;
  return (
    <ScreenHeader
      title="Revision Schedule"
      subtitle={SUBTITLE}
      icon={CalendarClock}
      tileColors={[tints.blue, tints.blue]}
      badge={
        days > 0 && (
          <View
            accessible
            accessibilityLabel={`Streak: ${counted(days, 'day')}`}
            className="flex-row items-center gap-1 rounded-full px-2"
            style={{ backgroundColor: withAlpha(color, '26') }}
          >
            <Flame size={12} color={color} />
            <Text className="text-xs/5 font-bold text-text-strong">{days}</Text>
          </View>
        )
      }
    />
  );
}
