/*
 * Shows a window of four prize tiers that moves with the current question, which is highlighted.
 * The window is cut from the ascending tier list, then turned over so that the highest prize is on
 * top.
 */
import { Text, View } from 'react-native';
import { formatIndianNumber } from '../../../../../core/formatNumber';
import { tints, useTintInk, withAlpha } from '../../../../../ui/theme';
import { MILLIONAIRE_TIERS } from '../../rules/runModes';
import { formatPrize } from '../prizes';
import type { AccentColors } from './parts';

const ROWS = 4;

/** The prizes around the current question, the highest first. */
export function PrizeLadder({ index, colors }: { index: number; colors: AccentColors }) {
  const inkOf = useTintInk();
  // Starts one tier below the current question and is clamped at both ends, so the window stays
  // full. With 15 tiers, index 0 starts at 0, index 6 at 5 and index 14 at 11.
  const first = Math.max(0, Math.min(index - 1, MILLIONAIRE_TIERS.length - ROWS));
  // The slice is a copy, so reversing it in place leaves the shared tier list untouched.
  const tiers = MILLIONAIRE_TIERS.slice(first, first + ROWS).reverse();
  return (
    <View className="overflow-hidden rounded-xl border border-border bg-surface1">
      {tiers.map(({ q, prize, checkpoint }) => {
        // Tiers count questions from 1, the index from 0.
        const isCurrent = q === index + 1;
        const ink = isCurrent && { color: colors.ink };
        // The row is a single element to a screen reader, so the checkpoint and the highlight have
        // to be put into its label.
        const notes = `${checkpoint ? ', checkpoint' : ''}${isCurrent ? ', current' : ''}`;
        return (
          <View
            key={q}
            accessible
            role="img"
            aria-label={`Question ${q}: ${formatIndianNumber(prize)}${notes}`}
            className="flex-row items-center justify-between px-3 py-1"
            style={isCurrent && { backgroundColor: withAlpha(colors.accent, '1a') }}
          >
            <Text className="text-sm font-semibold text-secondary" style={ink}>
              {`Q${q}`}
              {checkpoint && (
                <Text
                  className="text-[10px] font-bold uppercase"
                  style={{ color: inkOf(tints.emerald) }}
                >
                  {'  checkpoint'}
                </Text>
              )}
            </Text>
            <Text className="text-sm font-bold text-secondary" style={ink}>
              {formatPrize(prize)}
            </Text>
          </View>
        );
      })}
    </View>
  );
}
