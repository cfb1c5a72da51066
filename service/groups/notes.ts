import { newNote, noteChange, type NoteNode } from '../../src/api/shapes/notes';
import { momentOf, signedIn, type Api } from '../http';
import { newId } from '../ids';
import { queryOf, readBody } from '../input';
import { refuse, refuseUnknown } from '../refusal';

/** A note or folder and the list that holds it. */
interface Found {
  node: NoteNode;
  siblings: NoteNode[];
}

function* walk(siblings: NoteNode[]): Generator<Found> {
  for (const node of siblings) {
    yield { node, siblings };
    yield* walk(node.children ?? []);
  }
}

/** All notes and folders, at whatever depth. */
export const notesIn = (tree: NoteNode[]) => [...walk(tree)].map(({ node }) => node);

const find = (tree: NoteNode[], id: string): Found | undefined =>
  [...walk(tree)].find(({ node }) => node._id === id);

export function addNotes(api: Api) {
  api.get('/notes/tree', signedIn, (c) => c.json({ success: true, tree: c.var.me.notes }));

  api.get('/notes/search', signedIn, (c) => {
    const asked = queryOf(c, 'q')?.toLowerCase() ?? '';
    const notes = notesIn(c.var.me.notes).filter(({ name }) => name.toLowerCase().includes(asked));
    return c.json({ success: true, notes });
  });

  api.get('/notes/:id', signedIn, (c) =>
    c.json((find(c.var.me.notes, c.req.param('id')) ?? refuseUnknown()).node),
  );

  api.post('/notes', signedIn, async (c) => {
    const { type, name, body, parentId } = await readBody(c, newNote);
    const parent = parentId ? find(c.var.me.notes, parentId)?.node : undefined;
    if (parentId && parent?.type !== 'folder') refuse(400, 'Choose a folder.');
    const createdAt = momentOf(c);
    const node: NoteNode = {
      _id: newId(),
      type,
      name,
      ...(type === 'folder' ? { children: [] } : { body: body ?? '' }),
      createdAt,
      updatedAt: createdAt,
    };
    (parent ? (parent.children ??= []) : c.var.me.notes).push(node);
    return c.json(node);
  });

  api.put('/notes/:id', signedIn, async (c) => {
    const { name, ...change } = await readBody(c, noteChange);
    const { node } = find(c.var.me.notes, c.req.param('id')) ?? refuseUnknown();
    Object.assign(node, change, { name: name || node.name, updatedAt: momentOf(c) });
    return c.json({ success: true });
  });

  api.delete('/notes/:id', signedIn, (c) => {
    const { node, siblings } = find(c.var.me.notes, c.req.param('id')) ?? refuseUnknown();
    siblings.splice(siblings.indexOf(node), 1);
    return c.json({ success: true });
  });
}
