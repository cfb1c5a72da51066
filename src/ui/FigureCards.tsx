import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { figureText, type Figure } from './FigureRow';
import type { IconComponent } from './icons';
import { IconTile } from './IconTile';
import { tints, useTintInk } from './theme';

export interface CardFigure extends Figure {
  icon: IconComponent;
  /** Beneath. */
  badge?: ReactNode;
}

/** "1 month 12 days" in large letters would need a second line. */
const ROOM = 9;

/** The main figures of a screen or a card, two in a line. */
export function FigureCards({ figures }: { figures: readonly CardFigure[] }) {
  const inkOf = useTintInk();
  return (
    <View className="flex-row flex-wrap gap-2">
      {figures.map(({ label, value, note, tint = tints.indigo, icon, badge }) => {
        const text = figureText(value);
        return (
          <View
            key={label}
            accessible
            // The icon and the label share a line; all else has one of its own.
            className="shrink grow basis-[46%] flex-row flex-wrap items-center gap-x-1.5 gap-y-0.5 rounded-2xl border border-border bg-surface1 px-2.5 py-3"
          >
            <IconTile icon={icon} tint={tint} ink={inkOf(tint)} size={32} radius={10} />
            <Text className="flex-1 text-[11px]/4 text-secondary">{label}</Text>
            <Text
              className={`w-full font-extrabold text-text-strong ${text.length > ROOM ? 'text-base/7' : 'text-xl/7'}`}
            >
              {text}
            </Text>
            {note ? <Text className="w-full text-[11px]/4 text-secondary">{note}</Text> : null}
            {badge}
          </View>
        );
      })}
    </View>
  );
}
