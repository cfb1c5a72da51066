/*
 * Shows accuracy as coloured tiles, by chapter or by subject, under a summary of how many tiles
 * fall into each level. `useHeatmap` supplies both lists at once, so switching the level only
 * chooses between them. The chosen list becomes cells through `buildHeatCells`, and these feed the
 * summary, the search for repeated names and the tiles. The level and the fold are the only state
 * kept here. The summary counts all cells, even while the list is folded.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { formatNumber } from '../../../../core/formatNumber';
import { percentOf } from '../../../../core/percent';
import { useIncrementalRows } from '../../../../core/useIncrementalRows';
import { Segments } from '../../../../ui/Segments';
import { Skeleton } from '../../../../ui/Skeleton';
import { StackedBar } from '../../../../ui/StackedBar';
import { useTintInk, withAlpha } from '../../../../ui/theme';
import { WhenLoaded } from '../../../../ui/WhenLoaded';
import { FoldButton } from '../FoldButton';
import { buildHeatCells, heatSummary, levelColors, SUMMARY, type HeatCell } from './heatCells';
import { useHeatmap } from './useHeatmap';
import { sharedTitles } from '../../../../syllabus/unitTitle';

/**
 * `as const` keeps the values as the literals 'chapter' and 'subject', which is what the `level`
 * state accepts.
 */
const LEVELS = [
  { value: 'chapter', label: 'Chapters' },
  { value: 'subject', label: 'Subjects' },
] as const;

/**
 * Two tiles fit in a row, so eight make four full rows. With this many cells or fewer, there is no
 * fold button.
 */
const FIRST_CELLS = 8;

/** A tile for each chapter or subject, coloured by its accuracy. */
export function PerformanceHeatmapCard({ userId }: { userId: string }) {
  const [level, setLevel] = useState<'chapter' | 'subject'>('chapter');
  const [isExpanded, setExpanded] = useState(false);
  const { topics, mainTopics, answers } = useHeatmap(userId);
  const cells = buildHeatCells(level === 'chapter' ? topics : mainTopics, { level });
  // Looks at all cells and not just the visible ones, so unfolding the list doesn't suddenly add a
  // place to a tile that was already shown.
  const shared = sharedTitles(cells.map(({ name }) => name));
  // As a hook it has to run on each render, but `drawn` is used only while the list is unfolded.
  // The first argument differs for each combination of level and fold.
  const { drawn } = useIncrementalRows(`${level} ${isExpanded}`, cells, Infinity);

  // Folds the list as well, so going from 40 unfolded chapters to the subjects starts again with
  // at most eight tiles. React applies both changes in one render.
  function choose(next: typeof level) {
    setLevel(next);
    setExpanded(false);
  }

  // The placeholders come first while any answer is loading. After that `WhenLoaded` takes over,
  // and a loaded but empty list gets a sentence instead of tiles.
  return (
    <View className="gap-3">
      <Segments label="What the tiles stand for" options={LEVELS} value={level} onChange={choose} />
      {answers.some(({ isLoading }) => isLoading) ? (
        <TilePlaceholders />
      ) : (
        <WhenLoaded answers={answers}>
          {() =>
            cells.length ? (
              <>
                <Summary cells={cells} />
                <View className="flex-row flex-wrap gap-2">
                  {(isExpanded ? drawn : cells.slice(0, FIRST_CELLS)).map((cell, index) => (
                    // Keyed by index: an exam paper can have the same name and chapters as a subject.
                    <Tile key={`${level} ${index}`} {...cell} showsPlace={shared.has(cell.name)} />
                  ))}
                </View>
                {cells.length > FIRST_CELLS && (
                  <FoldButton
                    label={isExpanded ? 'Show less' : `Show all ${cells.length}`}
                    isOpen={isExpanded}
                    onPress={() => setExpanded(!isExpanded)}
                  />
                )}
              </>
            ) : (
              <Text className="py-4 text-center text-sm/6 text-secondary">
                No subject data yet.
              </Text>
            )
          }
        </WhenLoaded>
      )}
    </View>
  );
}

/**
 * Uses the same gap, growth and basis as the real tiles, so the two columns stay in place when the
 * data arrives.
 */
const TilePlaceholders = () => (
  <View className="flex-row flex-wrap gap-2">
    {Array.from({ length: 6 }, (_, index) => (
      <Skeleton key={index} height={64} radius={12} className="grow basis-[45%]" />
    ))}
  </View>
);

/**
 * Rendered only when there is at least one cell.
 */
function Summary({ cells }: { cells: HeatCell[] }) {
  const counts = heatSummary(cells);
  // Levels without a tile are dropped from both the bar and the legend. With 3 of 12 tiles in a
  // level, its part of the bar is 25%.
  const parts = SUMMARY.filter(({ key }) => counts[key] > 0).map((part) => ({
    ...part,
    percent: percentOf(counts[part.key], counts.total, 2),
  }));
  return (
    <View className="gap-2">
      <StackedBar height={8} parts={parts} />
      <View className="flex-row flex-wrap gap-x-3 gap-y-0.5">
        {parts.map(({ key, label, color }) => (
          <View key={key} accessible className="flex-row items-center gap-1.5">
            <View className="size-2.5 rounded-[2px]" style={{ backgroundColor: color }} />
            <Text className="text-xs/5 text-secondary">
              <Text className="font-bold text-text-strong">{counts[key]}</Text>
              {` ${label}`}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

interface TileProps extends HeatCell {
  /** Says where the chapter belongs: another one has the same name. */
  showsPlace: boolean;
}

/**
 * The 'use memo' directive asks React Compiler to memoize the component, and it counts only at the
 * very start of the body. A low sample fades the whole tile.
 */
function Tile({ name, subtitle, showsPlace, accuracy, attempted, level, lowSample }: TileProps) {
  'use memo';
  const color = levelColors[level];
  const ink = useTintInk()(color);
  // A topic without attempts shows a dash and "untried" rather than 0%, which would look like
  // wrong answers. With 40 attempts at 65 the tile shows "65%" and "40Q".
  const percent = attempted ? `${accuracy}%` : '—';
  const count = attempted ? `${formatNumber(attempted)}Q` : 'untried';
  // The label includes the subtitle even when it isn't drawn, so a screen reader hears where the
  // chapter belongs. `filter(Boolean)` removes an empty subtitle, which would leave a stray comma.
  return (
    <View
      accessible
      aria-label={[name, subtitle, percent, count].filter(Boolean).join(', ')}
      role="img"
      className="min-h-16 grow basis-[45%] justify-between gap-1 rounded-xl border px-2.5 py-2"
      style={{
        borderColor: withAlpha(color, '59'),
        backgroundColor: withAlpha(color, '1a'),
        opacity: lowSample ? 0.6 : 1,
      }}
    >
      <View>
        <Text numberOfLines={2} className="text-xs/5 font-semibold text-text-strong">
          {name}
        </Text>
        {showsPlace && subtitle !== '' && (
          <Text numberOfLines={2} className="text-[11px]/4 text-secondary">
            {subtitle}
          </Text>
        )}
      </View>
      <View className="flex-row items-center justify-between gap-2">
        <Text className="text-sm/5 font-extrabold" style={{ color: ink }}>
          {percent}
        </Text>
        <Text className="text-[11px]/4 text-secondary">{count}</Text>
      </View>
    </View>
  );
}
