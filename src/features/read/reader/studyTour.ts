/*
 * Holds the steps of the study screen's introduction, five for signed-in users and four for
 * guests. Both lists share the opening steps and the search step, so a change to those shows in
 * both.
 */
import { featherIcon } from '../../../ui/icons';
import type { TourStep } from '../../../ui/OnboardingTour';

export const STUDY_TOUR_KEY = 'onboarding-study-v1';

const BEGINNING: readonly TourStep[] = [
  {
    icon: featherIcon('book-open'),
    title: 'Welcome to Study Mode',
    body: 'Read the full study material for this topic. Here’s a quick tour — skip anytime.',
  },
  {
    icon: featherIcon('volume-2'),
    title: 'Listen along',
    body: 'Tap the speaker to have the material read aloud (text-to-speech). Play, pause and skip between chunks.',
  },
];
/**
 * Separate from `BEGINNING` because the highlighting step comes between them in the longer tour.
 */
const SEARCH: TourStep = {
  icon: featherIcon('search'),
  title: 'Search & study aids',
  body: 'Search within the material, jump to the study aids, and use − / + to size the text comfortably.',
};

/**
 * Unlike the guests' list, this one has a step about highlighting, and its last step offers the
 * bookmark besides sharing.
 */
export const STUDY_TOUR_STEPS: readonly TourStep[] = [
  ...BEGINNING,
  {
    icon: featherIcon('edit-3'),
    title: 'Highlight key points',
    body: 'Select any text to highlight it in a colour. Open the highlights list to jump back to them later.',
  },
  SEARCH,
  {
    icon: featherIcon('bookmark'),
    title: 'Save & share',
    body: 'Bookmark this material to find it in Revision, or share it with a friend. Happy studying!',
  },
];

/** Guests can neither highlight nor bookmark. */
export const GUEST_TOUR_STEPS: readonly TourStep[] = [
  ...BEGINNING,
  SEARCH,
  {
    icon: featherIcon('share-2'),
    title: 'Share',
    body: 'Share this material with a friend. Happy studying!',
  },
];
