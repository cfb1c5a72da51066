/*
 * Shows what the user has saved while studying in three tabs, with one list in view at a time. The
 * chosen tab decides which list is visible, and a second state remembers which tabs have been
 * opened, so that a list is mounted at its first visit and then merely hidden. Tapped records go
 * through `openHighlightSource` to the reader, and the highlights and chapters lists share one
 * toast.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { BookmarkedChapter } from '../../../../api/shapes/books';
import type { SavedBox } from '../../../../api/shapes/feed';
import { highlightId } from '../../../../components/study/highlights';
import { useCurrentUser, useOwnerKey } from '../../../../core/session/useCurrentUser';
import { ScreenToast } from '../../../../overlays/ScreenToast';
import { featherIcon } from '../../../../ui/icons';
import { ScreenHeader } from '../../../../ui/ScreenHeader';
import { Segments } from '../../../../ui/Segments';
import { useToast } from '../../../../ui/Toast';
import { ChaptersList } from './ChaptersList';
import { HighlightsList } from './HighlightsList';
import { openHighlightSource } from './openHighlightSource';
import { SavedBoxesList } from './SavedBoxesList';
import { useNotesFont } from './useNotesFont';

const MarkerIcon = featherIcon('edit-3');

const TABS = [
  { value: 'highlights', label: 'Highlights' },
  { value: 'boxes', label: 'Saved boxes' },
  { value: 'chapters', label: 'Chapters' },
] as const;
type Tab = (typeof TABS)[number]['value'];

/**
 * A new key makes React mount a fresh `StudyNotes`, so the chosen tab and the opened lists don't
 * carry over from one owner to the next.
 */
export const StudyNotesScreen = () => <StudyNotes key={useOwnerKey()} />;

function StudyNotes() {
  'use memo';
  const dataName = useCurrentUser()?.selectedExam?.dataName;
  const font = useNotesFont();
  const { toast, showToast } = useToast();
  const [tab, setTab] = useState<Tab>('highlights');
  // Tabs are added but never taken out. The highlights list is mounted whatever this holds.
  const [opened, setOpened] = useState<readonly Tab[]>([tab]);
  // Boxes and chapters pass no highlight identifier, so the reader goes to where the user stopped.
  const open = (record: SavedBox | BookmarkedChapter) => openHighlightSource(record, dataName);
  const lookOf = (name: Tab) => (name === tab ? 'flex-1' : 'hidden');
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title="Study Notes"
        subtitle="Saved from your study material"
        icon={MarkerIcon}
      />
      <View className="px-4 pt-1 pb-2">
        <Segments
          label="Study notes"
          options={TABS}
          value={tab}
          onChange={(next) => {
            setTab(next);
            // Going from highlights to boxes and back leaves ['highlights', 'boxes']: a tab that
            // is already listed isn't added twice.
            if (!opened.includes(next)) setOpened([...opened, next]);
          }}
        />
      </View>
      {/* Opened lists stay mounted, so that they keep their scroll positions. */}
      <View className={lookOf('highlights')}>
        <HighlightsList
          font={font}
          onOpen={(highlight) => openHighlightSource(highlight, dataName, highlightId(highlight))}
          showToast={showToast}
        />
      </View>
      {opened.includes('boxes') && (
        <View className={lookOf('boxes')}>
          <SavedBoxesList fontPx={font.fontPx} onOpen={open} />
        </View>
      )}
      {opened.includes('chapters') && (
        <View className={lookOf('chapters')}>
          <ChaptersList onOpen={open} showToast={showToast} />
        </View>
      )}
      <ScreenToast toast={toast} />
    </View>
  );
}
