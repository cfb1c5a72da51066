import { ListPosition, type Rows } from './ListPosition';

const COUNT = 100;
const WINDOW = 600;

/** Draws rows of their given heights until nothing is left to do. */
function settle(position: ListPosition, drawn: Rows, height: number) {
  const steps = [drawn];
  for (let next = drawn; steps.length < COUNT; steps.push(next)) {
    for (let row = next.from; row < next.to; row++) position.noteHeight(row, height);
    const last = next;
    next = position.next(last, WINDOW, COUNT);
    if (next === last) return steps;
  }
  throw new Error('It never comes to rest.');
}

test('draws what is in sight first, then what is near, and drops what is far', () => {
  const position = new ListPosition();
  const first = settle(position, position.rowsNear(300, 0, COUNT), 200);
  expect(first[0]).toEqual({ from: 0, to: 2 });
  expect(first.at(-1)).toEqual({ from: 0, to: 6 });

  position.noteOffset(1000);
  const below = settle(position, first.at(-1)!, 200).at(-1)!;
  // One window further down. The rows above stay drawn up to one and a half windows away.
  expect(below).toEqual({ from: 0, to: 11 });

  position.noteOffset(position.heightOf({ from: 0, to: 50 }));
  const far = settle(position, below, 200);
  expect(far[1]).toEqual({ from: 50, to: 53 });
  expect(far.at(-1)!.from).toBeLessThan(50);
  expect(far.at(-1)!.to).toBeGreaterThan(53);
});

test('a position keeps its row, however high those above it were', () => {
  const position = new ListPosition();
  settle(position, { from: 0, to: 1 }, 500);
  position.noteOffset(500);
  expect(position.rowsNear(WINDOW, 0, COUNT)).toEqual({ from: 1, to: 3 });
  // A filter has left a single row.
  expect(position.rowsNear(WINDOW, 0, 1)).toEqual({ from: 0, to: 1 });
  expect(position.next({ from: 1, to: 3 }, WINDOW, 0)).toEqual({ from: 0, to: 0 });
});
