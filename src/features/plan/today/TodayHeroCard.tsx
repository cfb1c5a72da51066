import { useState } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { formatYMD, localDateKey } from '../../../core/dates';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { heightOf } from '../../../core/partHeights';
import { useNow } from '../../../core/useNow';
import type { PlanStats } from '../../../syllabus/plan/planStats';
import { ChipLine } from '../../../ui/ChipLine';
import { featherIcon, Flame } from '../../../ui/icons';
import { GrowingPart } from '../../../ui/GrowingPart';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, withAlpha } from '../../../ui/theme';
import type { nextExam } from '../countdown/examTime';
import { TintChip } from '../../../ui/TintChip';
import { WideButton } from '../../../ui/WideButton';
import { NeverShrinks } from './NeverShrinks';
import type { ShownTarget } from './shownTarget';
import { TargetRing } from './TargetRing';

const WarningIcon = featherIcon('alert-triangle');
const PlayIcon = featherIcon('play');

/**
 * Under this name, `GrowingPart` remembers the height of the figures and chips: they must not push the
 * button down.
 */
const ROOM = 'today.hero';
/** The height of the ring and the texts beside it, with or without a deadline. */
const FIRST_HEIGHT = 122;
/** As wide as "0/20", so that chips keep their row when their figure arrives. */
const UNKNOWN = '\u2007–\u2007\u2007';

export interface TodayHeroCardProps {
  target: ShownTarget;
  /** The number of active days in a row; 0 while it isn't known. */
  streak: number;
  headline: string;
  /** Absent without a plan, and until it is known. */
  plan: { dayText: string | null; stats: Pick<PlanStats, 'daysToDeadline' | 'status'> } | null;
  /** The first name; empty when there is none. */
  userName: string;
  examCountdown: ReturnType<typeof nextExam>;
  /** All of the card's answers have arrived. */
  isKnown: boolean;
  onStartSession: () => void;
  starting: boolean;
}

/** The progress of the day, and the button that starts today's session. */
export function TodayHeroCard({
  target,
  streak,
  headline,
  plan,
  userName,
  examCountdown,
  isKnown,
  onStartSession,
  starting,
}: TodayHeroCardProps) {
  const dayText = plan?.dayText;
  const { status, daysToDeadline = -1 } = plan?.stats ?? {};
  const isBehind = status === 'behind';

  // The number of chip rows depends on the plan, which arrives late: on the very first opening, all chips share
  // a line.
  const [isFirst, setFirst] = useState(() => heightOf(ROOM) === undefined);
  const isInSight = useScreenFocused(isFirst);
  if (isFirst && isKnown && !isInSight) setFirst(false);

  const statusChips = (
    <>
      {streak > 0 && <TintChip color={tints.amber} icon={Flame} label={`${streak}-day streak`} />}
      {dayText && <TintChip color={tints.indigo} label={dayText} />}
      {isBehind && <TintChip color={tints.rose} icon={WarningIcon} label="Behind" />}
      {examCountdown && (
        <TintChip
          color={tints.violet}
          label={examCountdown.name}
          value={`· ${examText(examCountdown)}`}
        />
      )}
    </>
  );
  const targetChips = target.components.map((component) => (
    <TintChip
      key={component.key}
      color={component.isKnown && component.pct >= 1 ? tints.emerald : tints.slate}
      label={component.label}
      value={progressText(component)}
    />
  ));
  return (
    <SurfaceCard>
      <View className="gap-3 p-4" style={{ backgroundColor: withAlpha(tints.indigo, '14') }}>
        <NeverShrinks>
          <GrowingPart
            key={isFirst ? 'line' : 'rows'}
            name={ROOM}
            isKnown={isKnown && !isFirst}
            className="gap-3"
          >
            <View
              className="flex-row items-center gap-4"
              style={isFirst && { minHeight: FIRST_HEIGHT }}
            >
              <TargetRing percent={target.percent} done={target.allDone} />
              <View className="flex-1">
                <DateLine userName={userName} />
                <Text
                  accessibilityRole="header"
                  className="text-xl/8 font-extrabold text-text-strong"
                >
                  Today
                </Text>
                <Text className="text-sm/5 text-text">{headline}</Text>
                {daysToDeadline >= 0 && (
                  <Text className="text-xs/5 text-neutral-600 dark:text-neutral-400">
                    {daysToDeadline
                      ? `${pluralize(daysToDeadline, 'day')} to deadline`
                      : 'Deadline today'}
                  </Text>
                )}
              </View>
            </View>
            {isFirst ? (
              <ChipLine>
                <View className="flex-row gap-1.5">
                  {targetChips}
                  {statusChips}
                </View>
              </ChipLine>
            ) : (
              <>
                {(streak > 0 || dayText || isBehind || examCountdown) && (
                  <View className="flex-row flex-wrap gap-1.5">{statusChips}</View>
                )}
                <View className="flex-row flex-wrap gap-1.5">{targetChips}</View>
              </>
            )}
          </GrowingPart>
        </NeverShrinks>
        <WideButton
          label={starting ? 'Preparing your session…' : "Start Today's Session"}
          icon={PlayIcon}
          hasGradient
          busy={starting}
          onPress={onStartSession}
        />
      </View>
    </SurfaceCard>
  );
}

function examText({ days, isOver }: NonNullable<TodayHeroCardProps['examCountdown']>) {
  if (isOver) return 'over';
  return days ? `${days}d` : 'today!';
}

function progressText(component: ShownTarget['components'][number]) {
  if (!component.isKnown) return UNKNOWN;
  // The day's share of the reviews can be done while others are still due.
  if (component.key === 'reviews' && !component.pending) return 'clear';
  return `${component.done}/${component.total}`;
}

/** Follows the clock, as the page stays mounted for days. */
function DateLine({ userName }: { userName: string }) {
  const now = new Date(useNow());
  const hour = now.getHours();
  const partOfDay = hour < 12 ? 'morning' : hour < 17 ? 'afternoon' : 'evening';
  const greeting = userName ? ` · Good ${partOfDay}, ${userName}` : '';
  return (
    <Text className="text-xs/5 text-neutral-600 dark:text-neutral-400">
      {formatYMD(localDateKey(now), 'weekdayAndDate') + greeting}
    </Text>
  );
}
