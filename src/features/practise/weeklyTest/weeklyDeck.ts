import type { QuizMeta } from '../../../api/shapes/questions';
import { variantMeta } from './weeklyVariants';

/** A paper is taken once a week; a submitted one can be practised as often as one likes. */
export type PaperMode = 'start' | 'review';

export const weeklyMeta = (variant: string, mode: PaperMode, weekLabel?: string): QuizMeta => ({
  collectionName: 'Weekly Test',
  mainTopic: 'Weekly Test',
  topic: mode === 'start' ? variantMeta(variant).title : 'Practice',
  subTopic: weekLabel || 'This week',
  subTopicId: `weekly-${variant}${mode === 'start' ? '' : '-practice'}`,
  type: 'subject',
});
