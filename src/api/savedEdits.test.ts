/*
 * Checks for three kinds of list that an accepted edit shows in the cached list without another
 * read, and that a refused one changes nothing. Each row of `FORMS` supplies a list, its reading,
 * an edit and the expected values, and one test body runs them all. The body reads the list once,
 * makes it unreachable, then sends the same edit twice: first refused, then accepted.
 */
import { openStore } from '../../jest/openStore';
import { readQuerySnapshots } from '../core/requests/querySnapshots';
import { countdownApi } from './countdownApi';
import { focusApi } from './focusApi';
import { todoApi } from './todoApi';

const { getTodos, updateTodo } = todoApi.endpoints;
const { getExamCountdowns, updateExamCountdown } = countdownApi.endpoints;
const { getCountdowns, updateCountdown } = focusApi.endpoints;

const task = { text: 'Read about rivers', priority: 'low', dueDate: '2026-08-01' } as const;
const exam = { name: 'Prelims', examDateTime: '2026-09-01T04:30:00.000Z' };
const target = { label: 'Chapter 5', start: exam.examDateTime, end: '2026-09-08T04:30:00.000Z' };
/**
 * Spreading the old values first keeps their keys in the same order, which the comparison of JSON
 * text below relies on.
 */
const news = {
  task: { text: 'Read about dams', priority: 'high', dueDate: '2026-08-31' } as const,
  exam: { ...exam, name: 'Mains' },
  target: { ...target, label: 'Chapter 6' },
};

/**
 * The `initiate` calls here only build the thunks: nothing is sent until a test dispatches them to
 * its own store.
 */
const FORMS = [
  {
    form: 'a task',
    url: '/todos',
    list: { todos: [{ ...task, _id: 'one' }], page: 1, pages: 1, total: 1 },
    read: getTodos.initiate(),
    select: getTodos.select(),
    edit: updateTodo.initiate({ id: 'one', ...news.task }),
    edited: news.task,
    isStored: true,
  },
  {
    form: 'an exam countdown',
    url: '/countdowns',
    list: { data: [{ ...exam, _id: 'one' }] },
    read: getExamCountdowns.initiate(),
    select: getExamCountdowns.select(),
    edit: updateExamCountdown.initiate({ id: 'one', ...news.exam }),
    edited: news.exam,
    isStored: true,
  },
  {
    form: 'a focus target',
    url: '/focus/countdowns',
    list: { countdowns: [{ ...target, _id: 'one' }] },
    read: getCountdowns.initiate(),
    select: getCountdowns.select(),
    edit: updateCountdown.initiate({ id: 'one', ...news.target }),
    edited: news.target,
    isStored: false,
  },
];

test.each(FORMS)(
  'the form of $form opens as it was saved, though the list has not been read again; unless refused',
  async ({ url, list, read, select, edit, edited, isStored }) => {
    const app = openStore({ [`GET ${url}`]: { body: list } });
    const shown = () => JSON.stringify(select(app.store.getState() as never).data);
    // The rows' thunks differ in type, so they are cast to those of the tasks to satisfy
    // `dispatch`; at run time each stays its own.
    await app.store.dispatch(read as ReturnType<typeof getTodos.initiate>);
    const before = shown();
    // From here on a refetch can't bring the new values, so whatever the list shows must come from
    // the edit itself.
    app.service.answers[`GET ${url}`] = 'unreachable';
    const save = () => app.store.dispatch(edit as ReturnType<typeof updateTodo.initiate>);

    app.service.answers[`PUT ${url}/one`] = { status: 400 };
    await save();
    expect(shown()).toBe(before);

    app.service.answers[`PUT ${url}/one`] = { body: { success: true } };
    await save();
    // The item must match as one unbroken piece of JSON, with `_id` last as in the lists above: a
    // field added to the cached item, or another key order, would fail the test.
    const words = JSON.stringify({ ...edited, _id: 'one' });
    expect(shown()).toContain(words);
    // Whether the next start shows the edit, too.
    expect(JSON.stringify(readQuerySnapshots()).includes(words)).toBe(isStored);
    await app.close();
  },
);
