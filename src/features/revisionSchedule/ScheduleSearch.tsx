/*
 * Draws the search field and the subject chips, which appear from two subjects on. The typed text
 * is held here as well as in the view, so the field can run ahead of the filtered lists.
 */
import { startTransition, useState } from 'react';
import { View } from 'react-native';
import { ChipRow } from '../../ui/ChipRow';
import { SearchField } from '../../ui/SearchField';
import type { ScheduleView } from './useScheduleView';

export function ScheduleSearch({ view }: { view: ScheduleView }) {
  const { search, setSearch, subjects, subject, chooseSubject } = view;
  // What is typed shows at once; the lists follow when there is time.
  const [text, setText] = useState(search);
  return (
    <View className="gap-3">
      <SearchField
        placeholder="Search subtopic, chapter or subject…"
        text={text}
        onChange={(typed) => {
          setText(typed);
          // Only the view's update is a transition. React may drop its unfinished render when
          // another letter comes, and the field, set outside it, doesn't wait for the lists.
          startTransition(() => setSearch(typed));
        }}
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
