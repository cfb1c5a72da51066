import { useMemo } from 'react';
import { Text, View } from 'react-native';
import type { TodoAnswers, TodoItem } from '../../../api/shapes/organisers';
import { useUpdateTodoMutation } from '../../../api/todoApi';
import { recordsOf } from '../../../core/fields';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { useHeldRows } from '../../../core/useHeldInPlace';
import { useToday } from '../../../core/useToday';
import { dueDayOf } from '../../../organisers/tasks';
import { studiedTodos, todoExamOf } from '../../../syllabus/planActions/dueTodos';
import { featherIcon } from '../../../ui/icons';
import { tints, useTintInk } from '../../../ui/theme';
import { dueTodos } from './dueTodos';
import { RoundTick } from '../../../ui/RoundTick';
import { TextButton } from '../../../ui/TextButton';
import { Invitation, TodayCard } from './TodayCard';
import type { TodayPlan } from './todayPlan';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';

const MAX_ROWS = 6;
const HEAD = { icon: featherIcon('check-square'), tint: tints.amber, title: 'To-dos due' };

type Todos = TodoAnswers['getTodos'];

interface TodosDueCardProps {
  todos: AnswerOf<Todos>;
  /** Null without a plan, and until it has loaded. */
  plan: TodayPlan | null;
  onOpenTodos: () => void;
}

/** The to-dos that are due today or overdue. */
export function TodosDueCard({ todos, ...props }: TodosDueCardProps) {
  return (
    <WhenKnown answers={[todos]} head={HEAD} minHeight={150}>
      {() => <DueTodos answer={todos.currentData!} {...props} />}
    </WhenKnown>
  );
}

type DueTodosProps = Omit<TodosDueCardProps, 'todos'> & { answer: Todos };

function DueTodos({ answer, plan, onOpenTodos }: DueTodosProps) {
  const today = useToday();
  const exam = todoExamOf(useCurrentUser());
  const [update] = useUpdateTodoMutation();
  const todos = recordsOf(answer.todos);
  // Keeps the rows in place after a tick: a ticked to-do leaves the list, and the next one would slide under
  // the finger.
  const { settled, added, hold, asNow } = useHeldRows(todos);
  // Memoised: the search goes through a plan's thousands of chapters.
  const studied = useMemo(
    () => (plan ? studiedTodos(recordsOf(answer.todos), exam, plan.plan, plan.studied) : []),
    [answer.todos, exam, plan],
  );
  const due = [settled, added].flatMap((some) => dueTodos(some, today));
  const shown = due.slice(0, MAX_ROWS).map(asNow);
  const count = dueTodos(todos, today).length;
  const left = count - shown.filter(({ isCompleted }) => !isCompleted).length;

  if (!due.length) {
    if (todos.some(({ isCompleted }) => !isCompleted)) return null;
    return (
      <Invitation
        {...HEAD}
        title="Keep a to-do list"
        text="Jot down tasks and deadlines so they show up here on the day."
        action="Add"
        onPress={onOpenTodos}
      />
    );
  }
  return (
    <TodayCard {...HEAD} detail={`${count}`} link="All to-dos" onOpen={onOpenTodos}>
      {/* The circles line up with the card's text; their touch areas reach beyond it. */}
      <View className="-ml-3">
        {shown.map((todo) => (
          <TodoRow
            key={todo._id}
            todo={todo}
            isStudied={studied.some(({ _id }) => _id === todo._id)}
            today={today}
            onToggle={() => {
              const isCompleted = !todo.isCompleted;
              hold({ ...todo, isCompleted });
              void update({ id: todo._id, isCompleted });
            }}
          />
        ))}
      </View>
      {left > 0 && <TextButton label={`+${left} more`} onPress={onOpenTodos} />}
    </TodayCard>
  );
}

interface TodoRowProps {
  todo: TodoItem;
  /** The chapter that the task is about has been studied. */
  isStudied: boolean;
  today: string;
  onToggle: () => void;
}

function TodoRow({ todo, isStudied, today, onToggle }: TodoRowProps) {
  const inkOf = useTintInk();
  const { text, isCompleted } = todo;
  const isOverdue = dueDayOf(todo) < today;
  return (
    <View className="min-h-11 flex-row items-start">
      <RoundTick
        label={isCompleted ? 'Mark to-do not complete' : 'Mark to-do complete'}
        title={text}
        isOn={isCompleted}
        isBusy={false}
        onPress={onToggle}
      />
      <View className="flex-1 pt-2.5 pb-1">
        <Text
          className={`text-sm/6 font-semibold ${isCompleted ? 'text-secondary line-through' : 'text-text-strong'}`}
        >
          {text}
        </Text>
        <Text className="text-xs/5 text-secondary">
          {isCompleted ? (
            'Done'
          ) : isStudied ? (
            'Studied — tick it off'
          ) : isOverdue ? (
            <Text style={{ color: inkOf(tints.rose) }}>Overdue</Text>
          ) : (
            'Due today'
          )}
          {todo.priority === 'high' && (isCompleted || !isStudied) && ' · High priority'}
        </Text>
      </View>
    </View>
  );
}
