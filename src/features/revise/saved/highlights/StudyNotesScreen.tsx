import { useState } from 'react';
import { View } from 'react-native';
import type { StudyHighlight } from '../../../../api/shapes/books';
import type { SavedBox } from '../../../../api/shapes/feed';
import { userId } from '../../../../core/session/authSlice';
import { useDataName, useHeldUser } from '../../../../core/session/useHeldUser';
import { ScreenToast } from '../../../../overlays/ScreenToast';
import { FilterChip } from '../../../../ui/FilterSheet';
import { featherIcon } from '../../../../ui/icons';
import { ScreenHeader } from '../../../../ui/ScreenHeader';
import { useToast } from '../../../../ui/Toast';
import { HighlightsList } from './HighlightsList';
import { openHighlightSource } from './openHighlightSource';
import { SavedBoxesList } from './SavedBoxesList';
import { useNotesFont } from './useNotesFont';

const MarkerIcon = featherIcon('edit-3');

const TABS = [
  { tab: 'highlights', label: 'Highlights', icon: MarkerIcon },
  { tab: 'boxes', label: 'Saved boxes', icon: featherIcon('bookmark') },
] as const;

export function StudyNotesScreen() {
  const user = userId(useHeldUser());
  return <StudyNotes key={`${user} ${useDataName()}`} />;
}

function StudyNotes() {
  'use memo';
  const dataName = useHeldUser()?.selectedExam?.dataName;
  const font = useNotesFont();
  const { toast, showToast } = useToast();
  const [tab, setTab] = useState<(typeof TABS)[number]['tab']>('highlights');
  const [hasOpenedBoxes, setOpenedBoxes] = useState(false);
  const open = (record: StudyHighlight | SavedBox) => openHighlightSource(record, dataName);
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title="Study Notes"
        subtitle="Highlights from your study material"
        icon={MarkerIcon}
      />
      <View className="flex-row flex-wrap gap-2 px-4 pt-1 pb-2">
        {TABS.map(({ tab: name, label, icon }) => (
          <FilterChip
            key={name}
            label={label}
            icon={icon}
            active={name === tab}
            onPress={() => {
              setTab(name);
              if (name === 'boxes') setOpenedBoxes(true);
            }}
          />
        ))}
      </View>
      {/* Both stay mounted, and where they were scrolled to. */}
      <View className={tab === 'highlights' ? 'flex-1' : 'hidden'}>
        <HighlightsList font={font} onOpen={open} showToast={showToast} />
      </View>
      {hasOpenedBoxes && (
        <View className={tab === 'boxes' ? 'flex-1' : 'hidden'}>
          <SavedBoxesList fontPx={font.fontPx} onOpen={open} />
        </View>
      )}
      <ScreenToast toast={toast} />
    </View>
  );
}
