/*
 * Toggles a pin against scripted answers and checks the list right after the tap, after the
 * answer, and in the snapshot. Each case starts from one cached pin in the section "exam", so the
 * tapped section decides whether the toggle removes that pin or adds another.
 */
import { openStore } from '../../jest/openStore';
import { readSnapshotOf } from '../core/requests/querySnapshots';
import { pinsApi } from './pinsApi';

const { getPins, togglePin } = pinsApi.endpoints;
const pin = { section: 'exam', itemKey: 'a', label: 'A', createdAt: '2026-05-01T06:00:00Z' };
const isPinned = { body: { success: true, pinned: true } };

// After the name come the tapped section, the service's answer, and the sections listed at once
// and afterwards. A new pin goes first, hence "ebook" before "exam".
test.each([
  ['is unpinned', 'exam', { body: { success: true, pinned: false } }, [], []],
  ['is pinned again by the service', 'exam', isPinned, [], ['exam']],
  ['stays when the service refuses', 'exam', { status: 409 }, [], ['exam']],
  [
    'stays beside one with the same key in another section',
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
  const list = () => getPins.select()(store.getState()).data;
  const sections = (pins: ReturnType<typeof list> | null) => pins?.data?.map((one) => one.section);
  await store.dispatch(getPins.initiate());
  const toggled = store.dispatch(togglePin.initiate({ section, itemKey: 'a' }));
  // The toggle isn't awaited yet, so this sees the optimistic list alone.
  expect(sections(list())).toEqual(atOnce);
  await toggled;
  expect(sections(list())).toEqual(afterwards);
  // The next start shows the snapshot: a tap on a missing pin would undo it.
  expect(sections(readSnapshotOf('getPins', undefined))).toEqual(afterwards);
  await close();
});
