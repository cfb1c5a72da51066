import { Text, View } from 'react-native';
import { Icon, type IconName } from '../ui/icons';
import { Tappable } from '../ui/Tappable';
import { tints, useThemeColors } from '../ui/theme';

/** "chosen": picked, without saying whether it is right. "faded": neither picked nor right. */
export type AnswerLook = 'plain' | 'faded' | 'chosen' | 'right' | 'wrong';

interface Look {
  frame: string;
  badge: string;
  letter: string;
  /** Without a `color`, the icon has the screen's background colour. */
  mark?: { icon: IconName; label?: string; color?: string };
}

const looks: Record<AnswerLook, Look> = {
  plain: { frame: 'border-border bg-surface1', badge: 'bg-surface2', letter: 'text-text' },
  faded: {
    frame: 'border-border bg-surface1 opacity-50',
    badge: 'bg-surface2',
    letter: 'text-text',
  },
  chosen: {
    frame: 'border-accent bg-accent/10',
    badge: 'bg-accent',
    letter: 'text-white',
    mark: { icon: 'check', color: '#ffffff' },
  },
  right: {
    frame: 'border-success bg-success/10',
    badge: 'bg-success',
    letter: 'text-white dark:text-black',
    mark: { icon: 'check', label: 'Right' },
  },
  wrong: {
    frame: 'border-danger bg-danger/10',
    badge: 'bg-danger',
    letter: 'text-white dark:text-black',
    mark: { icon: 'x', label: 'Wrong' },
  },
};

/** The same colours in the light and the dark theme. */
const smallLooks: Record<AnswerLook, Look> = {
  ...looks,
  chosen: { ...looks.chosen, mark: { icon: 'check', color: tints.indigo } },
  right: {
    frame: 'border-[#10b981] bg-[#10b981]/10',
    badge: 'bg-[#10b981]',
    letter: 'text-white',
    mark: { icon: 'check', label: 'Right', color: tints.emerald },
  },
  wrong: {
    frame: 'border-[#ef4444] bg-[#ef4444]/10',
    badge: 'bg-[#ef4444]',
    letter: 'text-white',
    mark: { icon: 'x', label: 'Wrong', color: '#ef4444' },
  },
};

const sizes = {
  large: {
    looks,
    button: 'min-h-13 gap-3 py-2 pl-3',
    frame: 'rounded-2xl border pr-3',
    badge: 'size-8',
    letter: 'text-sm',
    lineHeight: 1.4,
    // On the corner: beside the text, the mark would change its line breaks.
    mark: 'absolute -top-2 -right-1.5 size-5 items-center justify-center rounded-full',
    iconSize: 13,
  },
  small: {
    looks: smallLooks,
    button: 'min-h-11 gap-2.5 py-1.5 pl-2.5',
    frame: 'rounded-xl border pr-2.5',
    badge: 'size-7',
    letter: 'text-xs',
    lineHeight: 1.7,
    mark: '',
    iconSize: 18,
  },
};

/** The frame for a box around the button and more; the button then gets a `className` instead of its own. */
export const answerFrame = (look: AnswerLook) => `rounded-2xl border ${looks[look].frame}`;

interface AnswerButtonProps {
  letter: string;
  text: string;
  fontPx: number;
  look: AnswerLook;
  size?: keyof typeof sizes;
  /** Screen readers say whether a radio button is chosen. */
  role?: 'button' | 'radio';
  disabled: boolean;
  /** Replaces the button's own frame. */
  className?: string;
  onPress: () => void;
}

/** One option of a question, to pick as the answer. */
export function AnswerButton({
  letter,
  text,
  fontPx,
  look,
  size = 'large',
  role = 'button',
  disabled,
  className,
  onPress,
}: AnswerButtonProps) {
  const { bg } = useThemeColors();
  const shape = sizes[size];
  const { frame, badge, letter: ink, mark } = shape.looks[look];
  return (
    <Tappable
      role={role}
      aria-checked={role === 'radio' ? look === 'chosen' : undefined}
      disabled={disabled}
      className={`flex-row items-center active:opacity-60 ${shape.button} ${className ?? `${shape.frame} ${frame}`}`}
      onPress={onPress}
    >
      <View className={`items-center justify-center rounded-full ${shape.badge} ${badge}`}>
        <Text className={`font-bold ${shape.letter} ${ink}`}>{letter}</Text>
      </View>
      <Text
        className="min-w-0 flex-1 text-text-strong"
        style={{ fontSize: fontPx, lineHeight: shape.lineHeight * fontPx }}
      >
        {text}
      </Text>
      {mark && (
        <View
          role={mark.label ? 'img' : undefined}
          aria-label={mark.label}
          collapsable={false}
          className={shape.mark && `${shape.mark} ${badge}`}
        >
          <Icon name={mark.icon} size={shape.iconSize} color={mark.color ?? bg} />
        </View>
      )}
    </Tappable>
  );
}
