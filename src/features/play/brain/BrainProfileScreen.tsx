/*
 * Shows what the service has counted for the user: totals, a card for each skill and the recent
 * runs. The outer component chooses between loading, failure and content, and `Practice` lays out
 * the content. Lists and numbers in the answer can be missing, so they are given fallbacks before
 * they are drawn.
 */
import Clock from 'lucide-react-native/icons/clock';
import Layers from 'lucide-react-native/icons/layers';
import Star from 'lucide-react-native/icons/star';
import Trophy from 'lucide-react-native/icons/trophy';
import { ScrollView, Text, View } from 'react-native';
import { useGetBrainProfileQuery } from '../../../api/brainApi';
import type { QuizAnswers } from '../../../api/shapes/quiz';
import { daysAgo } from '../../../core/daysAgo';
import { recordsOf } from '../../../core/fields';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useNow } from '../../../core/useNow';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { EmptyState } from '../../../ui/EmptyState';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { SectionTitle } from '../../../ui/SectionTitle';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tools } from '../../../ui/tools';
import { BrainSkillCard } from './BrainSkillCard';
import { BrainStatCell } from './BrainStatCell';
import { Stars } from './starsAndLives';
import { findBrainMode } from './rules/catalogue';

/**
 * The answer without null or undefined; its fields may still be missing.
 */
type Profile = NonNullable<QuizAnswers['getBrainProfile']>;

/** The user's statistics of the brain games, counted by the service. */
export function BrainProfileScreen() {
  useTrackOnMount('brain_profile_open');
  const answer = useGetBrainProfileQuery();
  // `isLoading` is true only while there is no answer yet, so a refetch leaves the list in place.
  // After a failed refetch `data` still has the old answer, so the content also depends on
  // `isError`; otherwise it would appear below the error.
  const { data, isLoading, isError } = answer;
  const paddingBottom = useSpaceBelow();
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title="Your practice"
        subtitle="Grouped by the skill each game exercises"
        icon={tools.brain.icon}
      />
      <ScrollView
        // Focusable: without buttons in it, the keyboard couldn't scroll it otherwise.
        tabIndex={0}
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
      >
        {isLoading && <Loading message="Loading…" />}
        {isError && <LoadFailed title="Couldn't load your profile just now." />}
        {data && !isError && <Practice profile={data} />}
      </ScrollView>
    </View>
  );
}

function Practice({ profile }: { profile: Profile }) {
  // Read once and passed to the cards and rows, so that they all count days from the same moment.
  const now = useNow();
  // The number of sessions decides between figures and the empty card: someone with sessions but
  // no cleared level still sees the figures, with 0 levels.
  const { totals } = profile;
  // Null becomes an empty list here, and the whole section is then left out, heading included.
  const recent = recordsOf(profile.recent);
  return (
    <>
      {totals?.sessions ? (
        <SurfaceCard level="sm" className="flex-row flex-wrap gap-y-2 px-1 py-3">
          <BrainStatCell isOfFour Icon={Layers} value={totals.levelsCleared ?? 0} label="Levels" />
          <BrainStatCell isOfFour Icon={Star} value={totals.stars ?? 0} label="Stars" />
          <BrainStatCell isOfFour Icon={Trophy} value={totals.sessions} label="Sessions" />
          <BrainStatCell isOfFour Icon={Clock} value={`${totals.minutes ?? 0}m`} label="Time" />
        </SurfaceCard>
      ) : (
        <SurfaceCard level="sm">
          <EmptyState
            icon={Layers}
            title="Nothing played yet"
            message="Clear a level in any brain game and it'll show up here."
          />
        </SurfaceCard>
      )}
      {recordsOf(profile.skills).map((skill) => (
        <BrainSkillCard key={skill.skillId} skill={skill} now={now} />
      ))}
      {recent.length > 0 && (
        <>
          <SectionTitle>Recent</SectionTitle>
          <SurfaceCard level="sm" className="px-3">
            {recent.map((run, at) => (
              <RecentRow key={at} run={run} now={now} isFirst={at === 0} />
            ))}
          </SurfaceCard>
        </>
      )}
      <Text className="px-2 text-center text-xs/5 text-secondary">
        These are counts of practice, not a measure of ability. Brain games are a warm-up — your
        exam progress lives in the Study Report.
      </Text>
    </>
  );
}

interface RecentRowProps {
  /**
   * The type of one entry in the answer's list, which may itself be null.
   */
  run: NonNullable<Profile['recent']>[number];
  now: number;
  /**
   * Lines are drawn above rows, so the first row goes without one and they appear only between
   * rows.
   */
  isFirst: boolean;
}

/**
 * A game that the catalogue doesn't know, such as one newer than the app, is shown by its mode id.
 * The second line reads like "Level 4 · yesterday"; if no day can be told, the text ends after the
 * dot. Stars appear only for a cleared level, as a failed one gets the word instead. The row keeps
 * no state, so its position in the list is good enough as a key.
 */
const RecentRow = ({ run, now, isFirst }: RecentRowProps) => (
  <View className={`flex-row items-center gap-3 py-2.5 ${isFirst ? '' : 'border-t border-border'}`}>
    <View className="flex-1">
      <Text numberOfLines={1} className="text-base/6 font-semibold text-text-strong">
        {findBrainMode(run.engineId, run.modeId)?.label ?? run.modeId}
      </Text>
      <Text className="text-xs/5 text-secondary">
        {`Level ${run.level} · ${daysAgo(run.playedAt, now) ?? ''}`}
      </Text>
    </View>
    {run.cleared ? (
      <Stars earned={run.stars} size={16} />
    ) : (
      <Text className="text-sm/5 font-semibold text-secondary">Failed</Text>
    )}
  </View>
);
