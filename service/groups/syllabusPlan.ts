import { syllabusPlan, syllabusPlanChange } from '../../src/api/shapes/study';
import { ownRecords, signedIn, type Api } from '../http';
import { readBody } from '../input';
import { refuse } from '../refusal';

export function addSyllabusPlan(api: Api) {
  api.get('/syllabus-plan', signedIn, (c) => c.json({ success: true, data: ownRecords(c).plan }));

  api.post('/syllabus-plan', signedIn, async (c) => {
    const plan = await readBody(c, syllabusPlan);
    ownRecords(c).plan = plan;
    return c.json({ success: true, data: plan });
  });

  api.patch('/syllabus-plan', signedIn, async (c) => {
    const records = ownRecords(c);
    const change = await readBody(c, syllabusPlanChange);
    if (!records.plan) refuse(400, 'There is no plan to change.');
    records.plan = { ...records.plan, ...change };
    return c.json({ success: true, data: records.plan });
  });

  api.delete('/syllabus-plan', signedIn, (c) => {
    ownRecords(c).plan = null;
    return c.json({ success: true });
  });
}
