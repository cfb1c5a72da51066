/*
 * Two buttons for filtered lists, which leave the filters' state to their parent. The order button
 * hands back a copy of all filters with only `order` changed.
 */
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints } from '../../../ui/theme';

/**
 * Created once, outside the components: a new component type at each render would make React
 * remount the icon.
 */
const NewestIcon = featherIcon('arrow-down');
const OldestIcon = featherIcon('arrow-up');
const ClearIcon = featherIcon('x');

interface OrderButtonProps<Filters> {
  filters: Filters;
  disabled: boolean;
  onChange: (filters: Filters) => void;
}

/** Shows the order of a list, and reverses it. */
export function OrderButton<Filters extends { order: 'asc' | 'desc' }>({
  filters,
  disabled,
  onChange,
}: OrderButtonProps<Filters>) {
  // The label names the present order, not what a press does: "Newest First" switches to `asc`.
  const isNewestFirst = filters.order === 'desc';
  return (
    <PillButton
      label={isNewestFirst ? 'Newest First' : 'Oldest First'}
      icon={isNewestFirst ? NewestIcon : OldestIcon}
      disabled={disabled}
      onPress={() => onChange({ ...filters, order: isNewestFirst ? 'asc' : 'desc' })}
    />
  );
}

export const ClearFiltersButton = ({ onPress }: { onPress: () => void }) => (
  <PillButton label="Clear Filters" icon={ClearIcon} tint={tints.rose} onPress={onPress} />
);
