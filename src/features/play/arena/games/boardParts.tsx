import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Icon } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { inkOn, tints, withAlpha } from '../../../../ui/theme';

/** The size of a text and of its lines. */
export const sized = (px: number, spacing = 1.35) => ({
  fontSize: px,
  lineHeight: Math.ceil(px * spacing),
});

/** The question above a board. */
export function BoardStem({ text, fontPx }: { text: string; fontPx: number }) {
  if (!text) return null;
  return (
    <Text className="font-semibold text-text-strong" style={sized(fontPx)}>
      {text}
    </Text>
  );
}

/** "chosen": tapped, but not judged yet; "paired": has its partner in the other column. */
export type RowLook = 'plain' | 'chosen' | 'paired' | 'right' | 'wrong';

const PLAIN = 'border-[#e5e7eb] bg-white dark:border-[#374151] dark:bg-[#111827]';

const frames: Record<RowLook, string> = {
  plain: PLAIN,
  chosen: '',
  paired: PLAIN,
  right: 'border-[#10b981] bg-[#10b981]/10',
  wrong: 'border-[#f43f5e] bg-[#f43f5e]/10',
};

export const rightOrWrong = (isRight: boolean): RowLook => (isRight ? 'right' : 'wrong');

interface BoardRowProps {
  text: string;
  /** The font size. */
  px: number;
  look?: RowLook;
  accent: string;
  /** What a screen reader says of a judged row, where "right" or "wrong" isn't enough. */
  verdict?: string;
  /** The number before the text. */
  position?: number;
  /** The number of the row's pair. */
  pair?: number;
  children?: ReactNode;
}

/** One text of a round, with its number or mark. */
export function BoardRow(props: BoardRowProps) {
  const { text, px, look = 'plain', accent, verdict, position, pair, children } = props;
  const ownColors = {
    ...((look === 'chosen' || look === 'paired') && { borderColor: accent }),
    ...(look === 'chosen' && { backgroundColor: withAlpha(accent, '1a') }),
  };
  return (
    <View
      className={`min-h-11 flex-row items-center gap-2 rounded-xl border px-2.5 ${frames[look]}`}
      style={ownColors}
    >
      {position !== undefined && <NumberDisc number={position} accent={accent} />}
      <Text className="min-w-0 flex-1 py-2 text-text-strong" style={sized(px)}>
        {text}
      </Text>
      {children}
      {/* On the corner: beside the text, a mark would rewrap it. */}
      <View className="absolute -top-2.5 -right-2">
        {pair !== undefined && <NumberDisc number={pair} accent={accent} />}
        {look === 'right' && <Mark icon="check" label={verdict ?? 'Right'} color={tints.emerald} />}
        {look === 'wrong' && <Mark icon="x" label={verdict ?? 'Wrong'} color={tints.rose} />}
      </View>
    </View>
  );
}

function Mark({ icon, label, color }: { icon: 'check' | 'x'; label: string; color: string }) {
  return (
    <View
      role="img"
      aria-label={label}
      collapsable={false}
      className="size-5 items-center justify-center rounded-full border bg-bg"
      style={{ borderColor: color }}
    >
      <Icon name={icon} size={13} color={color} />
    </View>
  );
}

function NumberDisc({ number, accent }: { number: number; accent: string }) {
  return (
    <View
      className="size-5 items-center justify-center rounded-full"
      style={{ backgroundColor: accent }}
    >
      <Text
        maxFontSizeMultiplier={1.2}
        className="text-xs font-bold"
        style={{ color: inkOn(accent) }}
      >
        {number}
      </Text>
    </View>
  );
}

interface RowButtonProps extends BoardRowProps {
  /** For screen readers, where the text alone isn't enough. */
  label?: string;
  disabled: boolean;
  onPress: () => void;
}

export function RowButton({ label, disabled, onPress, ...row }: RowButtonProps) {
  return (
    <Tappable label={label} disabled={disabled} className="active:opacity-60" onPress={onPress}>
      <BoardRow {...row} />
    </Tappable>
  );
}
