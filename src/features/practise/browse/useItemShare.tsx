/*
 * Turns an entry of the open syllabus level into a picture card to share, and falls back to a text
 * with the app's pitch if that fails. The card is drawn in `stage`, so the screen has to render it
 * for a picture to be taken. Because this takes time, the user's presence is checked again before
 * a file or a text is sent.
 */
import type { ReactElement } from 'react';
import { displayText } from '../../../core/displayText';
import { formatCount } from '../../../core/formatNumber';
import { useFocusCheck } from '../../../core/navigation/useFocusCheck';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { withAppPitch } from '../../../share/brand';
import { BrowseShareCard } from '../../../share/cards/BrowseShareCard';
import { resolveExamLanguage } from '../../../share/language';
import { sendText } from '../../../share/sendText';
import { useCardShare } from '../../../share/useCardShare';
import type { BrowseItem, OpenLevel } from './openLevel';

const SETTLE_MS = 260;

/**
 * What the entries are called, one step below the open level: at `top` they are subjects.
 */
const LEVELS = { top: 'Subject', main: 'Topic', topic: 'Subtopic' };

function placeOf({ level, scope, main, topic }: OpenLevel): string {
  if (level === 'top') return scope;
  return displayText(level === 'main' ? main?.mainTopic : topic?.topicTitle);
}

/**
 * A count of 12500 gives "Polity — 12,500 questions", while 0 or no count leaves out the dash,
 * too.
 */
function shareText({ title, questionCount }: BrowseItem): string {
  const questions = questionCount ? ` — ${formatCount(questionCount, 'question')}` : '';
  return `${title}${questions} · Corvanta`;
}

interface ItemShare {
  share: (item: BrowseItem) => void;
  /** To be drawn by the screen: the picture is taken of it. */
  stage: ReactElement | null;
}

/** Shares an entry of the open level as a picture, or else as a text. */
export function useItemShare(open: OpenLevel): ItemShare {
  const user = useCurrentUser();
  const { share: shareCard, stage } = useCardShare(SETTLE_MS);
  const isInFront = useFocusCheck();

  async function share(item: BrowseItem) {
    const lang = resolveExamLanguage(user);
    const card = {
      title: 'Share',
      draw: () => (
        <BrowseShareCard
          title={item.title}
          eyebrow={placeOf(open)}
          level={LEVELS[open.level]}
          questionCount={item.questionCount}
          childCount={item.childCount}
          childLabel={open.level === 'top' ? 'Topics' : 'Subtopics'}
          lang={lang}
        />
      ),
    };
    const outcome = await shareCard([card], () => {
      if (!isInFront()) throw new Error('The user has left');
    });
    // A busy outcome means that another share is under way, to which a text would only be added.
    // Leaving also ends here, because the error thrown above would otherwise bring up the text.
    if (outcome === 'shared' || outcome === 'busy' || !isInFront()) return;
    await sendText(withAppPitch(shareText(item), lang));
  }

  return { share: (item) => void share(item), stage };
}
