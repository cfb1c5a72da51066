import { useRef, useState, type ReactElement } from 'react';
import { PixelRatio, View } from 'react-native';
import { afterPaint } from '../core/afterPaint';
import { captureView } from '../platform/captureView';
import { shareSheet } from '../platform/shareSheet';
import { CARD_W, SHARE_TOTAL_H, SHARE_W } from './geometry';

interface SharedCard {
  /** The title of the share sheet. */
  title: string;
  /** Draws the card when it is its turn. It may first have to wait for its content. */
  draw: () => ReactElement | Promise<ReactElement>;
}

/** "busy": an earlier share still runs. */
type CardShareOutcome = 'shared' | 'unavailable' | 'failed' | 'busy';

interface CardShare {
  /**
   * Opens one share sheet after another, each for the picture of one card. If the number of cards isn't
   * known yet, pass a function: `drawOnly` renders cards for measuring.
   */
  share: (
    cards: SharedCard[] | ((drawOnly: (card: ReactElement) => void) => Promise<SharedCard[]>),
    onCaptured?: () => void,
  ) => Promise<CardShareOutcome>;
  isSharing: boolean;
  /**
   * To be rendered by the screen: the cards are laid out here, out of sight. Not in a list, which on a
   * phone unmounts what is out of sight.
   */
  stage: ReactElement | null;
}

/** `settleMs` is the time for drawing a card and its pictures before it is captured. */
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
        // Counted from the first paint, which alone may take that long on a slow phone.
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

  // One pixel of this screen per pixel of the file: a smaller picture would be scaled up and blurred.
  const width = SHARE_W / PixelRatio.get();
  const height = SHARE_TOTAL_H / PixelRatio.get();
  const stage = card && (
    <View
      pointerEvents="none"
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      // Also to the left: a browser would widen the page for what stands out on the right.
      style={{ position: 'absolute', top: -10_000, left: -10_000 }}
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
