/*
 * Draws the reader's tools as one row of buttons that scrolls sideways. Text size and line spacing
 * act through `typography` and work at once, while the other buttons act through `tools`, which is
 * undefined until a material is loaded. Highlighting, bookmarking, the list of highlights and
 * queries are rendered for signed-in users alone. The scroll offset lives in a ref of the parent:
 * scrolling writes it, and a layout effect reads it back when the toolbar is mounted again.
 */
import { useLayoutEffect, useRef, type ComponentRef, type RefObject } from 'react';
import { Text, View, type ScrollView } from 'react-native';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { BookmarkIcon } from '../../../questions/BookmarkMark';
import { DrawnIcon, type IconComponent } from '../../../ui/icons';
import { SidewaysScroll } from '../../../ui/swipe/SidewaysScroll';
import { ToolbarButton } from './ToolbarButton';
import { READER_FONT, type Typography } from './useTypography';

/** The state and actions of the tools that need a loaded material. */
export interface MaterialTools {
  isHighlighting: boolean;
  toggleHighlighting: () => void;
  /**
   * Shown as the badge and in the label of the list button, which is dimmed at 0.
   */
  highlightCount: number;
  openHighlights: () => void;
  isSearching: boolean;
  toggleSearch: () => void;
  isNarrated: boolean;
  /**
   * Also decides whether narration can be stopped, since one button does both: if this were false
   * during narration, "Stop reading aloud" would be dimmed.
   */
  canNarrate: boolean;
  toggleNarration: () => void;
  isSaved: boolean;
  /**
   * Dims the bookmark button in both of its states, so it is needed for removing a bookmark as
   * well as for adding one.
   */
  canSave: boolean;
  toggleSaved: () => void;
  searchVideos: () => void;
  /**
   * Handed on as `busy`, which tints the printer button in the accent colour.
   */
  isExporting: boolean;
  exportPdf: () => void;
  shareText: () => void;
  raiseQuery: () => void;
}

/**
 * Kept at module level so that it stays the same component between renders. Created inside the
 * toolbar, it would be a new type on each render and be mounted again.
 */
const LineSpacing: IconComponent = (look) => (
  <DrawnIcon {...look} path="M11 6h10M11 12h10M11 18h10M5 4v16M2 7l3-3 3 3M2 17l3 3 3-3" />
);
/**
 * Adapts the bookmark to the `icon` prop. Only the size is passed on, so a tint given by the
 * button has no effect here.
 */
const Saved: IconComponent = ({ size }) => <BookmarkIcon isSaved size={size} />;

interface StudyToolbarProps {
  typography: Typography;
  /**
   * The offset in pixels. It belongs to the parent because a ref created in here would be lost
   * with the toolbar.
   */
  scrollRef: RefObject<number>;
  /** Missing until a material is loaded. Buttons that need one are dimmed until then. */
  tools?: MaterialTools;
}

/** Buttons that have nothing to do yet are dimmed, not missing: inserted later, they would move the others. */
export function StudyToolbar({ typography, scrollRef, tools }: StudyToolbarProps) {
  const isSignedIn = useCurrentUser() !== null;
  const { fontPx, lineHeight } = typography;
  // Dims the tools that need no more than a loaded material. Bookmark, narration and the list of
  // highlights have stricter conditions of their own.
  const isOff = !tools;
  // With `||`, a count of 0 becomes undefined like a missing one. That matters for the badge,
  // which ToolbarButton would draw for a 0 too. With 3 highlights the label reads "Highlights, 3";
  // with none it is "Highlights".
  const count = tools?.highlightCount || undefined;
  // Set by the time the layout effect runs, as React attaches refs first. The jump isn't animated,
  // so the row doesn't visibly slide back.
  const line = useRef<ComponentRef<typeof ScrollView>>(null);
  // The toolbar is mounted anew with the material: it stays where it was scrolled to.
  useLayoutEffect(
    () => line.current?.scrollTo({ x: scrollRef.current, animated: false }),
    [scrollRef],
  );
  return (
    <View className="pl-3.5">
      <SidewaysScroll
        ref={line}
        ofChips
        className="shrink grow-0"
        onScroll={(x) => {
          // A write to a ref causes no render, so scrolling doesn't redraw the buttons.
          scrollRef.current = x;
        }}
      >
        <View className="flex-row items-center gap-1 py-1">
          <View className="flex-row items-center rounded-xl border border-border">
            <ToolbarButton
              icon="minus"
              label="Decrease text size"
              disabled={fontPx <= READER_FONT.min}
              repeats
              onPress={() => typography.bumpFont(-1)}
            />
            <Text className="min-w-9 text-center text-xs/5 font-semibold text-text tabular-nums">
              {`${fontPx}px`}
            </Text>
            <ToolbarButton
              icon="plus"
              label="Increase text size"
              disabled={fontPx >= READER_FONT.max}
              repeats
              onPress={() => typography.bumpFont(1)}
            />
          </View>
          <ToolbarButton
            icon={LineSpacing}
            label={`Line spacing, ${lineHeight}`}
            repeats
            onPress={typography.nextLineHeight}
          />
          {isSignedIn && (
            <ToolbarButton
              icon="edit-3"
              label="Highlight mode"
              selected={tools?.isHighlighting ?? false}
              disabled={isOff}
              onPress={tools?.toggleHighlighting}
            />
          )}
          {isSignedIn && (
            <ToolbarButton
              icon={tools?.isSaved ? Saved : 'bookmark'}
              label={tools?.isSaved ? 'Remove bookmark' : 'Bookmark'}
              disabled={!tools?.canSave}
              onPress={tools?.toggleSaved}
            />
          )}
          {isSignedIn && (
            <ToolbarButton
              icon="list"
              label={count ? `Highlights, ${count}` : 'Highlights'}
              badge={count}
              disabled={!count}
              onPress={tools?.openHighlights}
            />
          )}
          <ToolbarButton
            icon="search"
            label="Search in page"
            selected={tools?.isSearching ?? false}
            disabled={isOff}
            onPress={tools?.toggleSearch}
          />
          <ToolbarButton
            icon={tools?.isNarrated ? 'volume-x' : 'volume-2'}
            label={tools?.isNarrated ? 'Stop reading aloud' : 'Read aloud'}
            disabled={!tools?.canNarrate}
            onPress={tools?.toggleNarration}
          />
          <ToolbarButton
            icon="youtube"
            label="Search for videos"
            disabled={isOff}
            onPress={tools?.searchVideos}
          />
          <ToolbarButton
            icon="printer"
            label="Export as PDF"
            disabled={isOff}
            busy={tools?.isExporting}
            onPress={tools?.exportPdf}
          />
          <ToolbarButton icon="share-2" label="Share" disabled={isOff} onPress={tools?.shareText} />
          {isSignedIn && (
            <ToolbarButton
              icon="help-circle"
              label="Raise a query"
              disabled={isOff}
              onPress={tools?.raiseQuery}
            />
          )}
        </View>
      </SidewaysScroll>
    </View>
  );
}
