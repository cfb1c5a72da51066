/*
 * Shows either one level of a tree of folders and notes or the editor of an open note. A single
 * value, `openNode`, decides which: its id is looked up in the forest, and the last node of the
 * resulting path is the folder to list or the note to edit. Taps, the breadcrumb, Back and the
 * route's `noteId` all navigate by setting that value. The remaining state belongs to what lies
 * around it: the node chosen for the action sheet, what the name dialog is for, and the last
 * report of the visible page.
 */
import { useIsFocused, useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { wordsOf } from '../../../api/noteFingerprints';
import { notesApi } from '../../../api/notesApi';
import { useRefetchStale } from '../../../api/refetch';
import type { NoteNode } from '../../../api/shapes/notes';
import { pluralize } from '../../../core/pluralize';
import { recordsOf } from '../../../core/fields';
import { useLevelFocus } from '../../../core/navigation/useLevelFocus';
import { useBackStep } from '../../../core/navigation/useBackStep';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useLiveState } from '../../../core/useLiveState';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { wholeList } from '../../../overlays/PagedFlatList';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { speech } from '../../../platform/speech';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { IconButton } from '../../../ui/IconButton';
import { featherIcon } from '../../../ui/icons';
import { Loading } from '../../../ui/Loading';
import { PillButton } from '../../../ui/PillButton';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { tints } from '../../../ui/theme';
import { tools } from '../../../ui/tools';
import { useToast } from '../../../ui/Toast';
import { Breadcrumb } from './Breadcrumb';
import type { NoteEditorHandle } from './editor/NoteEditorWebView';
import { ConflictNotice } from './ConflictNotice';
import { NodeActionSheet, type NodeAction } from './NodeActionSheet';
import { NodeNameDialog, type NameMode } from './NodeNameDialog';
import { NotePage } from './NotePage';
import { NotesBrowser } from './NotesBrowser';
import { findNode, getPath } from './noteTree';
import { useNodeChanges, type OpenNode } from './useNodeChanges';
import { useNoteForest } from './useNoteForest';
import { useNoteNarration } from './useNoteNarration';
import { useNotePages } from './useNotePages';

const Speaker = featherIcon('volume-2');
const Muted = featherIcon('volume-x');

/** The dialog waits until the action sheet has closed. */
const AFTER_SHEET_MS = 60;

type NotesRoute = RouteProp<{ MyNotes: { noteId?: string } | undefined }, 'MyNotes'>;

interface Naming {
  mode: NameMode;
  /** The folder for a new folder or note. */
  parentId?: string;
  /** The folder or note to rename. */
  target?: NoteNode;
}

/** The top level, for `useLevelFocus`. */
const TOP = '';

/**
 * An id from the route is taken to be a note's, so a note can be asked for before the forest holds
 * it. A missing or empty id gives null, which is the top level.
 */
const toOpenNode = (id: string | undefined): OpenNode =>
  id ? { _id: String(id), type: 'note' } : null;

