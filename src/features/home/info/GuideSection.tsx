/*
 * Shows one guide entry as a card whose text unfolds below the title on a press. The whole card
 * reacts, so pressing the open text closes it as well.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Icon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { tints, useThemeColors } from '../../../ui/theme';
import type { GuideSectionRecord } from './guideSections';
import { cardLook } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';

export function GuideSection({ section }: { section: GuideSectionRecord }) {
  const { muted } = useThemeColors();
  // Kept per card: opening one leaves the others as they are, and each starts closed when the
  // screen is mounted again. The body isn't rendered at all while closed.
  const [isOpen, setOpen] = useState(false);
  return (
    <Tappable
      aria-expanded={isOpen}
      className={`${cardLook} gap-3 p-3.5 active:opacity-80`}
      onPress={() => setOpen(!isOpen)}
    >
      <View className="flex-row items-center gap-3">
        <IconTile icon={section.icon} tint={tints.indigo} size={36} />
        <Text className="flex-1 text-[15px] font-bold text-text-strong">{section.title}</Text>
        <View style={{ transform: [{ rotate: isOpen ? '180deg' : '0deg' }] }}>
          <Icon name="chevron-down" size={20} color={muted} />
        </View>
      </View>
      {isOpen && <Text className="text-sm/6 text-text">{section.body}</Text>}
    </Tappable>
  );
}
