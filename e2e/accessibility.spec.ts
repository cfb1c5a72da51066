/*
 * Runs axe-core on the app's screens, in light and in dark, and at the end walks the keyboard
 * focus through a screen and a layer. A test brings up a state by tab, by `open` or by clicks and
 * hands it to `examine`, which lets `settle` wait until `findChanges` reports nothing and only
 * then starts axe. Serious and critical findings gather in a map that belongs to one test, so a
 * test goes through its whole list of screens and fails afterwards, with everything it found. The
 * axe script has to be registered before the first page loads, which is why that happens in
 * `beforeEach`.
 */
import type { Page } from '@playwright/test';
import axe, { type RunOptions } from 'axe-core';
import type { RootStackParams } from '../src/app/routes';
import { deckRoute } from '../service/data/decks';
import { materialRoute } from '../service/data/reading';
import { wholeChapter } from '../service/data/syllabus';
import { LENS_META } from '../src/features/practise/browse/lenses';
import { answerQuestion, answerRun } from './arena';
import { browse, goDown } from './browse';
import { expect, scrollTo, test } from './fixtures';
import { holdNavigation, navigate } from './navigation';
import { addVoice, changeStorage, scroll } from './phone';
import { jumpTo } from './today';

/**
 * The init script in `beforeEach` puts axe on the window. This declaration only lets the callbacks
 * given to `page.evaluate` compile against it; it loads nothing.
 */
declare global {
  interface Window {
    axe: typeof axe;
  }
}

/**
 * The guest's test opens these, and the walk through a full account skips them. `satisfies` turns
 * a renamed or misspelt route into a compile error, while the declared `string[]` still lets
 * `includes` take any string.
 */
const SIGN_IN: string[] = [
  'Login',
  'Register',
  'ForgotPassword',
  'ResetPassword',
] satisfies (keyof RootStackParams)[];
/** The page of a web view has no origin. */
const ANSWER_ALL = `axe.configure({ allowedOrigins: ['<unsafe_all_origins>'] });`;
/** They take turns. */
const KINDS_OF_CARDS = 5;

// Rules on landmarks and headings are no more than moderate, so they need no exception.
const FAILING = ['serious', 'critical'];
/**
 * These cross into the page as an argument, so they must stay plain data without functions.
 * `RunOptions` has no member `checks`, hence the intersection behind `satisfies`. With 3 as the
 * expected ratio, normal text at 3.2 passes and at 2.9 is reported.
 */
const OPTIONS = {
  resultTypes: ['violations'],
  // Wants every word on a button in its name, in order: cards are named by what they come down to.
  rules: { 'label-content-name-mismatch': { enabled: false } },
  // The given theme colours reach no more than this.
  checks: { 'color-contrast': { options: { contrastRatio: { normal: { expected: 3 } } } } },
} satisfies RunOptions & { checks: object };

/** Opens a screen right above the tabs, in the running app. */
async function open(page: Page, name: string, params?: object) {
  // This leaves just the first route of the stack. A test can therefore open QuizRunner twice with
  // different decks and gets a new screen each time, not one on top of the other.
  await page.evaluate(() => window.appNavigation.dispatch({ type: 'POP_TO_TOP' }));
  // The browser's own way back follows a moment later, and would close what opens before it.
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  await navigate(page, name, params);
}

/**
 * What has changed in a tenth of a second and six frames, which take longer on a busy machine: what
 * fades or slides in can't be judged.
 */
