/*
 * Shows a foldable box with the main points and an excerpt of a chapter. The context is first
 * prepared for display, then its excerpt and summary are reduced to what can be drawn, and if
 * neither is left there is no box at all. Whether it's open is the box's own state, which the
 * heading toggles.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { FeedItem } from '../../../../api/shapes/feed';
import { BulletRow, sized } from '../../../../components/study/blockParts';
import { displayTexts } from '../../../../core/displayText';
import { listOf } from '../../../../core/fields';
import { withoutRules } from '../../../../core/ruleLines';
import { Icon } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { useThemeColors } from '../../../../ui/theme';

interface ChapterContextPanelProps {
  context: Partial<FeedItem['context']> | undefined;
  /**
   * Without it, the open panel ends after the excerpt, with no link to the chapter.
   */
  onOpen?: () => void;
  /**
   * Read at mounting only: changing it later neither folds nor unfolds the panel.
   */
  isFolded?: boolean;
  fontPx?: number;
}

/** The chapter that a card was taken from, in a few lines. */
export function ChapterContextPanel({
  context = {},
  onOpen,
  isFolded = false,
  fontPx = 16,
}: ChapterContextPanelProps) {
  const { muted, accent } = useThemeColors();
  const [isOpen, setOpen] = useState(!isFolded);
  // `truncated` and `readMinutes` are taken out first; the summary and excerpt are read from the
  // remaining fields, already prepared for display.
  const { truncated, readMinutes, ...chapter } = displayTexts(context);
  const excerpt = withoutRules(chapter.excerpt);
  const summary = listOf(chapter.summary);
  // Must stay below the hooks, which React needs in the same order at each render. A reading time
  // alone isn't worth a panel: with `readMinutes` 5 but no summary or excerpt, nothing is drawn.
  if (!summary.length && !excerpt) return null;
  // The last factor is 0.88 * 1.55 = 1.364. The 0.88 occurs in it too, so change both together to
  // keep the proportion.
  const size = sized(fontPx, 0.88, 0.88 * 1.55);

  return (
    <View className="mt-4 overflow-hidden rounded-xl border border-border bg-surface2">
      <Tappable
        aria-expanded={isOpen}
        className="min-h-11 flex-row items-center gap-2 px-3 active:opacity-60"
        onPress={() => setOpen(!isOpen)}
      >
        <Icon name="book-open" size={14} color={muted} />
        <Text className="flex-1 text-[11px]/5 font-bold text-secondary uppercase">
          From the chapter
        </Text>
        {!!readMinutes && (
          <>
            <Icon name="clock" size={12} color={muted} />
            <Text className="text-[11px]/5 text-secondary">{`${readMinutes}m`}</Text>
          </>
        )}
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={muted} />
      </Tappable>
      {isOpen && (
        <View className="gap-1.5 border-t border-border px-3 py-2.5">
          {summary.map((point, index) => (
            <BulletRow key={index} bullet="•" fontPx={fontPx}>
              <Text className="text-text" style={size}>
                {point}
              </Text>
            </BulletRow>
          ))}
          {!!excerpt && (
            <Text className={`text-secondary ${summary.length ? 'mt-1' : ''}`} style={size}>
              {truncated ? `${excerpt}…` : excerpt}
            </Text>
          )}
          {onOpen && (
            <Tappable
              role="link"
              className="min-h-11 flex-row items-center gap-1.5 self-start active:opacity-60"
              onPress={onOpen}
            >
              <Text className="shrink text-sm/6 font-bold text-accent">Read the full chapter</Text>
              <Icon name="arrow-right" size={15} color={accent} />
            </Tappable>
          )}
        </View>
      )}
    </View>
  );
}
