/*
 * Lets two saves of one note overlap and checks that the service ends up with the later text. Both
 * saves go through saveNoteText, with a content reset between them.
 */
import { createPhone, until, type App } from '../../jest/openApp';
import { notesIn } from '../../service/groups/notes';
import { startService, type Service } from '../../service/start';

let service: Service;
let app: App;

beforeEach(async () => {
  service = await startService();
  app = await createPhone(service).open();
  await app.signIn();
});
afterEach(async () => {
  app.end();
  await service.stop();
});

test('a note’s newer text wins, even if the request cache is reset while the older one is in flight', async () => {
  const { saveNoteText } = await import('../api/noteTexts');
  const { resetContent } = await import('../core/contentReset');
  const userId = app.store.getState().auth.user!._id!;
  const note = notesIn(service.state.users[userId]!.notes).find(({ type }) => type === 'note')!;
  const saves = () => service.requests.filter(({ method }) => method === 'PUT');
  // Copied before the first save, because note belongs to the service's state and its body changes
  // as saves arrive.
  const seen = { name: note.name, body: note.body };
  service.faults.add({ path: `/notes/${note._id}`, method: 'PUT', delayMs: 500, times: 1 });
  saveNoteText(userId, note._id, { name: note.name, body: 'older' }, seen);
  // The older save must have reached the service before the reset, or it would not be in flight.
  await until(() => saves().length === 1);
  resetContent(app.store.dispatch);
  saveNoteText(userId, note._id, { name: note.name, body: 'newer' }, seen);
  // Both saves must be answered before the body is compared.
  await until(() => saves().filter(({ status }) => status === 200).length === 2);
  expect(note.body).toBe('newer');
});
