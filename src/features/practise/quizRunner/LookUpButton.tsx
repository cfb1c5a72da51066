import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';

/** Opens the text beside it in the look-up sheet, to search for it or note it down. */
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
