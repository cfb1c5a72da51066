/*
 * Draws a bordered card whose header row is a button and whose body appears below it while `open`
 * is true. The component holds no state: a press calls `onToggle`, and the parent answers with a
 * new `open`, which turns the chevron by 180 degrees and mounts or unmounts the body.
 */
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { Icon, type IconComponent } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { useThemeColors } from '../../ui/theme';

interface InfoAccordionItemProps {
  icon: IconComponent;
  /** As #rrggbb. */
  tint: string;
  title: string;
  subtitle: string;
  open: boolean;
  onToggle: () => void;
  /** Built only while the item is open. */
  children: ReactNode;
}

/**
 * State inside `children` is lost on closing, since the body is unmounted and not merely hidden.
 */
export function InfoAccordionItem({
  icon,
  tint,
  title,
  subtitle,
  open,
  onToggle,
  children,
}: InfoAccordionItemProps) {
  const { muted } = useThemeColors();
  return (
    <View className="overflow-hidden rounded-2xl border border-border bg-surface1">
      <Pressable
        accessibilityRole="button"
        aria-expanded={open}
        className="flex-row items-center gap-3 p-4 active:bg-surface2"
        onPress={onToggle}
      >
        <IconTile icon={icon} tint={tint} />
        <View className="flex-1">
          <Text className="text-[15px] font-semibold text-text-strong">{title}</Text>
          <Text className="mt-0.5 text-xs text-muted">{subtitle}</Text>
        </View>
        <View style={{ transform: [{ rotate: open ? '180deg' : '0deg' }] }}>
          <Icon name="chevron-down" size={20} color={muted} />
        </View>
      </Pressable>
      {open && <View className="border-t border-border p-4">{children}</View>}
    </View>
  );
}
