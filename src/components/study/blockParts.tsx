import type { ReactNode } from 'react';
import { Text, View, type TextStyle } from 'react-native';
import { textOf } from '../../core/fields';
import { tints, withAlpha } from '../../ui/theme';

// The parts of which study blocks are drawn. Sizes follow the reader's text size, `fontPx`.

const LOOKS = {
  title: { className: 'font-bold text-text-strong', size: 0.95 },
  body: { className: 'text-text', size: 0.88, spacing: 1.32 },
  label: { className: 'font-semibold text-text-strong', size: 0.88 },
  note: { className: 'text-secondary', size: 0.76, spacing: 1.14 },
};

export const sized = (fontPx: number, size: number, spacing?: number): TextStyle => ({
  fontSize: Math.round(fontPx * size),
  lineHeight: spacing && Math.round(fontPx * spacing),
});

interface BlockTextProps {
  as: keyof typeof LOOKS;
  fontPx: number;
  /** As the service sent it: not always a string. */
  text: unknown;
  className?: string;
}

/** Renders nothing for an empty text. */
export function BlockText({ as, fontPx, text, className = '' }: BlockTextProps) {
  const shown = textOf(text);
  if (!shown) return null;
  const {
    className: look,
    size,
    spacing,
  }: { spacing?: number } & (typeof LOOKS)['title'] = LOOKS[as];
  return (
    <Text className={`${look} ${className}`} style={sized(fontPx, size, spacing)}>
      {shown}
    </Text>
  );
}

interface WellProps {
  /** Replaces the theme's own colours, as #rrggbb. */
  tint?: string;
  className?: string;
  children: ReactNode;
}

export const Well = ({ tint, className = '', children }: WellProps) => (
  <View
    className={`gap-1 rounded-xl border border-border bg-surface2 px-3 py-2.5 ${className}`}
    style={tint && { borderColor: withAlpha(tint, '55'), backgroundColor: withAlpha(tint, '12') }}
  >
    {children}
  </View>
);

interface BulletRowProps {
  bullet: string;
  fontPx: number;
  children: ReactNode;
}

/** A row that begins with a bullet or a number. */
export const BulletRow = ({ bullet, fontPx, children }: BulletRowProps) => (
  <View className="flex-row gap-2">
    <Text className="font-bold" style={[{ color: tints.indigo }, sized(fontPx, 0.88, 1.32)]}>
      {bullet}
    </Text>
    <View className="flex-1 gap-0.5">{children}</View>
  </View>
);
