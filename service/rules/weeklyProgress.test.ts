import { ask, createServices, signIn } from '../../jest/serviceClient';
import type { SavedTest } from '../../src/api/shapes/profile';
import { meanOf, sumOf } from '../figures';

const { start, stopAll } = createServices();
afterEach(stopAll);

it('agrees with the papers among the finished tests', async () => {
  const service = await start({ data: 'demo' });
  const { token, user } = await signIn(service);
  const { data: progress } = await ask(service, '/quiz/weekly/progress?weeks=12', { token });
  const { data } = await ask(service, `/profile/test-history/${user._id}?limit=1000`, { token });
  // Behind its week, a paper may name its new questions.
  const tests = (data as SavedTest[]).map((test) => ({
    ...test,
    subTopic: test.subTopic.split(', ')[0]!,
  }));
  const weeks = progress.series.map(({ weekLabel }: { weekLabel: string }) => weekLabel);
  const papers = tests
    .filter(({ referrer, subTopic }) => referrer === 'weekly' && weeks.includes(subTopic))
    .sort((a, b) => a.createdAt.localeCompare(b.createdAt));

  expect(progress.totals).toMatchObject({
    testsCompleted: papers.length,
    totalCorrect: sumOf(papers, ({ correctCount }) => correctCount),
    totalQuestions: sumOf(papers, ({ totalQuestions }) => totalQuestions),
    totalTimeMs: sumOf(papers, ({ totalTimeMs }) => totalTimeMs),
  });
  for (const variant of ['easy', 'hard', 'fresh']) {
    const own = papers.filter(({ subTopicId }) => subTopicId === `weekly-${variant}`);
    const accuracies = own.map(({ accuracy }) => Math.round(accuracy));
    expect(progress.perVariant[variant]).toEqual({
      attempts: own.length,
      avgAccuracy: meanOf(own, ({ accuracy }) => accuracy),
      bestAccuracy: Math.max(...accuracies),
      lastAccuracy: accuracies.at(-1),
      trend: accuracies.at(-1)! - accuracies.at(-2)!,
    });
    const drawn = progress.series.map((week: any) => week[variant]?.accuracy);
    expect(drawn).toEqual(
      weeks.map((label: string) => accuracies[own.findIndex(({ subTopic }) => subTopic === label)]),
    );
    // Some weeks go by without it: there its line breaks.
    expect(drawn).toContain(undefined);
  }
});
