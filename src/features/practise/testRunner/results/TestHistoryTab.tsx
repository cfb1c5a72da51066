/*
 * Shows the earlier tests as a scrolling list under a heading, or else what stands in for them: a
 * spinner, an error with a retry, or an empty state. It loads nothing itself; the caller passes in
 * the tests or the failure.
 */
import { ScrollView, Text } from 'react-native';
import type { SavedTest } from '../../../../api/shapes/profile';
import { useSpaceBelow } from '../../../../overlays/floatingBottom';
import { EmptyState } from '../../../../ui/EmptyState';
import { History } from '../../../../ui/icons';
import { LoadFailed } from '../../../../ui/LoadFailed';
import { Loading } from '../../../../ui/Loading';
import { tints } from '../../../../ui/theme';
import { TestHistoryCard } from './TestHistoryCard';

interface TestHistoryTabProps {
  /** Absent until they have been loaded. */
  tests?: Partial<SavedTest>[];
  /** Why loading them has failed. */
  failure?: string;
  /**
   * Offered only in the error view, so it can't be called from here once there are tests.
   */
  onRetry: () => void;
}

/**
 * `tests` decides first: an empty array means loaded with none found, while `undefined` means not
 * loaded. Only in the latter case does `failure` choose between the error and the spinner, so a
 * failure never hides tests that are already there.
 */
export function TestHistoryTab({ tests, failure, onRetry }: TestHistoryTabProps) {
  // Pads the end of the content, so that the last card can be scrolled clear of what floats above
  // the page.
  const spaceBelow = useSpaceBelow();
  return (
    <ScrollView
      // A keyboard can't scroll a view that holds nothing to focus, unless it takes the focus itself.
      tabIndex={0}
      contentContainerClassName="gap-4 px-4 pt-4"
      contentContainerStyle={{ paddingBottom: spaceBelow }}
    >
      <Text accessibilityRole="header" className="text-lg/7 font-bold text-text-strong">
        Previous Test Attempts
      </Text>
      {tests?.map((test, index) => (
        <TestHistoryCard key={test._id ?? index} test={test} />
      ))}
      {tests?.length === 0 && <EmptyState icon={History} title="No previous test attempts found" />}
      {!tests &&
        (failure ? (
          <LoadFailed message={failure} onRetry={onRetry} />
        ) : (
          <Loading color={tints.indigo} />
        ))}
    </ScrollView>
  );
}
