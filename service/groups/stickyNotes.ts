import { stickyNoteChange } from '../../src/api/shapes/notes';
import { signedIn, type Api, type Asked } from '../http';
import { newId } from '../ids';
import { queryOf, readBody } from '../input';
import { findItem, withoutItem } from '../items';
import { refuse } from '../refusal';
import { newStickyNote, type StickyNoteRecord } from '../rules/stickyNotes';

const MAX_PINNED = 4;

const pinnedOf = (notes: StickyNoteRecord[]) => notes.filter(({ isPinned }) => isPinned).length;

export function addStickyNotes(api: Api) {
  api.get('/sticky-notes', signedIn, (c) => {
    const all = c.var.me.stickyNotes;
    const [color, tag] = [queryOf(c, 'color'), queryOf(c, 'tag')];
    const search = queryOf(c, 'search')?.trim().toLowerCase() ?? '';
    const isArchive = queryOf(c, 'archived') === 'true';
    const isPinnedOnly = queryOf(c, 'pinned') === 'true';
    // A tap must not move the notes, so a change leaves them where they are.
    const notes = all.filter(
      (note) =>
        note.isArchived === isArchive &&
        (!isPinnedOnly || note.isPinned) &&
        (!color || note.color === color) &&
        (!tag || note.tags.includes(tag)) &&
        textsOf(note).some((text) => text.toLowerCase().includes(search)),
    );
    return c.json({
      success: true,
      notes,
      tags: [...new Set(all.flatMap(({ tags }) => tags))].sort(),
      pinnedCount: pinnedOf(all),
      maxPinned: MAX_PINNED,
      total: notes.length,
    });
  });

  api.post('/sticky-notes', signedIn, async (c) => {
    const note = newStickyNote(await readChange(c));
    checkPins([...c.var.me.stickyNotes, note]);
    c.var.me.stickyNotes.unshift(note);
    return c.json({ success: true });
  });

  api.put('/sticky-notes/:id', signedIn, async (c) => {
    const change = await readChange(c);
    const { me } = c.var;
    const note = findItem(me.stickyNotes, c.req.param('id'));
    const changed = { ...note, ...change };
    if (changed.isArchived) {
      if (change.isPinned) refuse(400, 'Restore this note before you pin it.');
      changed.isPinned = false;
    }
    const notes = me.stickyNotes.map((other) => (other === note ? changed : other));
    if (!note.isPinned) checkPins(notes);
    me.stickyNotes = notes;
    return c.json({ success: true });
  });

  api.delete('/sticky-notes/:id', signedIn, (c) => {
    c.var.me.stickyNotes = withoutItem(c.var.me.stickyNotes, c.req.param('id'));
    return c.json({ success: true });
  });
}

async function readChange(c: Asked) {
  const { checklist, ...change } = await readBody(c, stickyNoteChange);
  return {
    ...change,
    ...(checklist && { checklist: checklist.map((item) => ({ _id: newId(), ...item })) }),
  };
}

const textsOf = ({ title, body, tags, checklist }: StickyNoteRecord) => [
  title,
  body,
  ...tags,
  ...checklist.map(({ text }) => text),
];

function checkPins(notes: StickyNoteRecord[]) {
  if (pinnedOf(notes) > MAX_PINNED) {
    refuse(400, `You can float up to ${MAX_PINNED} notes at a time.`);
  }
}
