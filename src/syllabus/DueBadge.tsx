import { Text } from 'react-native';
import { tints, useTintInk, withAlpha } from '../ui/theme';

/** A small red badge with the number of due items. */
export function DueBadge({ children }: { children: string | number }) {
  const inkOf = useTintInk();
  return (
    <Text
      className="rounded-full px-2 text-xs/5 font-bold"
      style={{ color: inkOf(tints.rose), backgroundColor: withAlpha(tints.rose, '1f') }}
    >
      {children}
    </Text>
  );
}
