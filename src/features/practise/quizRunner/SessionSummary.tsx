/*
 * Shows the result of a practice session: an accuracy ring, a heading, the counts and the buttons
 * that lead on. The figures arrive ready in `stats`; this code only chooses words and buttons from
 * them and hands each press to the parent. Screen readers get the same figures as one
 * announcement, and the focus moves to the heading when the screen opens.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useJustChanged } from '../../../core/doubleTap';
import { joined } from '../../../core/fields';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { passFocusTo } from '../../../platform/passFocus';
import { figureText } from '../../../ui/FigureRow';
import { Ring } from '../../../ui/Ring';
import { Announcement } from '../../../ui/Announcement';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import type { DeckStats } from './deckStats';

interface SessionSummaryProps {
  stats: DeckStats;
  title: string;
  onContinue: () => void;
  onSeeAll: () => void;
  onReview: () => void;
  onRestart: () => void;
  onExit: () => void;
}

/** How the deck went, and where to go from there. */
export function SessionSummary({
  stats,
  title,
  onContinue,
  onSeeAll,
  onReview,
  onRestart,
  onExit,
}: SessionSummaryProps) {
  const { top } = useSafeAreaInsets();
  const paddingBottom = useSpaceBelow();
  const { success, danger, muted, accent } = useThemeColors();
  const headingRef = useRef<Text>(null);
  // The empty dependency list makes this run once on opening, so later renders don't pull the
  // focus back to the heading.
  useEffect(() => passFocusTo(headingRef), []);
  // The practice timer may have ended as a finger came down on the question.
  const hasJustOpened = useJustChanged('open', null);
  // Decides, together with `firstWrong`, which button is filled, and it is one at a time:
  // "Continue" while questions are open, then "Review wrong answers" if there was a wrong first
  // try, otherwise "Done". A change to one of these conditions has to keep the others in step.
  const isFinished = stats.unattempted === 0;
  // Accuracy is tested first, because an empty deck also has no unattempted questions and would
  // otherwise read "Session complete".
  const heading =
    stats.accuracy === null ? 'Nothing answered yet' : isFinished ? 'Session complete' : 'So far';
  // Null must not become "null%"; `figureText` receives it as it is and supplies the text for a
  // missing figure.
  const accuracy = figureText(stats.accuracy === null ? null : `${stats.accuracy}%`);
  const counts = `${stats.correct} correct, ${stats.wrong} wrong, ${stats.unattempted} unattempted`;
  // With 7 correct, 3 wrong and 5 right at once this reads "5 of 10 at the first try". The base is
  // the answered questions, not the whole deck. An empty string leaves the line out of the card.
  const firstTries =
    stats.atFirstTry === null
      ? ''
      : `${stats.atFirstTry} of ${stats.correct + stats.wrong} at the first try`;
  // The labels double as React keys, so they have to differ from one another.
  const rows = [
    { label: 'Correct', value: stats.correct, color: success },
    { label: 'Wrong', value: stats.wrong, color: danger },
    { label: 'Unattempted', value: stats.unattempted, color: muted },
    { label: 'Accuracy', value: accuracy, color: accent },
  ];
  // `firstWrong` is an index, so 0 is a valid hit and the test has to be `>= 0`. It goes by first
  // tries: "Review wrong answers" can appear although the count of wrong answers is 0, when each
  // mistake has been corrected since. The buttons ignore touches just after opening, so a finger
  // that was meant for the question doesn't press "Restart" or "Done".
  return (
    <View className="flex-1 bg-bg" style={{ paddingTop: top }}>
      <Announcement of="summary" before={null}>
        {joined([counts, stats.accuracy === null ? '' : `Accuracy ${accuracy}`, firstTries], '. ')}
      </Announcement>
      <ScrollView
        contentContainerClassName="grow items-center justify-center gap-6 px-5 pt-6"
        contentContainerStyle={{ paddingBottom }}
      >
        <AccuracyRing percent={stats.accuracy ?? 0} text={accuracy} />
        <View className="gap-1">
          <Text
            ref={headingRef}
            accessibilityRole="header"
            className="text-center text-2xl/9 font-extrabold text-text-strong"
          >
            {heading}
          </Text>
          <Text className="text-center text-sm/6 text-secondary">{title}</Text>
        </View>
        <SurfaceCard className="w-full max-w-110 px-4">
          {rows.map(({ label, value, color }, at) => (
            <View
              key={label}
              className={`flex-row items-center gap-3 py-3 ${at ? 'border-t border-border' : ''}`}
            >
              <View className="size-2.5 rounded-full" style={{ backgroundColor: color }} />
              <Text className="flex-1 text-base/6 text-text">{label}</Text>
              <Text className="text-base/6 font-bold" style={{ color }}>
                {value}
              </Text>
            </View>
          ))}
          {!!firstTries && (
            <Text className="-mt-2 pb-3 text-right text-sm/6 text-secondary">{firstTries}</Text>
          )}
        </SurfaceCard>
        <View
          className="w-full max-w-110 gap-3"
          style={{ pointerEvents: hasJustOpened ? 'none' : 'auto' }}
        >
          {!isFinished && <WideButton isFilled label="Continue" onPress={onContinue} />}
          {stats.firstWrong >= 0 && (
            <WideButton isFilled={isFinished} label="Review wrong answers" onPress={onReview} />
          )}
          {isFinished && <WideButton label="See all questions" onPress={onSeeAll} />}
          <WideButton label="Restart" isOutlined onPress={onRestart} />
          <WideButton isFilled={isFinished && stats.firstWrong < 0} label="Done" onPress={onExit} />
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * Without any answer the ring is drawn at 0 percent, just as when all are wrong; only the text
 * laid over its middle tells the two apart.
 */
function AccuracyRing({ percent, text }: { percent: number; text: string }) {
  const { border } = useThemeColors();
  return (
    <View>
      <Ring
        size={132}
        strokeWidth={10}
        percent={percent}
        color={tints.indigo}
        trackColor={border}
      />
      <View className="absolute inset-0 items-center justify-center">
        <Text className="text-3xl font-extrabold text-text-strong">{text}</Text>
      </View>
    </View>
  );
}
