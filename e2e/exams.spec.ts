/*
 * Chooses exams in the picker on Home and checks that the page, the requests and the service's
 * records agree on which exam is in force. Home is judged by known texts of each language, so that
 * a leftover of the old exam shows as well as a missing part of the new one. The later tests have
 * the service refuse requests or lose its answers, and check that ticks and pins are counted for
 * the exam they were made in, or not at all. A fault lasts until the function that `add` returned
 * is called, or for as many `times` as were given.
 */
import type { Page } from '@playwright/test';
import { civilServices, rajyaseva } from '../service/content/exams';
import { marathiQuotes } from '../service/content/marathiQuotes';
import { quotes } from '../service/content/quotes';
import { marathiUpdates, updates } from '../service/content/updates';
import { findByEmail } from '../service/state';
import { browse } from './browse';
import { expect, shot, test } from './fixtures';
import { scroll } from './phone';

/** By what Home shows whose content it is. */
const CONTENTS = {
  // A service may leave out this language.
  'English exam': [civilServices.exam],
  'English syllabus': ['Indian Polity'],
  'English quote': quotes.map(({ text }) => text),
  'English updates': updates,
  'Marathi exam': ['राज्यसेवा परीक्षा | Marathi'],
  'Marathi syllabus': ['भारतीय राज्यव्यवस्था'],
  'Marathi quote': marathiQuotes.map(({ text }) => text),
  'Marathi updates': marathiUpdates,
};

/**
 * The order matters: `contentsOf` names what it finds in the order of `CONTENTS`, and the two
 * lists are compared item by item.
 */
const partsOf = (language: string) =>
  ['exam', 'syllabus', 'quote', 'updates'].map((part) => `${language} ${part}`);

/**
 * Gives the names of the contents whose texts are on the page; one text of a list is enough, as
 * Home may show a single quote out of many. It scrolls first, since parts may be drawn only as
 * they come near.
 */
async function contentsOf(page: Page) {
  await scroll(page);
  // Line breaks depend on the layout, so runs of white space become single spaces before the texts
  // are looked for.
  const shown = (await page.locator('body').innerText()).replace(/\s+/g, ' ');
  return Object.entries(CONTENTS)
    .filter(([, texts]) => texts.some((text) => shown.includes(text)))
    .map(([name]) => name);
}

/**
 * Home fills part by part, hence the polling. The lists must be equal, so one remaining part of
 * the other language is enough to fail.
 */
const expectHomeIn = (page: Page, language: string) =>
  expect.poll(() => contentsOf(page)).toEqual(partsOf(language));

/** The picture itself is drawn off the screen. */
async function expectMarathiShare(page: Page) {
  // The wait starts before the click, so that a card that is attached for a moment only is not
  // missed.
  const card = page.getByText('नवीन व्हर्जन उपलब्ध').waitFor({ state: 'attached' });
  await page.getByRole('button', { name: 'Share the app version as an image' }).click();
  await card;
}

/**
 * Matches the label both before an exam is chosen and afterwards.
 */
const pill = (page: Page) => page.getByRole('button', { name: /^(Select|Change) exam/ });
const confirm = (page: Page) => page.getByRole('button', { name: 'Confirm selection' });
const changed = (page: Page) => page.getByRole('dialog', { name: 'Exam changed' });

/**
 * Leaves the dialog that follows to the caller, because it may tell of a change, a refusal or a
 * missing answer.
 */
async function choose(page: Page, exam: RegExp) {
  await pill(page).click();
  await page.getByRole('radio', { name: exam }).click();
  await confirm(page).click();
}

