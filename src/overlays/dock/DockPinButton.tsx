import { IconButton } from '../../ui/IconButton';

interface DockPinButtonProps {
  /** "task" or "note". */
  what: string;
  /** False once it was unpinned: for now it keeps its place in the dock, so that nothing moves under the next tap. */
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
