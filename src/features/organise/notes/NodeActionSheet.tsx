/*
 * Lists what can be done with one folder or note in a bottom sheet and reports the row that was
 * tapped. The rows come from two constant tables: a folder gets both, a note only the second. The
 * sheet carries out nothing itself and keeps no state: the caller holds the node, which also
 * decides whether the sheet is visible.
 */
import { Text, View } from 'react-native';
import type { NoteNode } from '../../../api/shapes/notes';
import { DOCK_CLEARANCE } from '../../../overlays/dockClearance';
import { BottomSheet } from '../../../ui/BottomSheet';
import { Icon, type IconName } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk } from '../../../ui/theme';

export type NodeAction = 'newFolder' | 'newNote' | 'rename' | 'delete';

interface Row {
  action: NodeAction;
  label: string;
  icon: IconName;
  tint: string;
}

const IN_FOLDER: Row[] = [
  { action: 'newFolder', label: 'New Folder Inside', icon: 'folder-plus', tint: tints.amber },
  { action: 'newNote', label: 'New Note Inside', icon: 'file-plus', tint: tints.indigo },
];
const ANYWHERE: Row[] = [
  { action: 'rename', label: 'Rename', icon: 'edit-2', tint: tints.slate },
  { action: 'delete', label: 'Delete', icon: 'trash-2', tint: tints.rose },
];

interface NodeActionSheetProps {
  /** Null while the sheet is closed. */
  node: NoteNode | null;
  onAction: (action: NodeAction, node: NoteNode) => void;
  onClose: () => void;
}

/** What can be done with a folder or a note. */
export function NodeActionSheet({ node, onAction, onClose }: NodeActionSheetProps) {
  const inkOf = useTintInk();
  // A folder gets 4 rows, a note the last 2. For null the shorter table is picked too, but no row
  // is drawn then.
  const rows = node?.type === 'folder' ? [...IN_FOLDER, ...ANYWHERE] : ANYWHERE;
  return (
    <BottomSheet visible={node !== null} title={node?.name ?? ''} maxHeight="80%" onClose={onClose}>
      {node && (
        <View className="px-4 pt-3" style={{ paddingBottom: DOCK_CLEARANCE }}>
          <Text numberOfLines={2} className="pb-2 text-sm/6 font-bold text-secondary">
            {node.name}
          </Text>
          {rows.map(({ action, label, icon, tint }) => (
            <Tappable
              key={action}
              className="min-h-12 flex-row items-center gap-3 active:opacity-60"
              onPress={() => {
                // Closing comes first, so the caller has dropped its node before it reacts to the
                // action and perhaps opens a dialog. The action still gets the right node, because
                // this handler keeps the one it was rendered with.
                onClose();
                onAction(action, node);
              }}
            >
              <Icon name={icon} size={18} color={inkOf(tint)} />
              <Text
                className="shrink text-base/6 font-semibold text-text"
                style={action === 'delete' && { color: inkOf(tint) }}
              >
                {label}
              </Text>
            </Tappable>
          ))}
        </View>
      )}
    </BottomSheet>
  );
}
