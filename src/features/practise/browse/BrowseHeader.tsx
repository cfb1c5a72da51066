import { Text, View } from 'react-native';
import { displayText } from '../../../core/displayText';
import { formatNumber } from '../../../core/formatNumber';
import { pluralize } from '../../../core/pluralize';
import { BackButton } from '../../../ui/BackButton';
import { Icon, type IconName } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useIsDark, useThemeColors } from '../../../ui/theme';
import type { LevelSum } from './levelFigures';
import { MASTERY_TONE_COLORS } from './mastery';
import type { OpenLevel } from './openLevel';
import { ProgressRing } from './ProgressRing';

interface BrowseHeaderProps {
  open: OpenLevel;
  /** False until the syllabus has loaded: before, there is nothing to count. */
  hasLoaded: boolean;
  isGuest: boolean;
  /** How many of the level's entries are ticked, and in percent; null while it isn't known. */
  ticked: number | null;
  percent: number | null;
  sum: LevelSum | null;
  filterCount: number;
  isChart: boolean;
  onBack: () => void;
  onFilter: () => void;
  onToggleView: () => void;
}

function titleOf({ scope, main, topic }: OpenLevel): string {
  if (!main) return scope === 'exam' ? 'All Exams' : 'All Subjects';
  return displayText(topic ? topic.topicTitle : main.mainTopic) || 'Untitled';
}

/** The title of the open level, and the user's progress in it. */
export function BrowseHeader(props: BrowseHeaderProps) {
  const { open, isGuest, percent, filterCount, isChart } = props;
  return (
    // Two rows: beside the buttons, a narrow phone has no room for a title.
    <View className="px-3 pb-1">
      <View className="min-h-11 flex-row items-center gap-2">
        {open.main && <BackButton onPress={props.onBack} />}
        <Text
          accessibilityRole="header"
          numberOfLines={1}
          className="shrink grow text-lg/7 font-bold text-text-strong"
        >
          {titleOf(open)}
        </Text>
        <ProgressRing percent={percent} size={40} />
      </View>
      <View className="min-h-5 flex-row items-center gap-2">
        <View className="shrink grow">{props.hasLoaded && <Subtitle {...props} />}</View>
        {!isGuest && (
          <View className="-mr-0.5 flex-row">
            <HeaderButton
              icon="sliders"
              label={`Filter and sort${filterCount ? `, ${filterCount} active` : ''}`}
              isOn={filterCount > 0}
              badge={filterCount}
              onPress={props.onFilter}
            />
            <HeaderButton
              icon={isChart ? 'grid' : 'bar-chart-2'}
              label={isChart ? 'Show card grid' : 'Show ranked chart'}
              isFilled={isChart}
              onPress={props.onToggleView}
            />
          </View>
        )}
      </View>
    </View>
  );
}

const toneOf = (accuracy: number) => (accuracy >= 70 ? 'good' : accuracy >= 40 ? 'warn' : 'danger');

function Subtitle({ open, ticked, sum }: BrowseHeaderProps) {
  const isDark = useIsDark();
  const count = open.items.length;
  return (
    <Text numberOfLines={2} className="text-xs/5 text-secondary">
      {pluralize(count, 'item')}
      {ticked !== null && ` · ${ticked}/${count} done`}
      {sum && (
        <>
          {' · '}
          <Text
            className="font-bold"
            // On a light background, the bright colours are hard to read.
            style={{ color: MASTERY_TONE_COLORS[toneOf(sum.accuracy)][isDark ? 'dot' : 'light'] }}
          >
            {`${sum.accuracy}% accuracy`}
          </Text>
          {sum.left > 0 && ` · ${formatNumber(sum.left)}\u00a0left`}
        </>
      )}
    </Text>
  );
}

interface HeaderButtonProps {
  icon: IconName;
  label: string;
  isOn?: boolean;
  isFilled?: boolean;
  badge?: number;
  onPress: () => void;
}

function HeaderButton({ icon, label, isOn, isFilled, badge = 0, onPress }: HeaderButtonProps) {
  const { accent, muted } = useThemeColors();
  return (
    <Tappable
      label={label}
      className="size-11 items-center justify-center active:opacity-60"
      onPress={onPress}
    >
      <View
        className={`size-9 items-center justify-center rounded-xl ${isFilled ? 'bg-accent' : ''}`}
      >
        <Icon name={icon} size={18} color={isFilled ? '#ffffff' : isOn ? accent : muted} />
      </View>
      {badge > 0 && (
        <View className="absolute top-1 right-1 size-4 items-center justify-center rounded-full bg-accent">
          <Text allowFontScaling={false} className="text-[10px]/4 font-bold text-white">
            {badge}
          </Text>
        </View>
      )}
    </Tappable>
  );
}
