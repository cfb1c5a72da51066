import { openStore } from '../../jest/openStore';
import { pinsApi } from './pinsApi';

const { getPins, togglePin } = pinsApi.endpoints;
const pin = { section: 'exam', itemKey: 'a', label: 'A', createdAt: '2026-05-01T06:00:00Z' };
const isPinned = { body: { success: true, pinned: true } };

test.each([
  ['is unpinned', 'exam', { body: { success: true, pinned: false } }, [], []],
  ['is pinned again by the service', 'exam', isPinned, [], ['exam']],
  ['stays when the service refuses', 'exam', { status: 409 }, [], ['exam']],
  [
    'stays beside its like in another list',
    'ebook',
    isPinned,
    ['ebook', 'exam'],
    ['ebook', 'exam'],
  ],
] as const)('a pin %s', async (_, section, answer, atOnce, afterwards) => {
  const { store, close } = openStore({
    'GET /pins': { body: { success: true, data: [pin] } },
    'POST /pins/toggle': answer,
  });
  const shown = () =>
    getPins
      .select()(store.getState())
      .data?.data?.map((one) => one.section);
  await store.dispatch(getPins.initiate());
  const toggled = store.dispatch(togglePin.initiate({ section, itemKey: 'a' }));
  expect(shown()).toEqual(atOnce);
  await toggled;
  expect(shown()).toEqual(afterwards);
  await close();
});
