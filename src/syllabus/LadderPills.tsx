import { Text, View } from 'react-native';
import { REVISION_LADDER } from '../core/revisionLadder';
import { tints, useTintInk, withAlpha } from '../ui/theme';

interface LadderPillsProps {
  /** How many revisions are done. */
  stage?: number;
  /** Colour of the pill for the next revision. */
  color?: string;
}

/** Shows how many of its scheduled revisions a subtopic has had. */
export function LadderPills({ stage = 0, color = tints.rose }: LadderPillsProps) {
  const inkOf = useTintInk();
  return (
    <View
      accessible
      role="img"
      aria-label={`${stage} of ${REVISION_LADDER.length} revisions done`}
      className="flex-row flex-wrap gap-1"
    >
      {REVISION_LADDER.map((days, rung) => {
        const tint = rung < stage ? tints.emerald : rung === stage ? color : tints.slate;
        return (
          <View
            key={days}
            className="rounded-full px-1.5"
            style={{ backgroundColor: withAlpha(tint, rung > stage ? '1a' : '33') }}
          >
            <Text className="text-[11px]/4 font-bold" style={{ color: inkOf(tint) }}>
              {days}d
            </Text>
          </View>
        );
      })}
    </View>
  );
}
