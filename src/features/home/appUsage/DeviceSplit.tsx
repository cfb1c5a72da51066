/*
 * Shows how the user's app time splits between browser and phone, as a stacked bar with a figure
 * for each part below it. Android and iOS are added up to one mobile share, and bar and figures
 * take their percentages from the same total.
 */
import { Text, View } from 'react-native';
import { percentOf } from '../../../core/percent';
import { formatDuration } from '../../../core/telemetry/usageText';
import { Icon, type IconName } from '../../../ui/icons';
import { StackedBar } from '../../../ui/StackedBar';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../ui/theme';
import type { AppUsageView } from './useAppUsage';

/** Null while it isn't known. */
export function DeviceSplit({ byPlatform }: { byPlatform: AppUsageView['byPlatform'] | null }) {
  // A missing platform counts as 0, and so does a split that isn't known; the text below tells the
  // cases apart by `byPlatform` itself.
  const { web = 0, android = 0, ios = 0 } = byPlatform ?? {};
  const mobile = android + ios;
  const total = web + mobile;
  // With web 3000, android 600 and ios 400, mobile is 1000 of 4000: 75 and 25 percent.
  const shares = [
    { key: 'web', icon: 'monitor', label: 'Browser', seconds: web, color: tints.indigo },
    { key: 'app', icon: 'smartphone', label: 'Mobile app', seconds: mobile, color: tints.emerald },
  ] as const;
  return (
    <SurfaceCard level="flat" className="gap-3 p-4">
      {total > 0 ? (
        <>
          <StackedBar
            height={12}
            parts={shares.map((share) => ({ ...share, percent: percentOf(share.seconds, total) }))}
          />
          <View className="flex-row gap-3">
            {shares.map(({ key, ...share }) => (
              <Share key={key} {...share} percent={percentOf(share.seconds, total)} />
            ))}
          </View>
        </>
      ) : (
        <Text className="text-center text-sm/6 text-secondary">
          {byPlatform ? 'Nothing recorded yet.' : '–'}
        </Text>
      )}
    </SurfaceCard>
  );
}

interface ShareProps {
  icon: IconName;
  label: string;
  seconds: number;
  percent: number;
  color: string;
}

/**
 * `accessible` joins label and figure into one element, so that a screen reader reads them
 * together.
 */
function Share({ icon, label, seconds, percent, color }: ShareProps) {
  const ink = useTintInk()(color);
  return (
    <View accessible className="flex-1 gap-0.5">
      <View className="flex-row items-center gap-1.5">
        <Icon name={icon} size={14} color={ink} />
        <Text className="text-xs/5 text-secondary">{label}</Text>
      </View>
      <Text className="text-sm/6 font-bold text-text-strong">
        {`${formatDuration(seconds, { compact: true })} (${percent}%)`}
      </Text>
    </View>
  );
}
