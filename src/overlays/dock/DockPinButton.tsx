import { IconButton } from '../../ui/IconButton';

interface DockPinButtonProps {
  /** "task" or "note". */
  what: string;
  /** False once it was taken out of the dock, where it keeps its place for a while. */
  isPinned: boolean;
  tint: string;
  onPress: () => void;
}

/** Takes something out of the dock, and back in. */
export const DockPinButton = ({ what, isPinned, tint, onPress }: DockPinButtonProps) => (
  <IconButton
    size={16}
    icon={isPinned ? 'x' : 'rotate-ccw'}
    label={`${isPinned ? 'Unpin' : 'Pin'} ${what}`}
    tint={tint}
    onPress={onPress}
  />
);
