import type { QuizMeta } from '../../../api/shapes/questions';
import { joined } from '../../../core/fields';
import { variantMeta } from './weeklyVariants';

/** A paper is taken once a week; a submitted one can be practised as often as one likes. */
export type PaperMode = 'start' | 'review';

/** `nameSuffix` stays out of the topic: the service finds earlier papers by their topic. */
export const weeklyMeta = (
  variant: string,
  mode: PaperMode,
  weekLabel?: string,
  nameSuffix = '',
): QuizMeta => ({
  collectionName: 'Weekly Test',
  mainTopic: 'Weekly Test',
  topic: mode === 'start' ? variantMeta(variant).title : 'Practice',
  subTopic: joined([weekLabel || 'This week', nameSuffix], ', '),
  subTopicId: `weekly-${variant}${mode === 'start' ? '' : '-practice'}`,
  type: 'subject',
});
