/*
 * Sends unrounded figures through five endpoints of four API modules and checks what the store
 * hands out. An endpoint that loses its rounding fails here, even while the rounding function
 * itself still works.
 */
import { openStore } from '../../jest/openStore';
import { brainApi } from './brainApi';
import { profileApi } from './profileApi';
import { reportApi } from './reportApi';
import { weeklyTestApi } from './weeklyTestApi';

const THIRDS = 200 / 3;

test('figures that nobody has rounded arrive as people read them', async () => {
  // The field's name decides: `accuracy` becomes the whole number 67, while `score` keeps
  // hundredths, as 33.333… times 100 rounds to 3333, which gives 33.33.
  const result = { accuracy: THIRDS, score: 100 / 3, maxScore: 50 };
  const { store, close } = openStore({
    'GET /quiz/weekly/status': {
      body: {
        data: { tests: [{ key: 'easy', paper: { result } }], serverTime: '2026-12-23T03:30Z' },
      },
    },
    'GET /quiz/weekly/progress': { body: { data: { subjects: [{ accuracy: THIRDS }, {}] } } },
    'GET /report': {
      body: { data: { summary: { accuracy: THIRDS, tests: { avgAccuracy: 0.4 } } } },
    },
    'GET /profile/pacing': { body: { data: { topics: [{ correctPct: THIRDS, deltaMs: -1.5 }] } } },
    'GET /quiz/brain/profile': { body: { skills: [{ accuracy: THIRDS }] } },
  });
  const { getWeeklyTestStatus, getWeeklyTestProgress } = weeklyTestApi.endpoints;
  const { getPacingInsights } = profileApi.endpoints;
  const today = { date: '2026-12-23', tzOffset: -330 };
  const answers = await Promise.all([
    store.dispatch(getWeeklyTestStatus.initiate()),
    store.dispatch(getWeeklyTestProgress.initiate()),
    store.dispatch(reportApi.endpoints.getStudyReport.initiate(today)),
    store.dispatch(getPacingInsights.initiate()),
    store.dispatch(brainApi.endpoints.getBrainProfile.initiate()),
  ]);
  // `Math.round` takes halves upwards, so -1.5 becomes -1, and 0.4 becomes 0. Texts such as
  // `serverTime` and empty objects pass unchanged. `toMatchObject` tolerates further fields, such
  // as the `answeredAt` of the status.
  expect(answers.map(({ data }) => data)).toMatchObject([
    {
      data: {
        // Marks have fractions.
        tests: [{ paper: { result: { accuracy: 67, score: 33.33, maxScore: 50 } } }],
        serverTime: '2026-12-23T03:30Z',
      },
    },
    { data: { subjects: [{ accuracy: 67 }, {}] } },
    { data: { summary: { accuracy: 67, tests: { avgAccuracy: 0 } } } },
    { data: { topics: [{ correctPct: 67, deltaMs: -1 }] } },
    { skills: [{ accuracy: 67 }] },
  ]);
  await close();
});
