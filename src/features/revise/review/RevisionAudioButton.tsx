import { amended } from '../../../api/optimistic';
import { reviewApi } from '../../../api/reviewApi';
import { pluralize } from '../../../core/pluralize';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { track } from '../../../core/telemetry/analytics';
import { logger } from '../../../core/telemetry/logger';
import { initAudio } from '../../../overlays/narration/audioSlice';
import { chunkText } from '../../../overlays/narration/speechText';
import { speech } from '../../../platform/speech';
import { useDeck } from '../../../questions/useDeck';
import { resolveExamLanguage } from '../../../share/language';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { AUDIO_SESSION_LIMIT, buildRevisionAudio } from './revisionAudio';

const Headphones = featherIcon('headphones');
const { name, initiate } = reviewApi.endpoints.getDueReviewQuestions;

interface RevisionAudioButtonProps {
  dueCount?: number;
  onError?: (message: string) => void;
  onEmpty?: () => void;
}

/** Reads the due mistakes aloud. Renders nothing if none is due or the device can't speak. */
export function RevisionAudioButton({ dueCount = 0, onError, onEmpty }: RevisionAudioButtonProps) {
  const dispatch = useThunkDispatch();
  const exam = resolveExamLanguage(useCurrentUser());

  async function loadScript() {
    try {
      const answer = await dispatch(
        initiate({ limit: AUDIO_SESSION_LIMIT }, FORCE_REFETCH),
      ).unwrap();
      return buildRevisionAudio(amended(name, answer).data, (line) => chunkText(line), { exam });
    } catch (error) {
      logger.error('revision audio: failed to load due questions', error);
      return null;
    }
  }

  // `useDeck` drops a late script: the voice must not start when the user is already doing something else.
  const { start: listen, running } = useDeck(loadScript, (script) => {
    if (!script) return onError?.("Couldn't load your revision audio. Try again.");
    const { chunks, chunkToItemIndex, languages, itemCount } = script;
    if (!itemCount) return onEmpty?.();
    track('revision_audio_start', { count: itemCount });
    dispatch(
      initAudio({
        content: chunks.join(' '),
        chunks,
        languages,
        meta: {
          title: "Today's revision",
          subTitle: pluralize(itemCount, 'question'),
          sourceRoute: 'Mistakes',
          revisionChunkToItem: chunkToItemIndex,
        },
      }),
    );
  });

  const isLoading = running !== null;
  if (!speech.isAvailable() || dueCount <= 0) return null;
  return (
    <PillButton
      icon={Headphones}
      label={isLoading ? 'Loading…' : 'Listen'}
      accessibilityLabel="Listen to your due questions"
      busy={isLoading}
      onPress={() => void listen()}
    />
  );
}
