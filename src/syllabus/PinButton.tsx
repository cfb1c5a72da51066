import { PinIcon } from '../ui/PinIcon';
import { Tappable } from '../ui/Tappable';

interface PinButtonProps {
  isPinned: boolean;
  /** Title of the pinned entry for screen readers; left out where they have just read it. */
  title?: string;
  /** Disabled for guests, and until the pins have loaded. */
  isOff?: boolean;
  onPress: () => void;
}

export function PinButton({ isPinned, title, isOff = false, onPress }: PinButtonProps) {
  'use memo'; // Lists have hundreds of pins: one tap must not re-render them all.
  return (
    <Tappable
      label={
        isPinned ? `Unpin ${title ?? 'from top'}` : title ? `Pin ${title} to top` : 'Pin to top'
      }
      selected={isPinned}
      disabled={isOff}
      className="size-11 items-center justify-center active:opacity-60 disabled:opacity-40"
      onPress={onPress}
    >
      <PinIcon isPinned={isPinned} size={19} />
    </Tappable>
  );
}
