import { testLostReplies } from '../../jest/lostReplies';

const tasks = async () => (await import('../api/todoApi')).todoApi.endpoints;
const habits = async () => (await import('../api/habitApi')).habitApi.endpoints;

testLostReplies({
  'a new task': {
    method: 'POST',
    path: '/todos',
    begin: async () =>
      (await tasks()).createTodo.initiate({ text: 'Read 5 maps', priority: 'high' }),
    left: ({ todos }) => todos.filter(({ text }) => text === 'Read 5 maps').length,
    once: 1,
  },
  'a ticked task': {
    method: 'PUT',
    path: '/todos/*',
    begin: async ({ todos: [first] }) =>
      (await tasks()).updateTodo.initiate({ id: first!._id, isCompleted: true }),
    left: ({ todos: [first] }) => first!.isCompleted,
    once: true,
  },
  'a deleted task': {
    method: 'DELETE',
    path: '/todos/*',
    begin: async ({ todos: [first] }) => {
      first!.text = 'Old';
      return (await tasks()).deleteTodo.initiate(first!._id);
    },
    left: ({ todos }) => todos.some(({ text }) => text === 'Old'),
    once: false,
  },
  'a ticked habit': {
    method: 'PATCH',
    path: '/habits/*',
    begin: async ({ habits: [first] }, dispatch) => {
      first!.completedDates = [];
      await dispatch((await habits()).getHabits.initiate());
      return (await habits()).toggleHabitDate.initiate({ id: first!._id, date: '2026-01-31' });
    },
    left: ({ habits: [first] }) => first!.completedDates,
    once: ['2026-01-31'],
  },
});
