import { DrawnIcon } from './icons';
import { lightColors, tints, useIsDark } from './theme';

const PIN = 'M9 3h6l-1 6 3.5 4h-11L10 9ZM12 13v8';
const PINNED = 'M8 2h8l-1 6.6L19.5 14H13v8h-2v-8H4.5L9 8.6Z';

interface PinIconProps {
  isPinned: boolean;
  size: number;
  /** The icon's colour while the entry is pinned. */
  tint?: string;
  /** The colour if not pinned. */
  idleTint?: string;
}

/** A pin, filled if the thing is pinned. */
export function PinIcon({ isPinned, size, tint = tints.indigo, idleTint }: PinIconProps) {
  // A grey that is also visible on coloured cards.
  const grey = useIsDark() ? tints.slate : lightColors.muted;
  return (
    <DrawnIcon
      path={isPinned ? PINNED : PIN}
      size={size}
      color={isPinned ? tint : (idleTint ?? grey)}
      isFilled={isPinned}
    />
  );
}
