import { ListPlace, type Rows } from './ListPlace';

const COUNT = 100;
const WINDOW = 600;

/** Draws rows of their given heights until nothing is left to do. */
function settle(place: ListPlace, drawn: Rows, height: number) {
  const steps = [drawn];
  for (let next = drawn; steps.length < COUNT; steps.push(next)) {
    for (let row = next.from; row < next.to; row++) place.noteHeight(row, height);
    const last = next;
    next = place.next(last, WINDOW, COUNT);
    if (next === last) return steps;
  }
  throw new Error('It never comes to rest.');
}

test('draws what is in sight first, then what is near, and drops what is far', () => {
  const place = new ListPlace();
  const first = settle(place, place.rowsNear(300, 0, COUNT), 200);
  expect(first[0]).toEqual({ from: 0, to: 2 });
  expect(first.at(-1)).toEqual({ from: 0, to: 6 });

  place.noteOffset(1000);
  const below = settle(place, first.at(-1)!, 200).at(-1)!;
  // One window further down. The rows above stay drawn up to one and a half windows away.
  expect(below).toEqual({ from: 0, to: 11 });

  place.noteOffset(place.heightOf({ from: 0, to: 50 }));
  const far = settle(place, below, 200);
  expect(far[1]).toEqual({ from: 50, to: 53 });
  expect(far.at(-1)!.from).toBeLessThan(50);
  expect(far.at(-1)!.to).toBeGreaterThan(53);
});

test('a place keeps its row, however high those above it were', () => {
  const place = new ListPlace();
  settle(place, { from: 0, to: 1 }, 500);
  place.noteOffset(500);
  expect(place.rowsNear(WINDOW, 0, COUNT)).toEqual({ from: 1, to: 3 });
  // A filter has left a single row.
  expect(place.rowsNear(WINDOW, 0, 1)).toEqual({ from: 0, to: 1 });
  expect(place.next({ from: 1, to: 3 }, WINDOW, 0)).toEqual({ from: 0, to: 0 });
});
