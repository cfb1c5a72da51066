/*
 * Draws the search field and, beneath it, the chips that narrow the schedule to one subject. Text
 * and choice live in the view that is passed in, and each change goes back through its setters.
 * With fewer than two subjects the chips are left out, since they would narrow nothing.
 */
import { View } from 'react-native';
import { ChipRow } from '../../../ui/ChipRow';
import { ListSearch } from '../../../ui/SearchField';
import type { ScheduleView } from './useScheduleView';

export function ScheduleSearch({ view }: { view: ScheduleView }) {
  const { search, setSearch, subjects, subject, chooseSubject } = view;
  return (
    <View className="gap-3">
      <ListSearch
        placeholder="Search subtopic, chapter or subject…"
        search={search}
        onSearch={setSearch}
      />
      {subjects.length > 1 && (
        <ChipRow
          options={[
            { value: null, label: 'All' },
            ...subjects.map(([name, count]) => ({ value: name, label: `${name}  ${count}` })),
          ]}
          value={subject}
          onChange={chooseSubject}
        />
      )}
    </View>
  );
}
