import { tints } from './theme';
import { WideButton } from './WideButton';

interface CancelButtonProps {
  /** A save in flight can't be cancelled. */
  isSaving: boolean;
  onPress: () => void;
}

/** Stands beside the button that saves a form. */
export const CancelButton = ({ isSaving, onPress }: CancelButtonProps) => (
  <WideButton
    label="Cancel"
    tint={tints.slate}
    className="flex-1"
    disabled={isSaving}
    onPress={onPress}
  />
);
