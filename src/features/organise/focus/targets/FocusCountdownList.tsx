/*
 * Shows the user's countdown targets as cards and handles adding, editing and deleting them. One
 * clock drives the order, the count of ended targets and the cards. The list holds a single editor
 * at a time, drawn in place of the card it edits, or below the cards when its target isn't among
 * them. Deleting goes through a confirmation, then the request, then a wait for the list to be
 * read again.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useDeleteCountdownMutation } from '../../../../api/focusApi';
import type { FocusCountdown } from '../../../../api/shapes/organisers';
import { useAwaitRefetch } from '../../../../api/useAwaitRefetch';
import { dialog } from '../../../../core/dialog';
import { recordsOf } from '../../../../core/fields';
import { notDoneMessage } from '../../../../core/requests/failureMessage';
import { useClockValue, useClock, useRunningClock } from '../../../../core/useClock';
import { callAttention } from '../../../../organisers/callAttention';
import { featherIcon, Hourglass } from '../../../../ui/icons';
import { useThemeColors } from '../../../../ui/theme';
import type { ShowToast } from '../../../../ui/Toast';
import { WideButton } from '../../../../ui/WideButton';
import { TargetCard } from './TargetCard';
import { TargetEditor } from './TargetEditor';
import { inOrder, isOver } from './targets';
import { useEndedTargets } from './useEndedTargets';

const Plus = featherIcon('plus');
const idOf = ({ _id }: FocusCountdown) => _id;

interface FocusCountdownListProps {
  countdowns: FocusCountdown[] | undefined;
  showToast: ShowToast;
}

/** Countdowns to the user's own targets. */
export function FocusCountdownList({ countdowns, showToast }: FocusCountdownListProps) {
  const targets = recordsOf(countdowns);
  // Null means no editor is open, while an object whose target is null means the editor for a new
  // countdown. The two must stay distinct.
  const [edited, setEdited] = useState<{ target: FocusCountdown | null } | null>(null);
  const [remove] = useDeleteCountdownMutation();
  const untilRead = useAwaitRefetch();
  const { muted } = useThemeColors();

  const clock = useClock();
  // The order is kept as one string of joined ids because strings compare by content: it stays
  // equal from tick to tick until two targets swap places. An array built at each tick would
  // differ every time.
  const order = useClockValue(clock, (now) => inOrder(targets, now).map(idOf).join());
  const endedCount = useClockValue(
    clock,
    (now) => targets.filter((target) => isOver(target, now)).length,
  );
  // Ticks once a second only while some target isn't over. With no targets, 0 < 0 is false, so the
  // clock isn't run for an empty list either.
  useRunningClock(clock, endedCount < targets.length, 1000);
  // A target without a label is announced as "Countdown reached its target!", without quotes.
  useEndedTargets(targets, clock, ({ label }) => {
    callAttention();
    showToast(`⏳ ${label ? `"${label}"` : 'Countdown'} reached its target!`);
  });

  // The request reports failure in its result, so a failed delete shows a toast and skips the
  // wait. After a success, the promise stays open until the countdowns have been read again.
  async function removeTarget(id: string) {
    const { error } = await remove(id);
    if (error) showToast(notDoneMessage(error, "Couldn't delete — please retry"), 'error');
    else await untilRead('getCountdowns');
  }
  const confirmRemoval = ({ _id: id, label }: FocusCountdown) =>
    dialog.confirm({
      title: 'Delete countdown?',
      message: `This permanently removes ${label ? `"${label}"` : 'this countdown'}. This can't be undone.`,
      confirmLabel: 'Delete',
      variant: 'danger',
      icon: 'trash-2',
      onConfirm: () => removeTarget(id),
    });

  // Opens in place of the edited target: above a long list, it would be out of view.
  const editor = edited && (
    <TargetEditor
      key={edited.target?._id ?? 'new'}
      target={edited.target}
      showToast={showToast}
      // A late answer must not close an editor that was opened meanwhile.
      onClose={() => setEdited((held) => (held === edited ? null : held))}
    />
  );

  // The editor is placed by one of two conditions that exclude each other. If its target leaves
  // the list during an edit, it moves below the cards instead of vanishing.
  return (
    <View className="gap-3">
      {!targets.length && !edited && (
        <View className="items-center gap-2 py-6">
          <Hourglass size={28} color={muted} />
          <Text className="text-center text-sm/6 text-secondary">
            No countdowns yet. Add a target to start the clock.
          </Text>
        </View>
      )}
      {order.split(',').map((id) => {
        // Splitting an empty order still gives one empty id. It matches no target and is skipped
        // by the check below.
        const target = targets.find(({ _id }) => _id === id);
        if (!target) return null;
        // The editor brings its own key, so it is remounted when another target is edited and
        // starts from that target's values.
        if (id === edited?.target?._id) return editor;
        return (
          <TargetCard
            key={id}
            target={target}
            clock={clock}
            onEdit={() => setEdited({ target })}
            onDelete={() => confirmRemoval(target)}
          />
        );
      })}
      {!targets.some(({ _id }) => _id === edited?.target?._id) && editor}
      {!edited && (
        <WideButton
          label="Add countdown"
          icon={Plus}
          isOutlined
          onPress={() => setEdited({ target: null })}
        />
      )}
    </View>
  );
}
