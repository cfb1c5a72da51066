import { Text, View } from 'react-native';
import { PagerBar } from '../../../ui/PagerBar';
import { PillButton } from '../../../ui/PillButton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { useTintInk, withAlpha } from '../../../ui/theme';
import { usePagination } from '../../../ui/usePagination';

const ROWS_A_PAGE = 5;
const SMALLEST_PX = 11;

export interface ReviewRow {
  id: string;
  /** A short mark, for example "×3" or "🏆". */
  badge: string;
  question: string;
  /** Shown under the question, grey without a tint. Empty notes are left out. */
  notes: { text: string; tint?: string }[];
}

interface ReviewChapterCardProps {
  /** Names the chapter. */
  title: string;
  rows: ReviewRow[];
  tint: string;
  /** The button's label, for example "Review 12". */
  action: string;
  /** True while another session is starting. */
  disabled: boolean;
  fontPx: number;
  onStart: () => void;
}

/** The questions to review in one chapter, and the button that starts the session. */
export function ReviewChapterCard({
  title,
  rows,
  tint,
  action,
  disabled,
  fontPx,
  onStart,
}: ReviewChapterCardProps) {
  const { pageRows, setPage, ...pages } = usePagination(rows, ROWS_A_PAGE);
  return (
    <SurfaceCard level="sm" className="px-3 py-1">
      <View className="flex-row items-center gap-2">
        {/* Never shortened: only its end tells the chapters of a subject apart. */}
        <Text accessibilityRole="header" className="flex-1 text-sm/5 font-bold text-text-strong">
          {title}
        </Text>
        <PillButton
          label={action}
          accessibilityLabel={`${action}: ${title}`}
          tint={tint}
          disabled={disabled}
          onPress={onStart}
        />
      </View>
      {pageRows.map((row) => (
        <QuestionRow key={row.id} {...row} tint={tint} fontPx={fontPx} />
      ))}
      <PagerBar {...pages} label="questions" color={tint} onPageChange={setPage} />
    </SurfaceCard>
  );
}

interface QuestionRowProps extends ReviewRow {
  tint: string;
  fontPx: number;
}

function QuestionRow({ badge, question, notes, tint, fontPx }: QuestionRowProps) {
  const inkOf = useTintInk();
  const textOf = (px: number) => ({ fontSize: px, lineHeight: Math.ceil(px * 1.4) });
  return (
    <View className="flex-row items-start gap-2 border-t border-border py-2">
      <View
        className="min-w-8 items-center rounded-lg px-1.5 py-0.5"
        style={{ backgroundColor: withAlpha(tint, '1f') }}
      >
        <Text className="text-xs/5 font-bold" style={{ color: inkOf(tint) }}>
          {badge}
        </Text>
      </View>
      <View className="flex-1 gap-0.5">
        <Text numberOfLines={2} className="text-text" style={textOf(fontPx - 3)}>
          {question}
        </Text>
        <View className="flex-row flex-wrap gap-x-3">
          {notes.map(
            ({ text, tint: noteTint }) =>
              text !== '' && (
                <Text
                  key={text}
                  className="text-secondary"
                  style={[
                    textOf(Math.max(fontPx - 5, SMALLEST_PX)),
                    noteTint !== undefined && { color: inkOf(noteTint) },
                  ]}
                >
                  {text}
                </Text>
              ),
          )}
        </View>
      </View>
    </View>
  );
}
