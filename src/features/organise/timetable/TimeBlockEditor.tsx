/*
 * Shows a bottom sheet for adding or editing one block of a timetable. blockAtOpening builds the
 * starting values, useDraft holds them as the form's words, and each field writes a partial change
 * back. Duration, overlap and the resulting fault are worked out again from the draft on each
 * render, so the message and the save button follow every edit. Saving runs from the button
 * through submit into the draft's save, which calls onSave and is given untilListed to wait for.
 */
import { type ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { NewTimeBlock, TimeBlock } from '../../../api/shapes/organisers';
import { listOf } from '../../../core/fields';
import { useDraft, type Saving } from '../../../core/useDraft';
import { withoutLoneSurrogates } from '../../../core/withoutLoneSurrogates';
import { BottomSheet } from '../../../ui/BottomSheet';
import { FilterChip } from '../../../ui/FilterSheet';
import { Icon } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { PillButton } from '../../../ui/PillButton';
import { Tappable } from '../../../ui/Tappable';
import { TextField } from '../../../ui/TextField';
import { tints, useTintInk } from '../../../ui/theme';
import { Toast, type ShownToast, type ShowToast } from '../../../ui/Toast';
import { CancelButton } from '../../../ui/CancelButton';
import { WideButton } from '../../../ui/WideButton';
import {
  ALL_DAYS,
  BLOCK_CATEGORIES,
  BLOCK_COLORS,
  findOverlap,
  lastsIntoNextDay,
  overlapText,
  STATE_COLORS,
  WEEK_DAYS,
  durationLabel,
} from './blocks';
import { startedAt } from './dayPlan';
import { TimeWheelField } from './TimeWheelField';

/**
 * Shortcuts that replace the whole choice of days. The slices rely on ALL_DAYS running from Monday
 * to Sunday: the first five entries are the weekdays, the rest the weekend. Another order there
 * would silently change what these buttons pick.
 */
const DAY_CHOICES = [
  { label: 'All days', days: ALL_DAYS },
  { label: 'Weekdays', days: ALL_DAYS.slice(0, 5) },
  { label: 'Weekends', days: ALL_DAYS.slice(5) },
];

/**
 * Times proposed for a new block. Either may be missing or empty, and blockAtOpening then falls
 * back to its fixed default for that one.
 */
export type Prefill = Partial<Pick<TimeBlock, 'startTime' | 'endTime'>>;

/**
 * The block as it will be sent, plus one flag that matters only while the form is open. The flag
 * is split off before saving, so it never reaches onSave.
 */
interface BlockDraft extends NewTimeBlock {
  /** An end that was chosen stays when the start is changed. */
  isEndChosen: boolean;
}

/**
 * Takes each value from the existing block first, then from the prefill, then from a default. The
 * times use || so that an empty string also falls through, while the title uses ?? and may stay
 * empty. With no block and a prefill of 09:00 to 10:00 the form opens on those times; with an
 * empty prefill it opens on 06:00 to 07:00. An existing block counts as having a chosen end, so
 * moving its start leaves the end alone.
 */
const blockAtOpening = (existing: TimeBlock | null, prefill: Prefill): BlockDraft => ({
  title: existing?.title ?? '',
  startTime: existing?.startTime || prefill.startTime || '06:00',
  endTime: existing?.endTime || prefill.endTime || '07:00',
  color: existing?.color ?? 'blue',
  category: existing?.category ?? 'other',
  days: existing ? listOf(existing.days) : ALL_DAYS,
  isEndChosen: existing !== null,
});

interface TimeBlockEditorProps {
  /** Null for a new block. */
  existing: TimeBlock | null;
  /**
   * The blocks that the draft is compared with for overlaps; startedAt gets them too when it fits
   * a new start.
   */
  blocks: TimeBlock[];
  /**
   * Matters for a new block, or where the existing one has an empty time.
   */
  prefill: Prefill;
  /**
   * Drawn inside the sheet, so messages stay visible while it is open.
   */
  toast: ShownToast | null;
  showToast: ShowToast;
  /**
   * Gets the block with its title already trimmed. Its result goes straight to the draft's save.
   */
  onSave: (block: NewTimeBlock) => Saving;
  /** Resolves once a saved block is in the list. */
  untilListed: () => Promise<void>;
  /**
   * Handed to useDraft rather than called here; the sheet and its buttons use the close that
   * useDraft gives back.
   */
  onClose: () => void;
}

/**
 * Renders the form and keeps no state of its own: everything that can be edited lives in the
 * draft, and the rest is derived from it and the props.
 */
export function TimeBlockEditor(props: TimeBlockEditorProps) {
  const { existing, blocks, prefill, toast, showToast, onSave, untilListed, onClose } = props;
  // Rebuilt from the props on each render, so it doesn't follow the edits. It seeds the draft and
  // is also the base for startedAt when the start of a new block moves, with just the days taken
  // from the draft.
  const opened = blockAtOpening(existing, prefill);
  // The rest pattern leaves block without isEndChosen, in the shape that onSave takes. The draft's
  // key holds the id of an existing block, while new blocks share the key with no id.
  const {
    words: { isEndChosen, ...block },
    write: change,
    isSaving,
    close,
    save,
  } = useDraft(`block ${existing?._id ?? ''}`, opened, {
    // The title is the one field that is typed; the others are picked by tapping or turning.
    textOf: ({ title }) => title,
    isEdit: existing !== null,
    onClose,
  });
  // The hook returns a function that turns a tint into an ink, used at once here because the fault
  // line needs a single colour.
  const red = useTintInk()(STATE_COLORS.missed);
  const { days } = block;
  // Empty when start and end are equal. That one value both hides the duration line and raises the
  // first fault below.
  const length = durationLabel(block);
  // The id is passed along so that a block being edited isn't reported as overlapping with itself.
  const overlap = findOverlap(block, blocks, existing?._id);
  // Equal times come first, since a block without length has no useful overlap to report. The save
  // button compares with undefined, so a valid draft must end up as exactly that, not as null or
  // an empty string.
  const fault = !length
    ? 'Start and end are the same time'
    : overlap && overlapText('Overlaps with', overlap);
  // Used twice: as the sheet's title and as the visible header.
  const heading = existing ? 'Edit Block' : 'Add Time Block';

  // Sends the draft with a cleaned title and reports the outcome. The button that calls it is
  // disabled while the trimmed title is empty or a fault stands, so neither is checked again here.
  async function submit() {
    // Trimmed first, so "  Gym " is saved as "Gym". The draft itself keeps the text as typed.
    const title = withoutLoneSurrogates(block.title.trim());
    const isSaved = await save(() => onSave({ ...block, title }), {
      refusedText: 'Failed to save block',
      // Failures are shown as error toasts; the success message below is sent without that kind.
      tell: (message) => showToast(message, 'error'),
      until: untilListed,
    });
    // Reached after save has settled, and skipped when it reports no success, so a refusal is not
    // followed by a success message.
    if (isSaved) showToast(existing ? 'Block updated' : 'Block added');
  }

  return (
    <BottomSheet visible title={heading} maxHeight="92%" onClose={close} onTapBeside={() => {}}>
      <View className="flex-row items-center py-1.5 pl-5">
        <Text accessibilityRole="header" className="flex-1 text-lg/7 font-bold text-text-strong">
          {heading}
        </Text>
        <IconButton icon="x" label="Close" disabled={isSaving} onPress={close} />
      </View>
      <ScrollView
        className="shrink"
        contentContainerClassName="gap-5 px-5 pb-4"
        keyboardShouldPersistTaps="handled"
      >
        <TextField
          label="Activity Name"
          placeholder="e.g. Gym, Study, Breakfast…"
          autoFocus
          // Locked during a save: the sheet closes after it, and what was typed meanwhile would be lost.
          editable={!isSaving}
          value={block.title}
          onChangeText={(title) => change({ title })}
        />
        <Section title="Time">
          <View className="flex-row gap-3">
            <TimeWheelField
              label="Start"
              value={block.startTime}
              onChange={(startTime) =>
                change(
                  // From the proposed times: a turning wheel passes starts at which the block would be shorter.
                  isEndChosen
                    ? { startTime }
                    : startedAt(startTime, { ...opened, days: block.days }, blocks),
                )
              }
            />
            <TimeWheelField
              label="End"
              value={block.endTime}
              onChange={(endTime) => change({ endTime, isEndChosen: true })}
            />
          </View>
          {length !== '' && (
            <Text accessibilityLiveRegion="polite" className="pt-1 text-sm/6 text-secondary">
              {`Duration: ${length}${lastsIntoNextDay(block) ? ', until the next day' : ''}`}
            </Text>
          )}
          {fault && (
            <View
              role="alert"
              accessibilityLiveRegion="assertive"
              collapsable={false}
              className="flex-row items-start gap-1.5 pt-1"
            >
              <View className="pt-1">
                <Icon name="alert-circle" size={14} color={red} />
              </View>
              <Text className="shrink text-sm/6 font-semibold" style={{ color: red }}>
                {fault}
              </Text>
            </View>
          )}
        </Section>
        <Section title="Category">
          <View className="flex-row flex-wrap gap-2">
            {BLOCK_CATEGORIES.map(({ id, label, emoji }) => (
              <FilterChip
                key={id}
                label={`${emoji} ${label.split(' ')[0]}`}
                accessibilityLabel={label}
                tint={tints.blue}
                active={id === block.category}
                onPress={() => change({ category: id })}
              />
            ))}
          </View>
        </Section>
        <Section title="Color">
          <View className="flex-row flex-wrap">
            {BLOCK_COLORS.map(({ id, color }) => {
              // Compares ids, not colour values; the id is also what the draft stores.
              const isChosen = id === block.color;
              return (
                <Tappable
                  key={id}
                  label={id}
                  selected={isChosen}
                  className="size-11 items-center justify-center"
                  onPress={() => change({ color: id })}
                >
                  <View
                    className={`size-8 rounded-full ${isChosen ? 'scale-110 border-3 border-text-strong' : 'opacity-60'}`}
                    style={{ backgroundColor: color }}
                  />
                </Tappable>
              );
            })}
          </View>
        </Section>
        <Section title="Repeat on days">
          <View className="-mx-0.5 flex-row">
            {WEEK_DAYS.map(({ id, short, long }) => {
              // Decides both the look and what a tap does: a chosen day is filtered out, another
              // is appended. The list is therefore in the order of tapping, so don't read it as
              // week order.
              const isChosen = days.includes(id);
              return (
                <Tappable
                  key={id}
                  label={long}
                  selected={isChosen}
                  className={`mx-0.5 min-h-11 flex-1 items-center justify-center rounded-xl border ${isChosen ? 'border-blue-600 bg-blue-600' : 'border-border bg-bg'}`}
                  onPress={() =>
                    change({ days: isChosen ? days.filter((day) => day !== id) : [...days, id] })
                  }
                >
                  <Text
                    numberOfLines={1}
                    maxFontSizeMultiplier={1}
                    className={`text-xs font-bold ${isChosen ? 'text-white' : 'text-secondary'}`}
                  >
                    {short}
                  </Text>
                </Tappable>
              );
            })}
          </View>
          <View className="flex-row flex-wrap gap-2">
            {DAY_CHOICES.map((choice) => (
              <PillButton
                key={choice.label}
                label={choice.label}
                tint={tints.blue}
                onPress={() => change({ days: choice.days })}
              />
            ))}
          </View>
        </Section>
      </ScrollView>
      <View className="flex-row gap-2.5 border-t border-border px-5 pt-3">
        <CancelButton isSaving={isSaving} onPress={close} />
        <WideButton
          label={existing ? 'Save Changes' : 'Add Block'}
          tint={tints.blue}
          isFilled
          className="flex-1"
          busy={isSaving}
          disabled={!block.title.trim() || fault !== undefined}
          onPress={() => void submit()}
        />
      </View>
      {/* The sheet covers the screen's own toast. */}
      <Toast toast={toast} bottom={80} />
    </BottomSheet>
  );
}

/**
 * Groups a caption with its controls and gives the group the same name for screen readers.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View role="group" aria-label={title} className="gap-1.5">
    <Text className="text-xs font-semibold text-secondary uppercase">{title}</Text>
    {children}
  </View>
);
