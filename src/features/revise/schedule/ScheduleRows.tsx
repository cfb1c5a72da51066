import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { RecallQuality, RevisionEntry } from '../../../api/shapes/study';
import { LadderPills } from '../../../syllabus/LadderPills';
import { RecallButtons } from '../../../syllabus/RecallButtons';
import { RowCross } from '../../../syllabus/RowCross';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { shortDate } from './scheduleDates';

const Book = featherIcon('book-open');
const Tick = featherIcon('check');

interface RowProps {
  entry: RevisionEntry;
  onOpen: (entry: RevisionEntry) => void;
  onRemove: (entry: RevisionEntry) => void;
}

export interface RevisionRowProps extends RowProps {
  kind: 'due' | 'upcoming';
  /** "3d overdue", "in 4d · 28 Dec": with its colour, from scheduleDates.ts. */
  when: { label: string; tint: string };
  /** Its rating is being recorded. */
  isBusy: boolean;
  onRate: (entry: RevisionEntry, quality: RecallQuality) => void;
}

const titleOf = ({ subTopic, topic }: RevisionEntry) => subTopic || topic;

/** A subtopic on the ladder: its material, and how well it was remembered. */
export function RevisionRow(props: RevisionRowProps) {
  'use memo';
  const { entry, kind, when, isBusy, onOpen, onRemove, onRate } = props;
  const inkOf = useTintInk();
  const [isAsking, setAsking] = useState(false);
  const title = titleOf(entry);

  return (
    <View className="gap-2 py-2">
      <RowFrame
        entry={entry}
        isNarrow={isAsking}
        detail={
          <>
            <LadderPills stage={entry.stage} color={kind === 'due' ? tints.rose : tints.indigo} />
            <View
              className="rounded-full px-2"
              style={{ backgroundColor: withAlpha(when.tint, '1a') }}
            >
              <Text className="text-[11px]/4 font-semibold" style={{ color: inkOf(when.tint) }}>
                {when.label}
              </Text>
            </View>
          </>
        }
      >
        {isAsking ? (
          <RowCross label={`Don't rate ${title}`} onPress={() => setAsking(false)} />
        ) : (
          <>
            <PillButton
              label="Revise"
              accessibilityLabel={`Revise ${title}`}
              icon={Book}
              onPress={() => onOpen(entry)}
            />
            <PillButton
              label="Done"
              accessibilityLabel={`Done: ${title}`}
              icon={Tick}
              tint={tints.emerald}
              disabled={isBusy}
              onPress={() => setAsking(true)}
            />
            <RowCross label={`Remove ${title}`} onPress={() => onRemove(entry)} />
          </>
        )}
      </RowFrame>
      {isAsking && (
        <RecallButtons
          disabled={isBusy}
          onRate={(quality) => {
            setAsking(false);
            onRate(entry, quality);
          }}
        />
      )}
    </View>
  );
}

/** A subtopic whose ladder is done. */
export function RetainedRow({ entry, onOpen, onRemove }: RowProps) {
  'use memo';
  const { completedAt } = entry;
  const title = titleOf(entry);
  return (
    <View className="py-2">
      <RowFrame
        entry={entry}
        detail={
          <Text className="text-xs/5 text-secondary">{`🏆 retained ${completedAt ? shortDate(completedAt) : ''}`}</Text>
        }
      >
        <PillButton
          label="Study again"
          accessibilityLabel={`Study again: ${title}`}
          icon={Book}
          tint={tints.emerald}
          onPress={() => onOpen(entry)}
        />
        <RowCross label={`Remove ${title}`} onPress={() => onRemove(entry)} />
      </RowFrame>
    </View>
  );
}

interface RowFrameProps {
  entry: RevisionEntry;
  /** Its only button is a cross, which always has room beside the texts. */
  isNarrow?: boolean;
  /** Under the title. */
  detail: ReactNode;
  /** The buttons: beside the texts, or below them on a narrow screen. */
  children: ReactNode;
}

function RowFrame({ entry, isNarrow, detail, children }: RowFrameProps) {
  return (
    <View className="flex-row flex-wrap items-center gap-x-3">
      <View className={`shrink grow gap-1 ${isNarrow ? 'basis-32' : 'basis-60'}`}>
        <Text numberOfLines={1} className="text-sm/6 font-semibold text-text-strong">
          {titleOf(entry)}
          <Text className="text-xs/6 font-normal text-secondary"> · {entry.topic}</Text>
        </Text>
        <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">{detail}</View>
      </View>
      <View className="ml-auto shrink flex-row items-center gap-1.5">{children}</View>
    </View>
  );
}
