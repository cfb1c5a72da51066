/*
 * Lets the user pick one of four groups of questions by radio row, then start them as practice or
 * as a test. The counts of the target become choices, each choice gets a text for its amount, and
 * a row draws both. No state is held here: the chosen filter, the loading mode and the visibility
 * come from the parent. A press only calls the parent back, so the picture changes once new props
 * arrive.
 */
import { ScrollView, Text, View } from 'react-native';
import type { QuestionFilter } from '../../../api/shapes/quiz';
import { pluralize } from '../../../core/pluralize';
import type { DeckMode } from '../../../questions/useDeck';
import { IconButton } from '../../../ui/IconButton';
import { featherIcon, Icon, type IconName } from '../../../ui/icons';
import { ModalCard } from '../../../ui/ModalCard';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { RANDOM_DECK_SIZE } from './launchDeck';
import type { BrowseLaunchTarget } from './launchTarget';

/**
 * Made once, outside the components. An icon component made while rendering would be a new type
 * each time, and React would mount it afresh.
 */
const Book = featherIcon('book-open');
const Play = featherIcon('play');

interface Choice {
  key: QuestionFilter;
  label: string;
  icon?: IconName;
  color?: string;
  /**
   * Null when the number is unknown; the row then shows no amount but can still be pressed.
   */
  count: number | null;
  /**
   * Disables the row. It isn't simply a count of 0: "all" is never marked empty, and neither is
   * "unsolved" when the total itself is 0.
   */
  isEmpty: boolean;
}

/** A deck of a whole subject or topic has a limit. */
const amountOf = (count: number | null, { level }: BrowseLaunchTarget): string => {
  // An empty text makes the row leave the amount out, both on screen and in its spoken label.
  if (count === null) return '';
  // A topic with 120 questions shows 50 of 120, while a subtopic with 120 shows just the 120,
  // because its deck isn't limited. Exactly 50 isn't cut either.
  const isCut = level !== 'subtopic' && count > RANDOM_DECK_SIZE;
  return isCut
    ? `${RANDOM_DECK_SIZE} of ${pluralize(count, 'question')}`
    : pluralize(count, 'question');
};

/** A choice with an unknown count can be chosen: the service knows whether it has questions. */
function choicesOf({ totalQuestions, attempted, wrong, correct }: BrowseLaunchTarget): Choice[] {
  // Unknown as soon as one of the two numbers is. The lower bound covers more attempts than
  // questions: a total of 10 with 12 attempted gives 0, not -2, and so disables the row.
  const unsolved =
    totalQuestions === null || attempted === null ? null : Math.max(0, totalQuestions - attempted);
  return [
    { key: 'all', label: 'All Questions', count: totalQuestions, isEmpty: false },
    {
      key: 'unsolved',
      label: 'Unsolved',
      icon: 'circle',
      color: tints.slate,
      count: unsolved,
      // A total of 0 means that the number is missing.
      isEmpty: unsolved === 0 && totalQuestions !== 0,
    },
    {
      key: 'wrong',
      label: 'Wrong',
      icon: 'x-circle',
      color: tints.rose,
      count: wrong,
      isEmpty: wrong === 0,
    },
    {
      key: 'correct',
      label: 'Correct',
      icon: 'check-circle',
      color: tints.emerald,
      count: correct,
      isEmpty: correct === 0,
    },
  ];
}

interface SelectQuestionsModalProps {
  visible: boolean;
  target: BrowseLaunchTarget;
  filter: QuestionFilter;
  setFilter: (filter: QuestionFilter) => void;
  /** The mode for which a deck is being loaded. */
  busy: DeckMode | null;
  onClose: () => void;
  onStart: (mode: DeckMode) => void;
}

/** Asks which questions of a part of the syllabus to take, and whether as a test. */
export function SelectQuestionsModal({
  visible,
  target,
  filter,
  setFilter,
  busy,
  onClose,
  onStart,
}: SelectQuestionsModalProps) {
  const { accent } = useThemeColors();
  // Props shared by both start buttons. While either deck loads, both are disabled, so that a
  // second load can't begin beside the first; only the button of the loading mode gets the busy
  // look.
  const start = (mode: DeckMode) => ({
    isFilled: true,
    busy: busy === mode,
    disabled: busy !== null,
    className: 'grow',
    onPress: () => onStart(mode),
  });
  // The handler for a tap beside the card does nothing, so the choice isn't lost by a stray touch
  // there; the X button calls onClose. Only the list of choices scrolls and shrinks: the heading
  // and the start buttons lie outside it and stay in view when the height is short.
  return (
    <ModalCard
      visible={visible}
      title="Select Questions"
      className="max-h-full max-w-100"
      onClose={onClose}
      onTapBeside={() => {}}
    >
      <View className="flex-row items-center gap-2.5 pt-2 pr-2 pl-4">
        <Icon name="filter" size={18} color={accent} />
        <Text accessibilityRole="header" className="flex-1 text-lg/7 font-bold text-text-strong">
          Select Questions
        </Text>
        <IconButton icon="x" label="Close" onPress={onClose} />
      </View>
      <ScrollView className="shrink" contentContainerClassName="gap-3 px-3 pb-1">
        <Text numberOfLines={2} className="px-1 text-sm/6 text-text">
          {target.title}
        </Text>
        <View role="radiogroup" aria-label="Questions" className="gap-2">
          {choicesOf(target).map((choice) => (
            <ChoiceRow
              key={choice.key}
              choice={choice}
              amount={amountOf(choice.count, target)}
              isChosen={choice.key === filter}
              onPress={() => setFilter(choice.key)}
            />
          ))}
        </View>
      </ScrollView>
      <View className="flex-row flex-wrap gap-2 p-3">
        <WideButton icon={Book} label="Start Practice" tint="#2563eb" {...start('practice')} />
        <WideButton icon={Play} label="Start Test" tint="#c2410c" {...start('test')} />
      </View>
    </ModalCard>
  );
}

interface ChoiceRowProps {
  choice: Choice;
  amount: string;
  isChosen: boolean;
  onPress: () => void;
}

function ChoiceRow({ choice, amount, isChosen, onPress }: ChoiceRowProps) {
  const { label, icon, color, isEmpty } = choice;
  // The amount is joined to the label for screen readers, which would otherwise hear only the
  // name. A chosen row turns its texts and icon white, whatever the icon's own colour, because its
  // background becomes the accent. The "all" choice has no icon, and its text then starts at the
  // edge.
  return (
    <Tappable
      role="radio"
      label={amount ? `${label}, ${amount}` : label}
      aria-checked={isChosen}
      disabled={isEmpty}
      className={`min-h-12 flex-row items-center gap-2.5 rounded-xl border-2 px-3 py-2 ${
        isChosen ? 'border-accent-hover bg-accent' : 'border-border bg-bg'
      } active:opacity-80 disabled:opacity-45`}
      vibrates
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={18} color={isChosen ? '#ffffff' : color} />}
      {/* Wraps where a large font needs it. */}
      <View className="flex-1 flex-row flex-wrap justify-between gap-x-3">
        <Text className={`text-sm/6 font-semibold ${isChosen ? 'text-white' : 'text-text-strong'}`}>
          {label}
        </Text>
        {amount ? (
          <Text className={`text-sm/6 ${isChosen ? 'text-white' : 'text-text'}`}>{amount}</Text>
        ) : null}
      </View>
    </Tappable>
  );
}
