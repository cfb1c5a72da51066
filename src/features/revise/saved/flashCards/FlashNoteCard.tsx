/*
 * Draws one saved flash card: its concept, its answer or self-test, and the user's note with an
 * editor. What the user has opened, revealed or typed is kept in the `states` map under the card's
 * id, so it outlasts the card being unmounted by scrolling or filtering. Typing goes through
 * `write`, which updates that state, the stored draft and the screen's record of unsaved notes
 * together. Removing the card and saving the note are left to the callbacks in the props.
 */
import { View } from 'react-native';
import { displayText } from '../../../../core/displayText';
import { textOf } from '../../../../core/fields';
import { saveDraft, openDraft } from '../../../../core/drafts';
import { currentUserId } from '../../../../core/session/session';
import { confirmDiscard } from '../../../../core/confirmDiscard';
import { answerOf } from '../../../../questions/flashCards';
import { IconButton } from '../../../../ui/IconButton';
import { Brain, StickyNote } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../../ui/theme';
import { ExamPill, NumberBadge, TopicPath } from '../CardParts';
import { itemIdOf, type BookmarkEntry } from '../useBookmarkedRows';
import { useRowState, type RowStates } from '../useRowState';
import { AnswerArea, RecallArea } from './AnswerArea';
import { cardOf, placeOf } from './flashNotes';
import { CardText, Labelled } from './Labelled';
import { NoteArea } from './NoteArea';

export interface CardState {
  /**
   * Counts only while `recall` is null: during a self-test, `RecallArea` takes the place of
   * `AnswerArea`.
   */
  isAnswerShown: boolean;
  /** The step of the self-test; null without one. */
  recall: 'asked' | 'revealed' | 'known' | null;
  /** The edited note; null while it isn't edited. */
  draft: string | null;
}

/** The `formKey` of the note's draft in `core/drafts`. */
export const flashNoteFormKey = (id: string): string => `flashNote ${id}`;

/**
 * A card without an entry in `states` starts with its answer open and nothing being edited.
 */
const START: CardState = { isAnswerShown: true, recall: null, draft: null };

export interface FlashNoteCardProps {
  entry: BookmarkEntry;
  /** From 1. */
  index: number;
  /**
   * One map for all cards of the list, owned by the screen and keyed by `itemIdOf`.
   */
  states: RowStates<CardState>;
  /**
   * False locks only the bin; the note and the self-test stay usable.
   */
  canRemove: boolean;
  onRemove: (entry: BookmarkEntry) => void;
  /** Resolves to false if the note couldn't be saved. */
  onSaveNote: (entry: BookmarkEntry, note: string) => Promise<boolean>;
  /** Reports whether the note has unsaved text. */
  onUnsaved: (id: string, isUnsaved: boolean) => void;
}

/** A saved flash card, with a self-test and the user's own note. */
export function FlashNoteCard({
  entry,
  index,
  states,
  canRemove,
  onRemove,
  onSaveNote,
  onUnsaved,
}: FlashNoteCardProps) {
  'use memo'; // The list can have hundreds of cards, and each key in its search renders it.
  const id = itemIdOf(entry);
  const [{ isAnswerShown, recall, draft }, change] = useRowState(states, id, START);
  const inkOf = useTintInk();
  const card = cardOf(entry);
  const concept = displayText(card.concept);
  const answer = answerOf(card);
  const exam = displayText(card.exam);
  const note = textOf(entry.note);
  const { mainTopic, topic, subTopic } = placeOf(entry);

  // Outer spaces don't count: with the note 'Bills', the draft ' Bills ' is not unsaved. Null
  // means that nothing is being edited.
  const isUnsaved = (text: string | null) => text !== null && text.trim() !== note.trim();
  const formKey = flashNoteFormKey(id);
  // Null ends the editing. The stored draft is then overwritten with the saved note, so the
  // abandoned text doesn't come back at the next edit.
  function write(text: string | null) {
    change({ draft: text });
    saveDraft(currentUserId(), formKey, note, text ?? note);
    onUnsaved(id, isUnsaved(text));
  }
  // Starts from the text left behind by an earlier edit if there is one, otherwise from the saved
  // note.
  const beginWriting = () => write(openDraft(currentUserId(), formKey, note));
  // The draft is dropped only in the callback, so declining the question leaves the text as it
  // was.
  const stopWriting = () => confirmDiscard(isUnsaved(draft), () => write(null));

  // The trimmed text is sent, but the untrimmed one is compared afterwards, because that is what
  // the state holds: ' a ' is saved as 'a', and the editor closes only if the draft is still ' a
  // '. After a failure the editor stays open with its text.
  async function save(text: string) {
    const isSaved = await onSaveNote(entry, text.trim());
    // Scrolling the card away and back unlocks its text field: there can be newer text by now.
    if (isSaved && states.get(id)?.draft === text) change({ draft: null });
  }

  // The self-test button also sets `isAnswerShown`, so leaving the test shows the answer even if
  // it was hidden before. The note area tests `draft` against null, since an emptied field is
  // still being edited.
  return (
    <SurfaceCard level="sm" style={{ borderLeftWidth: 4, borderLeftColor: tints.indigo }}>
      <View className="gap-1 px-3 pt-1.5 pb-2">
        <View className="flex-row items-start gap-1.5">
          <View className="flex-1 flex-row flex-wrap items-center gap-x-1.5 gap-y-1 py-2">
            <NumberBadge index={index} />
            {exam ? <ExamPill exam={exam} /> : null}
          </View>
          <View className="-mr-2 flex-row">
            <IconButton
              size={16}
              icon={Brain}
              label="Test yourself"
              tint={recall ? inkOf(tints.indigo) : inkOf(tints.slate)}
              selected={recall !== null}
              onPress={() => change({ recall: recall ? null : 'asked', isAnswerShown: true })}
            />
            <IconButton
              size={16}
              icon={StickyNote}
              label="Personal note"
              tint={draft !== null || note ? inkOf(tints.amber) : inkOf(tints.slate)}
              selected={draft !== null}
              onPress={draft === null ? beginWriting : stopWriting}
            />
            <IconButton
              size={16}
              icon="trash-2"
              label="Remove bookmark"
              tint={inkOf(tints.rose)}
              disabled={!canRemove}
              onPress={() => onRemove(entry)}
            />
          </View>
        </View>
        <TopicPath titles={[mainTopic, topic, subTopic]} />
      </View>
      <View className="px-3 pb-3">
        <Labelled text="Concept" tint={tints.indigo} copied={concept} />
        <CardText text={concept} empty="No concept text" isStrong />
      </View>
      {recall ? (
        <RecallArea answer={answer} recall={recall} onChange={(next) => change({ recall: next })} />
      ) : (
        <AnswerArea
          answer={answer}
          isShown={isAnswerShown}
          onToggle={() => change({ isAnswerShown: !isAnswerShown })}
        />
      )}
      {draft !== null || note ? (
        <NoteArea
          note={note}
          draft={draft}
          onEdit={beginWriting}
          onDraft={write}
          onCancel={stopWriting}
          onSave={save}
        />
      ) : null}
    </SurfaceCard>
  );
}
