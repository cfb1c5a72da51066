/*
 * Draws one saved box as a card with its number, kind, buttons, place and content. The content is
 * built from the snapshot kept with the box, so the card itself requests nothing. The preview text
 * is handed to StudyBlockView for a block that can't be drawn.
 */
import { Text, View } from 'react-native';
import type { SavedBox } from '../../../../api/shapes/feed';
import { StudyBlockView } from '../../../../components/study/StudyBlockView';
import { savedSnapshotToBlock } from '../../../../share/blocks/shareBlocks';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { NumberBadge, TopicPath } from '../CardParts';
import { MarkButtons } from './MarkButtons';

/**
 * A kind missing here falls back to the box's blockType, and to "Saved" if that is empty. So a box
 * of kind trap reads "Exam trap", while an unlisted kind with blockType FACT reads "FACT".
 */
const KIND_LABELS = new Map<string, string>([
  ['block', 'Visual note'],
  ['mnemonic', 'Mnemonic'],
  ['trap', 'Exam trap'],
  ['comparison', 'Comparison'],
  ['topic', 'Chapter'],
]);

interface SavedBoxCardProps {
  box: SavedBox;
  /** From 1. */
  index: number;
  fontPx: number;
  onOpen?: (box: SavedBox) => void;
  onRemove: (box: SavedBox) => void;
}

/**
 * onOpen is wrapped only if it exists. A wrapper around undefined would make MarkButtons show a
 * button that does nothing.
 */
export function SavedBoxCard({ box, index, fontPx, onOpen, onRemove }: SavedBoxCardProps) {
  'use memo';
  const { kind, snapshot, blockType, mainTopic, topic, subTopic, preview } = box;
  return (
    <SurfaceCard level="sm" className="gap-2.5 px-3 pt-1 pb-3">
      <View className="-mb-2 flex-row items-center gap-2">
        <NumberBadge index={index} />
        <Text className="shrink rounded-full bg-surface2 px-2.5 py-0.5 text-[11px]/5 font-bold text-text uppercase">
          {KIND_LABELS.get(kind) ?? (blockType || 'Saved')}
        </Text>
        <MarkButtons
          removeLabel="Remove from saved"
          onOpen={onOpen && (() => onOpen(box))}
          onRemove={() => onRemove(box)}
        />
      </View>
      <TopicPath titles={[mainTopic, topic, subTopic]} />
      <StudyBlockView
        block={savedSnapshotToBlock(kind, snapshot)}
        fontPx={fontPx}
        otherwise={<Text className="text-[13px]/5 text-text">{preview}</Text>}
      />
    </SurfaceCard>
  );
}
