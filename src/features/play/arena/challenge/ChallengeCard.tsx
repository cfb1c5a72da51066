/*
 * Draws one challenge from the viewer's side: the verdict, a row for each result and whatever step
 * is open next. The results are split by standingOf into mine and theirs, and these, together with
 * canPlay and the status, choose between a play button, an invitation, a note that there is
 * nothing to join, and a replay button. Both play buttons open RunPlay, but only the first passes
 * the code as vs, which ties the run to this challenge. Checking for news and showing toasts are
 * left to the parent.
 */
import { useNavigation } from '@react-navigation/native';
import { Text, View } from 'react-native';
import { featherIcon, Trophy } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../../ui/theme';
import type { ShowToast } from '../../../../ui/Toast';
import { PlayButton } from '../PlayButton';
import { GameIcon } from '../GameIcon';
import { getRunMode } from '../rules/runModes';
import { ChallengeResultRow } from './ChallengeResultRow';
import { InviteOpponent } from './InviteOpponent';
import { exactScore, standingOf, type ShownChallenge } from './standing';

const PlayAction = featherIcon('play');
const AgainAction = featherIcon('rotate-ccw');

const note = 'text-sm/6 text-text';

interface ChallengeCardProps {
  challenge: ShownChallenge;
  /**
   * Decided by the parent, not worked out from the results. If it is false and the viewer has no
   * result either, the card explains why: fewer than two results are put down to expiry, two mean
   * that both places are taken.
   */
  canPlay: boolean;
  viewerId: string;
  isChecking: boolean;
  onCheck: () => void;
  showToast: ShowToast;
}

/** Who has played, who has won, and what the viewer can do next. */
export function ChallengeCard({
  challenge,
  canPlay,
  viewerId,
  isChecking,
  onCheck,
  showToast,
}: ChallengeCardProps) {
  const navigation = useNavigation();
  const inkOf = useTintInk();
  const { code = '', modeId, label, createdByName, questionCount, status, winnerId } = challenge;
  // A modeId without a known mode still gives a working card: the accent, the title and the replay
  // label each have a fallback. The title prefers the challenge's own label, then the mode's, then
  // a general one.
  const mode = getRunMode(modeId);
  const accent = mode?.accent ?? '#0ea5e9';
  // The rows find the viewer by identity, with result === mine, so mine has to be the very object
  // that is in results; a copy would lose its "(you)". The verdict is null for a viewer who hasn't
  // played.
  const { results, mine, theirs, verdict } = standingOf(challenge, viewerId);
  // No row is marked as the winner before this is true. The ids are compared as strings, so a
  // number 7 and the text "7" count as the same player.
  const isComplete = status === 'complete';
  // Without an opponent's result there is nothing to format, and the uses below test theirs first.
  // In survival, a score of 4450 makes the button say "Beat 4450".
  const theirScore = theirs && exactScore(modeId, theirs.score);

  // The verdict is a live region, so a screen reader can announce it when a check brings it in;
  // collapsable={false} keeps its view from being flattened out of the native tree. The invitation
  // needs a result of the viewer's and none of an opponent's, so it disappears as soon as the
  // other side has played.
  return (
    <SurfaceCard level="sm" className="gap-3 p-3">
      <View className="flex-row items-start gap-2">
        <View className="pt-0.5">
          <GameIcon name="Swords" size={20} color={inkOf(accent)} />
        </View>
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-lg/6 font-bold text-text-strong">
            {label || mode?.label || 'Arena challenge'}
          </Text>
          <Text className="text-sm/5 text-secondary">
            {`${createdByName} started this · ${questionCount} questions, same order for both players`}
          </Text>
        </View>
      </View>

      {verdict && (
        <View
          role="status"
          accessibilityLiveRegion="polite"
          collapsable={false}
          className="items-center gap-1 py-2"
        >
          <Trophy size={32} color={verdict.state === 'won' ? tints.amber : tints.slate} />
          <Text className="text-2xl font-extrabold text-text-strong">{verdict.label}</Text>
          {verdict.reason !== '' && (
            <Text className="text-sm/5 text-secondary">{verdict.reason}</Text>
          )}
        </View>
      )}

      {results.map((result) => (
        <ChallengeResultRow
          key={result.userId}
          result={result}
          modeId={modeId}
          isYou={result === mine}
          isWinner={isComplete && String(winnerId) === String(result.userId)}
        />
      ))}

      {canPlay && (
        <>
          {theirs && (
            <Text className={note}>
              {`${theirs.name} scored `}
              <Text className="font-bold">{theirScore}</Text>
              {'. You get the same questions, in the same order.'}
            </Text>
          )}
          <PlayButton
            icon={PlayAction}
            label={theirs ? `Beat ${theirScore}` : 'Play your side'}
            accent={accent}
            onPress={() => navigation.navigate('RunPlay', { modeId, vs: code })}
          />
        </>
      )}
      {mine && !theirs && (
        <InviteOpponent
          code={code}
          label={label || 'the Arena'}
          accent={accent}
          isChecking={isChecking}
          onCheck={onCheck}
          showToast={showToast}
        />
      )}
      {!canPlay && !mine && (
        <Text className={note}>
          {results.length < 2
            ? 'This challenge has expired. Ask your friend to start a fresh one.'
            : 'This challenge already has both its players. Ask your friend to start a fresh one.'}
        </Text>
      )}
      {isComplete && (
        <PlayButton
          icon={AgainAction}
          label={`Play ${mode?.label ?? 'this mode'} again`}
          accent={accent}
          isOutlined
          onPress={() => navigation.navigate('RunPlay', { modeId })}
        />
      )}
    </SurfaceCard>
  );
}
