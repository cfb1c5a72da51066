import { dialog } from '../../core/dialog';
import { navigateTo } from '../../core/navigation/navigationRef';
import { nounFor } from '../../core/pluralize';
import { useCurrentUserId } from '../../core/session/useCurrentUser';
import { PoolCard } from '../../questions/PoolCard';
import { usePoolCounts } from '../../questions/usePoolCounts';
import { useRandomSets } from '../../questions/useRandomSets';
import type { IconComponent } from '../../ui/icons';
import type { RandomSet } from './practiceModes';

interface RandomSetCardProps {
  set: RandomSet;
  color: string;
  icon: IconComponent;
  /** False once the user has gone to another section: nothing may open over it. */
  isInFront: () => boolean;
}

/** Random questions that the user has answered wrong, or right, before. */
export function RandomSetCard({ set, color, icon, isInFront }: RandomSetCardProps) {
  const user = useCurrentUserId();
  const found = usePoolCounts(user).countOf(set.key);
  const { start, loadingOf } = useRandomSets<RandomSet>({
    isInFront,
    onNone({ title, empty }, outcome) {
      if (outcome === 'none') dialog.alert(title, empty);
      else dialog.error('Quiz', 'Could not load questions. Please try again.');
    },
  });
  return (
    <PoolCard
      title={set.title}
      icon={icon}
      color={color}
      description={set.description}
      found={found}
      countText={`${nounFor(found?.count, 'question')} available`}
      emptyText={set.empty}
      loading={loadingOf(set)}
      onStart={(mode) => (user ? void start(set, mode) : navigateTo('Login'))}
    />
  );
}
