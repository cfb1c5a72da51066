/*
 * Checks how the sheet's fields become a note or a sticky note, and the two ways in which an exam
 * is named. The inputs carry stray spaces and line breaks, because trimming has to come before
 * naming and escaping.
 */
import { examLabel } from '../../core/examScope';
import { NO_FIELDS } from './captureFields';
import { noteOf, stickyNoteOf, taskExamLabel } from './records';

const fieldsWith = (fields: Partial<typeof NO_FIELDS>) => ({ ...NO_FIELDS, ...fields });

test('the text of a note is escaped as HTML', () => {
  // Only `&` and `<` are replaced, so `>` stays as typed, and both kinds of line break become
  // `<br>`.
  const text = ' if a <b && b > c\nthen\r\n<i>stop</i> & rest ';
  expect(noteOf(fieldsWith({ text, title: ' Rules ' }), 'folder', null)).toEqual({
    type: 'note',
    name: 'Rules',
    body: 'if a &lt;b &amp;&amp; b > c<br>then<br>&lt;i>stop&lt;/i> &amp; rest',
    parentId: 'folder',
    exam: '',
  });
});

test.each([
  ['x'.repeat(50), 'x'.repeat(50)],
  ['x'.repeat(51), `${'x'.repeat(50)}…`],
  // A character of two units must not be cut in half.
  [`${'x'.repeat(49)}📚 and more`, `${'x'.repeat(49)}…`],
  ['Writs\r\n\nAsked twice', 'Writs Asked twice'],
])('an untitled note is named by the beginning of its text: %s', (text, name) => {
  // The added spaces show that the text is trimmed before it is measured: 50 letters would
  // otherwise count as 52 and be cut.
  expect(noteOf(fieldsWith({ text: ` ${text} ` }), '', null).name).toBe(name);
});

test('a sticky note is tagged with its subject and topic', () => {
  const place = { subject: 'Polity', topic: '', subtopic: 'Writs' };
  // The empty topic is dropped from the tags but stays in `source`.
  const note = stickyNoteOf(fieldsWith({ ...place, title: ' Title ', text: ' Text\n' }), null);
  expect(note).toMatchObject({ title: 'Title', body: 'Text', tags: ['Polity'], source: place });
});

test.each([
  [{ title: 'Prelims', name: 'State', dataName: 'a_db' }, 'Prelims', 'Prelims'],
  [{ name: 'State', dataName: 'a_db' }, 'State', 'State'],
  [{ dataName: 'dezo_direr_or' }, 'Dezo Direr Or', 'dezo_direr_or'],
  [{ dataName: 'civil_services_db' }, 'Civil Services', 'civil_services_db'],
  [null, '', ''],
])('the exam %j is called "%s" in a task and "%s" in a note', (exam, ofTask, ofNote) => {
  expect([taskExamLabel(exam), examLabel(exam)]).toEqual([ofTask, ofNote]);
});
