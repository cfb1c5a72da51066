import type { ReactNode } from 'react';
import { Icon, type IconComponent, type IconName } from './icons';
import { Spinner } from './Spinner';
import { Tappable, type TappableProps } from './Tappable';
import { useThemeColors } from './theme';

interface IconButtonProps extends TappableProps {
  /** Replaced by a spinner while the button is busy. */
  icon: IconName | IconComponent;
  label: string;
  /** Smaller and grey, beside more important buttons. */
  isQuiet?: boolean;
  /** Takes less width: for several buttons on a card whose texts need the room. */
  isNarrow?: boolean;
  size?: number;
  tint?: string;
  /** Margins, such as negative ones at an edge. */
  className?: string;
  /** A badge at the button's corner. */
  children?: ReactNode;
}

/** An icon to press, with a tap target as large as a finger. */
export function IconButton({
  icon,
  isQuiet = false,
  isNarrow = false,
  size = isQuiet ? 18 : 22,
  tint,
  className = '',
  children,
  ...button
}: IconButtonProps) {
  const { text, muted } = useThemeColors();
  const color = tint ?? (isQuiet ? muted : text);
  const Drawn = button.busy ? Spinner : icon;
  return (
    <Tappable
      {...button}
      className={`${isNarrow ? 'h-11 w-9' : 'size-11'} items-center justify-center active:opacity-60 ${button.busy ? '' : 'disabled:opacity-35'} ${className}`}
    >
      {typeof Drawn === 'string' ? (
        <Icon name={Drawn} size={size} color={color} />
      ) : (
        <Drawn size={size} color={color} />
      )}
      {children}
    </Tappable>
  );
}