test('a guest finds another exam, and nothing of the old one is left on Home', async ({ page }) => {
  await page.goto('/');
  // The parent of the label, which holds the number as well.
  const total = page.getByText('Total Questions').locator('..');
  // Nobody has chosen an exam yet.
  await expect.poll(() => contentsOf(page)).toEqual(partsOf('English').slice(1));
  // Without a digit to wait for, `before` could be the bare label, and the comparison further down
  // would then pass whatever the new exam's number is.
  await expect(total).toContainText(/\d/);
  const before = await total.innerText();

  await expect(pill(page)).toContainText('Select Exam');
  await pill(page).click();
  const search = page.getByPlaceholder('Search exam, language or country…');
  await search.fill(' zzz');
  await expect(page.getByText('No exams match “ zzz”.')).toBeVisible();
  await shot(page, 'no-match');
  // Capitals and a space at the end must not matter to the search, while the message above repeats
  // the input just as it was typed.
  await search.fill('MARATHI ');
  await expect(page.getByRole('radio')).toHaveCount(1);
  await page.getByRole('radio', { name: /राज्यसेवा परीक्षा/ }).click();
  await shot(page, 'selected');
  await confirm(page).click();
  await expect(changed(page)).toContainText('Now studying: राज्यसेवा परीक्षा (Marathi).');
  await changed(page).getByRole('button', { name: 'OK' }).click();

  await expectHomeIn(page, 'Marathi');
  await expect(total).toContainText(/\d/);
  expect(await total.innerText()).not.toBe(before);
  await expectMarathiShare(page);
  await shot(page, 'home');

  // The same choice again changes nothing.
  await pill(page).click();
  await expect(page.getByRole('radio', { name: /राज्यसेवा परीक्षा/ })).toBeChecked();
  // Neither the picker nor the "Exam changed" dialog may remain.
  await confirm(page).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // A fresh start must show the same choice, so it can't live in the page's memory alone.
  await page.reload();
  await expect(pill(page)).toContainText('राज्यसेवा परीक्षा | Marathi');
});

test('a tick that waits for the service counts for the exam it was made in, and Home then loads once', async ({
  page,
  signIn,
  service,
  hasOtherForms,
}) => {
  await signIn(page, service.accounts[1]);
  const tick = page.getByRole('checkbox', { name: /Indian Polity/ });
  await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
  await scroll(page);
  // Only the sending of progress is refused: the tick shows at once but waits on the device, and
  // that is what must hold up the switch.
  const mend = service.faults.add({ path: '/study-progress/*', method: 'POST', refuse: true });
  await tick.click();
  await expect(tick).toBeChecked();

  await choose(page, /राज्यसेवा परीक्षा/);
  const refused = page.getByRole('dialog', { name: 'Could not switch' });
  await expect(refused).toContainText("Your last answers haven't been sent yet.");
  await shot(page, 'refused');
  await refused.getByRole('button', { name: 'OK' }).click();

  mend();
  // The picker is still open behind the refusal with the new exam selected, so confirming again is
  // enough.
  await confirm(page).click();
  await changed(page).getByRole('button', { name: 'OK' }).click();
  await expectHomeIn(page, 'Marathi');
  await expect(page.getByText('एकूण प्रश्न').locator('..')).toContainText(/\d/);
  await expectMarathiShare(page);

  await choose(page, /State Civil Services/);
  await changed(page).getByRole('button', { name: 'OK' }).click();
  await expectHomeIn(page, 'English');
  // Back in the first exam, the tick is still there: it was sent for that exam before the switch
  // took place.
  await expect(tick).toBeChecked();
  // The requests from the last switch onwards, with that switch as the first line. It relies on a
  // switch having been made: `lastIndexOf` would otherwise give -1, and `slice` just the last
  // request.
  const sentSince = () => {
    const lines = service.requests.map(({ method, path }) => `${method} ${path}`);
    return lines.slice(lines.lastIndexOf('PUT /auth/update-context'));
  };
  // Home's loading has to be under way before the list is taken, or there would be nothing in it
  // to repeat.
  await expect.poll(sentSince).toContain('GET /updates');
  const sent = sentSince();
  // Keeps each line that occurred earlier in the list: of A, B, A the third stays, as its first
  // index is 0 and not 2.
  const repeated = sent.filter((line, index) => sent.indexOf(line) !== index);
  // A service that saves the exam without naming it may be asked for it once more.
  const allowed = hasOtherForms ? ['GET /auth/me'] : [];
  expect(repeated.filter((line) => !allowed.includes(line))).toEqual([]);
});

test('a choice whose answer is lost is made, and one without a connection shows as soon as there is one', async ({
  page,
  signIn,
  service,
}) => {
  // The service makes the change, but the page never hears of it. This happens once, so that a
  // later request for the same path is answered.
  const loseAnswer = () =>
    service.faults.add({ path: '/auth/update-context', loseAnswer: true, times: 1 });
  await signIn(page, service.accounts[1]);
  loseAnswer();
  await choose(page, /राज्यसेवा परीक्षा/);
  await changed(page).getByRole('button', { name: 'OK' }).click();
  await expectHomeIn(page, 'Marathi');

  loseAnswer();
  // With everything else refused too, the app can't ask which exam is now in force and has to say
  // that it got no answer.
  const mend = service.faults.add({ path: '*', refuse: true });
  await choose(page, /State Civil Services/);
  const unanswered = page.getByRole('dialog', { name: 'No answer' });
  await expect(unanswered).toContainText('try again');
  await shot(page, 'no-answer');
  await unanswered.getByRole('button', { name: 'OK' }).click();
  mend();
  // Nothing is pressed after the connection is back: the app must find out by itself that the
  // choice was made.
  await expectHomeIn(page, 'English');
  await shot(page, 'home');
  await page.getByRole('tab', { name: 'Study' }).click();
  await page.getByRole('tab', { name: 'Subject' }).click();
  await expect(page.getByRole('button', { name: /^Indian Polity/ }).last()).toBeVisible();
  await shot(page, 'study');
});

