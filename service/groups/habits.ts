import { focusDay as dayAsked, newHabit } from '../../src/api/shapes/organisers';
import { momentOf, signedIn, type Api } from '../http';
import { newId } from '../ids';
import { readBody } from '../input';
import { findItem, toggled, withoutItem } from '../items';

export function addHabits(api: Api) {
  api.get('/habits', signedIn, (c) => {
    const { habits } = c.var.me;
    return c.json({ success: true, habits, total: habits.length });
  });

  api.post('/habits', signedIn, async (c) => {
    const sent = await readBody(c, newHabit);
    const habit = { _id: newId(), ...sent, createdAt: momentOf(c), completedDates: [] };
    c.var.me.habits.unshift(habit);
    return c.json(habit);
  });

  api.put('/habits/:id', signedIn, async (c) => {
    const change = await readBody(c, newHabit);
    return c.json(Object.assign(findItem(c.var.me.habits, c.req.param('id')), change));
  });

  api.delete('/habits/:id', signedIn, (c) => {
    c.var.me.habits = withoutItem(c.var.me.habits, c.req.param('id'));
    return c.json({ success: true });
  });

  api.patch('/habits/:id/toggle', signedIn, async (c) => {
    const { date } = await readBody(c, dayAsked);
    const habit = findItem(c.var.me.habits, c.req.param('id'));
    habit.completedDates = toggled(habit.completedDates, date).sort();
    return c.json(habit);
  });
}
