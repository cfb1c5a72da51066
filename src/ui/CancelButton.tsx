import { tints } from './theme';
import { WideButton } from './WideButton';

interface CancelButtonProps {
  /** What is being saved can't be taken back. */
  isSaving: boolean;
  onPress: () => void;
}

/** Beside the button that saves a form. */
export const CancelButton = ({ isSaving, onPress }: CancelButtonProps) => (
  <WideButton
    label="Cancel"
    tint={tints.slate}
    className="flex-1"
    disabled={isSaving}
    onPress={onPress}
  />
);
