/*
 * Lists the given topics with their average time, pace label and accuracy, and closes with what
 * the first topic's pace would cost in a 100-question paper. The topics are neither sorted nor
 * filtered here, so the order in which they are passed decides both the rows and the topic named
 * at the end. Times arrive in milliseconds and go through `secondsOf` for display.
 */
import { Text, View } from 'react-native';
import { displayText } from '../../../../core/displayText';
import { formatCount } from '../../../../core/formatNumber';
import { percentText } from '../../../../core/percent';
import { TintChip } from '../../../../ui/TintChip';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { Strong } from './CardHead';
import { extraMinutes, paceOf, secondsOf } from './pacing';
import type { Pacing } from './usePacingInsights';

/**
 * `overall` can't be null here, so the caller has to check for it before rendering the card.
 */
interface PacingInsightsCardProps {
  overall: NonNullable<Pacing['overall']>;
  topics: Pacing['topics'];
}

/** The subjects in which the user is slower than usual, and how much time that costs in an exam. */
export function PacingInsightsCard({ overall, topics }: PacingInsightsCardProps) {
  const amber = useTintInk()(tints.amber);
  // The longest average fills its bar and the others are scaled to it: averages of 90000 and 60000
  // ms give widths of 100% and about 67%. The 1 keeps the divisor above zero when each average is
  // missing or 0, and gives `Math.max` a sensible result for an empty list.
  const longest = Math.max(1, ...topics.map(({ avgMs = 0 }) => avgMs));
  // Undefined for an empty list, hence the optional access below.
  const [first] = topics;
  // Null means that there is no extra time to report, and the closing sentence is left out.
  const extra = extraMinutes(first?.deltaMs);
  return (
    <View className="gap-3">
      <Text className="text-xs/5 text-secondary">
        {`Overall ${secondsOf(overall.avgMs)}s/question · ${formatCount(overall.questions ?? 0, 'timed answer')}`}
      </Text>
      {topics.map(({ mainTopic, avgMs = 0, deltaMs, questions = 0, correctPct = 0 }, index) => {
        // `deltaMs` has no default, unlike the other figures, so a missing difference reaches
        // `paceOf` as undefined instead of passing for a difference of 0.
        const { label, color } = paceOf(deltaMs);
        return (
          <View
            key={mainTopic}
            accessible
            className={`gap-1.5 ${index ? 'border-t border-border pt-3' : ''}`}
          >
            <View className="flex-row items-center justify-between gap-2">
              <Text
                numberOfLines={1}
                className="max-w-[60%] shrink text-sm/6 font-bold text-text-strong"
              >
                {displayText(mainTopic)}
              </Text>
              <TintChip label={label} color={color} />
            </View>
            <View className="flex-row flex-wrap items-center gap-x-2.5 gap-y-1">
              <View
                className="h-1.5 max-w-[120px] min-w-16 flex-1 overflow-hidden rounded-full"
                style={{ backgroundColor: withAlpha(tints.amber, '26') }}
              >
                <View
                  className="h-full rounded-full"
                  style={{
                    width: `${(100 * avgMs) / longest}%`,
                    backgroundColor: withAlpha(tints.amber, 'cc'),
                  }}
                />
              </View>
              <Text className="text-xs/5 text-secondary">
                {`${secondsOf(avgMs)}s avg · ${formatCount(questions, 'question')} · ${percentText(correctPct)} correct`}
              </Text>
            </View>
          </View>
        );
      })}
      {extra !== null && (
        <Text className="border-t border-border pt-3 text-xs/5 text-text">
          {'⏳ At your '}
          <Strong>{displayText(first?.mainTopic)}</Strong>
          {' pace, a 100-question paper costs you '}
          <Text className="font-bold" style={{ color: amber }}>{`~${extra} extra minutes`}</Text>
          {' versus your overall speed — worth a few timed drills.'}
        </Text>
      )}
    </View>
  );
}
