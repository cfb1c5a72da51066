import { newTodo, todoChange } from '../../src/api/shapes/organisers';
import { momentOf, signedIn, type Api } from '../http';
import { newId } from '../ids';
import { choiceOf, countOf, queryOf, readBody } from '../input';
import { findItem, pageOf, pagesOf, withoutItem } from '../items';

export function addTodos(api: Api) {
  api.get('/todos', signedIn, (c) => {
    const page = countOf(c, 'page', 1);
    const limit = countOf(c, 'limit', 20);
    const status = choiceOf(c, 'status', ['all', 'active', 'completed'], 'all');
    const priority = choiceOf(c, 'priority', ['all', 'high', 'medium', 'low'], 'all');
    const search = queryOf(c, 'search')?.trim().toLowerCase() ?? '';
    const isPinnedOnly = queryOf(c, 'pinned') === 'true';
    const chosen = c.var.me.todos.filter(
      (todo) =>
        todo.text.toLowerCase().includes(search) &&
        (status === 'all' || todo.isCompleted === (status === 'completed')) &&
        (priority === 'all' || todo.priority === priority) &&
        (!isPinnedOnly || todo.isPinned),
    );
    return c.json({
      success: true,
      todos: pageOf(chosen, page, limit),
      page,
      pages: pagesOf(chosen.length, limit),
      total: chosen.length,
    });
  });

  api.post('/todos', signedIn, async (c) => {
    const { dueDate = null, ...todo } = await readBody(c, newTodo);
    // The newest stands first.
    c.var.me.todos.unshift({
      _id: newId(),
      ...todo,
      dueDate,
      isCompleted: false,
      isPinned: false,
      pinnedAt: null,
      createdAt: momentOf(c),
    });
    return c.json({ success: true });
  });

  api.put('/todos/:id', signedIn, async (c) => {
    const change = await readBody(c, todoChange);
    const todo = findItem(c.var.me.todos, c.req.param('id'));
    Object.assign(todo, change);
    if (change.isPinned !== undefined) todo.pinnedAt = change.isPinned ? momentOf(c) : null;
    return c.json({ success: true });
  });

  api.delete('/todos/:id', signedIn, (c) => {
    c.var.me.todos = withoutItem(c.var.me.todos, c.req.param('id'));
    return c.json({ success: true });
  });
}
