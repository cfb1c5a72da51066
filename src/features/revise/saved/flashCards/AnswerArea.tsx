/*
 * Shows a card's answer in one of two ways: behind a plain switch, or after the user has tried to
 * recall it. Both components are controlled: they report presses through a callback, and change
 * only when the parent passes the new value back. They share the tinted `AnswerBox`, and both show
 * a placeholder text if the answer is empty.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Icon, featherIcon } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { Tappable } from '../../../../ui/Tappable';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { CardText, CopyButton, Labelled } from './Labelled';

const EyeIcon = featherIcon('eye');
const KnownIcon = featherIcon('thumbs-up');
const AgainIcon = featherIcon('refresh-cw');

interface AnswerAreaProps {
  /**
   * May be empty: the "tap to reveal" hint is then left out, but the row can still be opened and
   * shows the placeholder.
   */
  answer: string;
  isShown: boolean;
  onToggle: () => void;
}

/** The answer of a card, which can be hidden. */
export function AnswerArea({ answer, isShown, onToggle }: AnswerAreaProps) {
  const inkOf = useTintInk();
  const ink = inkOf(tints.emerald);
  // A hidden answer isn't rendered at all, so screen readers can't reach it either. The negative
  // margins around the copy button let it extend into the padding of the box, instead of making
  // the box larger.
  return (
    <View className="border-t border-border px-3 pb-3">
      <Tappable
        aria-expanded={isShown}
        className="min-h-11 flex-row items-center gap-2 active:opacity-60"
        onPress={onToggle}
      >
        <Text className="text-xs/5 font-bold uppercase" style={{ color: ink }}>
          Answer
        </Text>
        <Text className="shrink grow text-xs/5 text-secondary">
          {!isShown && answer ? '— tap to reveal' : ''}
        </Text>
        <Icon name={isShown ? 'eye-off' : 'eye'} size={14} color={ink} />
        <Text className="text-xs/5 font-semibold" style={{ color: ink }}>
          {isShown ? 'Hide' : 'Show'}
        </Text>
      </Tappable>
      {isShown && (
        <AnswerBox>
          <View className="flex-row">
            <View className="flex-1 pt-2">
              <CardText text={answer} empty="No answer provided" />
            </View>
            <View className="-mt-0.5 -mr-2 -mb-3">
              <CopyButton name="answer" copied={answer} />
            </View>
          </View>
        </AnswerBox>
      )}
    </View>
  );
}

interface RecallAreaProps {
  answer: string;
  /**
   * Goes from `asked` to `revealed`, and from there to `known` or, with "Try again", back to
   * `asked`. `known` has no buttons, so only the parent can leave that state.
   */
  recall: 'asked' | 'revealed' | 'known';
  onChange: (recall: 'asked' | 'revealed' | 'known') => void;
}

/** Hides the answer until the user has tried to recall it. */
export function RecallArea({ answer, recall, onChange }: RecallAreaProps) {
  const inkOf = useTintInk();
  // The answer depends on `recall` not being `asked`, so it stays visible once it is marked as
  // known. The two rating buttons exist only in `revealed`, which keeps users from rating
  // themselves before they have seen the answer.
  return (
    <View className="gap-2 px-3 py-3" style={{ backgroundColor: withAlpha(tints.indigo, '14') }}>
      {recall === 'asked' ? (
        <View className="items-center gap-1">
          <Text
            className="text-center text-xs/5 font-bold uppercase"
            style={{ color: inkOf(tints.indigo) }}
          >
            Can you recall the answer?
          </Text>
          <PillButton
            label="Reveal Answer"
            icon={EyeIcon}
            isFilled
            onPress={() => onChange('revealed')}
          />
        </View>
      ) : (
        <AnswerBox>
          <Labelled text="Answer" tint={tints.emerald} />
          <CardText text={answer} empty="No answer" />
        </AnswerBox>
      )}
      {recall === 'revealed' && (
        <View className="flex-row justify-center gap-2">
          <PillButton
            label="Knew it"
            icon={KnownIcon}
            tint={tints.emerald}
            onPress={() => onChange('known')}
          />
          <PillButton
            label="Try again"
            icon={AgainIcon}
            tint={tints.amber}
            onPress={() => onChange('asked')}
          />
        </View>
      )}
      {recall === 'known' && (
        <Text
          role="status"
          accessibilityLiveRegion="polite"
          className="text-center text-sm/6 font-bold"
          style={{ color: inkOf(tints.emerald) }}
        >
          ✓ Marked as known
        </Text>
      )}
    </View>
  );
}

/**
 * Sets only the background and spacing, so each caller decides what stands beside the answer, such
 * as a label or a copy button.
 */
function AnswerBox({ children }: { children: ReactNode }) {
  return (
    <View
      className="rounded-xl px-3 pt-1 pb-3"
      style={{ backgroundColor: withAlpha(tints.emerald, '1a') }}
    >
      {children}
    </View>
  );
}
