/*
 * Two games are played from the first round to the last against a list of facts kept here, apart
 * from the app's own judging. The loops read the question from the text of the page, look up what
 * to answer and go on until the result shows 8 of 8. The order of the rounds doesn't matter, but
 * the lists must fit the questions of the `arena` data.
 */
import type { Page } from '@playwright/test';
import { openPlay } from './arena';
import { expect, test } from './fixtures';
import { changeStorage } from './phone';

// Whole plays of the games that judge what somebody knows, by somebody who knows the facts.

test.use({ data: 'arena' });

async function openGame(page: Page, gameId: string) {
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openPlay(page, 'GamePlay', { gameId });
}

/**
 * A statement that isn't in this list is answered with "True". A false one that is added to the
 * data must be added here as well, word for word.
 */
const FALSE = [
  'The Rajya Sabha can be dissolved.',
  'Money bills begin in the Rajya Sabha.',
  'राज्यांच्या विधान परिषदांचे सदस्यही राष्ट्रपतींच्या निवडणुकीत मतदान करतात.',
  'कृष्णा नदी अरबी समुद्राला मिळते.',
  'महात्मा गांधी तिचे अध्यक्ष होते.',
  'तिची पहिली बैठक १९५० मध्ये झाली.',
  'गंगा नदी अरब सागर में गिरती है।',
  'भूटान की सीमा राजस्थान से लगती है।',
  'It conducts the elections to the Panchayats of every State.',
];

test('True or False agrees with the facts, in three languages', async ({ page, signIn }) => {
  await signIn(page);
  await openGame(page, 'truefalse');
  const next = page.getByRole('button', { name: /^(Next|See results)/ });
  const result = page.getByLabel('Correct 8/8');
  const counter = page.getByText(/^Statement \d of \d$/);
  while (!(await result.isVisible())) {
    // Between two rounds none of the three may be there, so the loop waits for one before it
    // decides what to do.
    await expect(counter.or(next).or(result).first()).toBeVisible();
    if (await next.isVisible()) {
      await next.tap();
      await expect(next).toBeHidden();
    } else if (await counter.isVisible()) {
      const at = await counter.innerText();
      const texts = await page.locator('body').innerText();
      // The statement is the first line that follows the counter in the text of the page.
      const statement = texts.split(at)[1]!.trim().split('\n')[0]!;
      const verdict = FALSE.includes(statement) ? 'False' : 'True';
      await page.getByRole('button', { name: verdict, exact: true }).tap();
      // Without this wait the next pass could read the same statement again and answer it twice.
      await expect(page.getByText(at, { exact: true })).toBeHidden();
    }
  }
});

/** By a word of the question: another answer, and the right one as somebody might type it. */
const TYPED = {
  emergency: ['Article 356', 'artcle 352'],
  मुख्यमंत्री: ['शंकरराव चव्हाण', 'यशवंतराव चव्हान'],
  सेल्सिअस: ['212', '100'],
  अहिंसक: ['सहकार', 'असहकार'],
  राष्ट्रगान: ['सुब्रह्मण्य भारती', 'रवीन्द्रनाथ टैगोर'],
  ताजमहल: ['अकबर', 'शाहजहां'],
  plants: ['respiration', 'Photosyntesis'],
  planet: ['Venus', 'mercury'],
};

// Closeness alone doesn't decide: "artcle 352" lacks a letter and passes, while "Article 356" is
// only one digit off and must fail.
test('Type It passes a slip of the finger, and no other answer', async ({ page, signIn }) => {
  await signIn(page);
  await openGame(page, 'typeit');
  const field = page.getByLabel('Your answer');
  const submit = page.getByRole('button', { name: 'Submit' });
  for (let round = 0; round < Object.keys(TYPED).length; round++) {
    await expect(field).toBeVisible();
    const text = await page.locator('body').innerText();
    // The entry is found by a word in the question, as the rounds may come in any order.
    const [, [wrong, right]] = Object.entries(TYPED).find(([word]) => text.includes(word))!;
    await field.fill(wrong!);
    // The wrong answer is sent with Enter and the right one with the button, so both ways are
    // covered.
    await field.press('Enter');
    await expect(page.getByText(/^\d+ characters\.$/)).toBeVisible();
    // Or a phone's keyboard would close.
    await expect(field).toBeFocused();
    await field.fill(right!);
    await submit.tap();
    await expect(field).toBeHidden();
    await page.getByRole('button', { name: /^(Next|See results)/ }).tap();
  }
  // Every round had a wrong first try, and a right second one still counts as correct.
  await expect(page.getByLabel('Correct 8/8')).toBeVisible();
});
