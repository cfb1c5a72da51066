/*
 * Lays out the results page as one flat list of ready-made elements, with a fixed bar of two
 * buttons under it. Each render derives the numbered rows from the summary, builds the figure
 * cards from them, and puts the question cards last in the chosen order. The list renders the
 * elements as they are, so a position in `parts` is also a scroll index. Pressing a flagged row
 * uses this: it finds the card by its key and jumps there.
 */
import { FlatList, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Question } from '../../../../api/shapes/questions';
import { useDockClearance } from '../../../../overlays/floatingBottom';
import { WideButton } from '../../../../ui/WideButton';
import type { TestSummary } from '../scoreTest';
import { BreakdownCard } from './BreakdownCard';
import { changesSince, type EarlierTests } from './earlierTests';
import { flaggedCards } from './FlaggedCard';
import {
  breakdown,
  missedQuestion,
  numberedRows,
  slowestRows,
  sortRows,
  statusOf,
  type ResultOrder,
} from './resultRows';
import { ReviewCard } from './ReviewCard';
import { ScoreCard } from './ScoreCard';
import { SlowestCard } from './SlowestCard';
import { SortChips } from './SortChips';
import { TrendCard } from './TrendCard';
import { useCardJump } from './useCardJump';

/**
 * The page keeps neither the order nor the history itself: both come in as props, and presses go
 * out through the callbacks.
 */
interface QuestionAnalysisProps {
  summary: TestSummary;
  title: string;
  /**
   * Passed on to the question cards, which derive their text sizes from it.
   */
  fontPx: number;
  /**
   * `previous` feeds the comparisons in the score card and `trend` the chart; without them, the
   * page just leaves those out.
   */
  earlier: EarlierTests;
  order: ResultOrder;
  onOrder: (order: ResultOrder) => void;
  onExit: () => void;
  onRetake: () => void;
  /**
   * Receives the wrong questions as `missedQuestion` makes them, with the time at which this test
   * ended.
   */
  onPracticeWrong: (questions: Question[], answeredAt: number) => void;
}

/** The scored test: its figures, and below them every question. */
export function QuestionAnalysis({
  summary,
  title,
  fontPx,
  earlier: { previous, trend },
  order,
  onOrder,
  onExit,
  onRetake,
  onPracticeWrong,
}: QuestionAnalysisProps) {
  'use memo'; // The history arrives a moment later, and changes only the comparisons.
  // The inset keeps the button bar clear of the screen's lower edge, and the clearance pads the
  // end of the list.
  const insets = useSafeAreaInsets();
  const clearance = useDockClearance();
  // These three belong together: `listProps` goes on the list and `cardProps` on the wrapper of
  // each question card, so that `jump` can work with both. The index for a jump is looked up at
  // the press, when `parts` is complete. It can't be fixed beforehand, because optional cards and
  // the sort order shift the positions.
  const { jump, listProps, cardProps } = useCardJump();
  // The question numbers double as list keys, so sorting moves a card without changing its
  // identity. The other keys are words, which can't clash with a number.
  const rows = numberedRows(summary);
  // The button's count and the questions it hands over come from this same array.
  const wrong = rows.filter((row) => statusOf(row) === 'wrong');
  const slowest = slowestRows(rows);
  // Shown only if groups and untouched names add up to at least two: one group beside one
  // untouched name is drawn, a lone group isn't.
  const byGroup = breakdown(rows);

  // Hundreds of questions may be flagged or reviewed: the list draws only what is near the screen.
  const parts = [
    <ScoreCard
      key="score"
      summary={summary}
      title={title}
      changes={previous ? changesSince(previous, summary) : []}
    />,
    wrong.length > 0 && (
      <WideButton
        isFilled
        key="wrong"
        label={`Practice Wrong Questions (${wrong.length})`}
        onPress={() => onPracticeWrong(wrong.map(missedQuestion), summary.endedAt)}
      />
    ),
    trend.length > 0 && <TrendCard key="trend" values={trend} />,
    byGroup.groups.length + byGroup.untouched.length > 1 && (
      <BreakdownCard key="groups" {...byGroup} />
    ),
    ...flaggedCards(
      rows.filter(({ isFlagged }) => isFlagged),
      ({ number }) =>
        jump(
          number,
          parts.findIndex(({ key }) => key === String(number)),
        ),
    ),
    slowest.length > 0 && <SlowestCard key="slowest" rows={slowest} />,
    <SortChips key="order" order={order} onOrder={onOrder} />,
    <Text
      key="questions"
      accessibilityRole="header"
      className="text-lg/7 font-bold text-text-strong"
    >
      Question-wise Analysis
    </Text>,
    ...sortRows(rows, order).map((row) => (
      <View key={row.number} {...cardProps(row.number)}>
        <ReviewCard row={row} fontPx={fontPx} />
      </View>
    )),
  ].filter((part) => part !== false);

  // Conditions that fail leave `false` in the array; these are filtered out first, because the key
  // extractor and the search for a jump read `key` from each entry.
  return (
    <>
      <FlatList
        {...listProps}
        data={parts}
        keyExtractor={({ key }) => String(key)}
        renderItem={({ item }) => item}
        initialNumToRender={6}
        maxToRenderPerBatch={5}
        windowSize={7}
        contentContainerClassName="gap-4 px-4 pt-4"
        contentContainerStyle={{ paddingBottom: clearance }}
      />
      {/* Below the list: at its end, the buttons would be hundreds of questions away. */}
      <View
        className="flex-row gap-2 border-t border-border bg-surface1 px-4 pt-1.5"
        style={{ paddingBottom: insets.bottom + 6 }}
      >
        {/* Not in equal halves: a large font would wrap a label, and the bar would reach the floating
            buttons. */}
        <View className="grow">
          <WideButton label="Retake test" isOutlined onPress={onRetake} />
        </View>
        <View className="grow">
          <WideButton isFilled label="Done" onPress={onExit} />
        </View>
      </View>
    </>
  );
}
