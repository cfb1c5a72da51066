/*
 * Sums up a material above its page: how long it takes to read, how much has been read, and jumps
 * to the visual notes and study aids. The counts come from the material itself, the percentage
 * from the progress store. Only the small components that show the percentage subscribe to it, so
 * the counting part doesn't depend on scrolling. The progress bar is exported separately and uses
 * the same `percentOf`, so both show one number.
 */
import { useMemo, type RefObject } from 'react';
import { Text, View } from 'react-native';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { pluralize } from '../../../core/pluralize';
import { listOf } from '../../../core/fields';
import { formatCount } from '../../../core/formatNumber';
import { Tappable } from '../../../ui/Tappable';
import { studyAidsOf, type OpenMaterial } from './openMaterial';
import { percentOf, useProgress, type ProgressStore } from './useReadingPosition';

const WORDS_PER_MINUTE = 150;

interface MaterialInfoProps {
  open: OpenMaterial;
  progress: ProgressStore;
  isHighlighting: boolean;
  reader: RefObject<ReaderHandle | null>;
}

/** Reading time and progress, and links to the sections below the text. */
export function MaterialInfo({ open, progress, isHighlighting, reader }: MaterialInfoProps) {
  const { text, material } = open;
  // `filter(Boolean)` drops the empty pieces that leading or trailing spaces leave; an empty text
  // would otherwise count as one word.
  const words = useMemo(() => text.split(/\s+/).filter(Boolean).length, [text]);
  // Rounded up: 150 words take 1 minute, 151 take 2.
  const minutes = Math.max(1, Math.ceil(words / WORDS_PER_MINUTE));
  const blocks = listOf(material.blocks).length;
  const aids = studyAidsOf(material).length;
  const notesLabel = pluralize(blocks, 'visual note');
  const aidsLabel = pluralize(aids, 'study aid');
  // A jump is offered only to a section with something above it. With no words, 2 blocks and 3
  // aids, the blocks open the page and are just named, while the aids get a jump; with 3 aids
  // alone there is none.
  return (
    <View className="flex-row flex-wrap items-center gap-x-3 px-4 py-2">
      {words > 0 ? (
        <Note text={`${formatCount(words, 'word')} · ~${minutes} min`} />
      ) : (
        // The page begins with them.
        <Note text={blocks ? `🧱 ${notesLabel}` : `✦ ${aidsLabel}`} />
      )}
      <ReadNote progress={progress} />
      {words > 0 && blocks > 0 && (
        <Jump
          text={`🧱 ${notesLabel} ↓`}
          label={notesLabel}
          onPress={() => reader.current?.scrollToSection('blocks')}
        />
      )}
      {words + blocks > 0 && aids > 0 && (
        <Jump
          text={`✦ ${aidsLabel} ↓`}
          label={aidsLabel}
          onPress={() => reader.current?.scrollToSection('aids')}
        />
      )}
      {words > 0 && isHighlighting && <Note text="select text to highlight" />}
    </View>
  );
}

const Note = ({ text }: { text: string }) => (
  <Text className="text-xs/6 text-secondary tabular-nums">{text}</Text>
);

function ReadNote({ progress }: { progress: ProgressStore }) {
  const percent = useProgress(progress, percentOf);
  // At 0 this gives false, which renders nothing.
  return percent > 0 && <Note text={`${percent}% read`} />;
}

/**
 * `label` carries the wording without the symbol and the arrow that `text` adds.
 */
function Jump({ text, label, onPress }: { text: string; label: string; onPress: () => void }) {
  return (
    <Tappable
      label={label}
      // A full-size touch target in a low line.
      className="-my-2.5 min-h-11 justify-center active:opacity-60"
      onPress={onPress}
    >
      <Text className="text-xs/6 font-semibold text-accent">{text}</Text>
    </Tappable>
  );
}

export function ReadBar({ progress }: { progress: ProgressStore }) {
  const percent = useProgress(progress, percentOf);
  return (
    <View
      role="progressbar"
      aria-label="Read"
      aria-valuenow={percent}
      aria-valuemin={0}
      aria-valuemax={100}
      className="h-[3px] bg-surface2"
    >
      <View className="h-full bg-accent" style={{ width: `${percent}%` }} />
    </View>
  );
}
