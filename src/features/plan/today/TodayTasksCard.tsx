import { Text } from 'react-native';
import { CardPlaceholder } from '../../../ui/CardPlaceholder';
import { featherIcon } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import type { TaskRow } from './taskRows';
import { TodayCard } from './TodayCard';
import { TodayTaskRow } from './TodayTaskRow';
import type { TodayTask } from './todayTasks';
import { FailedAnswers, missingAmong } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';

const Checklist = featherIcon('check-square');

interface TodayTasksCardProps {
  tasks: TaskRow[];
  /** The answers that the tasks' counts come from. */
  answers: readonly AnswerOf<unknown>[];
  /** The task whose deck is being fetched. */
  busyId?: TodayTask['id'] | null;
  onTaskAction: (task: TodayTask) => void;
}

/** What to practise and review today. Tasks can be opened even while their counts are unknown. */
export function TodayTasksCard({ tasks, answers, busyId, onTaskAction }: TodayTasksCardProps) {
  const { awaited, failed } = missingAmong(answers);
  if (awaited.length) return <CardPlaceholder minHeight={400} />;

  const toGo = tasks.filter(({ status }) => status === 'todo').length;
  return (
    <TodayCard
      icon={Checklist}
      tint={tints.violet}
      title="Practice & review"
      aside={
        tasks.every(({ isKnown }) => isKnown) && (
          <Text className="text-xs/5 text-secondary">{`${toGo} to go`}</Text>
        )
      }
    >
      {tasks.map((task) => (
        <TodayTaskRow
          key={task.id}
          task={task}
          isBusy={task.id === busyId}
          onAction={onTaskAction}
        />
      ))}
      {failed.length > 0 && <FailedAnswers answers={failed} />}
    </TodayCard>
  );
}
