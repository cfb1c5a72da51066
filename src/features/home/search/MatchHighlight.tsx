import { Text } from 'react-native';
import { textOf } from '../../../core/fields';

interface MatchHighlightProps {
  text?: string;
  query?: string;
  className: string;
}

/** A text in which all matches of the query are highlighted. */
export function MatchHighlight({ text, query = '', className }: MatchHighlightProps) {
  const literal = query.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  // Split by a captured group, the matches have the odd indexes.
  const parts = query ? textOf(text).split(new RegExp(`(${literal})`, 'gi')) : [text];
  return (
    <Text numberOfLines={2} className={className}>
      {parts.map((part, index) =>
        index % 2 ? (
          <Text
            key={index}
            className="bg-yellow-200 text-neutral-900 dark:bg-yellow-600/50 dark:text-white"
          >
            {part}
          </Text>
        ) : (
          part
        ),
      )}
    </Text>
  );
}
