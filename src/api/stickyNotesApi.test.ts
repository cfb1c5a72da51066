import { openStore } from '../../jest/openStore';
import { stickyNotesApi } from './stickyNotesApi';

const { getStickyNotes, updateStickyNote } = stickyNotesApi.endpoints;

test('a moved note moves at once on the board and in the dock, and back when refused', async () => {
  const notes = [{ _id: 'n1', x: 1 }];
  const { store, close } = openStore({
    'GET /sticky-notes': { body: { success: true, notes } },
    'PUT /sticky-notes/n1': { status: 500 },
  });
  const lists = [undefined, { pinned: 'true' as const }];
  await Promise.all(lists.map((asked) => store.dispatch(getStickyNotes.initiate(asked))));
  const places = () =>
    lists.map((asked) => getStickyNotes.select(asked)(store.getState()).data?.notes?.[0]?.x);

  const moved = store.dispatch(updateStickyNote.initiate({ id: 'n1', x: 50 }));
  expect(places()).toEqual([50, 50]);
  await moved;
  expect(places()).toEqual([1, 1]);
  await close();
});
