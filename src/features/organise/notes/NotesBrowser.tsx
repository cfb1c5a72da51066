import { useDeferredValue, useMemo, type ReactElement } from 'react';
import { Text, View } from 'react-native';
import type { NoteNode } from '../../../api/shapes/notes';
import { pluralize } from '../../../core/pluralize';
import { searchQuery } from '../../../core/searchText';
import { useNow } from '../../../core/useNow';
import { PagedFlatList, type Paging } from '../../../overlays/PagedFlatList';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon } from '../../../ui/icons';
import { Loading } from '../../../ui/Loading';
import { PillButton } from '../../../ui/PillButton';
import { SearchField } from '../../../ui/SearchField';
import { SectionTitle } from '../../../ui/SectionTitle';
import { tints } from '../../../ui/theme';
import { TintChip } from '../../../ui/TintChip';
import { NoteNodeCard, type NodeActions } from './NoteNodeCard';
import { flatAll } from './noteTree';
import { useNoteSearch } from './useNoteSearch';

const FolderIcon = featherIcon('folder');
const NoteIcon = featherIcon('file-text');
const FolderPlus = featherIcon('folder-plus');
const Plus = featherIcon('plus');
const SearchIcon = featherIcon('search');

/** A folder or note, or the heading above the folders or notes. */
type Row = NoteNode | { part: 'Folders' | 'Notes'; count: number };

function partsOf(nodes: readonly NoteNode[]): Row[] {
  const folders = nodes.filter(({ type }) => type === 'folder');
  const notes = nodes.filter(({ type }) => type !== 'folder');
  return [
    ...(folders.length ? [{ part: 'Folders', count: folders.length } as const] : []),
    ...folders,
    ...(notes.length ? [{ part: 'Notes', count: notes.length } as const] : []),
    ...notes,
  ];
}

interface NotesBrowserProps extends NodeActions {
  paging: Paging;
  /** The content of the open folder, or the top level. */
  nodes: readonly NoteNode[];
  /** The whole forest at the top level, where all of it can be searched; null in a folder. */
  forest: readonly NoteNode[] | null;
  search: string;
  onSearch: (search: string) => void;
  onCreate: (type: NoteNode['type']) => void;
  onRefreshFailed: (message: string) => void;
}

export function NotesBrowser(props: NotesBrowserProps) {
  'use memo';
  const { paging, nodes, forest, search, onSearch, onCreate, onOpen, onMore } = props;
  const now = useNow();
  // Deferred, so that typing isn't held up by the search.
  const query = useDeferredValue(forest ? searchQuery(search) : '');
  const found = useNoteSearch(forest, query);
  const parts = useMemo(() => partsOf(nodes), [nodes]);
  const rows = query ? (found ?? []) : parts;

  return (
    <PagedFlatList
      paged={paging}
      rows={rows}
      keyOf={(row) => ('part' in row ? row.part : row._id)}
      contentContainerClassName="px-4 pt-3"
      onRefreshFailed={props.onRefreshFailed}
      header={
        paging.hasLoaded ? (
          <View className="gap-2">
            <View className="flex-row flex-wrap items-center gap-1.5">
              {forest && <Totals forest={forest} />}
              <View className="ml-auto flex-row gap-1.5">
                <PillButton
                  label="Folder"
                  accessibilityLabel="New folder"
                  icon={FolderPlus}
                  tint={tints.amber}
                  onPress={() => onCreate('folder')}
                />
                <PillButton
                  label="Note"
                  accessibilityLabel="New note"
                  icon={Plus}
                  isFilled
                  onPress={() => onCreate('note')}
                />
              </View>
            </View>
            {forest && forest.length > 0 && (
              <SearchField
                placeholder="Search all notes and folders…"
                text={search}
                onChange={onSearch}
              />
            )}
            {query !== '' && rows.length > 0 && (
              <Text className="text-xs/5 font-semibold text-secondary">
                {pluralize(rows.length, 'result')}
              </Text>
            )}
          </View>
        ) : undefined
      }
      loading={<Loading />}
      empty={found ? emptyList(query ? search : null, forest !== null) : <Loading />}
      renderItem={({ item }) =>
        'part' in item ? (
          <PartHeading {...item} />
        ) : (
          <NoteNodeCard node={item} now={now} onOpen={onOpen} onMore={onMore} />
        )
      }
    />
  );
}

function emptyList(search: string | null, isRoot: boolean): ReactElement {
  if (search !== null) return <EmptyState icon={SearchIcon} title={`No results for "${search}"`} />;
  return (
    <EmptyState
      icon={NoteIcon}
      title={isRoot ? 'No notes yet' : 'This folder is empty'}
      message="Create your first note or folder to get started."
    />
  );
}

function Totals({ forest }: { forest: readonly NoteNode[] }) {
  'use memo';
  const all = flatAll(forest);
  const folders = all.filter(({ type }) => type === 'folder').length;
  const notes = all.length - folders;
  return (
    <>
      {folders > 0 && (
        <TintChip color={tints.amber} icon={FolderIcon} label={pluralize(folders, 'folder')} />
      )}
      {notes > 0 && (
        <TintChip color={tints.indigo} icon={NoteIcon} label={pluralize(notes, 'note')} />
      )}
    </>
  );
}

const PartHeading = ({ part, count }: { part: 'Folders' | 'Notes'; count: number }) => (
  <SectionTitle tint={part === 'Folders' ? tints.amber : tints.indigo} count={count}>
    {part}
  </SectionTitle>
);