async function findChanges() {
  // `page.evaluate` sends this function's source to the browser, so the body can't use a constant,
  // an import or a helper of this module.
  const changes: MutationRecord[] = [];
  const observer = new MutationObserver((records) => changes.push(...records));
  // Text counts as well as elements and attributes: a running countdown changes only character
  // data, and would otherwise pass for a screen at rest.
  const everything = { subtree: true, childList: true, attributes: true, characterData: true };
  observer.observe(document, everything);
  await new Promise((resolve) => setTimeout(resolve, 100));
  // One frame is awaited after another. Six requests made at once would all be answered in the
  // same frame.
  for (let frame = 0; frame < 6; frame++) await new Promise(requestAnimationFrame);
  // `settle` calls this function again and again in the same page. An observer left connected
  // would go on collecting beside the next one.
  observer.disconnect();
  // A layer becomes a dialog only once it has come in.
  const isComingIn =
    document.querySelector('[aria-modal]') !== null &&
    document.querySelector('[aria-modal][role="dialog"]') === null;
  // A transition or an animation changes what is drawn without touching the DOM, so the observer
  // doesn't see it. One that repeats without end on a visible element keeps `settle` waiting until
  // its time is up.
  const moving = document
    .getAnimations()
    .map(({ effect }) => (effect as KeyframeEffect).target)
    // In a tab that was left meanwhile, they stand still until it is back.
    .filter((element) => element?.checkVisibility());
  // Nodes can't be returned from the page, so each becomes a piece of HTML that tells a reader
  // what moved. A text node is told by its parent. If it has been removed meanwhile it gives
  // `undefined`, which still counts as an entry.
  const changed = [...changes.map(({ target }) => target), ...moving].map((node) =>
    node instanceof Element ? node.outerHTML.slice(0, 300) : node?.parentElement?.outerHTML,
  );
  // An attribute that changed forty times on one element, with the same HTML at the end, is one
  // entry. A layer on its way in adds an entry of its own, even if nothing moved during this
  // particular look.
  return [...new Set(changed), ...(isComingIn ? ['a layer that comes in'] : [])];
}

// A finding shows its element, and a trace of every step would take a third of the time.
test.use({ trace: 'off' });

