import { z } from 'zod';
import { day } from '../../src/api/shapes/common';
import { reportPeriod } from '../../src/api/shapes/study';
import { dayOf } from '../days';
import { bankFor, nowOf, offsetOf, ownRecords, signedIn, type Api } from '../http';
import { choiceOf, queryOf, readQuery } from '../input';
import { studyReport } from '../rules/report';

export function addReport(api: Api) {
  api.get('/report', signedIn, (c) => {
    const now = nowOf(c);
    const tzOffset = offsetOf(c, queryOf(c, 'tzOffset'));
    const { date = dayOf(now, tzOffset) } = readQuery(c, z.object({ date: day.optional() }));
    const period = choiceOf(c, 'period', reportPeriod.options, 'day');
    const data = studyReport({
      bank: bankFor(c),
      user: c.var.me,
      records: ownRecords(c),
      period,
      date,
      now,
    });
    return c.json({ success: true, data });
  });
}
