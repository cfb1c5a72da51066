/*
 * Fetches the questions for a run and decides whether there are enough to play. `loadRunQuestions`
 * picks one of four sources, and they all end in a supply, in "missing" or in an error. Questions
 * go through `playableQuestions` before they are counted, so the minimum applies to the usable
 * ones and not to those sent. Nothing is kept here between calls: a caller that starts a second
 * load has to drop the answer of the first itself.
 */
import { amended } from '../../../../api/optimistic';
import { profileApi } from '../../../../api/profileApi';
import { arenaApi } from '../../../../api/arenaApi';
import { reviewApi } from '../../../../api/reviewApi';
import type { Challenge, GameQuestionsAsked } from '../../../../api/shapes/arena';
import type { Question } from '../../../../api/shapes/questions';
import { recordsOf } from '../../../../core/fields';
import { FORCE_REFETCH } from '../../../../core/requests/baseApi';
import type { ApiError } from '../../../../core/requests/types';
import type { AppDispatch } from '../../../../core/requests/useThunkDispatch';
import { questionWithPlace } from '../../../../questions/question';
import { isChallengeMissing } from '../challenge/standing';
import { playableQuestions } from '../rules/playableQuestions';
import { assembleRunQuestions, questionsNeeded, type Pools, type RunMode } from '../rules/runModes';

/** The subject or chapter that all questions come from. */
export interface RunScope {
  collectionName: string;
  topic?: string;
}

interface RunRequest {
  mode: RunMode;
  /** The challenge's code; empty for an ordinary run. */
  code: string;
  /**
   * Read only when the questions come from the bank.
   */
  scope: RunScope | null;
  userId: string;
}

export interface RunSupply {
  questions: Question[];
  /** The result to beat; null outside challenges. */
  opponent: Challenge['results'][number] | null;
}

/** "missing": the service has answered, and there is no run to play. */
type SupplyAnswer =
  { supply: RunSupply } | { supply: 'missing' } | { supply?: undefined; error: ApiError };

const MIN_CHALLENGE_QUESTIONS = 3;

/**
 * Exactly `fewest` is enough: with a minimum of 3, two questions are missing and three make a
 * supply. An undefined opponent becomes null through the default.
 */
const supplyOf = (
  questions: Question[],
  fewest: number,
  opponent: RunSupply['opponent'] = null,
): SupplyAnswer => ({
  supply: questions.length < fewest ? 'missing' : { questions, opponent },
});

async function fromChallenge(dispatch: AppDispatch, { code, userId }: RunRequest) {
  const { getChallenge } = arenaApi.endpoints;
  const { data, error } = await dispatch(getChallenge.initiate(code, FORCE_REFETCH));
  // After a failure, `data` still holds the last answer.
  if (error || !data) {
    // Some failures are answers, too: a 410 for retired questions ends as missing, while a 500
    // stays an error.
    const failure = error as ApiError;
    return isChallengeMissing(failure) ? { supply: 'missing' as const } : { error: failure };
  }
  const { canPlay, questions, challenge } = amended(getChallenge.name, data);
  // The first result by somebody else, as the player's own is not the one to beat.
  const opponent = recordsOf(challenge?.results).find((one) => one.userId !== userId);
  // A challenge that can't be played counts as having no questions, which puts it below the
  // minimum.
  return supplyOf(canPlay ? playableQuestions(questions) : [], MIN_CHALLENGE_QUESTIONS, opponent);
}

async function fromFading(dispatch: AppDispatch, { mode }: RunRequest): Promise<SupplyAnswer> {
  const { getPowerCheckQuestions } = reviewApi.endpoints;
  const limit = mode.supply[0]?.count;
  const { data, error } = await dispatch(getPowerCheckQuestions.initiate({ limit }, FORCE_REFETCH));
  if (error || !data) return { error: error as ApiError };
  const items = recordsOf(amended(getPowerCheckQuestions.name, data).data);
  // The place has to be joined on here, because `meta` is dropped after this step.
  const questions = items.map(({ question, meta }) => questionWithPlace(question, meta));
  return supplyOf(playableQuestions(questions), questionsNeeded(mode));
}

async function fromMistakes(
  dispatch: AppDispatch,
  { mode, userId }: RunRequest,
): Promise<SupplyAnswer> {
  const { data, error } = await dispatch(
    profileApi.endpoints.getRandomQuestions.initiate(
      {
        userId,
        questionType: mode.source === 'weak' ? 'weak' : 'wrong',
        limit: mode.supply[0]?.count,
      },
      FORCE_REFETCH,
    ),
  );
  if (error || !data) return { error: error as ApiError };
  return supplyOf(playableQuestions(data.data?.questions), questionsNeeded(mode));
}

async function fromBank(dispatch: AppDispatch, { mode, scope }: RunRequest): Promise<SupplyAnswer> {
  const ask = async (entry: GameQuestionsAsked) =>
    dispatch(arenaApi.endpoints.getGameQuestions.initiate(entry, { track: false }));
  const from = {
    collectionNames: scope ? [scope.collectionName] : undefined,
    topics: scope?.topic ? [scope.topic] : undefined,
  };
  // The parts are requested at the same time. Promise.all keeps the order of `mode.supply`, which
  // lets the loop below match answers to entries by position.
  const answers = await Promise.all(mode.supply.map((entry) => ask({ ...entry, ...from })));
  const pools: Pools = {};
  // An entry without a difficulty fills the pool ANY. The entries of a mode need different
  // difficulties, since a second one with the same key would replace the first one's pool.
  for (const [at, { difficulty = 'ANY' }] of mode.supply.entries()) {
    const { data, error } = answers[at]!;
    // One failed part fails the whole load, even if the other difficulties have arrived.
    if (!data) return { error: error as ApiError };
    pools[difficulty] = playableQuestions(data.questions);
  }
  return supplyOf(assembleRunQuestions(mode, pools), questionsNeeded(mode));
}

export function loadRunQuestions(
  dispatch: AppDispatch,
  request: RunRequest,
): Promise<SupplyAnswer> {
  // The code is checked first: a challenge brings its own questions, whatever the source of its
  // mode.
  if (request.code) return fromChallenge(dispatch, request);
  const { source } = request.mode;
  if (source === 'fading') return fromFading(dispatch, request);
  // A source other than fading means the player's mistakes; a mode without a source draws on the
  // bank.
  return source ? fromMistakes(dispatch, request) : fromBank(dispatch, request);
}
