/*
 * Shows the way from "My Notes" down to the open item as a row that scrolls sideways. A press
 * hands a node, or null for the top level, to `onOpen`; the row itself changes nothing. When
 * another item becomes the last one, the row jumps to its end in a later frame.
 */
import { useEffect, useRef, type ComponentRef } from 'react';
import { Text, View, type ScrollView } from 'react-native';
import type { NoteNode } from '../../../api/shapes/notes';
import { afterFrame } from '../../../core/afterFrame';
import { Icon } from '../../../ui/icons';
import { SidewaysScroll } from '../../../ui/swipe/SidewaysScroll';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';

interface BreadcrumbProps {
  /** From the top level to the open folder or note. */
  path: readonly NoteNode[];
  /** Null for the top level. */
  onOpen: (folder: NoteNode | null) => void;
}

/** The path to the open folder or note. */
export function Breadcrumb({ path, onOpen }: BreadcrumbProps) {
  const { muted } = useThemeColors();
  // Null until the scroll view is mounted, and again once it is gone. The scroll is put off by a
  // frame, so it has to allow for that.
  const line = useRef<ComponentRef<typeof ScrollView>>(null);
  // The effect depends on this id and not on `path`: a new array with the same end leaves the row
  // where the user has scrolled it. At the top level it is undefined.
  const last = path.at(-1)?._id;
  // In a deep folder, the end of the path is what the user needs to see.
  useEffect(() => afterFrame(() => line.current?.scrollToEnd({ animated: false })), [last]);
  return (
    <SidewaysScroll ref={line} className="grow-0 border-b border-border bg-surface1">
      <View className="flex-row items-center px-3">
        <Tappable
          className="min-h-11 flex-row items-center gap-1.5 pr-1 active:opacity-60"
          onPress={() => onOpen(null)}
        >
          <Icon name="home" size={13} color={muted} />
          <Text className="text-xs/5 text-secondary">My Notes</Text>
        </Tappable>
        {path.map((node, index) => {
          // The last item is what the user already sees, so it can't be pressed and has no button
          // role. This also keeps an open note, which stands at the end, from reaching `onOpen`.
          const isLast = index === path.length - 1;
          return (
            <View key={node._id} className="flex-row items-center">
              <Icon name="chevron-right" size={13} color={muted} />
              <Tappable
                role={isLast ? undefined : 'button'}
                disabled={isLast}
                className="min-h-11 max-w-45 justify-center px-1 active:opacity-60"
                onPress={() => onOpen(node)}
              >
                <Text
                  numberOfLines={1}
                  className={`font-mono text-xs/5 ${isLast ? 'font-bold text-text-strong' : 'text-secondary'}`}
                >
                  {node.name || 'Untitled Note'}
                </Text>
              </Tappable>
            </View>
          );
        })}
      </View>
    </SidewaysScroll>
  );
}
