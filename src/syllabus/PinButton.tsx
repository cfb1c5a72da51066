import { PinIcon } from '../ui/PinIcon';
import { Tappable } from '../ui/Tappable';

interface PinButtonProps {
  isPinned: boolean;
  /** Of what it pins, where that isn't heard just before. */
  title?: string;
  /** A guest has no pins, and nobody's are known at first. */
  isOff?: boolean;
  onPress: () => void;
}

export function PinButton({ isPinned, title, isOff = false, onPress }: PinButtonProps) {
  'use memo'; // There can be hundreds, and one tap draws all of them again.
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
