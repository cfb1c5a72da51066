/*
 * Shows a nudge's text beside an icon whose colour follows the nudge's key, with a button that
 * hands copying over to the parent.
 */
import { Text, View } from 'react-native';
import { featherIcon, Icon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../ui/theme';
import type { EngagementNudge } from './learningHealth';

/**
 * Created once at module level, so that the icon component keeps its identity between renders.
 */
const CopyIcon = featherIcon('copy');

interface EngagementCardProps {
  nudge: EngagementNudge;
  onCopy: () => void;
}

/** One line of encouragement, and a button to copy the figures. */
export function EngagementCard({ nudge: { key, text }, onCopy }: EngagementCardProps) {
  const inkOf = useTintInk();
  // These two keys give the emerald icon. A nudge with any other key gets amber, including keys
  // added later.
  const isGoingWell = key === 'crushed' || key === 'up';
  return (
    <SurfaceCard level="sm" className="flex-row items-center gap-3 py-2 pr-3 pl-4">
      <Icon name="zap" size={18} color={inkOf(isGoingWell ? tints.emerald : tints.amber)} />
      <Text className="flex-1 text-sm/6 text-text">{text}</Text>
      <View className="shrink-0">
        <PillButton
          icon={CopyIcon}
          label="Copy"
          accessibilityLabel="Copy the progress summary"
          onPress={onCopy}
        />
      </View>
    </SurfaceCard>
  );
}
