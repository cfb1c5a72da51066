/*
 * Waits for a pause in typing, queries the global search and lists the hits, of which all but
 * notes can be tapped to fill in the form. The text lives in the form's fields, so typing and
 * choosing both go through `change`. As the list can change under a finger, rows that have just
 * been replaced, and the content pushed down below them, ignore touches for a while.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useGlobalSearchQuery } from '../../api/searchApi';
import { displayText } from '../../core/displayText';
import { useFirstBlockedRow } from '../../core/doubleTap';
import { failureMessage } from '../../core/requests/failureMessage';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { useDebouncedValue } from '../../core/useDebouncedValue';
import { featherIcon, Icon } from '../../ui/icons';
import { PartBoundary } from '../../ui/PartBoundary';
import { SearchField } from '../../ui/SearchField';
import { Tappable } from '../../ui/Tappable';
import { useThemeColors } from '../../ui/theme';
import type { ChangeFields } from './captureFields';
import { CaptureSection } from './CaptureSection';
import type { ShowToast } from '../../ui/Toast';
import { contextOf, topicRows, type SearchRow, type TopicHit } from './topicRows';

/**
 * The wait starts over with each key: letters typed 50 ms apart lead to one request, 280 ms after
 * the last.
 */
const PAUSE_MS = 280;
/**
 * In characters. A single letter neither sends a request nor opens the list.
 */
const SHORTEST = 2;
const ROW = 'min-h-11 flex-row items-center gap-2.5 px-2.5 py-1';

interface TopicSearchProps {
  text: string;
  change: ChangeFields;
  showToast: ShowToast;
  reveal: (y: number) => void;
  /** Shown below the results, and moved by them. */
  children: ReactNode;
}

/** Finds a topic of the syllabus and fills in the task's subject, topic and subtopic from it. */
export function TopicSearch({ text, change, showToast, reveal, children }: TopicSearchProps) {
  const { muted } = useThemeColors();
  const isGuest = useCurrentUser() === null;
  // Lags behind `text`. The request uses `q`, while the field shows `text`.
  const q = useDebouncedValue(text, PAUSE_MS);
  // Guests are treated like a text that is too short: the query is skipped and the list stays
  // closed.
  const isShort = isGuest || q.length < SHORTEST;
  // `data` keeps the previous results until the next ones are loaded.
  const answer = useGlobalSearchQuery({ q }, { skip: isShort });
  const { data, isFetching, error } = answer;
  // While a longer word loads, these are still the rows of the previous one, so the list doesn't
  // flicker empty between two searches.
  const rows = topicRows(data);
  // Checks both values. Shortening 'cou' to 'c' closes the list at once, without waiting for the
  // pause; going from 'c' to 'co' opens it only when `q` has caught up.
  const isOpen = !isShort && text.length >= SHORTEST;
  // Compared by content: a longer search word often has the same results.
  const replacedFrom = useFirstBlockedRow(isOpen ? rows.map((row) => JSON.stringify(row)) : []);
  // Blocks everything from the first replaced row downwards. If that is row 1, row 0 still takes
  // touches, and row 1, those after it and `children` don't. `children` pass `rows.length`, the
  // index after the last row.
  const pointerEvents = (index: number) => (index < replacedFrom ? 'auto' : 'none');

  function choose(hit: TopicHit) {
    // Emptying the search text in the same change closes the list, as `text` is then below the
    // shortest length.
    change({ ...contextOf(hit), topicSearch: '' });
    showToast('Context filled from topic');
  }

  return (
    <>
      <CaptureSection caption="Search Topics" isOpen={isOpen} reveal={reveal}>
        <SearchField
          placeholder="Search subjects, topics, subtopics..."
          text={text}
          isSearching={isFetching}
          onChange={(topicSearch) => change({ topicSearch })}
        />
        {isOpen && (rows.length > 0 || !isFetching) && (
          // A result that can't be drawn must not crash the sheet, which holds unsaved text.
          <PartBoundary key={q}>
            <View className="rounded-lg border border-border bg-bg">
              {rows.map((row, index) =>
                row.type === 'note' ? (
                  <View key={index} className={ROW}>
                    <RowText row={row} />
                  </View>
                ) : (
                  <Tappable
                    // Another topic doesn't inherit the press of a finger that is already down.
                    key={`${index} ${JSON.stringify(row)}`}
                    className={`${ROW} active:opacity-60`}
                    style={{ pointerEvents: pointerEvents(index) }}
                    onPress={() => choose(row)}
                  >
                    <RowText row={row} />
                    <Icon name="chevron-right" size={16} color={muted} />
                  </Tappable>
                ),
              )}
              {rows.length === 0 && (
                <Text className="p-2.5 text-sm/6 text-secondary">
                  {error ? failureMessage(error) : `No results for "${text}"`}
                </Text>
              )}
            </View>
          </PartBoundary>
        )}
      </CaptureSection>
      <View style={{ pointerEvents: pointerEvents(rows.length) }}>{children}</View>
    </>
  );
}

/**
 * Also the fallback for any type that `looks` doesn't list, so an unfamiliar kind of row still
 * gets an icon.
 */
const subtopicLook = { icon: featherIcon('hash'), color: '#a78bfa' };
/**
 * The value type includes undefined, which makes the compiler insist on that fallback.
 */
const looks: Record<string, typeof subtopicLook | undefined> = {
  mainTopic: { icon: featherIcon('layers'), color: '#818cf8' },
  topic: { icon: featherIcon('book-open'), color: '#60a5fa' },
  note: { icon: featherIcon('search'), color: '#fbbf24' },
};

/**
 * Shared by notes and tappable rows. The second line is left out when the breadcrumb is empty or
 * missing.
 */
function RowText({ row: { type, label, breadcrumb } }: { row: SearchRow }) {
  const { icon: TypeIcon, color } = looks[type] ?? subtopicLook;
  return (
    <>
      <TypeIcon size={16} color={color} />
      <View className="flex-1">
        <Text numberOfLines={1} className="text-sm/6 font-semibold text-text">
          {displayText(label)}
        </Text>
        {breadcrumb ? (
          <Text numberOfLines={1} className="text-xs/5 text-secondary">
            {displayText(breadcrumb)}
          </Text>
        ) : null}
      </View>
    </>
  );
}
