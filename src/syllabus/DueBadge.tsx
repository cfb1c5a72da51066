import { Text } from 'react-native';
import { tints, useTintInk, withAlpha } from '../ui/theme';

/** How much is due. */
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
