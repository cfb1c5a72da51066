/*
 * Draws a card with three rows of question counts, each with an icon, a label, a number and a note
 * at the right. The `rows` table drives the drawing: `count` picks both the number and its label,
 * `note` picks the text at the right. While loading, a skeleton takes the place of the number.
 */
import { Text, View } from 'react-native';
import { formatNumber } from '../../core/formatNumber';
import { featherIcon, GraduationCap } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { Skeleton } from '../../ui/Skeleton';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { tints } from '../../ui/theme';

const english = {
  total: 'Total Questions',
  practice: 'Available for practice',
  exam: 'Exam Questions',
  exams: 'MPSC, UPSC, etc.',
  subject: 'Subject Questions',
  subjects: 'Math, Science, etc.',
};

/**
 * `typeof english` makes the compiler demand the same keys here, so that no label is missing in
 * one language.
 */
const marathi: typeof english = {
  total: 'एकूण प्रश्न',
  practice: 'सराव करण्यासाठी',
  exam: 'परीक्षा प्रश्न',
  exams: 'MPSC, UPSC, इ.',
  subject: 'विषय प्रश्न',
  subjects: 'गणित, विज्ञान, इ.',
};

const BookIcon = featherIcon('book-open');

/**
 * `as const` keeps the keys as literal types: as plain strings they couldn't index `labels` and
 * `counts`.
 */
const rows = [
  { count: 'total', note: 'practice', icon: BookIcon, tint: tints.indigo },
  { count: 'exam', note: 'exams', icon: GraduationCap, tint: tints.violet },
  { count: 'subject', note: 'subjects', icon: BookIcon, tint: tints.blue },
] as const;

interface QuestionCountsProps {
  /** Absent before the first answer, and when there is none: a failure must not read as zero. */
  counts?: { total?: number; exam?: number; subject?: number };
  isLoading: boolean;
  language: string;
}

/**
 * Without `counts` each row shows a dash, but a single count missing from an answer reads as 0.
 */
export function QuestionCounts({ counts, isLoading, language }: QuestionCountsProps) {
  // Case doesn't matter: 'Marathi' and 'marathi' give the same labels. Another value, such as
  // 'mr', falls back to English.
  const labels = language.toLowerCase() === 'marathi' ? marathi : english;
  return (
    <SurfaceCard className="px-4">
      {rows.map(({ count, note, icon, tint }, index) => (
        <View
          key={count}
          className={`flex-row items-center gap-3 py-3 ${index > 0 ? 'border-t border-border' : ''}`}
        >
          <IconTile icon={icon} tint={tint} alpha="22" />
          <View className="max-w-[60%] shrink-0">
            <Text className="text-xs/5 text-secondary">{labels[count]}</Text>
            <View className="min-h-7 justify-center">
              {isLoading ? (
                <Skeleton width={72} height={20} radius={6} />
              ) : (
                <Text className="text-lg/7 font-bold text-text-strong">
                  {counts ? formatNumber(counts[count] ?? 0) : '–'}
                </Text>
              )}
            </View>
          </View>
          <Text className="flex-1 text-right text-xs/5 text-secondary">{labels[note]}</Text>
        </View>
      ))}
    </SurfaceCard>
  );
}
