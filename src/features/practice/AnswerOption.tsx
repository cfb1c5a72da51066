/*
 * Draws one answer option of a practice question, and the collapsible explanation that can stand
 * inside its box. Both keep no state: the caller decides the look, whether picks are accepted and
 * whether the explanation is open, and hears of presses through callbacks. The explanation reaches
 * the option as its children, which are placed below the row and outside its pressable area.
 */
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { withLineBreaks } from '../../questions/question';
import { Icon } from '../../ui/icons';
import { useThemeColors } from '../../ui/theme';
import { LookUpButton } from './LookUpButton';

/** "chosen" is a pick of which it isn't known whether it was right. */
export type OptionLook = 'plain' | 'right' | 'wrong' | 'chosen';

/**
 * Classes for each look. Only right and wrong carry a mark, whose label tells a screen reader what
 * sighted users see from the colour; a chosen option has none, as its result is unknown.
 */
const looks = {
  plain: { box: 'border-border bg-surface1', badge: 'bg-surface2', sign: 'text-text', mark: null },
  chosen: { box: 'border-accent bg-surface1', badge: 'bg-accent', sign: 'text-white', mark: null },
  right: {
    box: 'border-success bg-success/10',
    badge: 'bg-success',
    sign: 'text-white dark:text-black',
    mark: { icon: 'check', label: 'Right' },
  },
  wrong: {
    box: 'border-danger bg-danger/10',
    badge: 'bg-danger',
    sign: 'text-white dark:text-black',
    mark: { icon: 'x', label: 'Wrong' },
  },
} as const;

interface AnswerOptionProps {
  /**
   * Shown in the badge, and also names the option for the look-up button, as in "option B".
   */
  letter: string;
  text: string;
  /**
   * Sets the line height too: 20 gives lines of 28.
   */
  fontPx: number;
  look: OptionLook;
  /** The question takes no more answers. */
  isClosed: boolean;
  /**
   * Not called while the question is closed, because the pressable is disabled.
   */
  onPick: () => void;
  /**
   * Works on a closed question as well: the button stands beside the pressable, not in it.
   */
  onLookUp: () => void;
  /** What stands under the text, in the same box. */
  children?: ReactNode;
}

export function AnswerOption({
  letter,
  text,
  fontPx,
  look,
  isClosed,
  onPick,
  onLookUp,
  children,
}: AnswerOptionProps) {
  // The mark's icon takes the theme's background colour, to stand out from the filled badge.
  const { bg } = useThemeColors();
  const { box, badge, sign, mark } = looks[look];
  return (
    <View className={`rounded-2xl border ${box}`}>
      <View className="flex-row items-center">
        <Pressable
          accessibilityRole="button"
          aria-disabled={isClosed}
          disabled={isClosed}
          className="min-h-13 flex-1 flex-row items-center gap-3 py-2 pl-3 active:opacity-60"
          onPress={onPick}
        >
          <View className={`size-8 items-center justify-center rounded-full ${badge}`}>
            <Text className={`text-sm font-bold ${sign}`}>{letter}</Text>
          </View>
          <Text
            className="flex-1 text-text-strong"
            style={{ fontSize: fontPx, lineHeight: 1.4 * fontPx }}
          >
            {withLineBreaks(text)}
          </Text>
          {mark && (
            // On the corner, as in a test: beside the text it would break its lines anew.
            <View
              role="img"
              aria-label={mark.label}
              className={`absolute -top-2 -right-12.5 size-5 items-center justify-center rounded-full ${badge}`}
            >
              <Icon name={mark.icon} size={13} color={bg} />
            </View>
          )}
        </Pressable>
        <LookUpButton what={`option ${letter}`} onPress={onLookUp} />
      </View>
      {children}
    </View>
  );
}

interface ExplanationProps {
  text: string;
  fontPx: number;
  isOpen: boolean;
  onToggle: () => void;
}

/** Why the option over it is the right one. */
export function Explanation({ text, fontPx, isOpen, onToggle }: ExplanationProps) {
  // The text is one size smaller than the option's, with looser lines: for a `fontPx` of 17 it is
  // 16 with a line height of 24. It is mounted only while open.
  return (
    <View className="mx-3 border-t border-success/40">
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Explanation"
        aria-expanded={isOpen}
        className="min-h-11 flex-row items-center justify-between active:opacity-60"
        onPress={onToggle}
      >
        <Text className="text-sm/6 font-bold text-text">Explanation</Text>
        <Text className="text-xs text-text">{isOpen ? '▲' : '▼'}</Text>
      </Pressable>
      {isOpen && (
        <Text
          className="pb-3 text-text"
          style={{ fontSize: fontPx - 1, lineHeight: 1.5 * (fontPx - 1) }}
        >
          {withLineBreaks(text)}
        </Text>
      )}
    </View>
  );
}
