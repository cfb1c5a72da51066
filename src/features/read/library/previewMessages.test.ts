import { advance, failureIn, NOT_BEGUN, progressLabel, readMessage } from './previewMessages';

const follow = (...messages: object[]) =>
  messages.reduce<typeof NOT_BEGUN>((progress, message) => {
    const received = readMessage(JSON.stringify(message));
    return received ? advance(progress, received) : progress;
  }, NOT_BEGUN);

const at = (fields: object) => ({ type: 'preview-progress', ...fields });

test.each([
  [[], 'Preparing', 0],
  [[at({ phase: 'download', percent: 40 })], 'Downloading', 40],
  [[at({ phase: 'download', percent: 40 }), at({ phase: '' })], 'Downloading', 0],
  [[at({ phase: 'render', percent: 5, page: 7, pages: 120 })], 'Rendering page 7 of 120', 5],
  [[at({ fromCache: true }), at({ fromCache: false, percent: 9 })], 'Opening your saved copy', 9],
  [[at({ phase: 'render', fromCache: true })], 'Rendering', 0],
  // A page can post anything.
  [[at({ phase: 'constructor', percent: 'x', pages: {}, page: [] })], '', 0],
  [[at({ phase: { a: 1 }, percent: 1e9 })], 'Preparing', 100],
  [[['preview-ready']], 'Preparing', 0],
])('after %j it says "%s" and %i%%', (messages, label, percent) => {
  const progress = follow(...messages);
  expect([progressLabel(progress), progress.percent]).toEqual([label, percent]);
});

test('only the page says that a book is done, saved or lost', () => {
  const ready = { type: 'preview-ready', saved: true, pages: 3 };
  expect(follow(ready)).toMatchObject({
    isDone: true,
    isSaved: true,
    isFromCache: false,
    pages: 3,
  });
  expect(failureIn(ready)).toBeNull();
  expect(failureIn({ type: 'preview-failed', message: { html: '' }, gone: true })).toMatchObject({
    message: 'This preview could not be opened.',
    isGone: true,
    isOffline: false,
  });
  expect(readMessage('no JSON')).toBeNull();
});
