/*
 * Loads the daily updates and shows them as cards, one for each day, in a scroll view of limited
 * height within Home. Days chooses between loading, failure, emptiness and the list, and DayCard
 * draws a day and reports the press on its share button. The share hook lives in Days, so one hook
 * serves all cards and its busy state blocks all of them together.
 */
import { ActivityIndicator, ScrollView, Text, View } from 'react-native';
import type { DailyUpdateDay } from '../../api/shapes/home';
import { useGetDailyUpdatesQuery } from '../../api/updatesApi';
import { displayTexts } from '../../core/displayText';
import { joined, listOf, textOf } from '../../core/fields';
import { failureMessage } from '../../core/requests/failureMessage';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { updateTitle } from '../../share/cards/dailyUpdateLayout';
import { DailyUpdatesShareCard } from '../../share/cards/DailyUpdatesShareCard';
import { resolveExamLanguage } from '../../share/language';
import { useCardShare } from '../../share/useCardShare';
import { EmptyState } from '../../ui/EmptyState';
import { featherIcon, Icon } from '../../ui/icons';
import { LoadFailed } from '../../ui/LoadFailed';
import { SectionTitle } from '../../ui/SectionTitle';
import { tints, useThemeColors } from '../../ui/theme';
import { cardLook } from '../../ui/SurfaceCard';
import { Tappable } from '../../ui/Tappable';

const BellIcon = featherIcon('bell');

export function DailyUpdatesList() {
  return (
    <View className="gap-3">
      <SectionTitle>Daily Updates</SectionTitle>
      <Days />
    </View>
  );
}

function Days() {
  const user = useCurrentUser();
  const { share, isSharing, stage } = useCardShare();
  const { data, error, isError, refetch } = useGetDailyUpdatesQuery();

  // Looks at the data before the error: when a later request fails, RTK Query keeps the last data,
  // so the list stays on show. The failure with its retry therefore appears only while nothing has
  // been loaded.
  if (!data) {
    return isError ? (
      <View className={cardLook}>
        <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />
      </View>
    ) : (
      <ActivityIndicator
        className="my-6"
        color={tints.indigo}
        accessibilityLabel="Loading updates"
      />
    );
  }

  // The texts are converted here, before they are drawn or shared, so the list and the picture
  // start from the same wording: "&amp;amp;" in an answer reads "&amp;" in both.
  const days = displayTexts(listOf(data.data));
  if (days.length === 0) {
    return (
      <View className={cardLook}>
        <EmptyState icon={BellIcon} title="No updates yet. Check back soon!" />
      </View>
    );
  }

  // Shares a set of one picture. The day comes in as an argument, so the picture holds its updates
  // and none of the other days'.
  const shareDay = ({ date, updates }: DailyUpdateDay) =>
    share([
      {
        title: 'Share update',
        // Called by the share code when it needs the picture. A day may lack its date or its
        // updates, hence textOf and listOf.
        draw: () => (
          <DailyUpdatesShareCard
            date={textOf(date)}
            updates={listOf(updates)}
            lang={resolveExamLanguage(user)}
          />
        ),
      },
    ]);

  // A day without a date takes its position as key. `stage` stands outside the scroll view, so it
  // neither scrolls with the days nor counts towards their height.
  return (
    <View>
      {/* Without `nestedScrollEnabled`, Android scrolls only Home's own scroll view around this one. */}
      <ScrollView
        nestedScrollEnabled
        persistentScrollbar
        keyboardShouldPersistTaps="handled"
        className={`max-h-[460px] ${cardLook}`}
        contentContainerClassName="gap-3 p-3"
      >
        {days.map((day, index) => (
          <DayCard
            key={day.date || index}
            day={day}
            isSharing={isSharing}
            onShare={() => void shareDay(day)}
          />
        ))}
      </ScrollView>
      {stage}
    </View>
  );
}

interface DayCardProps {
  day: DailyUpdateDay;
  /** True while any day is being shared: only one can be at a time. */
  isSharing: boolean;
  /**
   * Takes no argument, as Days has already bound the day to it.
   */
  onShare: () => void;
}

function DayCard({ day, isSharing, onShare }: DayCardProps) {
  const { accent } = useThemeColors();
  // A day without updates gives an empty list, so its card reads "0 Updates" and has no rows.
  const updates = listOf(day.updates);
  // Only a count of 1 takes the singular. While any day is being shared, each card shows "…" and
  // its button is busy, not just the one that was pressed. The updates use their position as key,
  // which is enough because the rows hold no state.
  return (
    <View className="rounded-xl border border-border">
      <View className="flex-row flex-wrap items-center gap-2 border-b border-border p-2.5">
        <Text className="grow text-[15px] font-semibold text-accent">{day.date}</Text>
        <View className="ml-auto flex-row items-center gap-2">
          <Text className="rounded-full bg-surface2 px-1.5 py-0.5 text-xs text-text">
            {`${updates.length} ${updates.length === 1 ? 'Update' : 'Updates'}`}
          </Text>
          <Tappable
            label={joined(['Share', day.date], ' ')}
            busy={isSharing}
            className="-my-1.5 min-h-11 min-w-12 flex-row items-center justify-end gap-1 active:opacity-60 disabled:opacity-50"
            onPress={onShare}
          >
            <Icon name="share-2" size={14} color={accent} />
            <Text className="text-xs font-semibold text-accent">{isSharing ? '…' : 'Share'}</Text>
          </Tappable>
        </View>
      </View>
      <View className="gap-2 p-2.5">
        {updates.map((update, index) => (
          <View key={index} className="flex-row gap-2.5 rounded-lg border border-border p-2.5">
            <View className="mt-2 size-1.5 rounded-full bg-accent" />
            <Text className="flex-1 text-sm/[22px] text-text">{updateTitle(update)}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}
