/*
 * Measures how far a control moves when an answer that was held back arrives at last. For each
 * screen, `early` tells that it is drawn, `stays` is what is measured, and `news` tells that the
 * late answer is drawn.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { holdBack, openTool } from './phone';

// On a new phone no height is known from last time: what comes late must find its place kept free.

test.use({ data: 'day' });

/**
 * Gives a function of the page, so that all entries are opened in the same way.
 */
const openTab = (name: string) => (page: Page) => page.getByRole('tab', { name }).tap();

for (const { title, open, late, early, stays, news } of [
  {
    title: 'Today, without a plan',
    open: openTab('Study'),
    late: '**/api/syllabus-plan*',
    early: /^Reviews\s*clear$/,
    stays: "Start Today's Session",
    news: 'Create a plan',
  },
  {
    title: 'Play, with past quizzes',
    open: openTab('Play'),
    late: '**/api/quiz/daily/status*',
    early: /past tests/,
    stays: /past tests/,
    news: 'START',
  },
  {
    title: 'the focus timer',
    open: (page: Page) => openTool(page, 'Focus'),
    late: '**/api/focus*',
    early: 'Stopwatch',
    stays: 'Stopwatch',
    news: 'All time',
  },
]) {
  test(`${title}: what comes late moves nothing that is pressed`, async ({
    page,
    service,
    signIn,
  }) => {
    const shown = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();
    const top = async () => (await shown(stays).boundingBox())!.y;
    // Must come before the sign-in, which opens the app and may already cause the request.
    const letGo = await holdBack(page, late);
    await signIn(page, service.accounts[1]);
    await open(page);
    await shown(early).waitFor();
    const first = await top();
    letGo();
    await shown(news).waitFor();
    // Up or down by 20 pixels at most, so that a finger already on its way still meets the
    // control.
    expect(Math.abs((await top()) - first)).toBeLessThanOrEqual(20);
  });
}
