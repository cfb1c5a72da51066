/*
 * Fills one exam's records with highlights, saved boxes, bookmarks and a query, all pushed into or
 * set on the same records object. Highlights, boxes and study bookmarks start from the units that
 * have material. Question bookmarks start from the questions already in the records, so those must
 * be there before this runs.
 */
import type { Bank, Unit } from '../bank';
import { DAY_MS, iso } from '../days';
import { newId } from '../ids';
import { toggleBookmark } from '../rules/bookmarks';
import { examRecords, type User } from '../state';
import { highlightOf, savedBox } from './marking';

/** What was marked and saved in one exam's content. */
export function addMarks(user: User, dataName: string, bank: Bank, now: number): void {
  const records = examRecords(user, dataName);
  const at = (daysAgo: number) => iso(now - daysAgo * DAY_MS);
  // Units without material drop out here, which is what lets the steps below assert that it
  // exists.
  const read = bank.units.filter(({ material }) => material);
  const colors = ['yellow', 'green', 'blue', 'pink', 'orange', 'purple'] as const;

  read.slice(0, 12).forEach((unit, index) => {
    const { studyMaterial } = unit.material!;
    // The lookbehind splits after a full stop and keeps it with its sentence. The opening sentence
    // is left out.
    const sentences = studyMaterial.split(/(?<=\.)\s+/).slice(1);
    const text = sentences.find(({ length }) => length > 40) ?? studyMaterial;
    // Colours start again after six units, and units 0, 3, 6 and 9 get the note. Unit 2 is dated 7
    // days ago.
    const look = {
      color: colors[index % colors.length]!,
      note: index % 3 ? '' : 'Asked often',
      createdAt: at(3 * index + 1),
    };
    records.highlights.push(highlightOf(unit, text, look));
  });

  const save = (unit: Unit, box: Parameters<typeof savedBox>[1]) =>
    records.boxes.push(savedBox(unit, box));
  read.slice(0, 5).forEach((unit) => {
    const { blocks, examTraps } = unit.material!;
    // Without a table or timeline this is -1, the block is undefined and no block is saved.
    const blockIndex = blocks.findIndex(({ type }) => type === 'TABLE' || type === 'TIMELINE');
    const block = blocks[blockIndex];
    if (block) save(unit, { kind: 'block', blockIndex, snapshot: block });
    const [text] = examTraps;
    if (!text) return;
    const snapshot = { kind: 'trap', title: unit.place.subTopic, text };
    save(unit, { kind: 'trap', blockIndex: 0, snapshot });
  });
  records.studyBookmarks = read.slice(0, 2).map(({ place }) => place.subTopicId);

  // Takes positions 0, 8, 16 of the questions and 0, 20, 40 of the cards.
  const bookmarked = [
    ...Object.keys(records.questions).filter((_, index) => index % 8 === 0),
    ...[...bank.cardById.keys()].filter((_, index) => index % 20 === 0),
  ];
  bookmarked.forEach((id, index) => {
    toggleBookmark(records, bank, id, now - (1 + index) * DAY_MS);
    const bookmark = records.bookmarks[id];
    if (bookmark && index % 6 === 0) bookmark.note = 'Look this up once more';
  });

  const asked = read[0];
  if (asked) {
    records.materialQueries.push({
      _id: newId(),
      subTopicId: asked.place.subTopicId,
      query: 'Who chaired the Constituent Assembly before Rajendra Prasad?',
      status: 'resolved',
      createdAt: at(9),
      adminNotes: 'Sachchidananda Sinha, as temporary chairman, in December 1946.',
    });
  }
}
