/**
 * Plays several runs of the app in one test, to see that copies of unsent writes reach the queue
 * at the next start. Calling start carries the stored texts into freshly loaded modules, so
 * whatever was held in memory is gone, and then runs queueUnsent as the app would. The variables
 * phone, unsent and queue point to the modules of the latest run.
 */
const write = (body: string, userId = 'a') => ({
  userId,
  dataName: 'cvn_content',
  url: '/quiz/save-attempts-batch',
  body,
});

let phone: typeof import('../kv').storage;
let unsent: typeof import('./unsentWrites');
let queue: typeof import('./queueStore');

/** A new run of the app, which knows of the last one only what the phone has stored. */
async function start({ room = Infinity } = {}) {
  // Read before the reset, because the import below brings a new, empty store.
  const stored = phone.getAllKeys().map((key) => [key, phone.getString(key)!] as const);
  jest.resetModules();
  ({ storage: phone } = await import('../kv'));
  for (const [key, text] of stored) phone.set(key, text);
  const set = phone.set.bind(phone);
  phone.set = (key, text) => {
    // The key's old text doesn't count, since the new one replaces it.
    const others = phone.getAllKeys().filter((other) => other !== key);
    const texts = [...others.map((other) => phone.getString(other)), text];
    if (texts.join('').length > room) throw new Error('QuotaExceededError');
    set(key, text);
  };

  const { attachSession } = await import('../session/session');
  attachSession(() => ({ user: { _id: 'a' }, token: null }));
  queue = await import('./queueStore');
  unsent = await import('./unsentWrites');
  unsent.queueUnsent();
}

const waiting = () => queue.queuedFor('/quiz/save-attempts-batch');

beforeEach(async () => {
  jest.useFakeTimers();
  jest.resetModules();
  ({ storage: phone } = await import('../kv'));
  await start();
});

it('hands over at the next start what the last run still held', async () => {
  const [practice, test, done] = [{}, {}, {}];
  unsent.keepUnsent(practice, write('1'));
  unsent.keepUnsent(test, write('2'));
  unsent.keepUnsent(done, write('3'));
  unsent.keepUnsent(done, null);

  await start();
  expect(waiting()).toEqual(['1', '2']);
  // A second start would queue both again if the first had left their copies stored.
  await start();
  expect(waiting()).toEqual(['1', '2']);
});

it('hands over a write with its own method', async () => {
  unsent.keepUnsent({}, { ...write('1'), method: 'PUT' });
  unsent.keepUnsent({}, write('2'));
  await start();
  // Without sentAt the sort compares Infinity - Infinity, which is NaN and becomes 0, so the order
  // stays.
  expect(queue.readQueue().map(({ method }) => method)).toEqual(['PUT', 'POST']);
});

it('gives one user’s answers to nobody else', async () => {
  unsent.keepUnsent({}, write('1', 'b'));
  unsent.keepUnsent({}, write('2'));
  expect(unsent.unsentFor('/quiz/save-attempts-batch')).toEqual(['2']);
  await start();
  expect(waiting()).toEqual(['2']);
});

it('loses nothing in a full store, also while new answers come', async () => {
  unsent.keepUnsent({}, write('1'));
  unsent.keepUnsent({}, write('2'));
  await start({ room: 400 });
  expect(waiting()).toEqual(['1']);
  // Write 2 found no room in the queue. It must be back in the map by now, or storing 3 would
  // overwrite its only copy.
  unsent.keepUnsent({}, write('3'));
  await start();
  expect(waiting()).toEqual(['1', '2', '3']);
});
