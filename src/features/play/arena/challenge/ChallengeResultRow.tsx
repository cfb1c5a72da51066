/*
 * Shows one result as a row of name, right answers, time and score, with a crown and an amber
 * border for the winner. Who the viewer is and who won are decided by the parent. The row is a
 * single accessible element, so a screen reader speaks its one label instead of the separate
 * texts; anything added to the row has to be added to that label too.
 */
import { Text, View } from 'react-native';
import { tints, useTintInk } from '../../../../ui/theme';
import { GameIcon } from '../GameIcon';
import { exactScore, playTime, type ChallengeResult } from './standing';

interface ChallengeResultRowProps {
  result: ChallengeResult;
  /**
   * Needed only to format the score, as modes write theirs differently: 12500000 reads 1,25,00,000
   * in millionaire.
   */
  modeId: string | undefined;
  isYou: boolean;
  isWinner: boolean;
}

/** How one of the two players did. */
export function ChallengeResultRow({ result, modeId, isYou, isWinner }: ChallengeResultRowProps) {
  const inkOf = useTintInk();
  const { name, correctCount, answered, totalTimeMs, score } = result;
  return (
    <View
      accessible
      accessibilityLabel={`${name}${isYou ? ' (you)' : ''}${isWinner ? ', winner' : ''}: ${correctCount} of ${answered} right in ${playTime(totalTimeMs)}, score ${exactScore(modeId, score)}`}
      className={`min-h-12 flex-row items-center gap-2 rounded-xl border bg-surface1 px-3 py-2 ${isWinner ? 'border-amber-500' : 'border-border'}`}
    >
      {isWinner && <GameIcon name="Crown" size={14} color={inkOf(tints.amber)} />}
      <View className="flex-1 flex-row items-center gap-1">
        <Text numberOfLines={1} className="shrink text-sm/6 font-semibold text-text-strong">
          {name}
        </Text>
        {isYou && <Text className="text-sm/6 text-secondary">(you)</Text>}
      </View>
      <Text className="text-right text-xs/4 text-secondary">
        {`${correctCount}/${answered}\n${playTime(totalTimeMs)}`}
      </Text>
      <Text className="min-w-12 text-right text-base font-bold text-text-strong">
        {exactScore(modeId, score)}
      </Text>
    </View>
  );
}
