import { cloneElement, useRef, useState, type ReactElement, type Ref } from 'react';
import { View } from 'react-native';
import { afterPaint } from '../core/afterPaint';
import { shareSheet } from '../platform/shareSheet';
import { captureShareCard } from './captureShareCard';

export interface SharedCard {
  /** The title of the share sheet. */
  title: string;
  /** The card, once its turn has come: a card of several may have to wait for its content. */
  draw: () => ShareCard | Promise<ShareCard>;
}
export type ShareCard = ReactElement<{ ref?: Ref<View> }>;

/** "busy" is a second tap while the first one's share runs. */
export type CardShareOutcome = 'shared' | 'unavailable' | 'failed' | 'busy';

interface CardShare {
  /** Opens one share sheet after another, each for the picture of one card. */
  share: (cards: SharedCard[], onCaptured?: () => void) => Promise<CardShareOutcome>;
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
  const [card, setCard] = useState<ShareCard | null>(null);

  async function share(cards: SharedCard[], onCaptured?: () => void): Promise<CardShareOutcome> {
    if (running.current) return 'busy';
    running.current = true;
    setIsSharing(true);
    try {
      if (!shareSheet.isAvailable()) return 'unavailable';
      for (const { title, draw } of cards) {
        setCard(await draw());
        // A slow phone may take as long to draw the card at all.
        await new Promise((resolve) => afterPaint(() => setTimeout(resolve, settleMs)));
        const uri = await captureShareCard(view);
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
  }

  const stage = card && (
    <View
      pointerEvents="none"
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={{ position: 'absolute', top: -10_000, left: 0 }}
    >
      {cloneElement(card, { ref: view })}
    </View>
  );
  return { share, isSharing, stage };
}
