import { View } from 'react-native';
import { ChipLine } from '../../../ui/ChipLine';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import type { JumpKey } from './useJumps';

const SECTIONS = [
  { key: 'plan', label: 'Plan', icon: featherIcon('map') },
  { key: 'practice', label: 'Practice', icon: featherIcon('edit-3') },
  { key: 'track', label: 'Track', icon: featherIcon('check-square') },
  { key: 'progress', label: 'Progress', icon: featherIcon('trending-up') },
  { key: 'tools', label: 'Tools', icon: featherIcon('grid') },
] as const;

interface TodayJumpBarProps {
  onJump: (key: JumpKey) => void;
}

export const TodayJumpBar = ({ onJump }: TodayJumpBarProps) => (
  <ChipLine>
    <View className="flex-row gap-2">
      {SECTIONS.map(({ key, label, icon }) => (
        <PillButton
          key={key}
          icon={icon}
          label={label}
          accessibilityLabel={`Jump to ${label}`}
          onPress={() => onJump(key)}
        />
      ))}
    </View>
  </ChipLine>
);
