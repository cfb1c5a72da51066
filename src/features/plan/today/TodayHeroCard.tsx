import { useState } from 'react';
import { Text, View } from 'react-native';
import { counted } from '../../../core/counted';
import { formatYMD, localDateKey } from '../../../core/dates';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { useNow } from '../../../core/useNow';
import type { PlanStats } from '../../../syllabus/plan/planStats';
import { featherIcon, Flame } from '../../../ui/icons';
import { KeptRoom } from '../../../ui/KeptRoom';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, withAlpha } from '../../../ui/theme';
import type { nextExam } from '../countdown/examTime';
import { TintChip } from '../../../ui/TintChip';
import { WideButton } from '../../../ui/WideButton';
import type { ShownTarget } from './shownTarget';
import { TargetRing } from './TargetRing';

const WarningIcon = featherIcon('alert-triangle');
const PlayIcon = featherIcon('play');

/** The figures and chips above the button, which they must not push down. */
export const HERO_ROOM = 'today.hero';
/**
 * Between the fewest and the most rows of chips that are usual: either way the button stays under the
 * finger.
 */
const FIRST_HEIGHT = { withPlan: 262, withoutPlan: 172 };
/** As wide as "0/20": chips that know their figure at last stay in their rows. */
const UNKNOWN = '\u2007–\u2007\u2007';

export interface TodayHeroCardProps {
  target: ShownTarget;
  /** Of active days; 0 while it isn't known. */
  streak: number;
  headline: string;
  /** Null without a plan, and undefined until it is known. */
  plan:
    | { dayText: string | null; stats: Pick<PlanStats, 'daysToDeadline' | 'status'> }
    | null
    | undefined;
  /** False while the page is drawn out of sight. */
  isSeen: boolean;
  /** The first name; empty when there is none. */
  userName: string;
  examCountdown: ReturnType<typeof nextExam>;
  /** Nothing of all this is still to come. */
  isKnown: boolean;
  onStartSession: () => void;
  starting: boolean;
}

/** How the day stands, and the button that starts it. */
export function TodayHeroCard({
  target,
  streak,
  headline,
  plan,
  isSeen,
  userName,
  examCountdown,
  isKnown,
  onStartSession,
  starting,
}: TodayHeroCardProps) {
  const dayText = plan?.dayText;
  const { status, daysToDeadline = -1 } = plan?.stats ?? {};
  const isBehind = status === 'behind';
  // Seen before it was known that there is no plan, the button stays where it is until the page is left.
  const [isGuess, setGuess] = useState(false);
  const isInSight = useScreenFocused(isGuess);
  const isHeld = plan === undefined ? isSeen : plan === null && isGuess && isInSight;
  if (isHeld !== isGuess) setGuess(isHeld);
  const firstHeight = plan === null && !isHeld ? FIRST_HEIGHT.withoutPlan : FIRST_HEIGHT.withPlan;
  return (
    <SurfaceCard>
      <View className="gap-3 p-4" style={{ backgroundColor: withAlpha(tints.indigo, '14') }}>
        <KeptRoom
          name={HERO_ROOM}
          isKnown={isKnown && !isHeld}
          firstHeight={firstHeight}
          className="gap-3"
        >
          <View className="flex-row items-center gap-4">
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
                    ? `${counted(daysToDeadline, 'day')} to deadline`
                    : 'Deadline today'}
                </Text>
              )}
            </View>
          </View>
          {(streak > 0 || dayText || isBehind || examCountdown) && (
            <View className="flex-row flex-wrap gap-1.5">
              {streak > 0 && (
                <TintChip color={tints.amber} icon={Flame} label={`${streak}-day streak`} />
              )}
              {dayText && <TintChip color={tints.indigo} label={dayText} />}
              {isBehind && <TintChip color={tints.rose} icon={WarningIcon} label="Behind" />}
              {examCountdown && (
                <TintChip
                  color={tints.violet}
                  label={examCountdown.name}
                  value={`· ${whenOf(examCountdown)}`}
                />
              )}
            </View>
          )}
          <View className="flex-row flex-wrap gap-1.5">
            {target.components.map((component) => (
              <TintChip
                key={component.key}
                color={component.isKnown && component.pct >= 1 ? tints.emerald : tints.slate}
                label={component.label}
                value={reachedOf(component)}
              />
            ))}
          </View>
        </KeptRoom>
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

function whenOf({ days, isOver }: NonNullable<TodayHeroCardProps['examCountdown']>) {
  if (isOver) return 'over';
  return days ? `${days}d` : 'today!';
}

function reachedOf({ key, isKnown, pct, done, total }: ShownTarget['components'][number]) {
  if (!isKnown) return UNKNOWN;
  return key === 'reviews' && pct >= 1 ? 'clear' : `${done}/${total}`;
}

/** Follows the clock: the page stays open for days. */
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