/** The user's notes in their folders, and the editor of one of them. */
export function MyNotesScreen() {
  const navigation = useNavigation();
  const dispatch = useThunkDispatch();
  const { params } = useRoute<NotesRoute>();
  const isFocused = useIsFocused();
  const { answer, forest, owner } = useNoteForest();
  /** The note that the screen was opened with: from there, Back leaves the screen. */
  const [initialNode] = useState<OpenNode>(() => toOpenNode(params?.noteId));
  const openNode = useLiveState(initialNode);
  // Held here and not in `NotesBrowser`, whose key changes with the folder: the search text
  // outlives a move to another level.
  const [search, setSearch] = useState('');
  // Null while the name dialog is closed. The dialog is mounted only while this is set, so its own
  // state, such as a failure message, starts anew with each opening.
  const [naming, setNaming] = useState<Naming | null>(null);
  const [chosen, setChosen] = useState<NoteNode | null>(null);
  /** What the visible page has reported. */
  const [pageReport, setPageReport] = useState<{
    id?: string;
    words?: number;
    hasDialog?: boolean;
  }>({});
  const { toast, showToast } = useToast();
  const editor = useRef<NoteEditorHandle>(null);

  // Ordered from the outside in: with a note open at Work > Ideas > Draft, `path.at(-1)` is Draft
  // and `path.at(-2)` is Ideas. At the top level, or for an id without a path, the list is empty,
  // `current`, `folder` and `note` are all null, and the browser gets the whole forest.
  const path = (openNode.value && getPath(forest, openNode.value._id)) ?? [];
  const current = path.at(-1);
  const folder = current?.type === 'folder' ? current : null;
  const note = current?.type === 'note' ? current : null;
  // A note that was just created isn't in the forest until the notes have been read again.
  const isAwaited = openNode.value?.type === 'note' && !current && answer.isFetching;
  const { pages, isOpen, close } = useNotePages(forest, note, openNode);
  const narration = useNoteNarration(note, editor, showToast);

  const open = openNode.set;
  // A report counts only for the note it came from. After a switch from one note to another, the
  // first one's words and dialog are ignored until the second has reported.
  const page = pageReport.id === note?._id ? pageReport : {};
  const focus = useLevelFocus();
  const changes = useNodeChanges(openNode, showToast, () => {
    open(null);
    focus.comeBack(TOP);
  });
  // Goes back one step. An open dialog in the page is closed first and the note stays open.
  // Otherwise the parent opens, or the top level if the path has no parent, and the focus returns
  // to that level.
  function goUp() {
    if (page.hasDialog) return editor.current?.closeDialog();
    const above = path.at(-2) ?? null;
    open(above);
    focus.comeBack(above?._id ?? TOP);
  }
  // Compared by identity, not by id: only the very object that the screen started with lets Back
  // leave. The same note opened from the list is another object, and from there Back goes up. The
  // header's back button and `useBackStep` share this value, so that they agree.
  const hasStep =
    openNode.value !== null && (openNode.value !== initialNode || page.hasDialog === true);
  useBackStep(hasStep ? goUp : null);

  const noteId = note?._id;
  useRefetchStale(answer, { staleMs: 0 });
  // The open note may have been changed elsewhere. Only then are all notes read again, which can be megabytes.
  const checkForChanges = useEffectEvent(async (id: string) => {
    const { data } = await dispatch(notesApi.endpoints.getNote.initiate(id, FORCE_REFETCH));
    // Without milliseconds, two changes within a second have the same `updatedAt`.
    const listed = findNode(recordsOf(answer.currentData?.tree), id)?.body;
    // The bodies are compared as they are first. Only if these differ does `wordsOf` decide, so
    // two bodies for which it gives the same result don't count as a change.
    const hasOtherWords = data && data.body !== listed && wordsOf(data.body) !== wordsOf(listed);
    // Invalidated rather than fetched: if the screen has closed meanwhile, nothing is read.
    if (hasOtherWords || data?.updatedAt !== note?.updatedAt) {
      dispatch(notesApi.util.invalidateTags(['Notes']));
    }
  });
  // Depends on the id and not on the node: reading the notes again can bring a new object for the
  // same note, and that must not start another check. A note that reaches the forest late is
  // checked then, when its id first appears here.
  useEffect(() => {
    if (noteId) void checkForChanges(noteId);
  }, [noteId]);
  // A screen can stay mounted while another one covers it, so losing the focus is the moment to
  // request the page's text. Without a visible page the ref is empty and nothing happens.
  useEffect(() => {
    if (!isFocused) editor.current?.flush();
  }, [isFocused]);

  const requestedId = params?.noteId;
  const openRequested = useEffectEvent((id: string) => {
    // The note that is already open is left alone. On the first run that is `initialNode`:
    // replacing it with an equal object would make `hasStep` true, and Back would no longer leave
    // the screen.
    if (openNode.get()?._id !== id) open(toOpenNode(id));
  });
  useEffect(() => {
    // Clearing the parameter below runs this effect once more, and that run ends here.
    if (!requestedId) return;
    openRequested(String(requestedId));
    // Cleared, because the narration player may open the same note again.
    navigation.setParams({ noteId: undefined });
  }, [requestedId, navigation]);

  // A `target` means renaming. Otherwise a node is made in `parentId`, where undefined stands for
  // the top level. The result is returned because the dialog's `save` works with it.
  const confirmName = ({ mode, parentId, target }: Naming, name: string) =>
    target
      ? changes.rename(target, name)
      : changes.make(mode === 'folder' ? 'folder' : 'note', name, parentId);
  // For the two actions that create something, `node` is the folder around the new node. For the
  // other two it is the node to be changed.
  function act(action: NodeAction, node: NoteNode) {
    if (action === 'delete') setTimeout(() => changes.confirmRemoval(node), AFTER_SHEET_MS);
    else if (action === 'rename') setNaming({ mode: 'rename', target: node });
    else setNaming({ mode: action === 'newFolder' ? 'folder' : 'note', parentId: node._id });
  }
  const actions = useStableCallbacks({
    onOpen(node: NoteNode) {
      // Must come before `open`, while `folder` is still the level being left. `goUp` later asks
      // for the same key, the folder's id or `TOP`.
      focus.leave(folder?._id ?? TOP);
      open(node);
    },
    onMore: (node: NoteNode) => setChosen(node),
    onSearch: (text: string) => setSearch(text),
    onCreate: (type: NoteNode['type']) => setNaming({ mode: type, parentId: folder?._id }),
    onRefreshFailed: (message: string) => showToast(message, 'error'),
  });

  // The word count is known only after the page has reported it, and until then a single space
  // takes its place. The check is for undefined because 0 is a valid count for an empty note.
  const subtitle = note
    ? page.words === undefined
      ? ' '
      : pluralize(page.words, 'word')
    : folder
      ? pluralize(recordsOf(folder.children).length, 'item')
      : 'Your saved notes';
  return (
    <AboveKeyboard>
      <View>
        <ScreenHeader
          title={current ? current.name || 'Untitled Note' : 'My Notes'}
          subtitle={subtitle}
          // Leaves room for the note's buttons.
          icon={note ? undefined : tools['my-notes'].icon}
          oneLine
          onBack={hasStep ? goUp : undefined}
        >
          {note && speech.isAvailable() && (
            <PillButton
              label={narration.isNarrated ? 'Stop' : 'Read'}
              icon={narration.isNarrated ? Muted : Speaker}
              tint={narration.isNarrated ? tints.rose : tints.indigo}
              onPress={narration.toggle}
            />
          )}
          {note && (
            <IconButton
              icon="trash-2"
              label="Delete note"
              tint={tints.rose}
              // Else the two buttons don't fit beside the title on a small phone.
              className="-mr-2 -ml-1.5"
              onPress={() => changes.confirmRemoval(note)}
            />
          )}
        </ScreenHeader>
        {current && <Breadcrumb path={path} onOpen={open} />}
        <ConflictNotice owner={owner} />
        {/* The page's dialog dims only the page. */}
        {page.hasDialog && <View className="absolute inset-0 bg-black/60" />}
      </View>
      {isAwaited && <Loading />}
      {pages.map(({ key, note: node }) => {
        const id = node._id;
        // Pages of other notes can still be rendered, but hidden. Only the shown one gets the
        // `editor` ref, so `flush` and `closeDialog` reach the page that the user sees.
        const isShown = id === noteId;
        // Adds to what the same note has reported and drops what another note has. `{ words: 12 }`
        // and then `{ hasDialog: true }` from one note keep both values, but if the second comes
        // from another note, the 12 is gone. Hidden pages change nothing.
        const report = (news: typeof pageReport) =>
          isShown && setPageReport((held) => ({ ...(held.id === id && held), id, ...news }));
        return (
          <NotePage
            key={key}
            ref={isShown ? editor : undefined}
            owner={owner}
            note={node}
            isOpen={isOpen(id)}
            isShown={isShown}
            onClosed={() => close(id)}
            onReady={() => {
              // A page that was loaded again has lost its dialog.
              report({ hasDialog: false });
              if (isShown) narration.markAgain();
            }}
            onWordCount={(words) => report({ words })}
            onText={(text) => isShown && narration.read(text)}
            onDialog={(hasDialog) => report({ hasDialog })}
          />
        );
      })}
      {/* Hidden, not unmounted: it keeps its scroll position. */}
      <View className={note || isAwaited ? 'hidden' : 'flex-1'}>
        <NotesBrowser
          key={folder?._id}
          paging={wholeList(answer)}
          nodes={folder ? recordsOf(folder.children) : forest}
          forest={folder ? null : forest}
          search={search}
          {...actions}
        />
      </View>
      <NodeActionSheet node={chosen} onAction={act} onClose={() => setChosen(null)} />
      {naming && (
        <NodeNameDialog
          mode={naming.mode}
          target={naming.target}
          onConfirm={(name) => confirmName(naming, name)}
          onClose={() => setNaming(null)}
        />
      )}
      <ScreenToast toast={toast} />
    </AboveKeyboard>
  );
}
