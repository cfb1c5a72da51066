/*
 * Holds the content of the flash card tour as plain data: five steps, listed in reading order, and
 * the key that goes with them. The texts quote button labels such as "Knew it", which
 * RatingRow.tsx defines on its own, so a label renamed there must be changed here by hand.
 */
import { featherIcon } from '../../../ui/icons';
import type { TourStep } from '../../../ui/OnboardingTour';

/**
 * Independent of the steps: editing a text below leaves this key as it is.
 */
export const FLASH_TOUR_KEY = 'onboarding-flash-v1';

export const FLASH_TOUR: readonly TourStep[] = [
  {
    icon: featherIcon('zap'),
    title: 'Welcome to Flash Study',
    body: 'Quick concept cards to review a topic fast. Here’s how it works — skip anytime.',
  },
  {
    icon: featherIcon('rotate-ccw'),
    title: 'Tap to flip',
    body: 'Tap the card to flip between the concept and its answer — or tap "Both" below the card to show both sides together, no flipping. Rate yourself with "Knew it / Didn\'t know" once the answer is visible.',
  },
  {
    icon: featherIcon('menu'),
    title: 'Swipe to move',
    body: 'Swipe left for the next card and right for the previous — up/down works too. Long answers still scroll normally.',
  },
  {
    icon: featherIcon('bookmark'),
    title: 'Save & look up',
    body: 'Bookmark a card with Save, or tap Search to open a New Task/Note with quick links to YouTube, Google, ChatGPT and more.',
  },
  {
    icon: featherIcon('shuffle'),
    title: 'Shuffle & jump',
    body: 'Shuffle the deck for random order, or open the ☰ list to jump to any card and search. Filter to just your bookmarked cards too.',
  },
];
