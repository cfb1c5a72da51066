/*
 * Draws one folder or note as a card: a tap on its body opens the node, and the button beside it
 * asks for the other actions. The node's type picks the colour, the icon and what stands below the
 * name, which is a count of the children for a folder, and the start of the text with the time of
 * the last change for a note. The card keeps no state of its own.
 */
import { Text, View } from 'react-native';
import type { NoteNode } from '../../../api/shapes/notes';
import { pluralize } from '../../../core/pluralize';
import { recordsOf } from '../../../core/fields';
import { featherIcon, Icon } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { IconTile } from '../../../ui/IconTile';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors, useTintInk } from '../../../ui/theme';
import { fmtDate } from './noteTree';
import { htmlToText } from '../../../core/htmlText';

const looks = {
  folder: { tint: tints.amber, icon: featherIcon('folder') },
  note: { tint: tints.indigo, icon: featherIcon('file-text') },
};

export interface NodeActions {
  onOpen: (node: NoteNode) => void;
  onMore: (node: NoteNode) => void;
}

interface NoteNodeCardProps extends NodeActions {
  node: NoteNode;
  /**
   * The time that `fmtDate` gets along with the note's own. It is passed in, so cards that are
   * given the same value agree with each other and none reads the clock while rendering.
   */
  now: number;
}

/**
 * The directive asks the React Compiler to memoize the card: what was built from the node, `now`
 * and the callbacks is reused while these keep their identity.
 */
export function NoteNodeCard({ node, now, onOpen, onMore }: NoteNodeCardProps) {
  'use memo';
  const { tint, icon } = looks[node.type];
  // With `||`, an empty name is replaced as well as a missing one. The labels for screen readers
  // use the same text.
  const name = node.name || 'Untitled Note';
  return (
    <View
      className="flex-row rounded-2xl border border-l-4 border-border bg-surface1"
      style={{ borderLeftColor: tint }}
    >
      <Tappable
        label={name}
        className="min-h-16 flex-1 flex-row gap-3 py-3 pl-3 active:opacity-60"
        onPress={() => onOpen(node)}
      >
        <IconTile icon={icon} tint={tint} size={38} />
        <View className="flex-1 justify-center gap-0.5">
          <Text numberOfLines={1} className="text-base/6 font-bold text-text-strong">
            {name}
          </Text>
          {node.type === 'folder' ? (
            <FolderLine node={node} />
          ) : (
            <NoteLines note={node} now={now} />
          )}
        </View>
      </Tappable>
      <IconButton
        icon="more-vertical"
        label={`More for ${name}`}
        isQuiet
        onPress={() => onMore(node)}
      />
    </View>
  );
}

const quiet = 'text-xs/5 text-secondary';

function FolderLine({ node }: { node: NoteNode }) {
  const amber = useTintInk()(tints.amber);
  const children = recordsOf(node.children);
  const folders = children.filter(({ type }) => type === 'folder').length;
  // Only direct children count, and whatever isn't a folder is a note: 5 children with 2 folders
  // leave 3 notes. A count of 0 is left out below, and without children the line says so instead.
  const notes = children.length - folders;
  if (!children.length) return <Text className={`${quiet} italic`}>empty</Text>;
  return (
    <View className="flex-row gap-2.5">
      {folders > 0 && (
        <Text className="text-xs/5 font-semibold" style={{ color: amber }}>
          {pluralize(folders, 'folder')}
        </Text>
      )}
      {notes > 0 && <Text className={quiet}>{pluralize(notes, 'note')}</Text>}
    </View>
  );
}

function NoteLines({ note, now }: { note: NoteNode; now: number }) {
  const { muted } = useThemeColors();
  // The plain text, not the HTML, decides whether the note counts as empty: a body that yields no
  // text gets the italic replacement.
  const preview = htmlToText(note.body);
  return (
    <>
      <Text numberOfLines={2} className={`${quiet} ${preview ? '' : 'italic'}`}>
        {/* Two lines never show more, but the phone would lay out the whole text. */}
        {preview.slice(0, 300) || 'No content yet'}
      </Text>
      <View className="flex-row items-center gap-1">
        <Icon name="clock" size={11} color={muted} />
        <Text className={quiet}>{fmtDate(note.updatedAt, now)}</Text>
      </View>
    </>
  );
}
