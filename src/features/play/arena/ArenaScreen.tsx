import { ScrollView, Text, View } from 'react-native';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { tools } from '../../../ui/tools';
import { ArenaGameList } from './ArenaGameList';

/** All games of the Arena. */
export function ArenaScreen() {
  useTrackOnMount('arena_hub_open');
  const paddingBottom = useSpaceBelow();
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader title="Arena" icon={tools.arena.icon} />
      <ScrollView
        className="flex-1"
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
        keyboardShouldPersistTaps="handled"
      >
        <Text className="text-sm/6 text-secondary">
          Timed rounds built from the same questions you practise — every answer still counts
          towards your revision schedule.
        </Text>
        <ArenaGameList />
        <Text className="text-xs/5 text-secondary">
          {
            "Games draw from your selected exam's question bank. If one says there aren't enough questions, that format hasn't been authored for your exam yet."
          }
        </Text>
      </ScrollView>
    </View>
  );
}
