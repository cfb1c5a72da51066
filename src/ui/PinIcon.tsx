import { DrawnIcon } from './icons';
import { lightColors, tints, useIsDark } from './theme';

const PIN = 'M9 3h6l-1 6 3.5 4h-11L10 9ZM12 13v8';
const PINNED = 'M8 2h8l-1 6.6L19.5 14H13v8h-2v-8H4.5L9 8.6Z';

interface PinIconProps {
  isPinned: boolean;
  size: number;
  /** While the thing is pinned. */
  tint?: string;
  /** While it isn't. */
  idleTint?: string;
}

/** Filled while the thing is pinned. */
export function PinIcon({ isPinned, size, tint = tints.indigo, idleTint }: PinIconProps) {
  // Seen on coloured cards, too.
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
