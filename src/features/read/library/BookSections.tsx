import { Text, View } from 'react-native';
import type { EbookItem } from '../../../api/shapes/home';
import { displayTexts } from '../../../core/displayText';
import { pluralize } from '../../../core/pluralize';
import { useHeldInPlace } from '../../../core/useHeldInPlace';
import { useNow } from '../../../core/useNow';
import { PinButton } from '../../../syllabus/PinButton';
import { sortPinnedFirst, type Pinned } from '../../../syllabus/pins';
import { featherIcon, type IconComponent } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import { bookFacts, isNewBook } from './bookFacts';
import { DownloadButton } from './DownloadButton';

const SECTIONS = [
  {
    kind: 'syllabus',
    icon: featherIcon('map'),
    tint: tints.emerald,
    title: 'Syllabus',
    hint: () => 'The map of what is covered',
  },
  {
    kind: 'ebook',
    icon: featherIcon('bookmark'),
    tint: tints.indigo,
    title: 'Books',
    hint: (count: number) => `${pluralize(count, 'subject')}, printed whole`,
  },
] as const;

const NO_PINS: Pinned = new Map();

interface BookActions {
  onRead: (book: EbookItem) => void;
  onDownload: (book: EbookItem) => void;
  /** Missing for guests, who have no pins. */
  onPin?: (book: EbookItem) => void;
}

interface BookSectionsProps extends BookActions {
  books: EbookItem[];
  /** Null until the pins are loaded. */
  pinned: Pinned | null;
  downloadingId: string | null;
}

export function BookSections({ books, pinned, downloadingId, ...actions }: BookSectionsProps) {
  const now = useNow();
  // A pinned book moves to the top: held in place until the next scroll, so that the next tap hits its
  // target.
  const { settled, hold } = useHeldInPlace(pinned);
  const pin = (book: EbookItem) => {
    hold();
    actions.onPin?.(book);
  };
  return SECTIONS.map(({ kind, icon: Icon, tint, title, hint }) => {
    const listed = books.filter((book) => book.kind === kind);
    if (!listed.length) return null;
    return (
      <View key={kind} className="gap-2">
        <View className="flex-row items-center gap-2">
          <Icon size={16} color={tint} />
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            {title}
          </Text>
          <Text numberOfLines={1} className="flex-1 text-right text-xs/5 text-secondary">
            {hint(listed.length)}
          </Text>
        </View>
        {sortPinnedFirst(listed, ({ _id }) => _id, settled ?? NO_PINS).map((book) => (
          <BookRow
            key={book._id}
            {...{ book, icon: Icon, tint, now }}
            isPinned={pinned && pinned.has(book._id)}
            isDownloading={book._id === downloadingId}
            {...actions}
            onPin={actions.onPin && pin}
          />
        ))}
      </View>
    );
  });
}

interface BookRowProps extends BookActions {
  book: EbookItem;
  icon: IconComponent;
  tint: string;
  now: number;
  isDownloading: boolean;
  /** Null until the pins are loaded: a tap could unpin a book that isn't shown as pinned yet. */
  isPinned: boolean | null;
}

function BookRow({ book, icon, tint, now, isPinned, ...props }: BookRowProps) {
  const { title, subtitle } = displayTexts(book);
  const facts = bookFacts(book);
  return (
    // The buttons are siblings of the one that opens the book: screen readers skip buttons within a
    // button.
    <SurfaceCard level="sm" className="flex-row">
      <Tappable
        label={`Read ${title}`}
        className="flex-1 flex-row items-center gap-3 py-3 pl-3 active:bg-surface2"
        onPress={() => props.onRead(book)}
      >
        <IconTile icon={icon} tint={tint} />
        <View className="flex-1">
          <View className="flex-row items-start gap-1.5">
            <Text numberOfLines={2} className="shrink text-[15px]/6 font-bold text-text-strong">
              {title}
            </Text>
            {isNewBook(book, now) && <NewBadge />}
          </View>
          {subtitle ? (
            <Text numberOfLines={1} className="text-[13px]/5 text-secondary">
              {subtitle}
            </Text>
          ) : null}
          {facts ? <Text className="text-xs/5 text-secondary">{facts}</Text> : null}
        </View>
      </Tappable>
      <View className="justify-center px-1 py-1">
        <DownloadButton
          label={`Download ${title}`}
          isBusy={props.isDownloading}
          onPress={() => props.onDownload(book)}
        />
        {props.onPin && (
          <PinButton
            title={title}
            isPinned={isPinned === true}
            isOff={isPinned === null}
            onPress={() => props.onPin?.(book)}
          />
        )}
      </View>
    </SurfaceCard>
  );
}

const NewBadge = () => (
  <View className="mt-1 rounded-md bg-accent px-1.5">
    <Text className="text-[10px]/4 font-extrabold text-white">NEW</Text>
  </View>
);
