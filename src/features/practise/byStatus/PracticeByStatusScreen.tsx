import { useDeferredValue, useEffect, useReducer } from 'react';
import { View } from 'react-native';
import { useSyllabus } from '../../../syllabus/useSyllabus';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { featherIcon } from '../../../ui/icons';
import { LongScroll } from '../../../ui/LongScroll';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { useToast } from '../../../ui/Toast';
import { FilterRow } from './FilterRow';
import { filterRows, type FilterRowTexts } from './filterRows';
import { PoolCards } from './PoolCards';
import { choose, readFilters, storeFilters } from './statusFilters';

const ShuffleIcon = featherIcon('shuffle');

/** Random questions of the whole syllabus, by how the user has done in them so far. */
export function PracticeByStatusScreen() {
  'use memo';
  useTrackOnMount('practice_status_start');
  const paddingBottom = useSpaceBelow();
  const [filters, onChoose] = useReducer(choose, undefined, readFilters);
  useEffect(() => storeFilters(filters), [filters]);
  const { currentData: syllabus } = useSyllabus();
  const rows = filterRows(syllabus);
  // A row without options still takes its position: if the pools moved to another, they would remount.
  const rowOf = (row: FilterRowTexts) =>
    row.options.length > 0 && <FilterRow row={row} filters={filters} onChoose={onChoose} />;
  const { toast, showToast } = useToast();
  // Deferred: the tapped chip is painted first, then the pools.
  const pools = <PoolCards filters={useDeferredValue(filters)} showToast={showToast} />;

  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title="Practice by Status"
        subtitle="Random questions mixed across all subjects"
        icon={ShuffleIcon}
      />
      <LongScroll contentContainerClassName="px-4 pt-3" contentContainerStyle={{ paddingBottom }}>
        {[...rows.map((row) => () => rowOf(row)), () => pools]}
      </LongScroll>
      <ScreenToast toast={toast} />
    </View>
  );
}
