import { useState } from 'react';
import { RefreshControl } from 'react-native';
import { tints } from './theme';

type Refetch = () => unknown;

interface RefreshOptions {
  /** Shows the spinner for a refetch that the user didn't start, if nothing else on the screen shows it. */
  isRenewed?: boolean;
}

/** Pull to refresh: refetches a screen's answers. If that fails, the old ones stay. */
export function useRefreshControl(
  refetches: Refetch | readonly Refetch[],
  { isRenewed = false }: RefreshOptions = {},
) {
  const [isPulled, setPulled] = useState(false);
  async function pull() {
    setPulled(true);
    // Each call gets its own promise: `refetch` throws at once for a query that was never started.
    await Promise.allSettled([refetches].flat().map(async (refetch) => refetch()));
    setPulled(false);
  }
  return (
    <RefreshControl
      refreshing={isPulled || isRenewed}
      colors={[tints.indigo]}
      tintColor={tints.indigo}
      onRefresh={() => void pull()}
    />
  );
}
