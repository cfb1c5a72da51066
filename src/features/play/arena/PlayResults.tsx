/*
 * Lays out the end of a play from top to bottom: the score card with its outcome, a row of
 * figures, the answers and the buttons. The numbers come ready in summary and the words in
 * outcome, so nothing about the play is worked out here. What appears depends on the props: the
 * best-score line needs a score above 0, the revision note needs at least one answer, and the
 * replay button needs onPlayAgain. The way back to the Arena is there in every case.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { FigureRow } from '../../../ui/FigureRow';
import { featherIcon, Trophy } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { AnswerReview, type ReviewedAnswer } from './AnswerReview';
import { PlayButton } from './PlayButton';

/**
 * Made once at module level: a component created during rendering would be a new type each time,
 * and React would remount it.
 */
const Again = featherIcon('rotate-ccw');

/**
 * Each tone pairs a colour with an icon, so the outcome isn't told by colour alone. The keys
 * double as the values that the tone prop accepts.
 */
const tones = {
  good: { tint: tints.emerald, icon: featherIcon('check-circle') },
  warn: { tint: tints.amber, icon: featherIcon('trending-up') },
  neutral: { tint: tints.slate, icon: featherIcon('clock') },
  danger: { tint: tints.rose, icon: featherIcon('x-circle') },
};

interface PlayResultsProps {
  label: string;
  accent: string;
  /** The formatted score. */
  scoreText: string;
  /** The result in words. */
  outcome: string;
  /** The colour and icon of the outcome; plain text without it. */
  tone?: keyof typeof tones;
  /** The best score before this play. */
  bestBefore: number;
  /**
   * Correct and answered are printed as a fraction such as 9/12. Accuracy gets a percent sign but
   * no arithmetic, so for that fraction it has to arrive as 75, not 0.75.
   */
  summary: {
    score: number;
    correct: number;
    answered: number;
    accuracy: number;
    bestStreak: number;
  };
  answers: ReviewedAnswer[];
  fontPx: number;
  /** Absent where the player returns to the challenge instead. */
  onPlayAgain?: () => void;
  /** Further buttons. */
  children?: ReactNode;
}

/** The results of a play, be it a run or a quick game. */
export function PlayResults({
  label,
  accent,
  scoreText,
  outcome,
  tone,
  bestBefore,
  summary,
  answers,
  fontPx,
  onPlayAgain,
  children,
}: PlayResultsProps) {
  const navigation = useNavigation();
  const inkOf = useTintInk();
  // With nothing answered, the accuracy figure is null instead of a percentage, since a share of
  // no answers has no meaning, and the revision note is left out. One answer makes that note say
  // "This question", five make it say "These 5 questions".
  const { score, correct, answered, accuracy, bestStreak } = summary;
  return (
    <>
      <SurfaceCard className="items-center gap-2 px-4 py-5">
        <Text
          accessibilityRole="header"
          className="text-center text-xs/5 font-bold tracking-widest text-secondary uppercase"
        >
          {label}
        </Text>
        <Text
          adjustsFontSizeToFit
          numberOfLines={1}
          className={`text-center font-extrabold ${scoreText.length > 7 ? 'text-3xl' : 'text-6xl'}`}
          style={{ color: inkOf(accent) }}
        >
          {scoreText}
        </Text>
        <Outcome text={outcome} tone={tone} />
        {score > 0 && score >= bestBefore && (
          <View className="flex-row items-center gap-1.5">
            <Trophy size={18} color={inkOf(tints.amber)} />
            <Text className="text-base/6 font-bold" style={{ color: inkOf(tints.amber) }}>
              New personal best
            </Text>
          </View>
        )}
      </SurfaceCard>
      <FigureRow
        figures={[
          { label: 'Correct', value: `${correct}/${answered}` },
          { label: 'Accuracy', value: answered > 0 ? `${accuracy}%` : null },
          { label: 'Best streak', value: bestStreak },
        ]}
      />
      {answered > 0 && (
        <Text className="px-2 text-center text-sm/6 text-secondary">
          {answered === 1 ? 'This question' : `These ${answered} questions`} counted towards your
          revision schedule, same as practice.
        </Text>
      )}
      <AnswerReview answers={answers} fontPx={fontPx} />
      {onPlayAgain && (
        <PlayButton label="Play again" icon={Again} accent={accent} onPress={onPlayAgain} />
      )}
      {children}
      <PlayButton
        label="Back to Arena"
        accent={accent}
        isOutlined
        onPress={() => navigation.goBack()}
      />
    </>
  );
}

/**
 * With a tone, the text and its icon sit in a pill: the background is the tone's tint made
 * translucent, while both are drawn in the ink that useTintInk derives from the same tint.
 */
function Outcome({ text, tone }: { text: string; tone?: keyof typeof tones }) {
  const inkOf = useTintInk();
  // This return has to stay below the hook: React needs the same hooks in the same order on each
  // render, and tone may come or go between renders.
  if (!tone) return <Text className="text-lg/7 font-bold text-text-strong">{text}</Text>;
  const { tint, icon: ToneIcon } = tones[tone];
  const ink = inkOf(tint);
  return (
    <View
      className="flex-row items-center gap-1.5 rounded-full px-3.5 py-1"
      style={{ backgroundColor: withAlpha(tint, '1f') }}
    >
      <ToneIcon size={18} color={ink} />
      <Text className="shrink text-center text-lg/7 font-bold" style={{ color: ink }}>
        {text}
      </Text>
    </View>
  );
}
