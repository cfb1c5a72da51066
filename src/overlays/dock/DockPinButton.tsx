import { IconButton } from '../../ui/IconButton';

interface DockPinButtonProps {
  /** "task" or "note". */
  what: string;
  /** False once it was unpinned: it stays in the dock until another screen is opened. */
  isPinned: boolean;
  tint: string;
  onPress: () => void;
}

/** Unpins a task or note of the dock, or pins it again. */
export const DockPinButton = ({ what, isPinned, tint, onPress }: DockPinButtonProps) => (
  <IconButton
    size={16}
    icon={isPinned ? 'x' : 'rotate-ccw'}
    label={`${isPinned ? 'Unpin' : 'Pin'} ${what}`}
    tint={tint}
    onPress={onPress}
  />
);
