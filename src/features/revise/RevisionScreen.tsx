import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useCurrentUserId } from '../../core/session/useCurrentUser';
import { useTrackOnMount } from '../../core/telemetry/analytics';
import { useDockClearance } from '../../overlays/floatingBottom';
import { GradientTile } from '../../ui/GradientTile';
import { Icon } from '../../ui/icons';
import { LongScroll } from '../../ui/LongScroll';
import { SectionTitle } from '../../ui/SectionTitle';
import { useElevation } from '../../ui/theme';
import { DailyGoalCard } from './DailyGoalCard';
import { revisionTools } from './revisionTools';
import { RevisionToolTile } from './RevisionToolTile';

export function RevisionScreen() {
  'use memo'; // Otherwise every change of the floating player or notice would render all tiles.
  const user = useCurrentUserId();
  const { bottom } = useSafeAreaInsets();
  const paddingBottom = bottom + useDockClearance();
  useTrackOnMount('revision_open');
  return (
    <LongScroll
      keyboardShouldPersistTaps="handled"
      contentContainerClassName="gap-5 px-4 pt-4"
      contentContainerStyle={{ paddingBottom }}
    >
      {[
        () => (
          <>
            <RevisionHeader />
            {user !== '' && <DailyGoalCard key={user} />}
          </>
        ),
        ...revisionTools.map(
          ({ title, tint, tools }) =>
            function drawSection() {
              return (
                <View className="gap-2.5">
                  <SectionTitle>{title}</SectionTitle>
                  {tools.map((tool, index) => (
                    <RevisionToolTile
                      key={tool.key}
                      tool={tool}
                      tint={tint}
                      index={index}
                      userId={user}
                    />
                  ))}
                </View>
              );
            },
        ),
      ]}
    </LongScroll>
  );
}

function RevisionHeader() {
  const shadows = useElevation();
  return (
    <View className="flex-row items-center gap-3">
      <GradientTile size={48} radius={16} style={shadows.accent}>
        <Icon name="repeat" size={22} color="#ffffff" />
      </GradientTile>
      <View className="flex-1">
        <Text accessibilityRole="header" className="text-xl/7 font-extrabold text-text-strong">
          Revision Hub
        </Text>
        <Text className="text-xs/4 text-secondary">All your study tools in one place</Text>
      </View>
    </View>
  );
}
