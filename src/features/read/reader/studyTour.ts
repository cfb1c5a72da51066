import { featherIcon } from '../../../ui/icons';
import type { TourStep } from '../../../ui/OnboardingTour';

export const STUDY_TOUR_KEY = 'onboarding-study-v1';

export const STUDY_TOUR_STEPS: readonly TourStep[] = [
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
  {
    icon: featherIcon('edit-3'),
    title: 'Highlight key points',
    body: 'Select any text to highlight it in a colour. Open the highlights list to jump back to them later.',
  },
  {
    icon: featherIcon('search'),
    title: 'Search & study aids',
    body: 'Search within the material, jump to the study aids, and use − / + to size the text comfortably.',
  },
  {
    icon: featherIcon('bookmark'),
    title: 'Save & share',
    body: 'Bookmark this material to find it in Revision, or share it as an image. Happy studying!',
  },
];
