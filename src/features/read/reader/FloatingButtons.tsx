/*
 * Floats buttons over the reader's page: scrolling to either end and, near the end of the text, an
 * offer of a quick check and one of a reminder. What is shown follows from the progress store,
 * read through selectors, and from whether the parent passes `check` and `onRemind`. Presses go
 * out through those callbacks or the reader's handle, so the component keeps no state of its own.
 */
import type { RefObject } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { REVISION_LADDER } from '../../../core/revisionLadder';
import { BUTTON_SIZE, useButtonsBottom } from '../../../overlays/floatingBottom';
import { RoundButton } from '../../../ui/RoundButton';
import { Tappable } from '../../../ui/Tappable';
import { useElevation } from '../../../ui/theme';
import { useProgress, type ProgressStore } from './useReadingPosition';

/** In percent: from this position on, a quick check and a reminder are offered. */
const NEARLY_READ = 90;

/** Non-breaking: the button's text may need two lines, but the days stay together. */
const DAYS = REVISION_LADDER.join('\u00a0·\u00a0');

interface FloatingButtonsProps {
  progress: ProgressStore;
  /**
   * Read only when a button is pressed; while it holds null, the press does nothing.
   */
  reader: RefObject<ReaderHandle | null>;
  /** Null for a guest, and once a check is done. */
  check: { isLoading: boolean; start: () => void } | null;
  /**
   * Left out when there is nothing to offer, which hides the reminder.
   */
  onRemind?: () => void;
}

/**
 * The reader's buttons. They fit between the app's floating buttons at both sides, and below the
 * narration player, which floats above the lowest 66 points.
 */
export function FloatingButtons({ progress, reader, check, onRemind }: FloatingButtonsProps) {
  const canGoUp = useProgress(progress, (current) => current.canGoUp);
  const canGoDown = useProgress(progress, (current) => current.canGoDown);
  // The selector yields a yes or no, not the percent: 89 gives false, 90 and 91 both give true.
  const isNearlyRead = useProgress(progress, ({ percent }) => percent >= NEARLY_READ);
  const insets = useSafeAreaInsets();
  const buttonsBottom = useButtonsBottom();
  // Two separate layers: the check is placed by `buttonsBottom` and keeps 74 points free at each
  // side, while the row with the arrows starts 10 points above the bottom inset. Their wrappers
  // are `box-none`, so touches beside the buttons still reach the page.
  return (
    <>
      {isNearlyRead && check && (
        <View
          pointerEvents="box-none"
          className="absolute items-center justify-center"
          style={{ bottom: buttonsBottom, minHeight: BUTTON_SIZE, left: 74, right: 74 }}
        >
          <Offer
            title={check.isLoading ? 'Loading…' : 'Quick check — up to 5 questions'}
            isBusy={check.isLoading}
            isFilled
            onPress={check.start}
          />
        </View>
      )}
      <View
        pointerEvents="box-none"
        className="absolute inset-x-3 flex-row items-center justify-end gap-2"
        style={{ bottom: insets.bottom + 10 }}
      >
        {isNearlyRead && onRemind && (
          <View pointerEvents="box-none" className="flex-1 items-center">
            <Offer title={`Remind me to revise — ${DAYS}`} onPress={onRemind} />
          </View>
        )}
        {canGoUp && (
          <RoundButton
            icon="arrow-up"
            label="Scroll to top"
            onPress={() => reader.current?.scrollTop()}
          />
        )}
        {canGoDown && (
          <RoundButton
            icon="arrow-down"
            label="Scroll to bottom"
            onPress={() => reader.current?.scrollBottom()}
          />
        )}
      </View>
    </>
  );
}

interface OfferProps {
  title: string;
  isBusy?: boolean;
  isFilled?: boolean;
  onPress: () => void;
}

/**
 * The font may grow by 1.3 at most, so 13 becomes no more than 16.9 however large the system font
 * is, which keeps the pill from outgrowing its place.
 */
function Offer({ title, isBusy = false, isFilled = false, onPress }: OfferProps) {
  const { md } = useElevation();
  return (
    <Tappable
      busy={isBusy}
      className={`min-h-11 justify-center rounded-full px-3.5 py-1 active:opacity-80 ${
        isFilled ? 'bg-accent' : 'border border-accent bg-surface1'
      }`}
      style={md}
      onPress={onPress}
    >
      <Text
        maxFontSizeMultiplier={1.3}
        className={`text-center text-[13px]/4 font-bold ${isFilled ? 'text-white' : 'text-accent'}`}
      >
        {title}
      </Text>
    </Tappable>
  );
}
