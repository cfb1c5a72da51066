import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';

/** Takes the text beside it to where it can be searched for and noted down. */
export function LookUpButton({ what, onPress }: { what: string; onPress: () => void }) {
  const { muted } = useThemeColors();
  return (
    <Tappable
      label={`Look up ${what}`}
      className="min-h-11 w-11 items-center justify-center active:opacity-60"
      onPress={onPress}
    >
      <Icon name="search" size={16} color={muted} />
    </Tappable>
  );
}
