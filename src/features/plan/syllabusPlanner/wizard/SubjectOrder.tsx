/*
 * Shows the planned subjects in study order and lets the user move them up or down. The list is
 * what plannedSubjects makes of the draft, so unselected and finished subjects don't appear. A
 * move stores the new order in the draft, from which the list is then derived again.
 */
import { Text, View } from 'react-native';
import { Bar } from '../../../../ui/Bar';
import { IconButton } from '../../../../ui/IconButton';
import { useThemeColors } from '../../../../ui/theme';
import { moveSubject, plannedSubjects } from './planSubjects';
import type { StepProps } from './stepProps';
import { WizardSection } from './WizardSection';

type SubjectOrderProps = Pick<StepProps, 'draft' | 'setDraft' | 'subjects'>;

export function SubjectOrder({ draft, setDraft, subjects }: SubjectOrderProps) {
  'use memo';
  const planned = plannedSubjects(subjects, draft);
  // The scale for the bars, with 1 as a floor so that the divisor is positive even for an empty
  // list. For counts of 200, 50 and 4, the shares are 100, 25 and 6, as a share below 6 percent is
  // raised to stay visible.
  const largest = Math.max(1, ...planned.map(({ count }) => count));
  // Swaps neighbours in the list as shown here. The stored order then holds just these subjects,
  // so one that is selected again later comes last.
  const move = (key: string, by: -1 | 1) =>
    setDraft((current) => moveSubject(subjects, current, key, by));
  return (
    <WizardSection
      title="Subject order"
      hint={
        draft.mode === 'sequential'
          ? 'Studied top to bottom.'
          : 'Subjects higher in the list enter the rotation first.'
      }
    >
      <View className="gap-1">
        {planned.map(({ key, title, count }, index) => (
          <OrderRow
            key={key}
            id={key}
            title={title}
            count={count}
            share={Math.max(6, (100 * count) / largest)}
            position={index + 1}
            isLast={index === planned.length - 1}
            onMove={move}
          />
        ))}
      </View>
    </WizardSection>
  );
}

interface OrderRowProps {
  id: string;
  title: string;
  count: number;
  /** The size in percent of the largest subject. */
  share: number;
  /**
   * Counted from 1, so 1 disables the button for moving up.
   */
  position: number;
  isLast: boolean;
  onMove: (id: string, by: -1 | 1) => void;
}

/**
 * Both buttons pass the id with a direction, -1 for up and 1 for down. Disabling them at the ends
 * matches moveSubject, which returns the draft unchanged when there is no neighbour.
 */
function OrderRow({ id, title, count, share, position, isLast, onMove }: OrderRowProps) {
  'use memo'; // One move re-renders the whole list.
  const { accent } = useThemeColors();
  return (
    <View className="flex-row items-center">
      <Text className="w-7 text-sm/6 font-bold text-secondary">{position}</Text>
      <View className="flex-1 py-1">
        <Text numberOfLines={2} className="text-sm/6 font-semibold text-text">
          {title}
        </Text>
        <View className="flex-row items-center gap-2">
          <Bar percent={share} height={4} color={accent} className="flex-1" />
          <Text className="text-xs/5 text-secondary">{`${count} left`}</Text>
        </View>
      </View>
      <IconButton
        icon="chevron-up"
        label={`Move ${title} up`}
        disabled={position === 1}
        onPress={() => onMove(id, -1)}
      />
      <IconButton
        icon="chevron-down"
        label={`Move ${title} down`}
        disabled={isLast}
        onPress={() => onMove(id, 1)}
      />
    </View>
  );
}
