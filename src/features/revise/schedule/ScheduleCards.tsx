import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { RecallQuality, RevisionEntry } from '../../../api/shapes/study';
import { useToday } from '../../../core/useToday';
import { DueBadge } from '../../../syllabus/DueBadge';
import { openRevisionMaterial } from '../../../syllabus/openRevisionMaterial';
import { sharedTitles, unitTitle } from '../../../syllabus/unitTitle';
import {
  AlarmClock,
  CalendarClock,
  featherIcon,
  Icon,
  Trophy,
  type IconComponent,
} from '../../../ui/icons';
import { PagerBar } from '../../../ui/PagerBar';
import { PillButton } from '../../../ui/PillButton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors, withAlpha } from '../../../ui/theme';
import { usePagination } from '../../../ui/usePagination';
import { dueWhen, upcomingWhen } from './scheduleDates';
import { RetainedRow, RevisionRow } from './ScheduleRows';

const PAGE_SIZE = 8;
const Play = featherIcon('play');

interface CardProps {
  /** The entries that match the filters. */
  entries: RevisionEntry[];
  /** The number of entries without filters. */
  total: number;
  /** A new value leads back to the first page. */
  resetKey: string;
  onRemove: (entry: RevisionEntry) => void;
}

interface ActiveCardProps extends CardProps {
  now: number;
  /** A rating is in flight, of any entry. Only one can be recorded at a time. */
  isBusy: boolean;
  onRate: (entry: RevisionEntry, quality: RecallQuality) => void;
}

export function DueCard({ onStart, ...props }: ActiveCardProps & { onStart: () => void }) {
  const { entries, total } = props;
  return (
    <SurfaceCard
      level="sm"
      className="px-4 py-2"
      style={{ borderColor: withAlpha(tints.rose, '66') }}
    >
      <View className="min-h-11 flex-row flex-wrap items-center gap-x-2">
        <CardTitle icon={AlarmClock} tint={tints.rose} title="Due now" />
        {entries.length > 0 && (
          <>
            <DueBadge>{entries.length}</DueBadge>
            <View className="ml-auto">
              <PillButton
                label="Start session"
                icon={Play}
                tint={tints.rose}
                isFilled
                onPress={onStart}
              />
            </View>
          </>
        )}
      </View>
      {entries.length > 0 ? (
        <ActiveRows kind="due" label="due" color={tints.rose} {...props} />
      ) : (
        <NoRows>
          {total > 0
            ? 'No due revisions match the filter.'
            : 'All caught up — nothing due right now. 🎉'}
        </NoRows>
      )}
    </SurfaceCard>
  );
}

export function UpcomingCard(props: ActiveCardProps) {
  const { entries, total } = props;
  return (
    <SurfaceCard level="sm" className="px-4 py-2">
      <View className="min-h-11 flex-row flex-wrap items-center justify-between gap-x-2">
        <CardTitle icon={CalendarClock} tint={tints.indigo} title="Upcoming" />
        <Text className="text-xs/5 text-secondary">{entries.length} scheduled</Text>
      </View>
      {entries.length > 0 ? (
        <ActiveRows kind="upcoming" label="scheduled" color={tints.indigo} {...props} />
      ) : (
        <NoRows>
          {total > 0 ? 'No upcoming revisions match the filter.' : 'Nothing scheduled ahead yet.'}
        </NoRows>
      )}
    </SurfaceCard>
  );
}

/** Collapsed at first, because retained subtopics need no attention. */
export function RetainedCard({ entries, resetKey, onRemove }: Omit<CardProps, 'total'>) {
  const { muted } = useThemeColors();
  const today = useToday();
  const [isOpen, setOpen] = useState(false);
  return (
    <SurfaceCard
      level="sm"
      className="px-4 py-2"
      style={{ borderColor: withAlpha(tints.emerald, '66') }}
    >
      <Tappable
        label={`Retained: ${entries.length}`}
        aria-expanded={isOpen}
        className="min-h-11 flex-row items-center gap-2 active:opacity-60"
        vibrates
        onPress={() => setOpen(!isOpen)}
      >
        <CardTitle
          icon={Trophy}
          tint={tints.emerald}
          title="Retained"
          note=" · full 30-day ladder complete"
        />
        <Text className="ml-auto text-sm/6 font-bold text-text">{entries.length}</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={muted} />
      </Tappable>
      {isOpen && (
        <PagedRows entries={entries} resetKey={resetKey} label="retained" color={tints.emerald}>
          {(entry, showsSubject) => (
            <RetainedRow
              key={entry.subTopicId}
              entry={entry}
              showsSubject={showsSubject}
              today={today}
              onOpen={openRevisionMaterial}
              onRemove={onRemove}
            />
          )}
        </PagedRows>
      )}
    </SurfaceCard>
  );
}

interface CardTitleProps {
  icon: IconComponent;
  tint: string;
  title: string;
  note?: string;
}

function CardTitle({ icon: TitleIcon, tint, title, note }: CardTitleProps) {
  return (
    <View className="shrink flex-row items-center gap-2">
      <TitleIcon size={18} color={tint} />
      <Text accessibilityRole="header" className="shrink text-base/6 font-bold text-text-strong">
        {title}
        {note && <Text className="text-xs/5 font-normal text-secondary">{note}</Text>}
      </Text>
    </View>
  );
}

const NoRows = ({ children }: { children: string }) => (
  <Text className="py-3 text-center text-sm/6 text-secondary">{children}</Text>
);

interface PagedRowsProps extends Pick<CardProps, 'entries' | 'resetKey'> {
  label: string;
  color: string;
  children: (entry: RevisionEntry, showsSubject: boolean) => ReactNode;
}

function PagedRows({ entries, resetKey, label, color, children }: PagedRowsProps) {
  const { pageRows, setPage, ...pager } = usePagination(entries, PAGE_SIZE, resetKey);
  const shared = sharedTitles(entries.map(unitTitle));
  return (
    <>
      {pageRows.map((entry) => children(entry, shared.has(unitTitle(entry))))}
      <PagerBar {...pager} label={label} color={color} onPageChange={setPage} />
    </>
  );
}

interface ActiveRowsProps extends ActiveCardProps {
  kind: 'due' | 'upcoming';
  label: string;
  color: string;
}

function ActiveRows({ kind, now, isBusy, onRate, onRemove, ...paged }: ActiveRowsProps) {
  const whenOf = kind === 'due' ? dueWhen : upcomingWhen;
  return (
    <PagedRows {...paged}>
      {(entry, showsSubject) => (
        <RevisionRow
          key={entry.subTopicId}
          entry={entry}
          showsSubject={showsSubject}
          kind={kind}
          when={whenOf(entry, now)}
          isBusy={isBusy}
          onOpen={openRevisionMaterial}
          onRemove={onRemove}
          onRate={onRate}
        />
      )}
    </PagedRows>
  );
}
