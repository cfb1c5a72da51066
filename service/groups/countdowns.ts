import { newExamCountdown } from '../../src/api/shapes/organisers';
import { signedIn, type Api } from '../http';
import { newId } from '../ids';
import { readBody } from '../input';
import { findItem, withoutItem } from '../items';

export function addCountdowns(api: Api) {
  api.get('/countdowns', signedIn, (c) => {
    const data = [...c.var.me.countdowns].sort(
      (a, b) => Date.parse(a.examDateTime) - Date.parse(b.examDateTime),
    );
    return c.json({ success: true, data });
  });

  api.post('/countdowns', signedIn, async (c) => {
    c.var.me.countdowns.push({ _id: newId(), ...(await readBody(c, newExamCountdown)) });
    return c.json({ success: true });
  });

  api.put('/countdowns/:id', signedIn, async (c) => {
    const change = await readBody(c, newExamCountdown);
    Object.assign(findItem(c.var.me.countdowns, c.req.param('id')), change);
    return c.json({ success: true });
  });

  api.delete('/countdowns/:id', signedIn, (c) => {
    c.var.me.countdowns = withoutItem(c.var.me.countdowns, c.req.param('id'));
    return c.json({ success: true });
  });
}
