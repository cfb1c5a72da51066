/*
 * Frames the dock's rows in a card with a draggable title bar, which also holds the count and the
 * buttons to collapse and hide it. The parent owns both of those states; the position alone is
 * handled here, read from storage, kept within the window and saved on drop.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Draggable, DragHandle } from '../../ui/Draggable';
import { DrawnIcon } from '../../ui/icons';
import { IconButton } from '../../ui/IconButton';
import { useThemeColors } from '../../ui/theme';
import { PANEL_WIDTH, readDockPosition, saveDockPosition, withinWindow } from './dockPosition';

interface StudyDockPanelProps {
  isCollapsed: boolean;
  /**
   * May be lower than the number of rows below, since a row just ticked or unpinned stays visible
   * without counting.
   */
  count: number;
  onToggleCollapse: () => void;
  onHide: () => void;
  /**
   * Not rendered while collapsed, so state kept inside the rows is lost then.
   */
  children: ReactNode;
}

/**
 * Six dots in two columns of three, each a stroke of almost no length.
 */
const GRIP = 'M9 6h.01M15 6h.01M9 12h.01M15 12h.01M9 18h.01M15 18h.01';

/** The open dock, dragged by its title bar. Its position is stored. */
export function StudyDockPanel({
  isCollapsed,
  count,
  onToggleCollapse,
  onHide,
  children,
}: StudyDockPanelProps) {
  const insets = useSafeAreaInsets();
  // Halved to limit the list: a window 500 high allows 250, and from 640 upwards the limit stays
  // at 320.
  const { height } = useWindowDimensions();
  const colors = useThemeColors();

  return (
    <Draggable
      first={readDockPosition(insets.top)}
      within={(position, screen) => withinWindow(position, screen, insets.top)}
      onDrop={saveDockPosition}
      style={{
        position: 'absolute',
        top: 0,
        left: 0,
        width: PANEL_WIDTH,
        zIndex: 214,
        elevation: 6,
        // The shadow follows these corners, not those of the card inside.
        borderRadius: 12,
      }}
    >
      <View className="overflow-hidden rounded-xl border-[1.5px] border-border bg-surface1">
        <DragHandle className="flex-row items-center gap-1 bg-surface2 pl-2">
          <DrawnIcon path={GRIP} size={16} color={colors.muted} />
          <Text numberOfLines={2} className="flex-1 text-xs font-bold text-text-strong">
            Study Dock
          </Text>
          <Text className="text-xs font-semibold text-secondary">{count}</Text>
          <IconButton
            size={16}
            icon={isCollapsed ? 'chevron-down' : 'chevron-up'}
            label={isCollapsed ? 'Expand dock' : 'Collapse dock'}
            tint={colors.text}
            onPress={onToggleCollapse}
          />
          <IconButton
            size={16}
            icon="minus"
            label="Hide dock"
            tint={colors.text}
            onPress={onHide}
          />
        </DragHandle>
        {!isCollapsed && (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            // In a low window, a higher panel would cover the tab bar.
            style={{ maxHeight: Math.min(320, height / 2) }}
            contentContainerClassName="gap-2 p-2"
          >
            {children}
          </ScrollView>
        )}
      </View>
    </Draggable>
  );
}
