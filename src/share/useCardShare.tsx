import { useRef, useState, type ReactElement } from 'react';
import { PixelRatio, View } from 'react-native';
import { afterPaint } from '../core/afterPaint';
import { captureView } from '../platform/captureView';
import { shareSheet } from '../platform/shareSheet';
import { CARD_W, SHARE_TOTAL_H, SHARE_W } from './geometry';

interface SharedCard {
  /** The title of the share sheet. */
  title: string;
  /** The card, once its turn has come: a card of several may have to wait for its content. */
  draw: () => ReactElement | Promise<ReactElement>;
}

/** "busy" is a second tap while the first one's share runs. */
export type CardShareOutcome = 'shared' | 'unavailable' | 'failed' | 'busy';

interface CardShare {
  /**
   * Opens one share sheet after another, each for the picture of one card. How many there are may
   * have to be found out first, by cards that are only drawn.
   */
  share: (
    cards: SharedCard[] | ((drawOnly: (card: ReactElement) => void) => Promise<SharedCard[]>),
    onCaptured?: () => void,
  ) => Promise<CardShareOutcome>;
  isSharing: boolean;
  /**
   * Must be part of what the screen draws: the cards are laid out here, out of sight. Not in a list,
   * which on a phone drops what is out of sight.
   */
  stage: ReactElement | null;
}

/** `settleMs` is how long a card gets to be drawn, pictures included, before it is captured. */
export function useCardShare(settleMs = 150): CardShare {
  const view = useRef<View>(null);
  const running = useRef(false);
  const [isSharing, setIsSharing] = useState(false);
  const [card, setCard] = useState<ReactElement | null>(null);

  const share: CardShare['share'] = async (cards, onCaptured) => {
    if (running.current) return 'busy';
    running.current = true;
    setIsSharing(true);
    try {
      if (!shareSheet.isAvailable()) return 'unavailable';
      for (const { title, draw } of Array.isArray(cards) ? cards : await cards(setCard)) {
        setCard(await draw());
        // A slow phone may take as long to draw the card at all.
        await new Promise((resolve) => afterPaint(() => setTimeout(resolve, settleMs)));
        const uri = await captureView(view, { width: SHARE_W, height: SHARE_TOTAL_H });
        onCaptured?.();
        await shareSheet.shareFile(uri, { mimeType: 'image/png', title });
      }
      return 'shared';
    } catch {
      return 'failed';
    } finally {
      running.current = false;
      setIsSharing(false);
      setCard(null);
    }
  };

  // As many pixels of this screen as the file has: a smaller picture would be enlarged, and soft.
  const width = SHARE_W / PixelRatio.get();
  const height = SHARE_TOTAL_H / PixelRatio.get();
  const stage = card && (
    <View
      pointerEvents="none"
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={{ position: 'absolute', top: -10_000, left: 0 }}
    >
      <View ref={view} collapsable={false} style={{ width, height }}>
        <View
          style={{
            width: CARD_W,
            transformOrigin: 'top left',
            transform: [{ scale: width / CARD_W }],
          }}
        >
          {card}
        </View>
      </View>
    </View>
  );
  return { share, isSharing, stage };
}
