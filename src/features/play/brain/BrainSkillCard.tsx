/*
 * Draws one skill of the brain profile as a card: name and game count, a pill, a bar of cleared
 * levels and a row of figures. Missing fields of the summary first become 0, so the sums below
 * never meet undefined. The session count then decides the rest: without a session the card shows
 * "Not started" and leaves out the day last played, the pill and the figures.
 */
import Clock from 'lucide-react-native/icons/clock';
import Star from 'lucide-react-native/icons/star';
import Trophy from 'lucide-react-native/icons/trophy';
import { Text, useWindowDimensions, View } from 'react-native';
import type { QuizAnswers } from '../../../api/shapes/quiz';
import { pluralize } from '../../../core/pluralize';
import { daysAgo } from '../../../core/daysAgo';
import { formatNumber } from '../../../core/formatNumber';
import { Bar } from '../../../ui/Bar';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { useTintInk, withAlpha } from '../../../ui/theme';
import { BrainStatCell } from './BrainStatCell';
import { BRAIN_SKILLS, LEVELS_PER_MODE } from './rules/catalogue';

/**
 * Taken from the query's own answer, so a change there shows up here as a type error. Both
 * NonNullable wrappers are needed because the profile and its list of skills may each be absent.
 */
type SkillSummary = NonNullable<NonNullable<QuizAnswers['getBrainProfile']>['skills']>[number];

/** The user's statistics of one skill. */
export function BrainSkillCard({ skill, now }: { skill: SkillSummary; now: number }) {
  const inkOf = useTintInk();
  // The name's basis grows with the system's text size: at a scale of 1.5 it is 180 instead of
  // 120.
  const { fontScale } = useWindowDimensions();
  const {
    skillId,
    label,
    modes = 0,
    sessions = 0,
    levelsCleared = 0,
    stars = 0,
    minutes = 0,
    accuracy,
    lastPlayedAt,
  } = skill;
  // A skill that the catalogue doesn't list still gets a colour, which the pill and the bar both
  // need.
  const accent = BRAIN_SKILLS.find(({ id }) => id === skillId)?.accent ?? '#0ea5e9';
  // Zero when the skill has no games, which is why the bar tests it before dividing: 0 / 0 would
  // be NaN. With 1000 levels a game, 3 games make 3000, and 150 cleared fill 5% of the bar.
  const levels = modes * LEVELS_PER_MODE;
  const games = pluralize(modes, 'game');
  // False before the first session, so the line below the name falls back to the game count alone.
  const lastPlayed = sessions > 0 && daysAgo(lastPlayedAt, now);
  return (
    <SurfaceCard level="sm" className="gap-2 p-3">
      <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
        <View
          className="grow"
          // Room for a long word: with less, the pill wraps to a second line.
          style={{ flexBasis: 120 * fontScale }}
        >
          <Text className="text-base/6 font-bold text-text-strong">{label}</Text>
          <Text className="text-xs/5 text-secondary">
            {lastPlayed ? `${games} · ${lastPlayed}` : games}
          </Text>
        </View>
        {sessions > 0 ? (
          <Text
            className="ml-auto overflow-hidden rounded-full px-2.5 py-1 text-xs/4 font-bold"
            style={{ color: inkOf(accent), backgroundColor: withAlpha(accent, '1a') }}
          >
            {typeof accuracy === 'number' ? `${accuracy}% accurate` : 'played'}
          </Text>
        ) : (
          <Text className="text-xs/4 text-secondary">Not started</Text>
        )}
      </View>
      <Bar
        percent={levels ? Math.min(100, (levelsCleared / levels) * 100) : 0}
        height={5}
        color={accent}
      />
      <Text className="text-xs/4 text-secondary">
        {`${levelsCleared} of ${formatNumber(levels)} levels cleared`}
      </Text>
      {sessions > 0 && (
        <View className="flex-row flex-wrap gap-y-2">
          <BrainStatCell Icon={Star} value={stars} label="Stars" />
          <BrainStatCell Icon={Trophy} value={sessions} label="Sessions" />
          <BrainStatCell Icon={Clock} value={`${minutes}m`} label="Practised" />
        </View>
      )}
    </SurfaceCard>
  );
}
