import { Text, View } from 'react-native';
import type { FlashCard } from '../../../api/shapes/questions';
import { BookmarkMark } from '../../../questions/BookmarkMark';
import { asLabel } from '../../../questions/question';
import { difficultyColor } from '../../../questions/QuestionChips';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';

interface FlashCardHeaderProps {
  card: FlashCard;
  index: number;
  count: number;
  isSaved: boolean;
}

/** Shows the card's number in the deck, its difficulty, and whether it is saved. */
export function FlashCardHeader({ card, index, count, isSaved }: FlashCardHeaderProps) {
  const difficulty = asLabel(card.difficulty);
  return (
    <View className="min-h-11 flex-row items-center gap-2 px-4 pt-2">
      <Chip text={`C.${index + 1} / ${count}`} tint={tints.indigo} />
      {difficulty !== '' && <Chip text={difficulty} tint={difficultyColor(card.difficulty)} />}
      <View className="flex-1" />
      {isSaved && <BookmarkMark />}
    </View>
  );
}

function Chip({ text, tint }: { text: string; tint: string }) {
  const inkOf = useTintInk();
  return (
    <View className="rounded-full px-2.5 py-0.5" style={{ backgroundColor: withAlpha(tint, '1a') }}>
      <Text className="text-[11px]/4 font-bold" style={{ color: inkOf(tint) }}>
        {text}
      </Text>
    </View>
  );
}
