import { Text, View } from 'react-native';
import type { TodoAnswers, TodoItem } from '../../../api/shapes/organisers';
import { useUpdateTodoMutation } from '../../../api/todoApi';
import { recordsOf } from '../../../core/fields';
import { useHeldInPlace } from '../../../core/useHeldInPlace';
import { useToday } from '../../../core/useToday';
import { dueDayOf } from '../../../organisers/tasks';
import { featherIcon } from '../../../ui/icons';
import { tints, useTintInk } from '../../../ui/theme';
import { dueTodos } from './dueTodos';
import { RoundTick } from '../../../ui/RoundTick';
import { TextButton } from '../../../ui/TextButton';
import { Invitation, TodayCard } from './TodayCard';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/UntilKnown';

const MOST_ROWS = 6;
const HEAD = { icon: featherIcon('check-square'), tint: tints.amber, title: 'To-dos due' };

type Todos = TodoAnswers['getTodos'];

export interface TodosDueCardProps {
  todos: AnswerOf<Todos>;
  onOpenTodos: () => void;
}

/** The to-dos that are due today or overdue. */
export function TodosDueCard({ todos, onOpenTodos }: TodosDueCardProps) {
  return (
    <WhenKnown answers={[todos]} head={HEAD} minHeight={150}>
      {() => <DueTodos answer={todos.currentData!} onOpenTodos={onOpenTodos} />}
    </WhenKnown>
  );
}

function DueTodos({ answer, onOpenTodos }: { answer: Todos; onOpenTodos: () => void }) {
  const today = useToday();
  // A ticked one goes, and the next would come under the finger.
  const { settled, hold } = useHeldInPlace(answer);
  const todos = recordsOf(settled.todos);
  const due = dueTodos(todos, today);
  const dueNow = dueTodos(recordsOf(answer.todos), today);
  const left = due.length - MOST_ROWS;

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
    <TodayCard {...HEAD} detail={`${dueNow.length}`} link="All to-dos" onOpen={onOpenTodos}>
      {/* The circles stand at the card's edge. */}
      <View className="-ml-3">
        {due.slice(0, MOST_ROWS).map((todo) => (
          <TodoRow key={todo._id} todo={todo} today={today} onTick={hold} />
        ))}
      </View>
      {left > 0 && <TextButton label={`+${left} more`} onPress={onOpenTodos} />}
    </TodayCard>
  );
}

interface TodoRowProps {
  todo: TodoItem;
  today: string;
  onTick: () => void;
}

function TodoRow({ todo, today, onTick }: TodoRowProps) {
  const inkOf = useTintInk();
  const [update, { isLoading, isSuccess: isTicked }] = useUpdateTodoMutation();
  const isOverdue = dueDayOf(todo) < today;

  function tick() {
    onTick();
    void update({ id: todo._id, isCompleted: true });
  }
  return (
    <View className="min-h-11 flex-row items-start">
      <RoundTick
        label="Mark to-do complete"
        title={todo.text}
        isOn={isTicked}
        isBusy={isLoading}
        disabled={isTicked}
        onPress={tick}
      />
      <View className="flex-1 pt-2.5 pb-1">
        <Text
          className={`text-sm/6 font-semibold ${isTicked ? 'text-secondary line-through' : 'text-text-strong'}`}
        >
          {todo.text}
        </Text>
        <Text className="text-xs/5 text-secondary">
          {isOverdue ? <Text style={{ color: inkOf(tints.rose) }}>Overdue</Text> : 'Due today'}
          {todo.priority === 'high' && ' · High priority'}
        </Text>
      </View>
    </View>
  );
}
