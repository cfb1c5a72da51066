/*
 * Shows a button that creates a challenge from a run and then opens its screen. A tap starts the
 * request through `useDeck`, whose second callback receives either a code to navigate with or a
 * failure text to show under the button. The request is held in a ref as a promise, so later taps
 * share it, and only a failed one is dropped.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { Text } from 'react-native';
import { useCreateChallengeMutation } from '../../../../api/arenaApi';
import type { NewChallenge } from '../../../../api/shapes/arena';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { useCurrentUser } from '../../../../core/session/useCurrentUser';
import { logger } from '../../../../core/telemetry/logger';
import { useDeck } from '../../../../questions/useDeck';
import { tints, useTintInk } from '../../../../ui/theme';
import { rememberChallenge } from '../challenge/expiry';
import { PlayButton } from '../PlayButton';
import { gameIcon } from '../GameIcon';
import { challengeQuestionCount, challengeResult, cutToChallenge } from '../rules/challenges';
import type { RunState } from '../rules/runEngine';
import type { RunMode } from '../rules/runModes';
import { scoreText } from './prizes';

const Swords = gameIcon('Swords');

interface ChallengeFriendProps {
  mode: RunMode;
  modeId: NewChallenge['modeId'];
  run: RunState;
}

/** Turns a finished run into a challenge: a friend gets the same questions. */
export function ChallengeFriend({ mode, modeId, run }: ChallengeFriendProps) {
  const navigation = useNavigation();
  const exam = useCurrentUser()?.selectedExam?.name ?? '';
  const inkOf = useTintInk();
  const [createChallenge] = useCreateChallengeMutation();
  const [failure, setFailure] = useState('');
  // Taken from the run as cut for a challenge, not from the whole run, so the score on the button
  // is the same one that is sent.
  const result = challengeResult(cutToChallenge(run));

  async function create() {
    const questions = run.questions.slice(0, challengeQuestionCount(modeId));
    const { data, error } = await createChallenge({
      modeId,
      label: mode.label,
      exam,
      questions: questions.map(({ _id, _collectionName, _subTopicId }) => ({
        _id,
        _collectionName,
        _subTopicId,
      })),
      result,
    });
    // A reply without a code is handled as a failure, too, since there would be nothing to open.
    if (data?.code) {
      rememberChallenge(data.code);
      return { code: data.code };
    }
    logger.error('arena run: failed to create challenge', error);
    // Cleared, so that the next tap tries again.
    creation.current = null;
    return { failure: failureMessage(error) };
  }

  /** The request for this run's challenge. Kept, so that a run never makes a second one. */
  const creation = useRef<ReturnType<typeof create>>(null);
  const challenge = useDeck(
    () => {
      // Removes the message of an earlier try before the new one starts.
      setFailure('');
      // Stores the promise itself, not its result, so a second tap gets the same code even while
      // the first request is pending. `create` resets the ref only after its await, hence after
      // this assignment; a reset before it would be overwritten, and the failed promise would be
      // kept.
      return (creation.current ??= create());
    },
    (made) => {
      if ('code' in made) navigation.navigate('ArenaChallenge', { code: made.code });
      else setFailure(made.failure);
    },
  );
  const isCreating = challenge.running !== null;

  return (
    <>
      <PlayButton
        label={
          isCreating ? 'Creating…' : `Challenge a friend to beat ${scoreText(mode, result.score)}`
        }
        icon={Swords}
        accent={mode.accent}
        isOutlined
        busy={isCreating}
        onPress={() => void challenge.start()}
      />
      {failure ? (
        <Text
          role="alert"
          accessibilityLiveRegion="polite"
          className="text-center text-sm/6"
          style={{ color: inkOf(tints.rose) }}
        >
          {failure}
        </Text>
      ) : null}
    </>
  );
}
