/*
 * Draws the card's title, subtitle and overall progress. With progress given, the percentage, the
 * count and the bar all come from the same two numbers and so agree; with null, all three are left
 * out and only the texts remain.
 */
import { Text, View } from 'react-native';
import { percentDone } from '../../../core/percent';
import { featherIcon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { tints } from '../../../ui/theme';
import { ProgressBar } from './ProgressBar';
import type { TrackerTexts } from './trackerTexts';

const ChecklistIcon = featherIcon('check-square');

interface TrackerHeaderProps {
  texts: TrackerTexts;
  /** Null when there are no figures to show. */
  progress: { ticked: number; total: number } | null;
}

export function TrackerHeader({ texts, progress }: TrackerHeaderProps) {
  // Null only when progress is null. A percent of 0 is a real figure, so the bar below is tested
  // against null and not for truth.
  const percent = progress && percentDone(progress.ticked, progress.total);
  return (
    <View className="gap-2">
      <View className="flex-row items-center gap-3">
        <IconTile icon={ChecklistIcon} tint={tints.indigo} />
        <Text accessibilityRole="header" className="flex-1 text-lg/7 font-bold text-text-strong">
          {texts.title}
        </Text>
        {progress && (
          <View className="items-end">
            <Text className="text-lg/6 font-bold text-text-strong">{`${percent}%`}</Text>
            <Text className="text-xs text-secondary">{`${progress.ticked}/${progress.total}`}</Text>
          </View>
        )}
      </View>
      <Text className="text-[11px]/5 text-secondary">{texts.subtitle}</Text>
      {percent !== null && (
        <View className="flex-row">
          <ProgressBar percent={percent} height={6} />
        </View>
      )}
    </View>
  );
}
