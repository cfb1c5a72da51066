import { useState, type ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import type { RecallQuality, RevisionEntry } from '../../../api/shapes/study';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { LadderPills } from '../../../syllabus/LadderPills';
import { RecallButtons } from '../../../syllabus/RecallButtons';
import { RowCloseButton } from '../../../syllabus/RowCloseButton';
import { unitTitle } from '../../../syllabus/unitTitle';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { retainedWhen } from './scheduleDates';

const Book = featherIcon('book-open');
/** The least width of a title beside the buttons: enough for all but the longest words. */
const MIN_TITLE_WIDTH = 104;
/** The width that each letter of a title needs if the title has two lines. */
const LETTER_WIDTH = 4.2;

interface RowProps {
  entry: RevisionEntry;
  /** Another subtopic has the same title, perhaps in a chapter of the same name. */
  showsSubject: boolean;
  onOpen: (entry: RevisionEntry) => void;
  onRemove: (entry: RevisionEntry) => void;
}

interface RevisionRowProps extends RowProps {
  kind: 'due' | 'upcoming';
  /** For example "3d overdue" or "in 4d · 28 Dec", from `scheduleDates`. */
  when: { label: string; tint: string };
  /** A rating is in flight, of any entry. */
  isBusy: boolean;
  onRate: (entry: RevisionEntry, quality: RecallQuality) => void;
}

/** A subtopic on the ladder, with buttons to open its material and to rate how well it was remembered. */
export function RevisionRow(props: RevisionRowProps) {
  'use memo';
  const { entry, showsSubject, kind, when, isBusy, onOpen, onRemove, onRate } = props;
  const inkOf = useTintInk();
  const [isAsking, setAsking] = useState(false);
  const title = unitTitle(entry);

  return (
    <View className="gap-2 border-t border-border pt-1 pb-2">
      <RowFrame
        entry={entry}
        showsSubject={showsSubject}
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
          <RowCloseButton label={`Don't rate ${title}`} onPress={() => setAsking(false)} />
        ) : (
          <>
            <PillButton
              label="Revise"
              accessibilityLabel={`Revise ${title}`}
              onPress={() => onOpen(entry)}
            />
            <PillButton
              label="Done"
              accessibilityLabel={`Done: ${title}`}
              tint={tints.emerald}
              disabled={isBusy}
              onPress={() => setAsking(true)}
            />
            <RowCloseButton label={`Remove ${title}`} onPress={() => onRemove(entry)} />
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

/** A subtopic that has completed the ladder. */
export function RetainedRow(props: RowProps & { today: string }) {
  'use memo';
  const { entry, showsSubject, today, onOpen, onRemove } = props;
  const title = unitTitle(entry);
  return (
    <View className="border-t border-border pt-1 pb-2">
      <RowFrame
        entry={entry}
        showsSubject={showsSubject}
        detail={
          <Text className="text-xs/5 text-secondary">{`🏆 ${retainedWhen(entry, today)}`}</Text>
        }
      >
        <PillButton
          label="Study again"
          accessibilityLabel={`Study again: ${title}`}
          icon={Book}
          tint={tints.emerald}
          onPress={() => onOpen(entry)}
        />
        <RowCloseButton label={`Remove ${title}`} onPress={() => onRemove(entry)} />
      </RowFrame>
    </View>
  );
}

interface RowFrameProps extends Pick<RowProps, 'entry' | 'showsSubject'> {
  /** Shown under the title. */
  detail: ReactNode;
  /** The buttons, shown beside the title, or below a title that needs the whole row. */
  children: ReactNode;
}

function RowFrame({ entry, showsSubject, detail, children }: RowFrameProps) {
  const { fontScale } = useWindowDimensions();
  const title = unitTitle(entry);
  const titleBasis = Math.max(MIN_TITLE_WIDTH, title.length * LETTER_WIDTH) * fontScale;
  // The same width for a row that asks for a rating and has only a close button. That button could otherwise move up
  // beside the title, and the rating buttons would move under the finger that has just pressed "Done".
  const buttonsBasis = 88 + 70 * fontScale;
  return (
    <View>
      <View className="flex-row flex-wrap items-center gap-x-2">
        <View className="shrink grow" style={{ flexBasis: titleBasis }}>
          <Text className="text-sm/5 font-semibold text-text-strong">{title}</Text>
          <Text numberOfLines={showsSubject ? undefined : 1} className="text-xs/5 text-secondary">
            {joined([showsSubject ? entry.mainTopic : '', entry.topic].map(displayText), ' › ')}
          </Text>
        </View>
        <View
          className="ml-auto shrink flex-row items-center justify-end gap-1"
          style={{ flexBasis: buttonsBasis }}
        >
          {children}
        </View>
      </View>
      <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">{detail}</View>
    </View>
  );
}
