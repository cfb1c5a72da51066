/*
 * Shows how the answered questions compare with what the plan asks for, as a row of figures, an
 * accuracy bar with its counts, and a footnote on where the target comes from. All of it is read
 * from the `questions` part of one measurement, where `basis` decides whether the target is
 * described as a daily goal or as the plan's own questions. Once questions were answered more than
 * once, the solved figure switches to different questions, and its note must switch with it.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../core/pluralize';
import { dateWithYearIfFar } from '../../core/dates';
import { formatNumber, formatCount } from '../../core/formatNumber';
import { Bar } from '../../ui/Bar';
import { FigureRow } from '../../ui/FigureRow';
import { featherIcon, Icon, type IconName } from '../../ui/icons';
import { useTintInk } from '../../ui/theme';
import type { PlanMeasurement } from './planProgress';
import { colors } from './progressValues';

/**
 * Taken from the measurement's own type, so the helpers below follow when its fields change.
 */
type PlanQuestionTotals = PlanMeasurement['questions'];

const TargetIcon = featherIcon('target');
const DoneIcon = featherIcon('check-circle');
const WrongIcon = featherIcon('x-circle');

/** How many questions were answered since the plan began, whatever range the chart shows. */
export function QuestionTotals({ progress }: { progress: PlanMeasurement }) {
  'use memo';
  const { questions } = progress;
  const { repeats, unique, solved, correct, accuracy, wrong, skipped, target } = questions;
  // On the goal basis the note gives the daily number behind the target; otherwise it gives the
  // size of the whole plan, of which the target is the part due by now.
  const isGoal = questions.basis === 'goal';
  return (
    <>
      <FigureRow
        figures={[
          {
            icon: TargetIcon,
            label: isGoal ? 'Goal today' : 'Due today',
            value: target,
            note: isGoal
              ? `${questions.perDayTarget}/study day`
              : `of ${formatNumber(questions.planTarget)} in plan`,
            tint: colors.plan,
          },
          {
            icon: DoneIcon,
            label: repeats > 0 ? 'Solved (diff.)' : 'Solved',
            value: repeats > 0 ? unique : solved,
            note: solvedOf(questions),
            tint: colors.done,
          },
          {
            icon: DoneIcon,
            label: 'Correct',
            value: correct,
            note: questions.answered > 0 ? `${accuracy}% of answered` : 'none answered yet',
            tint: colors.done,
          },
          {
            icon: WrongIcon,
            label: 'Wrong',
            value: wrong,
            note: skipped > 0 ? `+ ${formatNumber(skipped)} not answered` : 'answered wrong',
            tint: colors.behind,
          },
        ]}
      />
      <Accuracy questions={questions} />
      <Text className="text-xs/5 text-secondary">{footnote(progress)}</Text>
    </>
  );
}

/**
 * The note under the solved figure. It must choose between answers and different questions by the
 * same test as the tile, `repeats > 0`, or the percentage would belong to another number than the
 * one above it.
 */
function solvedOf(totals: PlanQuestionTotals) {
  const { target, basis, repeats, uniqueDonePct, donePct, solved } = totals;
  // Null means that there is nothing yet to take a share of, which differs from 0%: on the second
  // morning without an answer the share is a real 0%.
  const percent = repeats > 0 ? uniqueDonePct : donePct;
  // On the plan's first day there is a target, of which nothing is late.
  if (percent === null) return target > 0 ? 'none answered yet' : 'nothing due yet';
  const share = `${percent}% of ${basis === 'syllabus' ? "what's due" : 'goal'} so far`;
  // With repeats, the tile shows the different questions, so the number of answers moves here. For
  // 50 answers to 40 different questions the tile says 40 and the note ends in "· 50 answers".
  return repeats > 0 ? `${share} · ${formatNumber(solved)} answers` : share;
}

function Accuracy({ questions }: { questions: PlanQuestionTotals }) {
  const inkOf = useTintInk();
  // Accuracy is a share of the answered questions, and without any it is shown as a dash, since 0%
  // would read as all wrong. Blank ones add a count of their own and the number shown, as in "5
  // left blank" and "= 45 solved of 50 shown". The last text appears with repeats alone and splits
  // the answers into different questions and repeats.
  const { answered, accuracy, correct, wrong, skipped, solved, seen, unique, repeats } = questions;
  return (
    <View className="gap-2">
      <View className="flex-row items-baseline justify-between gap-2">
        <Text className="shrink text-xs/5 text-secondary">
          <Text className="text-[10px] font-bold uppercase">Accuracy ·</Text>
          {` of ${formatNumber(answered)} answered`}
        </Text>
        <Text className="text-sm/5 font-extrabold" style={{ color: inkOf(colors.done) }}>
          {answered > 0 ? `${accuracy}%` : '—'}
        </Text>
      </View>
      <Bar percent={accuracy} height={6} color={colors.done} />
      <View className="flex-row flex-wrap gap-x-3">
        <Count icon="check" color={colors.done} text={`${formatNumber(correct)} correct`} />
        <Count icon="x" color={colors.behind} text={`${formatNumber(wrong)} wrong`} />
        {skipped > 0 && (
          <Count icon="minus" color={colors.muted} text={`${formatNumber(skipped)} left blank`} />
        )}
        <Text className="text-xs/5 text-secondary">
          {`= ${formatNumber(solved)} solved${skipped > 0 ? ` of ${formatNumber(seen)} shown` : ''}`}
        </Text>
        {repeats > 0 && (
          <Text className="text-xs/5 text-secondary">
            {`over ${formatCount(unique, 'different question')} · ${formatCount(repeats, 'repeat')}`}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * The words carry the meaning, so a count can be read without telling the colours apart.
 */
function Count({ icon, color, text }: { icon: IconName; color: string; text: string }) {
  const inkOf = useTintInk();
  return (
    <View className="flex-row items-center gap-1">
      <Icon name={icon} size={12} color={inkOf(color)} />
      <Text className="text-xs/5 text-text">{text}</Text>
    </View>
  );
}

/**
 * Joins up to three parts: where the target comes from, how far back the history goes if it is
 * partial, and what the dotted line means. The later parts bring their own leading space, so
 * leaving out the middle one leaves no gap.
 */
function footnote({ questions, topics, today }: PlanMeasurement): string {
  const { basis, planTarget, studyDays, perDayTarget, partial, from } = questions;
  // The syllabus basis describes questions that fall due with their topics. Any other basis
  // describes a fixed number per study day and tells the user that the counts per topic aren't
  // loaded.
  const target =
    basis === 'syllabus'
      ? `Your plan covers ${formatCount(planTarget, 'question')} across its ${formatCount(topics.total, 'topic')} — each falls due on the day its topic is scheduled, spread over ${formatCount(studyDays, 'study day')} (off days excluded).`
      : `Goal = ${pluralize(perDayTarget, 'question')} on each of the plan's ${formatCount(studyDays, 'study day')} (off days excluded), from your Study Plan target. Question counts for your planned topics aren't loaded yet.`;
  // Without this, totals that start later than the plan would look like missing work.
  const history = partial
    ? ` Question history shown from ${dateWithYearIfFar(from, today)} — that's as far back as it's kept.`
    : '';
  return `${target}${history} The dotted line counts different questions — the gap below the solid line is re-solved work, which moves the plan no further.`;
}
