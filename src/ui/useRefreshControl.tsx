import { useState } from 'react';
import { RefreshControl } from 'react-native';
import { tints } from './theme';

type Ask = () => unknown;

interface RefreshOptions {
  /** The screen is being renewed for another reason, and nothing else in it says so. */
  isRenewed?: boolean;
  /** How much of the page's top lies under the phone's status bar. */
  top?: number;
}

/** Pulled down, a screen asks for its answers again; what it shows stays if that fails. */
export function useRefreshControl(
  asks: Ask | readonly Ask[],
  { isRenewed = false, top }: RefreshOptions = {},
) {
  const [isPulled, setPulled] = useState(false);
  async function pull() {
    setPulled(true);
    // Asked for in a promise each: a query that isn't running throws at once.
    await Promise.allSettled([asks].flat().map(async (ask) => ask()));
    setPulled(false);
  }
  return (
    <RefreshControl
      refreshing={isPulled || isRenewed}
      progressViewOffset={top}
      colors={[tints.indigo]}
      tintColor={tints.indigo}
      onRefresh={() => void pull()}
    />
  );
}
