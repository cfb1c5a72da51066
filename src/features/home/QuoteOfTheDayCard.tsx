/*
 * Shows the quote of the day on Home, with buttons that copy it, share it as an image or share it
 * as text. `QuoteOfTheDayCard` decides what stands there: a placeholder while loading, the card
 * once there is a text, or nothing. `QuoteCard` draws the quote and wires the buttons; copying and
 * sharing as text both take their words from `shareText`. Much of the sizing serves one aim: the
 * change from placeholder to card should not move what lies below.
 */
import { useState } from 'react';
import { ActivityIndicator, Text, useWindowDimensions, View } from 'react-native';
import { useQuoteOfTheDay } from '../../api/quoteApi';
import type { QuoteOfTheDay } from '../../api/shapes/home';
import { displayTexts } from '../../core/displayText';
import { useScreenFocused } from '../../core/navigation/useScreenFocused';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { track } from '../../core/telemetry/analytics';
import { useToday } from '../../core/useToday';
import { clipboard } from '../../platform/clipboard';
import { bareQuote } from '../../share/bareQuote';
import { QuoteShareCard } from '../../share/cards/QuoteShareCard';
import { keepFullStops } from '../../share/devanagari';
import { resolveExamLanguage } from '../../share/language';
import { sendText } from '../../share/sendText';
import { useCardShare } from '../../share/useCardShare';
import { DrawnIcon, Icon, type IconComponent, type IconName } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { Skeleton } from '../../ui/Skeleton';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { ScreenReaderText } from '../../ui/Announcement';
import { Tappable } from '../../ui/Tappable';
import { tints, useThemeColors, withAlpha } from '../../ui/theme';
import { useCopy } from '../../ui/useCopy';

const COPIED_MS = 2000;

/**
 * Without its default, a missing author would be printed as "undefined"; with it, the line is just
 * the dash.
 */
const shareText = ({ text, author = '' }: QuoteOfTheDay) =>
  `"${bareQuote(text)}"\n— ${author}\n\nvia Corvanta`;

/** The number of lines that most quotes have. */
const USUAL_LINES = 3;

/**
 * `hadPlaceholder` takes its value from the first render alone, so the card keeps its least height
 * after loading has ended. If a text was there from the start, stored or loaded, no least height
 * is set and a short quote gets a low card.
 */
export function QuoteOfTheDayCard() {
  const { quote, kept, isLoading, isError } = useQuoteOfTheDay(useToday());
  // 26 is the line height in `QuoteText` and must change along with it. It grows with the system's
  // font size: 3 lines take 78 at scale 1 and 117 at scale 1.5.
  const textHeight = USUAL_LINES * 26 * useWindowDimensions().fontScale;
  // A quote that replaces a placeholder is at least as high: otherwise the tiles below would jump up.
  const [hadPlaceholder] = useState(isLoading && !kept?.text);
  // After a failure, a late quote would push the tiles down: it waits until the user has left Home.
  const [hadFailed, setHadFailed] = useState(false);
  const isInSight = useScreenFocused(hadFailed);
  // An error hides the card at once. If a quote arrives later, `isError` is false, but `hadFailed`
  // and `isInSight` still hide it; once Home is out of sight, the card is drawn.
  const isHidden = isError || (hadFailed && isInSight);
  // State set while rendering makes React render again at once, before anything is shown. The
  // comparison is needed, as an unconditional call would loop; on the second pass the two values
  // agree.
  if (isHidden !== hadFailed) setHadFailed(isHidden);
  // The hooks all stand above this return, because React needs the same ones in the same order on
  // each render.
  if (isLoading) return <QuoteSkeleton textHeight={textHeight} text={kept?.text} />;
  // An answer without a text counts as no quote and leaves nothing on the screen.
  return isHidden || !quote?.text ? null : (
    <QuoteCard
      // The text itself is left to `bareQuote`.
      quote={{ ...displayTexts(quote), text: quote.text }}
      textHeight={hadPlaceholder ? textHeight : undefined}
    />
  );
}

interface QuoteCardProps {
  quote: QuoteOfTheDay;
  /** The least height of the quote's text. */
  textHeight?: number;
}

/**
 * Expects a quote whose other fields are ready for display. Its `text` is still as it was
 * received: `QuoteText` and `shareText` each pass it through `bareQuote`.
 */
