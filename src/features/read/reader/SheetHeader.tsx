/*
 * Lays out a sheet's title row, with an optional icon before the title, an optional subtitle below
 * it and a close button that passes the press to the caller through onClose.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { IconButton } from '../../../ui/IconButton';

interface SheetHeaderProps {
  title: string;
  subtitle?: string;
  /** Shown before the title. */
  icon?: ReactNode;
  onClose: () => void;
}

/** The header of a sheet over the reader. */
export function SheetHeader({ title, subtitle, icon, onClose }: SheetHeaderProps) {
  // Aligned to the top, so the icon and the button stay beside the first line when the title
  // wraps.
  return (
    <View className="flex-row items-start gap-2.5 px-5 pt-3 pb-2">
      {icon}
      <View className="flex-1">
        <Text accessibilityRole="header" className="text-lg/7 font-bold text-text-strong">
          {title}
        </Text>
        {subtitle ? <Text className="text-sm/5 text-secondary">{subtitle}</Text> : null}
      </View>
      <IconButton icon="x" label="Close" className="-my-2 -mr-2.5" onPress={onClose} />
    </View>
  );
}
