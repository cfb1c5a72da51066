/*
 * Supplies the cards of the introduction to the timed test as plain data, in the order of the
 * array. Nothing is computed when the tour is drawn: `featherIcon` is called as the module loads,
 * and the first card goes without an icon.
 */
import { featherIcon } from '../../../ui/icons';
import type { TourStep } from '../../../ui/OnboardingTour';

/**
 * The texts repeat rules that live elsewhere. The last card's +1 and −0.25, for example, aren't
 * read from the scoring code, so a change of the marks must be made here as well.
 */
export const TEST_TOUR_STEPS: readonly TourStep[] = [
  {
    title: 'Welcome to Test Mode',
    body: 'A timed exam simulation with a final score. Here’s how it works — you can skip anytime.',
  },
  {
    icon: featherIcon('check'),
    title: 'Answer freely',
    body: 'Tap an option to choose it; tap again to clear or pick another. No right/wrong feedback is shown until you submit.',
  },
  {
    icon: featherIcon('clock'),
    title: 'Watch the clock',
    body: 'A stopwatch tracks how long you take — there is no time limit.',
  },
  {
    icon: featherIcon('chevron-left'),
    title: 'Swipe to move',
    body: 'Swipe left for the next question and right for the previous — up/down works too. Or tap Prev / Next, which sit in the bottom-left and bottom-right corners.',
  },
  {
    icon: featherIcon('flag'),
    title: 'Flag for review',
    body: 'Not sure? Flag a question and come back to it before submitting.',
  },
  {
    icon: featherIcon('menu'),
    title: 'Question navigator',
    body: 'Open the ☰ menu to jump to any question and filter by answered / flagged / left.',
  },
  {
    icon: featherIcon('check-circle'),
    title: 'Submit & see results',
    body: 'When done, Submit for your score (+1 correct, −0.25 wrong), accuracy, time taken and a full answer review. Good luck!',
  },
];
