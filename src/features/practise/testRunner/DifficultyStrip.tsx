import { Text, View } from 'react-native';
import type { Question } from '../../../api/shapes/questions';
import { QuestionChip } from '../../../questions/QuestionChips';
import { difficultyLevels, levelOf } from './difficultyLevels';

/** The number of questions of each difficulty. */
export function DifficultyStrip({ questions }: { questions: Question[] }) {
  const known = questions.flatMap(({ difficulty }) => levelOf(difficulty) ?? []);
  if (!known.length) return null;
  return (
    <View className="flex-row flex-wrap items-center gap-1.5 border-b border-border px-3.5 py-2">
      <Text className="mr-0.5 text-xs/5 font-semibold text-secondary">Difficulty</Text>
      {difficultyLevels.map((level) => {
        const count = known.filter((one) => one === level).length;
        if (!count) return null;
        return (
          <QuestionChip key={level.label} label={`${level.label} ${count}`} color={level.color} />
        );
      })}
    </View>
  );
}
