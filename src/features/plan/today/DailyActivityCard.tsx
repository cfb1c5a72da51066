import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { useToday } from '../../../core/useToday';
import type { AnsweredToday } from '../../../questions/answeredToday';
import { CalendarCheck, Flame } from '../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { ActivityGrid } from './ActivityGrid';
import { activityOf, latestDays, latestJudgedDays } from './answeredLately';
import { TodayCard } from './TodayCard';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';

const DAYS = 30;
const head = { icon: CalendarCheck, tint: tints.emerald, title: 'Daily activity' };

interface DailyActivityCardProps {
  /** The answer counts of each day, the oldest first. */
  answered: AnswerOf<ProfileAnswers['getDailyTestProgress']>;
  answeredToday: AnsweredToday | null;
}

/** On which days the user has answered questions lately. */
export function DailyActivityCard({ answered, answeredToday }: DailyActivityCardProps) {
  const today = useToday();
  return (
    <WhenKnown answers={[answered]} head={head} minHeight={180}>
      {() => {
        const rows = answered.currentData?.data;
        const { active, bestRun, share } = activityOf(latestJudgedDays(rows, DAYS, today));
        const { streak = 0, activeDays } = answeredToday ?? {};
        return (
          <TodayCard {...head} aside={streak > 0 && <Streak days={streak} />}>
            <View className="flex-row flex-wrap gap-x-4">
              <Fact>
                Active <Strong>{active}</Strong> of last {DAYS}
                {share > 0 && ` · ${share}%`}
              </Fact>
              <Fact>
                Best run <Strong>{bestRun}</Strong> {bestRun === 1 ? 'day' : 'days'}
              </Fact>
              <Fact>
                <Strong>{activeDays ?? '–'}</Strong> active in 90d
              </Fact>
            </View>
            <ActivityGrid days={latestDays(rows, DAYS)} />
          </TodayCard>
        );
      }}
    </WhenKnown>
  );
}

const Fact = ({ children }: { children: ReactNode }) => (
  <Text className="text-xs/5 text-text">{children}</Text>
);

const Strong = ({ children }: { children: ReactNode }) => (
  <Text className="font-extrabold text-text-strong">{children}</Text>
);

function Streak({ days }: { days: number }) {
  const inkOf = useTintInk();
  return (
    <View
      className="shrink flex-row items-center gap-1 rounded-full px-2 py-0.5"
      style={{ backgroundColor: withAlpha(tints.amber, '1f') }}
    >
      <Flame size={12} color={tints.amber} />
      <Text className="shrink text-xs/5 font-bold" style={{ color: inkOf(tints.amber) }}>
        {`${days}-day streak`}
      </Text>
    </View>
  );
}
