/*
 * Summarises a generated plan before it is saved: its key figures, its date range, its first days
 * and any warnings. The settings supply the dates and the unit of effort, and the preview supplies
 * the counts and the scheduled items. Figure and Remark are small layout helpers for the numbers
 * and the tinted notes. At most one warning about the pace is shown, and the one about a plan that
 * doesn't fit comes first.
 */
import { Text, View } from 'react-native';
import { nounFor, pluralize } from '../../../../core/pluralize';
import { dateWithYearIfFar, rangeDates } from '../../../../core/dates';
import {
  paceWarning,
  type GeneratedPlan,
  type PlanSettings,
} from '../../../../syllabus/plan/generatePlan';
import { planLength } from '../../../../syllabus/plan/planDays';
import { effortUnit } from '../../../../syllabus/plan/planInsights';
import { groupByDate } from '../../../../syllabus/plan/planStats';
import { unitTitle } from '../../../../syllabus/unitTitle';
import { featherIcon, History, Sparkles, type IconComponent } from '../../../../ui/icons';
import { tints, useTintInk } from '../../../../ui/theme';
import { isTooTight } from './draftPlan';
import { Note, WizardSection } from './WizardSection';

const Warning = featherIcon('alert-triangle');
/**
 * Limits the sample to the first three dates that have chapters; dates without chapters aren't in
 * the groups.
 */
const DAYS_SHOWN = 3;

interface PlanPreviewProps {
  settings: PlanSettings;
  preview: GeneratedPlan;
  today: string;
}

export function PlanPreview({ settings, preview, today }: PlanPreviewProps) {
  'use memo';
  const { weighting } = settings;
  const { totalUnits, capacity, elapsedStudyDays, overdueUnits, backfilledUnits } = preview;
  const days = preview.studyDays.length;
  // Both are texts ready to show, not date keys. The end is used three times: as a figure, in the
  // range and in the warning that the syllabus doesn't fit.
  const [start, end] = rangeDates(settings.startDate, settings.endDate, today);
  // Zero gives no text, so a plan that starts today ends its note after the length. With 3 days
  // elapsed the note goes on with " · 3 study days already elapsed".
  const elapsed = elapsedStudyDays
    ? ` · ${pluralize(elapsedStudyDays, 'study day')} already elapsed`
    : '';
  // Part of the overdue remark, so it isn't shown when no chapter is overdue, even if some were
  // credited.
  const credited = backfilledUnits
    ? ` (${backfilledUnits} you already ticked are credited to the days you studied them.)`
    : '';
  // Gives way to the message that the syllabus doesn't fit, because a remark on the daily load
  // says little about a plan that can't be completed in time.
  const warning = paceWarning(capacity, weighting);
  return (
    <WizardSection>
      <View className="flex-row items-center gap-2">
        <Sparkles size={18} color={tints.indigo} />
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          Your plan
        </Text>
      </View>
      <View className="flex-row flex-wrap gap-y-2">
        <Figure value={String(totalUnits)} label={nounFor(totalUnits, 'subtopic')} />
        <Figure value={String(days)} label={nounFor(days, 'study day')} />
        <Figure value={`~${capacity}`} label={effortUnit(settings) ?? 'per day'} />
        <Figure value={end} label="finish" />
      </View>
      <Note>{`Runs ${start} → ${end} (${pluralize(planLength(settings), 'day')})${elapsed}`}</Note>
      {overdueUnits > 0 && (
        <Remark icon={History} tint={tints.amber}>
          {`${pluralize(overdueUnits, 'subtopic')} ${overdueUnits === 1 ? 'was' : 'were'} due before today and will show as missed — tick off what you've already done, or rebalance to spread them over the days you have left.${credited}`}
        </Remark>
      )}
      <View className="gap-1">
        {groupByDate(preview.items)
          .slice(0, DAYS_SHOWN)
          .map(({ date, items }) => (
            <View key={date} className="flex-row gap-2">
              <Text className="min-w-14 text-xs/5 font-bold text-accent dark:text-accent-hover">
                {dateWithYearIfFar(date, today)}
              </Text>
              {/* A day can have hundreds of chapters. */}
              <Text numberOfLines={3} className="flex-1 text-xs/5 text-text">
                {items.map(unitTitle).join(' · ')}
              </Text>
            </View>
          ))}
      </View>
      {isTooTight(preview) ? (
        <Remark icon={Warning} tint={tints.rose}>
          {`The syllabus doesn't fit before ${end}. Add days, cut off days, or shrink the buffer.`}
        </Remark>
      ) : (
        warning && (
          <Remark icon={Warning} tint={tints.amber}>
            {warning}
          </Remark>
        )
      )}
    </WizardSection>
  );
}

/**
 * The value is a string so that a caller can add a sign, as in "~12", or pass a date. Being
 * accessible as a whole, the value and its label are read together.
 */
const Figure = ({ value, label }: { value: string; label: string }) => (
  <View accessible className="min-w-15 grow items-center">
    <Text className="text-center text-lg/7 font-extrabold text-text-strong">{value}</Text>
    <Text className="text-center text-xs/5 text-secondary">{label}</Text>
  </View>
);

interface RemarkProps {
  icon: IconComponent;
  tint: string;
  /**
   * One string rather than nested elements, which is why callers build their sentence in a
   * template.
   */
  children: string;
}

function Remark({ icon: RemarkIcon, tint, children }: RemarkProps) {
  // The hook returns a function, which is called at once with the tint. The icon and the text
  // share the result, so they match.
  const ink = useTintInk()(tint);
  return (
    <View className="flex-row gap-2">
      <View className="h-5 justify-center">
        <RemarkIcon size={14} color={ink} />
      </View>
      <Text className="flex-1 text-xs/5 font-semibold" style={{ color: ink }}>
        {children}
      </Text>
    </View>
  );
}