test('a tick made while nobody knows the exam counts for its own, though the next start begins badly', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page, service.accounts[1]);
  // This has to be the service's own object and not a copy, as the test reads later changes from
  // it.
  const user = findByEmail(service.state, service.accounts[1]!.email)!;
  // An exam that the user has no records in may be missing from `exams`, which counts as no ticks.
  const ticked = ({ dataName }: typeof rajyaseva) =>
    (user.exams[dataName]?.ticks ?? []).map(({ mainTopic }) => mainTopic);
  const tick = page.getByRole('checkbox', { name: /Indian Polity/ });
  await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
  await scroll(page);
  await expect(tick).not.toBeChecked();
  await pill(page).click();
  await page.getByRole('radio', { name: /राज्यसेवा परीक्षा/ }).click();

  service.faults.add({ path: '/auth/update-context', loseAnswer: true, times: 1 });
  const mend = service.faults.add({ path: '*', refuse: true });
  await confirm(page).click();
  const unanswered = page.getByRole('dialog', { name: 'No answer' });
  await unanswered.getByRole('button', { name: 'OK' }).click();
  const picker = page.getByRole('dialog', { name: 'Select your exam' });
  await picker.getByRole('button', { name: 'Close' }).click();
  // At this moment the service already has the new exam, while the page still shows the old one.
  // The tick belongs to the one on the page.
  await tick.click();
  await expect(tick).toBeChecked();
  // Leaves the app while everything is refused, so the tick can only survive on the device.
  await page.goto('about:blank');
  // Confirms the premise of what follows: the choice did reach the service, although its answer
  // was lost.
  expect(user.profile.selectedExam).toEqual(rajyaseva);

  mend();
  // The next start fails to learn the exam twice, and must not file the waiting tick under the
  // wrong one meanwhile.
  service.faults.add({ path: '/auth/me', refuse: true, times: 2 });
  await page.goto('/');
  await expectHomeIn(page, 'Marathi');
  await shot(page, 'next-start');
  await choose(page, /State Civil Services/);
  await changed(page).getByRole('button', { name: 'OK' }).click();
  // The old exam's ticks are polled until the waiting one has arrived; only then does an empty
  // list for the new exam mean anything.
  await expect.poll(() => ticked(civilServices)).toEqual(['Indian Polity']);
  expect(ticked(rajyaseva)).toEqual([]);
  await expectHomeIn(page, 'English');
  await expect(tick).toBeChecked();
  await shot(page, 'counted');
});

test('no pin lands in an exam that was chosen elsewhere, though the service can’t say so at first', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page, service.accounts[1]);
  const pin = page.getByRole('button', { name: 'Pin to top' }).first();
  await browse(page);
  await pin.waitFor();
  await page.goto('about:blank');
  const user = findByEmail(service.state, service.accounts[1]!.email)!;
  // Written straight into the service's state while the app is closed, as if the exam had been
  // chosen on another device.
  user.profile.selectedExam = rajyaseva;

  const mend = service.faults.add({ path: '/auth/me', status: 500 });
  // Installed before the app opens, so that its pauses run on this clock and can be skipped below.
  await page.clock.install();
  await page.goto('/');
  await browse(page);
  await pin.tap();
  const refusal = page.getByRole('dialog', { name: 'Not saved' });
  await expect(refusal).toContainText('Please try again in a moment.');
  await shot(page, 'refused');
  await refusal.getByRole('button', { name: 'OK' }).tap();
  mend();
  // The app asks again after ever longer pauses.
  await page.clock.fastForward(50_000);
  await expect.poll(() => contentsOf(page)).toEqual(['Marathi syllabus']);
  // The refused pin must not turn up later either, in whichever exam, once the service answers
  // again.
  expect(Object.values(user.exams).flatMap(({ pins }) => pins)).toEqual([]);
});
