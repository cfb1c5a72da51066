import { startTransition, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { keepFocusNear } from '../platform/focusInFront';
import { watchScrolling } from '../platform/scrolling';
import { navigationRef } from './navigation/navigationRef';
import { hasOpenLayer, subscribeLayers } from './navigation/openLayers';
import { useToday } from './useToday';

/**
 * Holds a list as it was when `hold` was called: the row that a tap moves away would else leave another one
 * under the next tap, however late that comes. So no timer closes the list up, but whatever has people look
 * anew: they scroll, go anywhere or come back, a sheet opens, or a day begins. `shown`: what the user has
 * chosen to see; another choice shows at once.
 */
export function useHeldInPlace<Value>(
  value: Value,
  shown?: unknown,
): { settled: Value; hold: () => void } {
  const today = useToday();
  const [held, setHeld] = useState<{ value: Value; shown: unknown; today: string } | null>(null);
  if (held && (held.shown !== shown || held.today !== today)) setHeld(null);

  useEffect(() => {
    if (!held) return;
    const letGo = () => startTransition(() => setHeld(null));
    /** At once: scrolling draws, too, and would hold it up until people look and aim again. */
    function closeUp() {
      keepFocusNear();
      setHeld(null);
    }
    const appState = AppState.addEventListener('change', closeUp);
    const stops = [
      watchScrolling(closeUp),
      // Not the screen's own: what lies over all screens has none.
      navigationRef.addListener('state', letGo),
      // Such as the sheet in which a row is changed.
      subscribeLayers(() => hasOpenLayer() && letGo()),
      () => appState.remove(),
    ];
    return () => stops.forEach((stop) => stop());
  }, [held]);

  const settled = held ? held.value : value;
  return { settled, hold: () => setHeld({ value: settled, shown, today }) };
}

const byId = <Row extends { _id: string }>(rows: Row[]) =>
  new Map(rows.map((row) => [row._id, row]));

/**
 * The same for rows that a tap changes, too: `hold` is told what it makes of one, and `asNow` gives each as it
 * has become. One that has left the list, as a ticked task leaves the open ones, stays as it was last. What
 * has come meanwhile is `added`: it belongs at the end, where it moves nothing.
 */
export function useHeldRows<Row extends { _id: string }>(rows: Row[], shown?: unknown) {
  'use memo'; // Another `asNow` would have all rows drawn again.
  const { settled, hold } = useHeldInPlace(rows, shown);
  const [seen, setSeen] = useState(() => ({ rows, known: byId(rows), latest: byId(rows) }));
  // Another array may hold the same rows.
  if (rows.length !== seen.rows.length || rows.some((row, at) => row !== seen.rows[at])) {
    const known = byId(rows);
    const latest = settled === rows ? known : new Map([...seen.latest, ...known]);
    setSeen({ rows, known, latest });
  }
  const { known, latest } = seen;
  return {
    settled,
    added: settled === rows ? [] : addedTo(settled, rows),
    hold(changed: Row) {
      hold();
      setSeen((now) => ({ ...now, latest: new Map(now.latest).set(changed._id, changed) }));
    },
    // Not the row as it is given: a long list may still be drawn as it was held.
    asNow: (row: Row): Row =>
      (settled === rows ? known.get(row._id) : undefined) ?? latest.get(row._id) ?? row,
  };
}

function addedTo<Row extends { _id: string }>(settled: Row[], rows: Row[]): Row[] {
  const places = byId(settled);
  return rows.filter(({ _id }) => !places.has(_id));
}
