/*
 * Closes the dashboard with one line that sums up the plan's settings and a row of three buttons
 * to rebalance, replace or delete the plan. It keeps no state: the line is built from the props on
 * render, and each button hands over to an action from the parent.
 */
import { Text, View } from 'react-native';
import type { SyllabusPlan } from '../../../../api/shapes/study';
import { dateWithYearIfFar, weekdayName } from '../../../../core/dates';
import { listOf } from '../../../../core/fields';
import { tints } from '../../../../ui/theme';
import { PLAN_MODES } from '../planModes';
import type { PlannerActions } from '../plannerActions';
import { PlanButton } from './PlanButton';

type Settings = Pick<SyllabusPlan, 'mode' | 'offDays' | 'startDate'>;

/**
 * Joins mode, off days and start date with dots. `today` is needed only to decide how the start
 * date is written.
 */
function settingsText({ mode, offDays, startDate }: Settings, today: string): string {
  // A mode that isn't in `PLAN_MODES` gives an empty label instead of an error.
  const label = PLAN_MODES.find(({ value }) => value === mode)?.label ?? '';
  const days = listOf(offDays).map((day) => weekdayName(day));
  const off = days.length ? `off ${days.join(', ')}` : 'no off days';
  return `${label} · ${off} · started ${dateWithYearIfFar(startDate, today)}`;
}

interface PlanFooterProps {
  plan: Settings;
  today: string;
  /**
   * When false, the button stays in place but is disabled, so the row keeps its three columns.
   */
  canRebalance: boolean;
  actions: Pick<PlannerActions, 'rebalanceNow' | 'openWizard' | 'deletePlan'>;
}

export function PlanFooter({ plan, today, canRebalance, actions }: PlanFooterProps) {
  'use memo';
  return (
    <View className="gap-2">
      <Text className="text-center text-xs/5 text-secondary">{settingsText(plan, today)}</Text>
      <View className="flex-row gap-2">
        <PlanButton
          label="Rebalance"
          icon="refresh-cw"
          isUpright
          disabled={!canRebalance}
          onPress={actions.rebalanceNow}
        />
        <PlanButton label="New plan" icon="settings" isUpright onPress={actions.openWizard} />
        <PlanButton
          label="Delete"
          icon="trash-2"
          tint={tints.rose}
          isUpright
          onPress={actions.deletePlan}
        />
      </View>
    </View>
  );
}
