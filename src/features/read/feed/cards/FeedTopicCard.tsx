/*
 * Sums up a chapter on a card: its title, a row of facts, the main points, a teaser and a button
 * to read on. The payload is prepared for display as a whole, and the parts are then taken from
 * the result. Parts without content are left out one by one, so a chapter with little data still
 * gives a tidy card. The footer of the frame and the button share `onOpen`, so both lead to the
 * same place.
 */
import { Text, View } from 'react-native';
import { BulletRow, sized, Well } from '../../../../components/study/blockParts';
import { displayTexts } from '../../../../core/displayText';
import { pluralize } from '../../../../core/pluralize';
import { listOf } from '../../../../core/fields';
import { withoutRules } from '../../../../core/ruleLines';
import { Icon, type IconName } from '../../../../ui/icons';
import { useThemeColors } from '../../../../ui/theme';
import { WideButton } from '../../../../ui/WideButton';
import type { CardProps } from './cardProps';
import { FeedCardShell, KindBadge } from './FeedCardShell';

/** A chapter, in short. */
export function FeedTopicCard({ item, actions, fontPx, onOpen }: CardProps<'topic'>) {
  const { muted } = useThemeColors();
  // `truncated` isn't shown itself: it decides whether the teaser ends with an ellipsis.
  const { title, truncated, ...payload } = displayTexts(item.payload);
  const { readMinutes, questionCount, flashCount } = payload;
  // Cleaned before the check for an empty teaser, so that one with nothing left after the cleaning
  // adds no blank line.
  const teaser = withoutRules(payload.teaser);
  const summary = listOf(payload.summary);
  // `count` decides whether a fact is shown: the texts are built for all three, but a zero or
  // missing count is filtered out below. With 4 minutes, 0 questions and 12 cards, the first and
  // the last remain. The icon also serves as the React key, so a new fact needs an icon of its
  // own.
  const facts: { icon: IconName; count: number; text: string }[] = [
    { icon: 'clock', count: readMinutes, text: `${readMinutes} min read` },
    { icon: 'help-circle', count: questionCount, text: pluralize(questionCount, 'question') },
    { icon: 'layers', count: flashCount, text: pluralize(flashCount, 'card') },
  ];

  return (
    <FeedCardShell
      item={item}
      badge={<KindBadge icon={<Icon name="book-open" size={13} color={muted} />} label="Read" />}
      actions={actions}
      onOpen={onOpen}
    >
      <View className="gap-3">
        <Text className="font-bold text-text-strong" style={sized(fontPx, 1.25, 1.7)}>
          {title}
        </Text>
        <View className="flex-row flex-wrap gap-x-4 gap-y-1">
          {facts
            .filter(({ count }) => count)
            .map(({ icon, text }) => (
              <View key={icon} className="flex-row items-center gap-1">
                <Icon name={icon} size={12} color={muted} />
                <Text className="text-xs/5 text-secondary">{text}</Text>
              </View>
            ))}
        </View>
        {summary.length > 0 && (
          <Well>
            {summary.map((point, index) => (
              <BulletRow key={index} bullet="•" fontPx={fontPx}>
                <Text className="text-text" style={sized(fontPx, 0.95, 1.45)}>
                  {point}
                </Text>
              </BulletRow>
            ))}
          </Well>
        )}
        {!!teaser && (
          <Text className="text-text" style={sized(fontPx, 0.95, 1.5)}>
            {truncated ? `${teaser}…` : teaser}
          </Text>
        )}
        {onOpen && <WideButton isFilled label="Read now" hasArrow onPress={onOpen} />}
      </View>
    </FeedCardShell>
  );
}
