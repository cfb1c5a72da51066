import { Text, View } from 'react-native';
import type { RevisionScheduleAnswers } from '../api/shapes/study';
import { pluralize } from '../core/pluralize';
import { Flame } from '../ui/icons';
import { tints, withAlpha } from '../ui/theme';

const BURNING = '#f97316';

type Schedule = NonNullable<RevisionScheduleAnswers['getDueRevisions']['data']>;

/** The number of days in a row with a revision; grey until there is one today. */
export function RevisionStreak({ streak }: Pick<Schedule, 'streak'>) {
  const days = streak?.current ?? 0;
  const color = streak?.active ? BURNING : tints.slate;
  if (days <= 0) return null;
  return (
    <View
      accessible
      accessibilityLabel={`Streak: ${pluralize(days, 'day')}`}
      className="flex-row items-center gap-1 rounded-full px-2"
      style={{ backgroundColor: withAlpha(color, '26') }}
    >
      <Flame size={12} color={color} />
      <Text className="text-xs/5 font-bold text-text-strong">{days}</Text>
    </View>
  );
}
