/*
 * Joins the ranked subjects, the stored pin and the session settings into a choice that can be
 * started. The subjects are narrowed to candidates, the pinned one is merged in, and one index
 * selects the subject that the heading, explanation, figures and buttons all refer to. Starting
 * goes through useFocusDeck, both for the subject and for a topic in TopicDrill, with the same
 * size and priority. Pinning writes to the stored setting, which changes the candidate list and
 * with it the default choice.
 */
import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useCreateTodoMutation } from '../../../api/todoApi';
import type { PerformerRow } from '../../../api/shapes/profile';
import { displayText } from '../../../core/displayText';
import { notDoneMessage, wasAborted } from '../../../core/requests/failureMessage';
import { featherIcon, Sparkles } from '../../../ui/icons';
import { PinIcon } from '../../../ui/PinIcon';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk } from '../../../ui/theme';
import type { ShowToast } from '../../../ui/Toast';
import { WideButton } from '../../../ui/WideButton';
import { FocusExplainer } from './FocusExplainer';
import {
  mergePinnedCandidate,
  pickFocusCandidates,
  pickTopicDrillCandidates,
  startLabel,
  type FocusCandidate,
} from './focusPicks';
import { PickFigures } from './PickFigures';
import { PickLine } from './PickChip';
import { SessionChoices } from './SessionChoices';
import { usePinnedSubject, useSessionSettings } from './studyPlanSettings';
import { TopicDrill } from './TopicDrill';
import { useFocusDeck } from './useFocusDeck';

const TodoIcon = featherIcon('plus-square');

/**
 * The selected subject: the pinned or first one until the user chooses another. A changed list resets
 * the choice.
 */
function useChosenSubject(subjects: FocusCandidate[], pinned: string) {
  // Names identify the subjects here and also serve as chip keys further down, so they need to be
  // unique within the list.
  const names = subjects.map(({ mainTopic }) => mainTopic);
  // Serves as a fingerprint of the pin and the order of names. As a string it compares by value,
  // while the names array is new on each render.
  const list = JSON.stringify([pinned, names]);
  // The index of -1 means that the user has chosen nothing yet.
  const [choice, setChoice] = useState({ list, index: -1 });
  // An absent pin gives -1 from indexOf, which becomes 0. With History and Polity listed, a pin on
  // Polity gives 1, and no pin gives 0.
  const defaultIndex = Math.max(0, names.indexOf(pinned));
  // A choice counts only for the list it was made on, as the same index could mean another subject
  // in a new one. Comparing during render makes an effect to reset the state needless, and no
  // render shows the outdated choice.
  const index = choice.list === list && choice.index >= 0 ? choice.index : defaultIndex;
  return { index, choose: (next: number) => setChoice({ list, index: next }) };
}

interface SubjectHeadingProps {
  subject: FocusCandidate;
  isPinned: boolean;
  onPin: () => void;
}

function SubjectHeading({ subject, isPinned, onPin }: SubjectHeadingProps) {
  const amber = useTintInk()(tints.amber);
  return (
    <View className="flex-row items-start gap-2">
      <View className="flex-1">
        <Text accessibilityRole="header" className="text-lg/7 font-bold text-text-strong">
          {displayText(subject.mainTopic)}
        </Text>
        <Text className="text-xs/5 text-secondary italic">{subject.reason}</Text>
      </View>
      <Tappable
        selected={isPinned}
        className="min-h-11 min-w-11 flex-row items-center justify-center gap-1.5 rounded-full border border-border px-3 active:opacity-60"
        vibrates
        onPress={onPin}
      >
        <PinIcon isPinned={isPinned} size={15} tint={tints.amber} />
        <Text className="text-xs/5 font-bold text-text" style={isPinned && { color: amber }}>
          {isPinned ? 'Pinned' : 'Pin'}
        </Text>
      </Tappable>
    </View>
  );
}

interface FocusPickerProps {
  subjects: PerformerRow[];
  topics: PerformerRow[];
  /** The exam's name, as stored with tasks. */
  exam: string;
  showToast: ShowToast;
  /** Shown while there are no subjects to choose from. */
  children: ReactNode;
}

/** Chooses a subject or topic, and starts a session on it. */
export function FocusPicker({ subjects, topics, exam, showToast, children }: FocusPickerProps) {
  const [pinned, setPinned] = usePinnedSubject();
  const session = useSessionSettings();
  const { start, running } = useFocusDeck(showToast);
  const [createTodo, { isLoading: isAdding }] = useCreateTodoMutation();
  // Merged from the full list as well as the picks, so that a pinned subject can appear even if it
  // isn't among the picks.
  const candidates = mergePinnedCandidate(subjects, pickFocusCandidates(subjects), pinned);
  const { index, choose } = useChosenSubject(candidates, pinned);
  const subject = candidates[index];
  // Comes after all the hooks, because React needs them to be called in the same order on each
  // render. With no candidates, index is 0 and the subject is undefined.
  if (!subject) return children;
  const { mainTopic, reason } = subject;
  const isPinned = mainTopic === pinned;

  function togglePin() {
    // An empty string clears the pin. Either way the list's fingerprint changes, so the choice
    // resets: after pinning it falls on the subject just pinned.
    setPinned(isPinned ? '' : mainTopic);
    showToast(
      isPinned ? 'Unpinned subject' : "Pinned — we'll list this subject first when possible.",
    );
  }

  async function addTodo() {
    const text = `Practice (Study plan): ${displayText(mainTopic)}`;
    // The mutation reports a failure in its result instead of throwing, so the error is read from
    // there. An aborted request shows no toast at all.
    const { error } = await createTodo({ text, exam, priority: 'high' });
    if (!error) showToast('Added to your to-do list');
    else if (!wasAborted(error)) showToast(notDoneMessage(error, 'Could not add to-do'), 'error');
  }

  return (
    <>
      {candidates.length > 1 && (
        <PickLine
          label="Subjects"
          tint={tints.indigo}
          chips={candidates.map(({ mainTopic: name }) => ({
            key: name,
            title: displayText(name),
            icon: name === pinned && <PinIcon isPinned size={13} tint={tints.amber} />,
          }))}
          selected={index}
          onSelect={choose}
        />
      )}
      <SubjectHeading subject={subject} isPinned={isPinned} onPin={togglePin} />
      <FocusExplainer reason={reason} priority={session.priority} />
      <PickFigures row={subject} />
      <SessionChoices {...session} />
      <View className="gap-2">
        <WideButton
          icon={Sparkles}
          label={startLabel(subject, session.size, 'focus')}
          isFilled
          busy={running === 'focus'}
          onPress={() => start(mainTopic, null, session.size, session.priority)}
        />
        <WideButton
          icon={TodoIcon}
          label="Add to-do"
          busy={isAdding}
          onPress={() => void addTodo()}
        />
      </View>
      <TopicDrill
        topics={pickTopicDrillCandidates(topics)}
        sessionSize={session.size}
        running={running}
        onStart={(ofSubject, topic) => start(ofSubject, topic, session.size, session.priority)}
      />
    </>
  );
}
