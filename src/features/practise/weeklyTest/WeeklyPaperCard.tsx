/*
 * Draws the card of one weekly paper and turns two sources, the service's status and the app's own
 * knowledge of a submission, into one of three states. That state picks the button's wording,
 * while the notes, the count of available questions and the result depend on whether the paper is
 * submitted, marked or drawn partly from new questions. The card keeps no state: a press goes to
 * onOpen with the mode, and the parent fetches the paper and passes the progress back as isOpening
 * and disabled.
 */
import { Text, View } from 'react-native';
import type { WeeklyPaper } from '../../../api/shapes/weekly';
import { formatIndianNumber } from '../../../core/formatNumber';
import { percentText } from '../../../core/percent';
import { nounFor } from '../../../core/pluralize';
import { featherIcon, Icon, type IconName } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import type { PaperMode } from './weeklyDeck';
import { poolNote, type Sources, type WeeklyEntry } from './weeklyTexts';
import { formatDuration, variantMeta } from './weeklyVariants';

const Play = featherIcon('play');
const Book = featherIcon('book-open');

/**
 * The keys are the values that state can take in WeeklyPaperCard. The second wording stands in
 * while the paper is being fetched.
 */
const WAYS_IN = {
  new: { label: 'Start test', opening: 'Preparing paper…' },
  open: { label: 'Continue test', opening: 'Preparing paper…' },
  completed: { label: 'Practice these again', opening: 'Opening…' },
};

interface WeeklyPaperCardProps {
  entry: WeeklyEntry;
  /** How many questions it has. */
  size: string;
  sources: Sources;
  /** The paper is submitted, though its answers may not have arrived: the service may still call it open. */
  isSubmitted: boolean;
  /** This paper is being fetched. */
  isOpening: boolean;
  /** One of the papers is being fetched. */
  disabled: boolean;
  /**
   * Gets 'review' for a submitted paper and 'start' for the others, so continuing an open paper is
   * a 'start' too.
   */
  onOpen: (mode: PaperMode) => void;
}

/** One of the week's papers: what it asks for, how it stands, and the way into it. */
export function WeeklyPaperCard(props: WeeklyPaperCardProps) {
  // While one paper is being fetched, the buttons of the others are disabled as well, but only the
  // card with isOpening shows itself busy.
  const { entry, size, sources, isSubmitted, isOpening, disabled, onOpen } = props;
  // The count may be missing. It is checked by type further down, so that 0 is still shown as a
  // count and only a missing one drops the line.
  const { key, poolAvailable, paper } = entry;
  const { title, subtitle, blurb, poolNoun, color, icon } = variantMeta(key);
  // Only the service's word makes a paper marked. The result and the way into practice wait for
  // it.
  const isMarked = paper?.status === 'completed';
  // A paper sent from this phone may still be open for the service: with status 'open' and
  // isSubmitted true it is completed but not marked. The card then shows the tick and the upload
  // note, and its button stays disabled.
  const isCompleted = isMarked || isSubmitted;
  // Completed has to be asked first, because a marked paper exists too and would otherwise count
  // as open.
  const state = isCompleted ? 'completed' : paper ? 'open' : 'new';
  // An empty note means that there is nothing to say about new questions. The plain count of
  // available ones then takes its place.
  const note = poolNote(key, sources);
  // Both halves are needed: fromPrimary may be 0 or missing without a note, and that alone must
  // not make the card promise new questions. When it is true, the blurb is dropped, since it
  // describes the paper's usual source.
  const isAllNew = note !== '' && !sources.fromPrimary;
  return (
    <SurfaceCard className="gap-3 p-4">
      <View className="flex-row items-center gap-3">
        <IconTile icon={icon} tint={color} alpha="1f" />
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            {title}
          </Text>
          <Text className="text-xs/5 text-secondary">
            {isAllNew ? 'New questions' : note ? `${subtitle}, and new ones` : subtitle}
          </Text>
        </View>
        {isCompleted && (
          <View role="img" aria-label="Submitted" collapsable={false}>
            <Icon name="check-circle" size={22} color={tints.emerald} />
          </View>
        )}
      </View>
      {!isAllNew && <Text className="text-sm/6 text-text">{blurb}</Text>}
      {!isCompleted && !note && typeof poolAvailable === 'number' && (
        <Text className="text-sm/6 text-text">
          <Text className="font-bold text-text-strong">{formatIndianNumber(poolAvailable)}</Text>
          {` ${nounFor(poolAvailable, poolNoun)} available to draw from`}
        </Text>
      )}
      {/* The note is about questions that are still to be answered. */}
      {!isCompleted && note !== '' && <Note icon="info" text={note} />}
      {isMarked && paper.result && <Result result={paper.result} />}
      {isSubmitted && !isMarked && (
        <Note icon="upload-cloud" text="Submitted. Its result shows as soon as it has been sent." />
      )}
      <WideButton
        icon={isCompleted ? Book : Play}
        label={isOpening ? WAYS_IN[state].opening : WAYS_IN[state].label}
        accessibilityLabel={isCompleted ? `Practice ${title} again` : `Start ${title}`}
        tint={color}
        isFilled={!isCompleted}
        isOutlined={isCompleted}
        busy={isOpening}
        disabled={disabled || (isSubmitted && !isMarked)}
        onPress={() => onOpen(isCompleted ? 'review' : 'start')}
      />
      <Text className="text-center text-xs/5 text-secondary">
        {size}
        {paper?.durationMinutes ? ` · suggested ${paper.durationMinutes} min` : ''}
        {' · one attempt per week'}
      </Text>
    </SurfaceCard>
  );
}

/**
 * The icon's box is as high as one line of the text, so the icon stays beside the first line when
 * the text wraps.
 */
function Note({ icon, text }: { icon: IconName; text: string }) {
  const { muted } = useThemeColors();
  return (
    <View className="flex-row gap-2">
      <View className="h-5 justify-center">
        <Icon name={icon} size={14} color={muted} />
      </View>
      <Text className="shrink text-xs/5 text-text">{text}</Text>
    </View>
  );
}

/**
 * Rendered only for a marked paper that has a result. A null accuracy shows as a dash, and the
 * time is given in milliseconds: 720,000 reads as 12m.
 */
function Result({ result }: { result: NonNullable<WeeklyPaper['result']> }) {
  const { accuracy, correctCount, totalQuestions, score, maxScore, totalTimeMs } = result;
  return (
    <View className="flex-row flex-wrap items-center gap-x-4 gap-y-1 rounded-xl bg-surface2 px-4 py-3">
      <Text className="text-2xl/8 font-extrabold text-text-strong">{percentText(accuracy)}</Text>
      <View className="shrink">
        <Text className="text-sm/6 font-bold text-text-strong">
          {`${correctCount}/${totalQuestions} correct`}
        </Text>
        <Text className="text-xs/5 text-text">
          {`score ${score}/${maxScore} · ${formatDuration(totalTimeMs)}`}
        </Text>
      </View>
    </View>
  );
}
