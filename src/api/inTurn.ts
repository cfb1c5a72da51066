import { begun } from '../core/requests/outcome';

/** The last change of each thing that is on its way. */
const changes = new Map<string, Promise<unknown>>();

/** One change of a thing after the other: a tick that is overtaken would undo its own taking back. */
export async function inTurn<Answer>(id: string, send: () => Answer): Promise<Awaited<Answer>> {
  const sent = begun(Promise.resolve(changes.get(id)).then(send));
  changes.set(id, sent);
  try {
    return await sent;
  } finally {
    if (changes.get(id) === sent) changes.delete(id);
  }
}
