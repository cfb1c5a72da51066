/*
 * Offers two ways to share the current card: as a text message, or as a drawn picture. Both do
 * nothing while there is no card, and both start their work without waiting for it. `isSharing`
 * and `stage` come from `useCardShare` and so concern the picture only.
 */
import type { FlashCard } from '../../../api/shapes/questions';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { answerOf } from '../../../questions/flashCards';
import { withAppPitch } from '../../../share/brand';
import { NoteShareCard } from '../../../share/cards/NoteShareCard';
import { resolveExamLanguage } from '../../../share/language';
import { sendText } from '../../../share/sendText';
import { useCardShare } from '../../../share/useCardShare';
import type { DeckPlace } from '../../../questions/cardPlace';

/** Shares the current card as text or as an image. */
export function useFlashShare(
  card: FlashCard | undefined,
  position: string,
  { collectionName, topicTitle, title }: DeckPlace,
) {
  const lang = resolveExamLanguage(useCurrentUser());
  const { share, isSharing, stage } = useCardShare();

  function shareText() {
    if (!card) return;
    // The text includes the answer in every case; only the image can leave it out.
    const text = joined([displayText(card.concept), answerOf(card), '— Corvanta'], '\n\n');
    void sendText(withAppPitch(text, lang));
  }

  function shareImage(withAnswer: boolean) {
    if (!card) return;
    // A function, not a finished element: `share` receives it and decides when to call it. It
    // keeps the card, position and `withAnswer` of this call, even if the user moves on meanwhile.
    const draw = () => (
      <NoteShareCard
        title="Flash card"
        metaLeft={`Card ${position}`}
        breadcrumb={joined([collectionName, topicTitle, title].map(displayText), ' · ')}
        label="Concept"
        body={displayText(card.concept)}
        answerLabel="Answer"
        answer={withAnswer ? answerOf(card) : ''}
        accent="indigo"
        lang={lang}
      />
    );
    void share([{ title: 'Share flashcard', draw }]);
  }

  return { shareText, shareImage, isSharing, stage };
}
