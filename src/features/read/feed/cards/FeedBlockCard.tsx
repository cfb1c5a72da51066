/*
 * Draws one block of visual notes in the common card frame. The badge names the kind of block, the
 * subtopic stands above the block if there is one, and the folded chapter panel follows. The
 * drawing itself is left to `StudyBlockView`, so this code just picks the label and the
 * surroundings.
 */
import { Text, View } from 'react-native';
import type { BlockKind, StudyBlock } from '../../../../api/shapes/blocks';
import { StudyBlockView } from '../../../../components/study/StudyBlockView';
import { DrawnIcon } from '../../../../ui/icons';
import { useThemeColors } from '../../../../ui/theme';
import type { CardProps } from './cardProps';
import { ChapterContextPanel } from './ChapterContextPanel';
import { FeedCardShell, KindBadge } from './FeedCardShell';
import { displayText } from '../../../../core/displayText';

/**
 * Three closed subpaths: a triangle, a square with sides of 6.5 and a circle with a radius of
 * 3.75.
 */
const SHAPES =
  'M8.5 3 13 10.5H4ZM4 14.5h6.5V21H4ZM17.5 21.5a3.75 3.75 0 1 0 0-7.5 3.75 3.75 0 0 0 0 7.5Z';

/** Null for kinds that have no card of their own. */
const LABELS: Record<BlockKind, string | null> = {
  TABLE: 'Table',
  TREE: 'Hierarchy',
  FLOWCHART: 'Process',
  TIMELINE: 'Timeline',
  CHART: 'Chart',
  MINDMAP: 'Mind map',
  DIAGRAM: 'Diagram',
  IMAGE: 'Figure',
  FORMULA: 'Formula',
  DEFINITION: 'Definition',
  EXAMPLE: 'Worked example',
  FACT: 'Key fact',
  SUMMARY: 'In short',
  HEADING: null,
  PARAGRAPH: null,
  LIST: null,
  QUESTION: null,
};

/** One box of a chapter's visual notes. */
export function FeedBlockCard({ item, actions, fontPx, onOpen }: CardProps<'block'>) {
  const { muted } = useThemeColors();
  // The cast adds undefined to the type, so that the compiler insists on handling a missing block.
  // The badge then says 'Visual note', as it does for a kind whose label is null, such as
  // `PARAGRAPH`, or for one that `LABELS` doesn't contain.
  const block = item.payload.block as StudyBlock | undefined;
  return (
    <FeedCardShell
      item={item}
      badge={
        <KindBadge
          icon={<DrawnIcon path={SHAPES} size={14} color={muted} />}
          label={(block && LABELS[block.type]) ?? 'Visual note'}
        />
      }
      actions={actions}
      onOpen={onOpen}
    >
      <View className="gap-2">
        {!!item.subTopic && (
          <Text className="text-[11px]/5 font-bold text-secondary uppercase">
            {displayText(item.subTopic)}
          </Text>
        )}
        <StudyBlockView block={block} fontPx={fontPx} />
      </View>
      <ChapterContextPanel isFolded context={item.context} onOpen={onOpen} fontPx={fontPx} />
    </FeedCardShell>
  );
}
