import { NavigationContext } from '@react-navigation/native';
import { startTransition, use, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { keepFocusNear } from '../platform/focusInFront';
import { watchScrolling } from '../platform/scrolling';
import { subscribeLayers } from './navigation/openLayers';

/** Whoever ticks one row after another needs less for the next. */
const REST_MS = 2_000;

/**
 * Holds a list as it was when `hold` was called: the row that a tap moves away would else leave another one
 * under the next tap. It closes up once nobody has called that for two seconds, or when somebody scrolls or
 * leaves. `shown`: what the user has chosen to see; another choice shows at once.
 */
export function useHeldInPlace<Value>(
  value: Value,
  shown?: unknown,
): { settled: Value; hold: () => void } {
  const screen = use(NavigationContext);
  const [held, setHeld] = useState<{ value: Value; shown?: unknown } | null>(null);
  if (held && held.shown !== shown) setHeld(null);

  useEffect(() => {
    if (!held) return;
    const letGo = () => startTransition(() => setHeld(null));
    let timer = setTimeout(letGo, REST_MS);
    function wait() {
      clearTimeout(timer);
      timer = setTimeout(letGo, REST_MS);
    }
    const appState = AppState.addEventListener('change', letGo);
    const stops = [
      watchScrolling({ onMove: wait, onReady: letGo }),
      screen?.addListener('blur', letGo),
      // A sheet, such as the one in which a row is changed.
      subscribeLayers(letGo),
      () => appState.remove(),
      () => clearTimeout(timer),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [held, screen]);

  const settled = held ? held.value : value;
  function hold() {
    setHeld({ value: settled, shown });
    keepFocusNear();
  }
  return { settled, hold };
}

const byId = <Row extends { _id: string }>(rows: Row[]) =>
  new Map(rows.map((row) => [row._id, row]));

/**
 * The same for rows that a tap changes, too: `asNow` gives each as it has become. One that has left the list
 * meanwhile, as a ticked task leaves the open ones, is as it was seen last.
 */
export function useHeldRows<Row extends { _id: string }>(rows: Row[], shown?: unknown) {
  'use memo'; // Another `asNow` would have all rows drawn again.
  const { settled, hold } = useHeldInPlace(rows, shown);
  const [seen, setSeen] = useState(() => ({ rows, latest: byId(rows) }));
  // Another array may hold the same rows.
  if (rows.length !== seen.rows.length || rows.some((row, at) => row !== seen.rows[at])) {
    const before = settled === rows ? [] : seen.latest;
    setSeen({ rows, latest: new Map([...before, ...byId(rows)]) });
  }
  const { latest } = seen;
  return { settled, hold, asNow: (row: Row): Row => latest.get(row._id) ?? row };
}
