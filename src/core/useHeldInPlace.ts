import { startTransition, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { keepFocusNear } from '../platform/focusInFront';
import { watchScrolling } from '../platform/scrolling';
import { navigationRef } from './navigation/navigationRef';
import { hasOpenLayer, subscribeLayers } from './navigation/openLayers';
import { useToday } from './useToday';

/**
 * Keeps showing a list as it was when `hold` was called: if a tapped row moved away at once, the next tap would hit
 * the row that took its place. The list is released when the user scrolls, changes the screen, leaves or reopens the
 * app or opens a sheet, and on a new day. No timer releases it: the next tap may come late.
 * `shown`: the user's filters and order; a change of them releases the list at once.
 * `hold` keeps what is shown, or what its argument makes of it.
 */
export function useHeldInPlace<Value>(
  value: Value,
  shown?: unknown,
): { settled: Value; hold: (change?: (settled: Value) => Value) => void } {
  const today = useToday();
  const [held, setHeld] = useState<{ value: Value; shown: unknown; today: string } | null>(null);
  if (held && (held.shown !== shown || held.today !== today)) setHeld(null);

  useEffect(() => {
    if (!held) return;
    const release = () => startTransition(() => setHeld(null));
    /** No transition: scrolling would delay it until the user already aims at the next row. */
    function releaseAtOnce() {
      keepFocusNear();
      setHeld(null);
    }
    const appState = AppState.addEventListener('change', releaseAtOnce);
    const stops = [
      watchScrolling(releaseAtOnce),
      // Not the screen's own event: the dock lies over all screens and belongs to none.
      navigationRef.addListener('state', release),
      // A sheet opens, such as the one in which a row is edited.
      subscribeLayers(() => hasOpenLayer() && release()),
      () => appState.remove(),
    ];
    return () => stops.forEach((stop) => stop());
  }, [held]);

  const settled = held ? held.value : value;
  const hold = (change?: (last: Value) => Value) =>
    setHeld((last) => ({
      // `settled` is what the user sees: a release may not be drawn yet.
      value: change ? change(last ? last.value : value) : settled,
      shown,
      today,
    }));
  return { settled, hold };
}

const byId = <Row extends { _id: string }>(rows: Row[]) =>
  new Map(rows.map((row) => [row._id, row]));

/**
 * `useHeldInPlace` for rows that the tap also changes. `hold` takes the changed row, and `asNow` returns the latest
 * state of any row, even after it has left the list, as a ticked task leaves the open ones. Rows that have arrived
 * since are in `added`: draw them at the end, where they move nothing.
 */
export function useHeldRows<Row extends { _id: string }>(rows: Row[], shown?: unknown) {
  'use memo'; // A new `asNow` would redraw all rows.
  const { settled, hold } = useHeldInPlace(rows, shown);
  const [seen, setSeen] = useState(() => ({ rows, known: byId(rows), latest: byId(rows) }));
  // Compares the rows: a new array may hold the same ones.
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
    // `row` may be stale: a deferred list still draws the held rows after the release.
    asNow: (row: Row): Row =>
      (settled === rows ? known.get(row._id) : undefined) ?? latest.get(row._id) ?? row,
  };
}

function addedTo<Row extends { _id: string }>(settled: Row[], rows: Row[]): Row[] {
  const settledById = byId(settled);
  return rows.filter(({ _id }) => !settledById.has(_id));
}
