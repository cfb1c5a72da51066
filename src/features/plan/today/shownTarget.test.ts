/*
 * Checks what shownTarget makes of a day whose counts may be unknown. Each row lays its own values
 * over one set of default counts, passes them on with a plan or null, and compares the percentage,
 * the written parts and the done flag together. An unknown part must stay visible without
 * counting.
 */
import { shownTarget } from './shownTarget';

const counts = { questionGoal: 20, questionsDone: 12, reviewsPending: 16, reviewsBaseline: 16 };
const study = { total: 4, done: 1 };

// The known parts weigh the same here: 12/20, 1/4 and 0/16 give (0.6 + 0.25 + 0) / 3, so 28, and
// without the reviews 0.85 / 2, so 43. A mean of 99.67 must show as 99. A plan of no chapters is
// left out of the parts, whereas an unknown one stays as a dash.
test.each([
  ['the middle of a day', {}, study, 28, ['12/20', '1/4', '0/16'], false],
  [
    'reviews cleared since the morning',
    { reviewsPending: 5 },
    study,
    51,
    ['12/20', '1/4', '11/16'],
    false,
  ],
  [
    'a small goal leaves room for ten reviews',
    { questionGoal: 5 },
    study,
    42,
    ['5/5', '1/4', '0/10'],
    false,
  ],
  ['nothing planned', { questionsDone: 20 }, { total: 0, done: 0 }, 50, ['20/20', '0/16'], false],
  [
    'nothing planned or to review',
    { questionsDone: 20, reviewsPending: 0, reviewsBaseline: 0 },
    { total: 0, done: 0 },
    100,
    ['20/20', '1/1'],
    true,
  ],
  [
    'one question short of a large goal',
    { questionGoal: 100, questionsDone: 99, reviewsPending: 0 },
    { total: 4, done: 4 },
    99,
    ['99/100', '4/4', '16/16'],
    false,
  ],
  [
    'a plan that isn’t known',
    { questionsDone: 20, reviewsPending: 0 },
    null,
    100,
    ['20/20', '–', '16/16'],
    false,
  ],
  [
    'reviews that aren’t known',
    { reviewsPending: null, reviewsBaseline: null },
    study,
    43,
    ['12/20', '1/4', '–'],
    false,
  ],
  [
    'only the plan is known',
    { questionsDone: null, reviewsPending: null },
    study,
    25,
    ['–', '1/4', '–'],
    false,
  ],
  [
    'nothing is known',
    { questionsDone: null, reviewsPending: null },
    null,
    null,
    ['–', '–', '–'],
    false,
  ],
])('%s', (_, known, planned, percent, parts, allDone) => {
  const target = shownTarget({ ...counts, ...known }, planned);
  const shown = target.components.map(({ isKnown, done, total }) =>
    isKnown ? `${done}/${total}` : '–',
  );
  expect([target.percent, shown, target.allDone]).toEqual([percent, parts, allDone]);
});
