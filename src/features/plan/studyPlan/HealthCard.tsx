/*
 * Shows the learning health score on a card that folds, with its breakdown and tips in the part
 * that can be hidden. HealthCard owns both open states: its own and that of the explanation inside
 * Breakdown. A missing health gives a skeleton, while a health without a score gives the full card
 * with dashes in place of numbers. The tips keep the order they come in, and the first one is made
 * to stand out.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { DrawnIcon, Icon, LightBulb } from '../../../ui/icons';
import { Ring } from '../../../ui/Ring';
import { SkeletonCard } from '../../../ui/Skeleton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk, useThemeColors } from '../../../ui/theme';
import { healthScoreColor, type HealthScore, type HealthTip } from './learningHealth';

const STAR = 'm12 2.5 2.9 6.1 6.6.9-4.8 4.7 1.2 6.7-5.9-3.2-5.9 3.2 1.2-6.7-4.8-4.7 6.6-.9Z';

/**
 * The maxima repeat those in Breakdown and sum to the 100 that the text promises: 34 + 33 + 33. A
 * change to one needs a change to the others.
 */
const EXPLANATION = [
  '• Streak (up to 34): rewards consecutive practice days.',
  '• Weekly target (up to 33): how close your last 7 days come to your weekly goal.',
  '• Accuracy fit (up to 33): reflects accuracy once you have enough attempts.',
];

interface BreakdownProps {
  /** Null without a score. */
  points: HealthScore['breakdown'];
  /**
   * Held by the parent, since Breakdown is unmounted while the card is folded and would lose a
   * state of its own.
   */
  isExplained: boolean;
  onExplain: (isExplained: boolean) => void;
}

function Breakdown({ points, isExplained, onExplain }: BreakdownProps) {
  const { muted } = useThemeColors();
  // Without points each value is undefined, which the default in the map below turns into a dash.
  // A part worth 0 points keeps its 0, so "Streak 0 / 34" differs from "Streak — / 34".
  const parts = [
    ['Streak', points?.streak, 34],
    ['Weekly target', points?.goal, 33],
    ['Accuracy fit', points?.accuracy, 33],
  ] as const;
  return (
    <View>
      <View className="flex-row flex-wrap gap-x-4 gap-y-1">
        {parts.map(([name, reached = '—', most]) => (
          <Text key={name} className="text-xs/5 text-secondary">
            {`${name} `}
            <Text className="font-bold text-text-strong">{reached}</Text>
            {` / ${most}`}
          </Text>
        ))}
      </View>
      <Tappable
        aria-expanded={isExplained}
        className="min-h-11 flex-row items-center gap-1 self-start active:opacity-60"
        onPress={() => onExplain(!isExplained)}
      >
        <View style={{ transform: [{ rotate: isExplained ? '90deg' : '0deg' }] }}>
          <Icon name="chevron-right" size={14} color={muted} />
        </View>
        <Text className="text-xs/5 font-semibold text-text">How this score is built</Text>
      </Tappable>
      {isExplained && (
        <View className="gap-1 rounded-xl bg-black/5 p-3 dark:bg-white/5">
          <Text className="text-xs/5 font-bold text-text">
            Three parts add up to 100 — a compass, not a grade.
          </Text>
          {EXPLANATION.map((line) => (
            <Text key={line} className="text-xs/5 text-text">
              {line}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * The first tip gets a border, a tinted background, a star and the words "Start here". The others
 * have 13 px of side padding instead, which equals the box's padding plus its border (12 + 1, with
 * a rem of 16 px), so that all the texts line up.
 */
function Tip({ text, isFirst }: { text: string; isFirst: boolean }) {
  const inkOf = useTintInk();
  // Used for text and the light bulb. The star takes the plain tint instead.
  const ink = inkOf(tints.amber);
  return (
    <View
      className={`flex-row gap-2 ${isFirst ? 'rounded-xl border border-amber-500/50 bg-amber-500/5 p-3' : 'px-[13px]'}`}
    >
      <View className="h-6 justify-center">
        {isFirst ? (
          <DrawnIcon path={STAR} size={15} color={tints.amber} isFilled />
        ) : (
          <LightBulb size={15} color={ink} />
        )}
      </View>
      <Text className="flex-1 text-sm/6 text-text">
        {isFirst && (
          <Text className="font-bold" style={{ color: ink }}>
            {'Start here — '}
          </Text>
        )}
        {text}
      </Text>
    </View>
  );
}

interface HealthCardProps {
  /** Null until known. The card stays mounted meanwhile, so that it remains open or closed. */
  health: HealthScore | null;
  tips: HealthTip[];
}

/** How well the user is learning, and what would help. */
export function HealthCard({ health, tips }: HealthCardProps) {
  const { muted } = useThemeColors();
  const inkOf = useTintInk();
  // Starts open. The state lasts as long as the card stays mounted, so a pass through the skeleton
  // doesn't unfold a card that the user has folded.
  const [isOpen, setOpen] = useState(true);
  // Kept apart from isOpen: folding the card and opening it again brings the explanation back as
  // it was.
  const [isExplained, setExplained] = useState(false);
  // Placed after the hooks, so that their order is the same whether or not health is known.
  if (!health) return <SkeletonCard />;
  // The score can be null although health is known. Then the ring is left out, the number becomes
  // a dash, and healthScoreColor is still called for the text, so it has to accept null.
  const { score, breakdown } = health;
  return (
    <SurfaceCard level="sm">
      <Tappable
        label={`Learning health, ${score ?? '—'} / 100`}
        aria-expanded={isOpen}
        className="flex-row items-center gap-3 p-4 active:opacity-70"
        onPress={() => setOpen(!isOpen)}
      >
        {score !== null && (
          <Ring size={52} strokeWidth={4} percent={score} color={healthScoreColor(score)} />
        )}
        <View className="flex-1">
          <View className="flex-row flex-wrap items-center justify-between gap-x-3">
            <Text className="text-base/6 font-bold text-text-strong">Learning health</Text>
            <Text
              className="text-xl/7 font-extrabold"
              style={{ color: inkOf(healthScoreColor(score)) }}
            >
              {score ?? '—'}
              {score !== null && <Text className="text-xs font-semibold text-secondary">/100</Text>}
            </Text>
          </View>
          <Text className="text-xs/5 text-secondary">
            Your last 7 days — adjusts with streak, goal, or accuracy.
          </Text>
        </View>
        <View style={{ transform: [{ rotate: isOpen ? '180deg' : '0deg' }] }}>
          <Icon name="chevron-down" size={20} color={muted} />
        </View>
      </Tappable>
      {isOpen && (
        <View className="gap-3 border-t border-border p-4">
          <Breakdown points={breakdown} isExplained={isExplained} onExplain={setExplained} />
          {tips.map(({ id, text }, index) => (
            <Tip key={id} text={text} isFirst={index === 0} />
          ))}
        </View>
      )}
    </SurfaceCard>
  );
}
