import type { SampleMain } from '../format';
import { englishPaper } from './english';
import { hindiPaper } from './hindi';
import { marathiPaper } from './marathi';

/** Subjects whose questions several people have typed, and scripts imported. */
export const otherPapers: SampleMain[] = [
  {
    title: 'Old Papers',
    topics: [
      { title: 'English Paper', subTopics: englishPaper },
      { title: 'हिन्दी प्रश्नपत्र', subTopics: hindiPaper },
      { title: 'मराठी प्रश्नपत्रिका', subTopics: marathiPaper },
    ],
  },
];
