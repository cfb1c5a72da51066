/*
 * Holds the texts and icons of the introduction to the practice screen, as plain data in the order
 * of the array. Nothing here is tied to the controls it describes, so a text goes stale unnoticed
 * when a button moves or changes its behavior.
 */
import { DrawnIcon, featherIcon } from '../../../ui/icons';
import type { TourStep } from '../../../ui/OnboardingTour';

/**
 * Identifies this tour. Whatever has been recorded under this string is no longer found once the
 * string changes, so rewording a step should leave it alone.
 */
export const PRACTICE_TOUR_KEY = 'onboarding-practice-v1';

/**
 * The welcome step has no icon, so whoever draws a step has to cope without one. Several texts
 * depend on `QuizToolBar`: the places of "Prev" and "Next", and "Submit", which saves at once.
 */
export const PRACTICE_TOUR: readonly TourStep[] = [
  {
    title: 'Welcome to Practice!',
    body: "A quick tour of the buttons you'll use on every question. You can skip anytime.",
  },
  {
    icon: featherIcon('check'),
    title: 'Read & answer',
    body: 'Tap an option (A / B / C / D) to answer. A wrong pick just turns red so you can try again; a correct pick reveals the answer and explanation.',
  },
  {
    icon: featherIcon('chevron-left'),
    title: 'Swipe to move',
    body: 'Swipe left for the next question and right for the previous — like flipping a page. Up/down does the same if you prefer it. A slow scroll still reads long questions; only a quick flick navigates.',
  },
  {
    icon: featherIcon('chevron-right'),
    title: 'Prev & Next, where your thumbs are',
    body: 'Prev sits in the bottom-left corner and Next in the bottom-right — the same directions as the swipes, so either one works.',
  },
  {
    icon: featherIcon('search'),
    title: 'Look it up',
    body: 'Tap the 🔍 on the question or any option to open a New Task/Note pre-filled with that text and quick links to YouTube, Google, ChatGPT, Gemini and more.',
  },
  {
    icon: featherIcon('bookmark'),
    title: 'Save & report',
    body: 'Bookmark a question with Save, or flag a wrong / unclear one with Report.',
  },
  {
    icon: featherIcon('share-2'),
    title: 'Share',
    body: 'Share a question as an image — with (+Ans) or without the answer.',
  },
  {
    icon: featherIcon('zap'),
    title: 'Auto-advance',
    body: 'Turn on Auto and the next question loads automatically after a correct answer.',
  },
  {
    icon: featherIcon('target'),
    title: 'Navigator & weak spots',
    body: 'Open the ☰ menu to jump to any question and filter by weak / unseen / saved. Weak jumps straight to questions you got wrong.',
  },
  {
    // A function instead of a finished element: the tour passes in the look, and it is spread onto
    // `DrawnIcon` so that this custom path is drawn with the settings the caller chooses.
    icon: (look) => (
      <DrawnIcon
        {...look}
        path="M7 4h10v6a5 5 0 0 1-10 0ZM7 6H3.5c0 3.5 1.5 5 4 5M17 6h3.5c0 3.5-1.5 5-4 5M12 15v5M8.5 20h7"
      />
    ),
    title: 'Summary & submit',
    body: 'Check your score anytime with Summary, and Submit saves your progress to your stats. You’re ready — happy practicing!',
  },
];
