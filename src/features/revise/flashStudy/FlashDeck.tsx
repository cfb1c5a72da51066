import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { FlashCard } from '../../../api/shapes/questions';
import { displayText } from '../../../core/displayText';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { useLookUp } from '../../../overlays/capture/useLookUp';
import { BUTTON_SIZE, useHighBar } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { OnboardingTour } from '../../../ui/OnboardingTour';
import { useToast } from '../../../ui/Toast';
import { CardActions } from './CardActions';
import { CardNavigation } from './CardNavigation';
import { placeOfCard, type DeckPlace } from '../../../questions/cardPlace';
import { FlashCardListSheet } from './FlashCardListSheet';
import { FlashCardView } from './FlashCardView';
import { FlashFilters, FlashHeader } from './FlashHeader';
import { useCardFont, useShowBoth } from './flashSettings';
import { FLASH_TOUR, FLASH_TOUR_KEY } from './flashTour';
import { RatingRow, RatingTally } from './RatingRow';
import { useCardFace } from './useCardFace';
import { useDeckView } from './useDeckView';
import { useFlashShare } from './useFlashShare';
import { useRatings } from './useRatings';
import { useSavedCards } from './useSavedCards';

const NONE: ReadonlySet<string> = new Set();

const SavedIcon = featherIcon('bookmark');

interface FlashDeckProps {
  /** Never empty. */
  cards: FlashCard[];
  deck: DeckPlace;
  /** The deck was made for this user: its cards hold whether they are saved. */
  hasSavedMarks: boolean;
}

/** A deck of flash cards, one at a time. */
export function FlashDeck({ cards, deck, hasSavedMarks }: FlashDeckProps) {
  'use memo'; // Each turn of a card renders the deck, which can have 500 cards.
  const insets = useSafeAreaInsets();
  const navigation = useNavigation();
  const user = useCurrentUser();
  const font = useCardFont();
  const [showBoth, toggleBoth] = useShowBoth();
  const { toast, showToast } = useToast();
  const saved = useSavedCards(cards, deck, hasSavedMarks, showToast);
  // Until the list of saved cards is loaded, none is shown: the few known ones would look like all of them.
  const view = useDeckView(cards, saved.isKnown ? saved.savedIds : NONE, deck.subTopicId);
  const { shown, index, card } = view;
  const count = shown.length;
  const position = card ? index + 1 : 0;
  const face = useCardFace(card?._id ?? '', showBoth);
  const { ratings, rate } = useRatings(deck);
  const { shareText, shareImage, isSharing, stage } = useFlashShare(
    card,
    `${position} of ${count}`,
    deck,
  );
  const { openLookUp, lookUpSheet } = useLookUp(placeOfCard(card ?? cards[0]!, deck));
  const [isListOpen, setListOpen] = useState(false);
  const [search, setSearch] = useState('');
  const [barHeight, setBarHeight] = useState(0);
  useHighBar({ height: barHeight, corners: barHeight - BUTTON_SIZE });

  function jumpTo(to: number) {
    view.jumpTo(to);
    // The jump can lead to the current card, which must show its front, too.
    face.reset();
    setListOpen(false);
  }

  function move(delta: 1 | -1) {
    const to = index + delta;
    if (to >= 0 && to < count) jumpTo(to);
  }

  function rateCard(knew: boolean) {
    if (!card) return;
    rate(card._id, knew);
    jumpTo(index + 1);
  }

  function toggleSaved(one: FlashCard) {
    if (user) return saved.toggle(one);
    // The list would cover the sign-in.
    setListOpen(false);
    navigation.navigate('Login');
  }

  const isSaved = card && saved.isSaved(card);
  const isAnswerShown = showBoth || face.side === 'back';

  return (
    <View className="flex-1 bg-bg">
      <FlashHeader
        deck={{
          title: displayText(deck.title),
          position,
          count,
          onOpenList: () => setListOpen(true),
          onRestart: () => jumpTo(0),
        }}
      >
        <FlashFilters
          total={cards.length}
          saved={saved.isKnown ? saved.savedIds.size : undefined}
          filter={view.filter}
          onFilter={(filter) => {
            view.choose(filter);
            face.reset();
          }}
          font={font}
        />
      </FlashHeader>

      <View className="flex-1 px-3 pt-2">
        {card ? (
          <FlashCardView
            card={card}
            index={index}
            count={count}
            isSaved={isSaved ?? false}
            fontPx={font.fontPx}
            showBoth={showBoth}
            face={face}
            onMove={move}
            onToggleBookmark={() => toggleSaved(card)}
          />
        ) : saved.isKnown ? (
          <EmptyState icon={SavedIcon} title="No bookmarked cards yet." />
        ) : saved.isLoading ? (
          <Loading />
        ) : (
          <LoadFailed message="Your bookmarked cards couldn't be loaded." onRetry={saved.reload} />
        )}
      </View>

      <View
        style={{ paddingBottom: insets.bottom + 4 }}
        onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height - insets.bottom)}
      >
        <RatingRow
          onRate={card && isAnswerShown ? rateCard : undefined}
          rating={card && ratings.get(card._id)}
        />
        <RatingTally ratings={ratings} />
        <CardNavigation
          index={index}
          count={count}
          face={face}
          showBoth={showBoth}
          onMove={move}
          onToggleBoth={() => {
            toggleBoth();
            face.reset();
          }}
        />
        <CardActions
          hasCard={card !== undefined}
          isSaved={isSaved}
          isLoading={isSaved === undefined && saved.isLoading}
          isSharing={isSharing}
          isShuffled={view.isShuffled}
          onSave={() => card && toggleSaved(card)}
          onShare={shareText}
          onSearch={() => card && openLookUp(displayText(card.concept))}
          onShareImage={shareImage}
          onShuffle={() => {
            view.shuffle();
            face.reset();
          }}
        />
      </View>

      <FlashCardListSheet
        visible={isListOpen}
        cards={shown}
        index={index}
        savedIds={saved.savedIds}
        search={search}
        onSearch={setSearch}
        onJump={jumpTo}
        onToggleBookmark={toggleSaved}
        onClose={() => setListOpen(false)}
      />
      {lookUpSheet}
      {stage}
      <ScreenToast toast={toast} />
      <OnboardingTour steps={FLASH_TOUR} storageKey={FLASH_TOUR_KEY} enabled={count > 0} />
    </View>
  );
}
