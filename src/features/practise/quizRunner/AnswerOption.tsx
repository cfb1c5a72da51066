/*
 * Draws one answer option as a framed box with a look-up button at its side, and the foldable
 * explanation that can stand inside that box. `AnswerOption` passes what it is given on to
 * `AnswerButton`, while `Explanation` comes in as its child. Whether the explanation is open is
 * decided by the parent.
 */
import type { ComponentProps, ReactNode } from 'react';
import { Text, View } from 'react-native';
import { AnswerButton, answerFrame } from '../../../questions/AnswerButton';
import { Tappable } from '../../../ui/Tappable';
import { LookUpButton } from './LookUpButton';

/**
 * `className` is left out because the component sets it itself, to make the button overlap the
 * look-up button.
 */
interface AnswerOptionProps extends Omit<ComponentProps<typeof AnswerButton>, 'className'> {
  onLookUp: () => void;
  /** Shown under the text, in the same box. */
  children?: ReactNode;
}

export function AnswerOption({ onLookUp, children, ...answer }: AnswerOptionProps) {
  return (
    <View className={answerFrame(answer.look)}>
      <View className="flex-row">
        {/* Reaches under the button beside it, because the mark belongs on the corner of the box. */}
        <AnswerButton {...answer} className="-mr-11 flex-1 pr-11" />
        <LookUpButton what={`option ${answer.letter}`} onPress={onLookUp} />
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

/** Explains why the option above is right. */
export function Explanation({ text, fontPx, isOpen, onToggle }: ExplanationProps) {
  return (
    <View className="mx-3 border-t border-success/40">
      <Tappable
        label="Explanation"
        aria-expanded={isOpen}
        className="min-h-11 flex-row items-center justify-between active:opacity-60"
        onPress={onToggle}
      >
        <Text className="text-sm/6 font-bold text-text">Explanation</Text>
        <Text className="text-xs text-text">{isOpen ? '▲' : '▼'}</Text>
      </Tappable>
      {isOpen && (
        <Text
          className="pb-3 text-text"
          style={{ fontSize: fontPx - 1, lineHeight: 1.5 * (fontPx - 1) }}
        >
          {text}
        </Text>
      )}
    </View>
  );
}
