import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, Text, View, type TextInput } from 'react-native';
import { useGlobalSearchQuery } from '../../../api/searchApi';
import type { GlobalSearchResult } from '../../../api/shapes/notes';
import { displayText } from '../../../core/displayText';
import { useFirstBlockedRow } from '../../../core/doubleTap';
import { recordsOf } from '../../../core/fields';
import { studyRoute, type BrowseParams } from '../../../core/navigation/navigationRef';
import { openFromList } from '../../../core/navigation/returnToList';
import { pluralize } from '../../../core/pluralize';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { EmptyState } from '../../../ui/EmptyState';
import { FailedLine } from '../../../ui/FailedLine';
import { featherIcon, GraduationCap, Icon, type IconComponent } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { LoadFailed } from '../../../ui/LoadFailed';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { SearchField } from '../../../ui/SearchField';
import { SectionTitle } from '../../../ui/SectionTitle';
import { tints, useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { MatchHighlight } from './MatchHighlight';
import { cardLook } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';

const SearchIcon = featherIcon('search');
const BookIcon = featherIcon('book-open');
const NoteIcon = featherIcon('file-text');
const CYAN = '#06b6d4';
const TILE = [CYAN, CYAN] as const;

const PAGE_SIZE = 8;
const MIN_LENGTH = 2;
const DEBOUNCE_MS = 350;
/** The screen's opening animation has ended by then. */
const FOCUS_AFTER_MS = 250;

type Found = NonNullable<GlobalSearchResult['data']>;
type TopicHit = NonNullable<Found['topics']>[number];
type NoteHit = NonNullable<Found['notes']>[number];

/** Where the syllabus browser opens for a hit. */
function paramsOf({ type, sectionType, mainTopic, topic, subTopic }: TopicHit): BrowseParams {
  const section = sectionType === 'exam' ? 'exam' : 'subject';
  const main = { section, openMainTopic: mainTopic } as const;
  if (type === 'topic') return { ...main, highlight: topic };
  return type === 'subtopic' ? { ...main, openTopic: topic, highlight: subTopic } : main;
}

/** The text in the field, the debounced request for it, and what the service found. */
function useSearch(initialText: string) {
  const [text, setText] = useState(initialText);
  const [asked, setAsked] = useState({ query: initialText.trim(), limit: PAGE_SIZE });
  const { query, limit } = asked;
  const answer = useGlobalSearchQuery(
    { q: query, limit },
    { skip: !query, refetchOnMountOrArgChange: true },
  );
  const { data, currentData, isFetching, error } = answer;
  const typed = text.trim();

  useEffect(() => {
    if (typed.length < MIN_LENGTH) return;
    const timer = setTimeout(() => setAsked({ query: typed, limit: PAGE_SIZE }), DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [typed, text]);

  return {
    text,
    query,
    setText(next: string) {
      setText(next);
      if (next.trim().length < MIN_LENGTH) setAsked({ query: '', limit: PAGE_SIZE });
    },
    // Earlier results stay until the new ones arrive, but not for an empty field.
    found: query ? data?.data : undefined,
    /** The results belong to the current query. */
    isAnswered: currentData !== undefined,
    isFetching,
    /** The text is too short for a search. */
    isIdle: typed.length < MIN_LENGTH,
    /** The current text hasn't been answered yet. */
    isSearching: isFetching || typed !== query,
    /** More than the first hits were requested: loading and failure are shown below them. */
    isMore: limit > PAGE_SIZE,
    error,
    more: () => setAsked({ query, limit: limit + PAGE_SIZE }),
    retry: () => void answer.refetch(),
  };
}

/** One search over the syllabus and the user's own notes. */
export function SearchScreen() {
  const navigation = useNavigation();
  const { params } = useRoute() as { params?: { query?: string } };
  const [earlier] = useState(params?.query ?? '');
  const field = useRef<TextInput>(null);
  const { text, query, setText, found, error, more, retry, ...state } = useSearch(earlier);
  const { isAnswered, isFetching, isIdle, isSearching, isMore } = state;
  const topics = recordsOf(found?.topics);
  const notes = recordsOf(found?.notes);
  const shown = topics.length + notes.length;
  const totals = { topics: 0, notes: 0, ...found?.totals };
  const hasMore = topics.length < totals.topics || notes.length < totals.notes;
  const hasFailedAbove = Boolean(error) && !isMore;

  // New results start at the top: a new `opening` remounts a list that was scrolled.
  const [list, setList] = useState({ query, opening: 0, isScrolled: false });
  if (isAnswered && list.query !== query) {
    setList({ query, opening: list.opening + Number(list.isScrolled), isScrolled: false });
  }
  // The first entry stands for whatever moves all rows at once.
  const listed = [{ opening: list.opening, hasFailedAbove }, ...topics, ...notes];
  const firstBlocked = useFirstBlockedRow(shown ? listed.map((item) => JSON.stringify(item)) : []);
  const takesTaps = (index: number) => index + 1 < firstBlocked;

  useEffect(() => {
    // After coming back to earlier results, the keyboard would cover them.
    if (earlier) return;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [earlier]);

  return (
    <AboveKeyboard>
      <ScreenHeader
        title="Global Search"
        subtitle="Search subjects, exams, topics, and notes"
        icon={SearchIcon}
        tileColors={TILE}
      />
      <View className="px-4 pt-3 pb-2">
        <SearchField
          ref={field}
          placeholder="Type at least 2 characters to search…"
          text={text}
          isSearching={!isIdle && isSearching && !isMore}
          onChange={(typed) => {
            setText(typed);
            if (!typed) field.current?.focus();
          }}
        />
      </View>
      <ScrollView
        key={list.opening}
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="gap-2 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => {
          const isScrolled = nativeEvent.contentOffset.y > 0;
          if (isScrolled !== list.isScrolled) setList({ ...list, isScrolled });
        }}
      >
        {isIdle && !isFetching ? (
          <EmptyState icon={SearchIcon} title="Start typing to search across all content" />
        ) : shown ? (
          hasFailedAbove && (
            <FailedLine message={failureMessage(error)} isRetrying={isFetching} onRetry={retry} />
          )
        ) : isSearching ? (
          <EmptyState icon={SearchIcon} title="Searching…" />
        ) : error ? (
          <LoadFailed message={failureMessage(error)} onRetry={retry} />
        ) : (
          <EmptyState icon={SearchIcon} title={`No results found for "${text}"`} />
        )}
        {topics.length > 0 && <SectionTitle>Topics & Subjects</SectionTitle>}
        {topics.map((hit, index) => (
          <TopicRow
            // Another hit is another row: it doesn't inherit the press of a finger that is already down.
            key={`${index} ${JSON.stringify(hit)}`}
            hit={hit}
            query={query}
            takesTaps={takesTaps(index)}
            onPress={() => {
              // Going back remounts the search, which takes its text from here.
              navigation.setParams({ query: text } as object);
              openFromList(
                ...studyRoute(hit.sectionType === 'exam' ? 'Exam' : 'Subject', paramsOf(hit)),
              );
            }}
          />
        ))}
        {notes.length > 0 && <SectionTitle>Notes</SectionTitle>}
        {notes.map((hit, index) => (
          <NoteRow
            key={hit._id}
            hit={hit}
            query={query}
            takesTaps={takesTaps(topics.length + index)}
            onPress={() => navigation.navigate('MyNotes', { noteId: hit._id })}
          />
        ))}
        <View className="gap-2" style={{ pointerEvents: takesTaps(shown) ? 'auto' : 'none' }}>
          {isMore && error && !isFetching ? (
            <FailedLine message={failureMessage(error)} onRetry={retry} />
          ) : (
            shown > 0 &&
            hasMore && (
              <WideButton
                label={isFetching ? 'Loading…' : 'Load more'}
                tint={CYAN}
                busy={isFetching}
                onPress={more}
              />
            )
          )}
          {shown > 0 && (
            <Text className="text-center text-xs/5 text-secondary">
              {`Showing ${shown} of ${pluralize(totals.topics + totals.notes, 'result')}`}
            </Text>
          )}
        </View>
      </ScrollView>
    </AboveKeyboard>
  );
}

interface HitProps<Hit> {
  hit: Hit;
  query: string;
  /** False just after the results have changed: a tap may be aimed at the hit that was here before. */
  takesTaps: boolean;
  onPress: () => void;
}

const NAME = 'text-base/6 font-semibold text-text-strong';
const DETAIL = 'text-xs/5 text-secondary';

function TopicRow({ hit, query, ...row }: HitProps<TopicHit>) {
  const { label, breadcrumb, questionCount = 0 } = hit as Partial<TopicHit>;
  return (
    <HitRow
      icon={hit.sectionType === 'exam' ? GraduationCap : BookIcon}
      tint={CYAN}
      count={questionCount}
      {...row}
    >
      <MatchHighlight text={displayText(label)} query={query} className={NAME} />
      {breadcrumb ? (
        <Text numberOfLines={1} className={DETAIL}>
          {displayText(breadcrumb)}
        </Text>
      ) : null}
    </HitRow>
  );
}

function NoteRow({ hit, query, ...row }: HitProps<NoteHit>) {
  const { name, type, color } = hit;
  return (
    <HitRow icon={NoteIcon} tint={color || tints.amber} alpha={color ? '22' : '1a'} {...row}>
      <MatchHighlight text={name} query={query} className={NAME} />
      <Text className={DETAIL}>{type === 'folder' ? 'Folder' : 'Note'}</Text>
    </HitRow>
  );
}

interface HitRowProps {
  icon: IconComponent;
  tint: string;
  alpha?: string;
  count?: number;
  takesTaps: boolean;
  onPress: () => void;
  children: ReactNode;
}

function HitRow({ icon, tint, alpha, count = 0, takesTaps, onPress, children }: HitRowProps) {
  const { muted } = useThemeColors();
  return (
    <Tappable
      className={`${cardLook} min-h-14 flex-row items-center gap-3 px-3 py-2 active:opacity-60`}
      style={{ pointerEvents: takesTaps ? 'auto' : 'none' }}
      onPress={onPress}
    >
      <IconTile icon={icon} tint={tint} alpha={alpha} size={36} />
      <View className="min-w-0 flex-1">{children}</View>
      {count > 0 && (
        <Text className="rounded-full bg-surface2 px-2 text-xs/5 font-semibold text-text">
          {count} Q
        </Text>
      )}
      <Icon name="chevron-right" size={16} color={muted} />
    </Tappable>
  );
}