// Declares all tests below once for each scheme. The scheme has to be in the title, because
// Playwright refuses two tests with the same full title in a file.
for (const colorScheme of ['light', 'dark'] as const) {
  test.describe(`everybody can read and hear, in ${colorScheme},`, () => {
    test.use({ colorScheme });

    /** By rule and element: what is on every screen is told once. */
    let findings: Map<string, string>;

    // Must come before axe runs: half faded text has a lower contrast than the same text at rest,
    // and would be reported by chance.
    async function settle(page: Page, screen: string) {
      const message = `${screen} goes on loading or moving`;
      // `findChanges` itself takes at least a tenth of a second, so there is no pause between two
      // looks. After 15 seconds the expectation fails, names the screen and lists the elements
      // that were still changing.
      const patience = { message, intervals: [0], timeout: 15_000 };
      await expect.poll(() => page.evaluate(findChanges), patience).toEqual([]);
    }

    // Doesn't throw on a finding but records it, so that the next screens of the same test are
    // examined too.
    async function examine(page: Page, screen: string) {
      await settle(page, screen);
      // The options are passed as an argument because the callback runs in the page and can't
      // reach the constant. `axe.run` returns a promise, which `evaluate` waits for.
      const { violations } = await page.evaluate((all) => window.axe.run(document, all), OPTIONS);
      for (const { id, impact, nodes } of violations) {
        // axe may leave the impact empty. The empty string isn't in the list, so such a rule is
        // passed over like a moderate one.
        if (!FAILING.includes(impact ?? '')) continue;
        for (const { html, failureSummary } of nodes) {
          // The screen isn't part of the key. A tab button that fails in the same way on thirty
          // screens is one finding, while the same element with another failure summary is a
          // second one.
          const finding = `${id}\n${html}\n${failureSummary}`;
          // The first screen to show a finding keeps it; later ones don't overwrite the name.
          if (!findings.has(finding))
            findings.set(finding, `${screen}, ${colorScheme}: ${finding}`);
        }
      }
    }

    async function examineTabs(page: Page, names: string[]) {
      for (const name of names) {
        // Playwright otherwise matches a name in part and regardless of case, so a short tab name
        // could fit a longer one as well.
        await page.getByRole('tab', { name, exact: true }).click();
        await scroll(page);
        await examine(page, name);
      }
    }

    test.beforeEach(async ({ page }) => {
      // A new map for each test. Without it, the findings of one test would fail the next one in
      // the same worker.
      findings = new Map();
      await holdNavigation(page);
      await addVoice(page);
      // An init script runs in documents loaded after this call, and in their frames too. That is
      // how axe gets into the iframe of a note or a text: the axe of the page asks the one in the
      // frame by message, and ANSWER_ALL lets the latter reply.
      await page.addInitScript({ content: axe.source + ANSWER_ALL });
    });

    // Runs even if the test stopped halfway, so what was found until then is still told. The
    // joined findings are the message of the expectation and appear in full, where a bare count
    // would only say how many.
    test.afterEach(() => expect(findings.size, [...findings.values()].join('\n\n')).toBe(0));

    test('every tab of a full account', async ({ page, signIn }) => {
      await signIn(page);
      await examineTabs(page, ['Home', 'Feed', 'Play', 'Revision', 'Analysis']);
      // Its cards are drawn as they come near.
      await scrollTo(page, page.getByText('Delete My Account'));
      await examine(page, 'All of Analysis');
    });

    test('every tab of Study', async ({ page, signIn }) => {
      await signIn(page);
      // Study has to come first, since the other four are tabs inside it.
      await examineTabs(page, ['Study', 'Today', 'Subject', 'Exam', 'eBooks']);
    });

    test('every screen of a full account', async ({ page, signIn }) => {
      test.slow(); // There are more than thirty.
      await signIn(page);
      // The navigation state can't be read until the app has drawn its first screen; the assertion
      // on the next step relies on that.
      await page.getByRole('tab', { name: 'Home' }).waitFor();
      // The names come from the running navigator, so a screen added to the stack is examined
      // without being listed here. It is opened without parameters and has to cope with that.
      const names = await page.evaluate(() => window.appNavigation.getRootState()!.routeNames);
      for (const name of names) {
        // The tabs have tests of their own, and the sign-in screens belong to a guest.
        if (name === 'Tabs' || SIGN_IN.includes(name)) continue;
        await open(page, name);
        await examine(page, name);
      }
    });

    test('what a guest sees', async ({ page }) => {
      await page.goto('/');
      await examineTabs(page, ['Home', 'Revision']);
      for (const name of SIGN_IN) {
        await open(page, name);
        await examine(page, name);
      }
    });

    test.describe('with questions', () => {
      test.use({ data: 'decks' });

      test('a test and a practised deck', async ({ page, signIn }) => {
        const button = (name: string) => page.getByRole('button', { name, exact: true });
        await signIn(page);
        // The page is loaded again after the storage has changed, so that the app starts with
        // these values in place.
        await changeStorage(page, { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' });
        await page.goto('/');
        await page.getByRole('tab', { name: 'Home' }).click();

        await open(page, 'TestRunner', deckRoute('Ten questions'));
        await page.getByRole('radio', { name: 'Patna' }).click();
        await examine(page, 'TestRunner');
        await button('Submit').click();
        // The runner's own button and the one that confirms share a name, so the second is looked
        // for inside the dialog.
        await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).click();
        // `settle` alone isn't enough here: the page may rest while the answers are on their way
        // to the service. A button of the result shows that it has arrived.
        await button('Retake test').waitFor();
        await examine(page, 'TestRunner, result');

        await open(page, 'QuizRunner', deckRoute('Long texts'));
        await examine(page, 'QuizRunner');
        await open(page, 'QuizRunner', deckRoute('Four questions'));
        // One answer to each of two questions. The second click waits by itself until a button
        // with that text is there.
        for (const name of [/Jaipur/, /Patna/]) await page.getByRole('button', { name }).click();
        await examine(page, 'QuizRunner, answered');
        await button('Summary').click();
        await examine(page, 'QuizRunner, summary');
      });

      test('a deck of flash cards', async ({ page, signIn }) => {
        const button = (name: string) => page.getByRole('button', { name, exact: true });
        await signIn(page);
        await changeStorage(page, { 'onboarding-flash-v1': '1' });
        await page.goto('/');
        await page.getByRole('tab', { name: 'Home' }).click();
        await open(page, 'FlashStudy', deckRoute('Long texts'));
        await examine(page, 'FlashStudy');
        await button('Save').click();
        await button('Show Answer').click();
        // This button belongs to the answer side, so waiting for it keeps `examine` from judging
        // the question side once more.
        await button('Knew it').waitFor();
        await examine(page, 'FlashStudy, answer');
        await button('Both').click();
        await button('Knew it').click();
        await button('All cards').click();
        await examine(page, 'FlashStudy, list');
      });
    });

    test.describe('with progress', () => {
      test.use({ data: 'syllabus' });

      test('the syllabus browser', async ({ page, signIn }) => {
        // Names match in part here, because a lens is found by its hint, which needn't be the
        // whole name of its button.
        const button = (name: string | RegExp) => page.getByRole('button', { name });
        await signIn(page);
        await changeStorage(page, { 'study-dock-hidden': '1' });
        await page.goto('/');
        await browse(page);
        // Examines a level, then goes one down. Two titles make three levels: the last, below the
        // topic, is examined in the loop over the lenses.
        for (const title of [wholeChapter.mainTopic, wholeChapter.topic]) {
          await examine(page, `Subject, above ${title}`);
          await goDown(page, title);
        }
        // Goes by the table of lenses, so a new entry is covered at once. Each lens is examined
        // twice, with the filters open and then with the cards it leaves. The number on the
        // closing button depends on the lens, hence the pattern.
        for (const { label, hint } of Object.values(LENS_META)) {
          await button(/^Filter and sort/).click();
          await button(hint).click();
          await examine(page, `Subject, filters, ${label}`);
          await button(/^Show \d+ cards$/).click();
          await examine(page, `Subject, ${label}`);
        }
        // The last lens of the loop is still chosen from here on.
        await button(/^Practice Fundamental duties/).click();
        await examine(page, 'Subject, questions to choose');
        await button('Close').click();
        await button('Show ranked chart').click();
        await examine(page, 'Subject, chart');
      });
    });

    test.describe('with much to revise', () => {
      test.use({ data: 'revision' });

      test('what opens on the screens of the Revision tab', async ({ page, signIn }) => {
        // A string has to be the whole name: 'Close' must not meet 'Close filters', which this
        // test also uses. A pattern fits wherever it matches, and `first` picks one where a list
        // repeats the same button.
        const button = (name: string | RegExp) =>
          page.getByRole('button', { name, exact: typeof name === 'string' }).first();
        await signIn(page);
        await changeStorage(page, { 'study-dock-hidden': '1' });
        await page.goto('/');
        await page.getByRole('tab', { name: 'Revision' }).click();

        await open(page, 'RevisionSchedule');
        await button(/^Done: /).click();
        await button(/^Retained/).click();
        await examine(page, 'RevisionSchedule, rating');
        await button('Start session').click();
        await examine(page, 'RevisionSchedule, session');
        await button('Close').click();

        await open(page, 'QuestionHistory');
        await button(/^Filters/).click();
        await examine(page, 'QuestionHistory, filters');
        await button('Close filters').click();
        await button('Practice Quiz').click();
        await examine(page, 'QuestionHistory, practice');
        await button('Close').click();

        await open(page, 'FlashNotes');
        await button('Show Filters').click();
        await button('Select').click();
        await examine(page, 'FlashNotes, selection');
        await button('Play Flash').click();
        await examine(page, 'FlashNotes, Play Flash');
        await button('Close').click();

        await open(page, 'StudyNotes');
        await button('Show Filters').click();
        await button('Remove highlight').click();
        await examine(page, 'StudyNotes, removal');
        await button('Cancel').click();
        await button('Saved boxes').click();
        await examine(page, 'StudyNotes, saved boxes');
      });
    });

    test.describe('with games to play', () => {
      test.use({ data: 'arena' });

      test('the Arena, from a run to its challenge', async ({ page, signIn }) => {
        const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
        await signIn(page);
        await changeStorage(page, { 'study-dock-hidden': '1' });
        await page.goto('/');
        await page.getByRole('tab', { name: 'Home' }).click();

        await open(page, 'Arena');
        // Both parts are opened before the one examination that covers them.
        for (const name of [/^Climb/, /^Question games/]) await button(name).click();
        await examine(page, 'Arena');

        await open(page, 'RunPlay', { modeId: 'millionaire' });
        await page.getByText(/^Playing for/).waitFor();
        await examine(page, 'RunPlay');
        // One right answer, which leaves the run going; the next steps need it unfinished.
        await answerQuestion(page, '✓');
        await page.getByRole('img', { name: 'Right' }).waitFor();
        await examine(page, 'RunPlay, answered');
        // Going back in the middle of a run asks first. That question is examined, and has to be
        // answered with Leave before another screen is opened.
        await page.goBack();
        await examine(page, 'RunPlay, leaving');
        // Strings match in part with this helper, so the anchors at both ends do what `exact` does
        // elsewhere.
        await button(/^Leave$/).click();

        await open(page, 'RunPlay', { modeId: 'suddendeath' });
        // One right and one wrong answer bring this run to its results, unlike the run before,
        // which is left early.
        await answerRun(page, '✓✗');
        await button('Review answers').click();
        await examine(page, 'RunPlay, results');
        await button(/^Challenge a friend/).click();
        await button('Check for their result').waitFor();
        await examine(page, 'ArenaChallenge');

        await open(page, 'GamePlay', { gameId: 'timeline' });
        await button('Check').waitFor();
        await examine(page, 'GamePlay');
        // Nothing is put in order first: the game is judged just as it was dealt, and the Next
        // button shows that the judgement is there.
        await button('Check').click();
        await button('Next').waitFor();
        await examine(page, 'GamePlay, judged');
      });
    });

    test('the brain games, while they are played and after', async ({ page, signIn }) => {
      const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
      await signIn(page);
      await changeStorage(page, { 'study-dock-hidden': '1' });
      await page.goto('/');
      await page.getByRole('tab', { name: 'Home' }).click();
      // Each pair is an engine and one of its modes. `open` pops the game before, so these are
      // left while still running.
      for (const [engineId, modeId] of [
        ['calc', 'sprint'],
        ['scan', 'find'],
        ['switch', 'stroop'],
        ['span', 'nback'],
        ['span', 'colours'],
        ['pairs', 'match'],
      ]) {
        await open(page, 'BrainPlay', { engineId, modeId });
        await button(/^(Start|Continue) — /).click();
        await button('Give up').waitFor();
        // Some games first show what has to be remembered. Where the text isn't there at all,
        // waiting for it to be hidden ends at once.
        await page.getByText('Watch…').waitFor({ state: 'hidden' });
        await examine(page, `BrainPlay, ${modeId}`);
      }
      // Outside the loop, so only the last game, pairs, is given up and shows its summary.
      await button('Give up').click();
      await button('All levels').waitFor();
      await examine(page, 'BrainPlay, summary');
    });

    test('what opens on the screens that deal questions', async ({ page, service, signIn }) => {
      const button = (name: string | RegExp) =>
        page.getByRole('button', { name, exact: typeof name === 'string' }).first();
      await signIn(page, service.accounts[1]);
      await changeStorage(page, { 'onboarding-test-v1': '1', 'study-dock-hidden': '1' });
      await page.goto('/');
      await page.getByRole('tab', { name: 'Home' }).click();

      await open(page, 'PracticeByStatus');
      // Three filters that together leave nothing, since the empty list is what is to be examined.
      for (const name of ['1 week+', 'Easy', 'Indian Polity']) await button(name).click();
      await scroll(page, 5_000);
      await page.getByText('No wrong questions match these filters').first().waitFor();
      await examine(page, 'PracticeByStatus, filtered');

      await open(page, 'WeeklyTest');
      await button('Start Retention Test').waitFor();
      await scroll(page, 5_000);
      await page.getByText('No weekly test in the last 12 weeks').waitFor();
      await examine(page, 'WeeklyTest, no progress');

      await open(page, 'CustomTest');
      await page.getByRole('checkbox', { name: 'Indian Polity' }).click();
      await button(/^Custom: /).click();
      // The field carries the name of the subject ticked before. Without that tick there would be
      // nothing to wait for.
      await page.getByRole('textbox', { name: 'Questions: Indian Polity' }).waitFor();
      await examine(page, 'CustomTest, a count for each subject');
      await button('Test').click();
      // One question is answered, so that the list of questions and the layer on leaving are
      // examined with some progress.
      await page.getByRole('radio').first().click();
      await button('Question navigator').click();
      await examine(page, 'TestRunner, questions');
      await button('Close').click();
      await button('Leave test').click();
      await page.getByText(/^Your progress is saved/).waitFor();
      await examine(page, 'TestRunner, leaving');
    });

    test.describe('with a syllabus to plan', () => {
      test.use({ data: 'planning' });

      test('a plan from its first choice on', async ({ page, service, signIn }) => {
        const button = (name: string) => page.getByRole('button', { name, exact: true }).first();
        await signIn(page, service.accounts[1]);
        await page.getByRole('tab', { name: 'Home' }).click();
        await open(page, 'SyllabusPlanner');
        // A start in the past is what puts the plan behind from the outset. The last examination
        // of this test depends on it.
        await button('1 wk ago').click();
        await button('N per day').click();
        await examine(page, 'SyllabusPlanner, timeline');
        await button('Next').click();
        await examine(page, 'SyllabusPlanner, style');
        await button('Next').click();
        await button('Sun').click();
        await examine(page, 'SyllabusPlanner, availability');
        await button('Start plan').click();
        // A week of it is missed by now.
        await page.getByText(/^Missed \(/).waitFor();
        // What lies further down is drawn when it comes near.
        await scroll(page, 5_000);
        await page.getByText('Plan timeline').waitFor();
        await examine(page, 'SyllabusPlanner, behind');
      });

      test('Study Plan before the first answer', async ({ page, service, signIn }) => {
        const button = (name: string) => page.getByRole('button', { name, exact: true }).first();
        await signIn(page, service.accounts[1]);
        await page.getByRole('tab', { name: 'Home' }).click();
        await open(page, 'StudyPlan');
        await button('Custom').click();
        await button('How this score is built').click();
        await examine(page, 'StudyPlan, nothing answered');
        await button('All time').click();
        await examine(page, 'StudyPlan, all time');
      });
    });

    test.describe("amid a day's work", () => {
      test.use({ data: 'day' });

      test('the whole of Today', async ({ page, signIn }) => {
        await signIn(page);
        const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
        const tab = (name: string) => page.getByRole('tab', { name }).first();
        await tab('Study').click();
        await jumpTo(page, 'Tools');
        // Several parts are unfolded one after another, and a single examination covers them
        // together.
        await button(/^All your tools/).click();
        await button(/^Done: /).click();
        await button(/\. Today/).click();
        await examine(page, 'Today, all of it');
        await tab('Questions').click();
        await tab("That day's own work").click();
        await tab('Set').click();
        await examine(page, "the plan's progress, by questions");
      });
    });

    test('what opens on the screens of notes and of the challenge', async ({ page, signIn }) => {
      test.slow(); // Ten layers, each examined once it rests.
      await signIn(page);
      await changeStorage(page, { 'study-dock-hidden': '1' });
      await page.goto('/');
      const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
      await button(/^My Notes/).waitFor();
      await open(page, 'MyNotes');
      await button('More for Polity').click();
      await examine(page, 'MyNotes, actions');
      await button('Rename').click();
      await examine(page, 'MyNotes, a new name');
      await button('Cancel').click();
      await button(/^Things to ask/).click();
      // The note lives in an iframe, and a locator of the page doesn't look into one. The axe in
      // that frame is reached all the same, through the init script.
      const note = page.frameLocator('iframe[title="Note"]');
      await note.getByRole('button', { name: 'More tools' }).click();
      await note.getByRole('button', { name: 'Insert link' }).click();
      await examine(page, 'MyNotes, a note');

      await open(page, 'StickyNotes');
      await button('Edit note').click();
      await examine(page, 'StickyNotes, a note');
      await button('Cancel').click();
      await button(/^Board view/).click();
      await examine(page, 'StickyNotes, board');

      await open(page, 'Search');
      await page.getByPlaceholder(/^Type at least/).fill('wri');
      await page.getByText(/^Showing/).waitFor();
      await examine(page, 'Search, found');

      await open(page, 'StudyChallenge');
      await page.getByRole('button', { name: 'Edit', exact: true }).click();
      await examine(page, 'StudyChallenge, promises');
      await button('Give up').click();
      // The label asks for capitals, and small letters have to do as well: the click that follows
      // needs the button to be enabled.
      await page.getByLabel('Type GIVE UP to confirm').fill('give up');
      await examine(page, 'StudyChallenge, giving up');
      // The screen behind has a button of the same name, so this one is taken from the dialog.
      await page.getByRole('dialog').getByRole('button', { name: 'Give up' }).click();
      await button('Pick a date').click();
      await examine(page, 'StudyChallenge, a date');
    });

    test.describe('with study material', () => {
      test.use({ data: 'reading' });

      test('the Feed and the reader', async ({ page, signIn }) => {
        const button = (name: string) => page.getByRole('button', { name, exact: true });
        await signIn(page);
        await changeStorage(page, { 'onboarding-study-v1': '1', 'study-dock-hidden': '1' });
        await page.goto('/');
        await page.getByRole('tab', { name: 'Feed' }).click();
        // The counter is awaited first, or a slow change would have the former card examined
        // twice. Five rounds press Next card five times, so the filters are opened above the sixth
        // card.
        for (let card = 1; card <= KINDS_OF_CARDS; card++) {
          await page.getByText(new RegExp(`^${card} / `)).waitFor();
          await examine(page, `Feed, card ${card}`);
          await button('Next card').click();
        }
        await button('Filter your feed').click();
        await button('Show my feed').waitFor();
        await examine(page, 'Feed, filters');
        await button('Show my feed').click();

        await open(page, 'StudyMode', materialRoute('marathi'));
        // The Feed has a page, too.
        const text = page.frameLocator('iframe').last().locator('#content');
        await text.waitFor();
        await button('Read aloud').click();
        await examine(page, 'StudyMode');
        // Runs in the frame of the text, so `getSelection` is that frame's own. Selecting by
        // script needs no drag across lines whose places depend on the font.
        await text.evaluate(({ firstChild }) => getSelection()!.selectAllChildren(firstChild!));
        await button('Create').waitFor();
        await examine(page, 'StudyMode, highlight');
      });
    });
  });
}

// Stands outside the loop over the schemes, as colours make no difference to the focus, and so it
// runs once and without axe.
test("a keyboard's focus stays in the screen and the layer in front", async ({ page, signIn }) => {
  /** What the focus met on its way, by whether it lies in front. */
  async function walk(key: string, steps: number, front: string) {
    // The strays are kept as HTML and not merely counted, so a failed comparison shows where the
    // focus went.
    const met = { inFront: 0, behind: [] as string[] };
    for (let step = 0; step < steps; step++) {
      await page.keyboard.press(key);
      // Returns null for a focus in front. The body counts as in front, since the focus rests
      // there between two rounds. An element in front but within a part hidden from screen readers
      // counts as behind, and so does having no active element: it gives an empty string, not
      // null.
      const behind = await page.evaluate((where) => {
        const { activeElement: at, body } = document;
        const isInFront =
          at === body || (at?.closest(where) && !at.closest('[aria-hidden="true"]'));
        return isInFront ? null : (at?.outerHTML.slice(0, 200) ?? '');
      }, front);
      if (behind === null) met.inFront += 1;
      else met.behind.push(behind);
    }
    return met;
  }
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const capture = page.getByRole('button', { name: 'Quick capture' });
  await signIn(page);
  // An opened tab may stay in the page behind the next one. Visiting several gives the focus
  // somewhere to stray to.
  await tab('Analysis').click();
  await page.getByRole('button', { name: 'Logout' }).waitFor();
  await tab('Study').click();
  await tab('Exam').click();
  await tab('Subject').click();
  await page.getByRole('button', { name: 'Filter and sort' }).waitFor();
  await tab('Home').first().focus();
  expect(await walk('Shift+Tab', 20, '#root')).toEqual({ inFront: 20, behind: [] });

  await capture.focus();
  await page.keyboard.press('Enter');
  await page.locator('[aria-modal]').waitFor();
  // While the layer comes in, the focus waits where it was.
  const comingIn = await walk('Tab', 5, '[aria-modal], [aria-label="Quick capture"]');
  expect(comingIn).toEqual({ inFront: 5, behind: [] });
  // The layer gets this role only once it has come in. Before that, the opening button is still an
  // allowed place; from here on, it isn't.
  await page.getByRole('dialog').waitFor();
  expect(await walk('Tab', 25, '[aria-modal]')).toEqual({ inFront: 25, behind: [] });
  await page.keyboard.press('Escape');
  // Closing has to give the focus back to the button that opened the layer, or a keyboard user
  // would start again from the top.
  await expect(capture).toBeFocused();
});
