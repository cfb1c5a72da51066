import { useState } from 'react';
import { RefreshControl } from 'react-native';
import { tints } from './theme';

/** Pulled down, a screen asks for its answers again; what it shows stays if that fails. */
export function useRefreshControl(...asks: (() => unknown)[]) {
  const [isPulled, setPulled] = useState(false);
  async function pull() {
    setPulled(true);
    await Promise.allSettled(asks.map((ask) => ask()));
    setPulled(false);
  }
  return (
    <RefreshControl
      refreshing={isPulled}
      colors={[tints.indigo]}
      tintColor={tints.indigo}
      onRefresh={() => void pull()}
    />
  );
}