function QuoteCard({ quote, textHeight }: QuoteCardProps) {
  const user = useCurrentUser();
  const { muted } = useThemeColors();
  const { share, isSharing, stage } = useCardShare();
  const { hasCopied, copy } = useCopy(COPIED_MS);
  const { text = '', author = '', tag, displayDate } = quote;

  const sendQuote = () => sendText(shareText(quote));
  // Without a clipboard the share sheet opens instead. `copy` isn't called then, so the label
  // doesn't change to 'Copied'.
  const copyText = () => (clipboard.isAvailable() ? copy(shareText(quote)) : sendQuote());

  // A plain render of this card builds nothing of the image: `draw` is handed over as a function,
  // and the language is worked out from the user only when it is called.
  const shareImage = () =>
    share(
      [
        {
          title: 'Share quote of the day',
          draw: () => <QuoteShareCard {...quote} lang={resolveExamLanguage(user)} />,
        },
      ],
      () => track('quote_share', { format: 'image', from: 'home' }),
    );

  // The outer `View` keeps the announcement and `stage` out of the card's gaps and padding. The
  // amber layer is the card's first child, so that it lies behind the content, and it takes no
  // touches.
  return (
    <View>
      <SurfaceCard className={LAYOUT}>
        <View
          className="absolute inset-0"
          style={{ pointerEvents: 'none', backgroundColor: withAlpha(tints.amber, '14') }}
        >
          <View className="absolute -top-4 -right-3 opacity-10">
            <QuoteMark size={92} color={tints.amber} />
          </View>
        </View>

        <View className="flex-row flex-wrap items-center gap-2">
          <IconTile icon={QuoteMark} tint={tints.amber} alpha="26" size={32} radius={10} />
          <View className="grow">
            <Text className="text-xs/4 font-bold tracking-wide text-secondary uppercase">
              Quote of the day
            </Text>
            {!!displayDate && (
              <View className="flex-row items-center gap-1.5">
                <Icon name="calendar" size={12} color={muted} />
                <Text className="shrink text-xs/4 text-secondary">{displayDate}</Text>
              </View>
            )}
          </View>
          {!!tag && (
            <View
              className="rounded-full px-2.5 py-1"
              style={{ backgroundColor: withAlpha(tints.amber, '26') }}
            >
              <Text className={`text-xs font-semibold ${AMBER_TEXT}`}>{tag}</Text>
            </View>
          )}
        </View>
        <View className="justify-center" style={{ minHeight: textHeight }}>
          <QuoteText>{text}</QuoteText>
        </View>

        {/* Wraps, so that a long name gets a line of its own. */}
        <View className="flex-row flex-wrap items-center gap-2">
          <Text className={`grow text-sm font-bold ${AMBER_TEXT}`}>{`— ${author}`}</Text>
          <View className="-mr-1 ml-auto flex-row">
            <QuoteAction
              name="Copy quote"
              label={hasCopied ? 'Copied' : 'Copy'}
              icon={hasCopied ? 'check' : 'copy'}
              color={hasCopied ? tints.emerald : muted}
              onPress={copyText}
            />
            <QuoteAction
              name="Share quote as image"
              label="Image"
              icon="image"
              color={tints.amber}
              isBusy={isSharing}
              onPress={shareImage}
            />
            <QuoteAction
              name="Share quote as text"
              label="Share"
              icon="share-2"
              color={muted}
              onPress={sendQuote}
            />
          </View>
        </View>
      </SurfaceCard>
      {/* For screen readers only. The button's own label can't be a live region: its change back would be
          read out too. */}
      <ScreenReaderText>{hasCopied ? 'Quote copied' : ''}</ScreenReaderText>
      {stage}
    </View>
  );
}

/**
 * Used by the card and its placeholder alike: with different gaps or padding, the change from one
 * to the other would move the tiles below.
 */
const LAYOUT = 'gap-2.5 px-5 py-3.5';
// The tint itself is too pale to be read on white.
const AMBER_TEXT = 'text-amber-700 dark:text-amber-500';

interface QuoteActionProps {
  /** For screen readers. */
  name: string;
  /**
   * The visible text, which may change with the state while `name` stays the same.
   */
  label: string;
  icon: IconName;
  color: string;
  isBusy?: boolean;
  /**
   * The button ignores the result, so the function has to deal with its own failures.
   */
  onPress: () => Promise<unknown>;
}

/**
 * Icon and spinner have the same size and share a box of fixed height, so that the label below
 * doesn't move when one replaces the other.
 */
function QuoteAction({ name, label, icon, color, isBusy = false, onPress }: QuoteActionProps) {
  return (
    <Tappable
      label={name}
      busy={isBusy}
      className="-my-1 min-h-11 min-w-11 items-center justify-center gap-1 px-1 active:opacity-60 disabled:opacity-60"
      vibrates
      onPress={() => void onPress()}
    >
      <View className="h-5 justify-center">
        {isBusy ? (
          <ActivityIndicator size={18} color={color} />
        ) : (
          <Icon name={icon} size={18} color={color} />
        )}
      </View>
      <Text className="text-[11px] font-semibold text-secondary">{label}</Text>
    </Tappable>
  );
}

/**
 * Takes only a string, because both helpers work on plain text. The curly marks are added last,
 * around what `bareQuote` and `keepFullStops` have left.
 */
const QuoteText = ({ children }: { children: string }) => (
  <Text className="text-[17px]/[26px] font-semibold text-text-strong">
    {`“${keepFullStops(bareQuote(children))}”`}
  </Text>
);

/**
 * A placeholder as high as the card. A quote that the phone has stored shows its text at once, without the rest of the
 * card, whose drawing would delay the tiles below.
 */
function QuoteSkeleton({ textHeight, text }: { textHeight: number; text?: string }) {
  // The blocks repeat the card's rows: 32 for the header with its icon tile, then the text, then
  // 36 for the buttons, which are at least 44 high but give up 4 at the top and 4 at the bottom
  // through their negative margin.
  return (
    <SurfaceCard className={LAYOUT}>
      <View className="h-8 justify-center">
        <Skeleton width={120} height={10} radius={4} />
      </View>
      {text ? (
        <QuoteText>{text}</QuoteText>
      ) : (
        <View className="justify-center gap-3" style={{ height: textHeight }}>
          <Skeleton width="100%" height={14} radius={4} />
          <Skeleton width="80%" height={14} radius={4} />
        </View>
      )}
      <View className="h-9 justify-center">
        <Skeleton width={110} height={10} radius={4} />
      </View>
    </SurfaceCard>
  );
}

/**
 * Passes size and colour on to `DrawnIcon`, so that the mark fits wherever an `IconComponent` is
 * expected, such as in `IconTile`.
 */
const QuoteMark: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    isFilled
    path="M10 5.5C5.5 6.5 3 9.5 3 14a4 4 0 1 0 4-4c.3-1.3 1.3-2.3 3-2.8ZM21 5.5c-4.5 1-7 4-7 8.5a4 4 0 1 0 4-4c.3-1.3 1.3-2.3 3-2.8Z"
  />
);
