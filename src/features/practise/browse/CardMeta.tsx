import { Text, View } from 'react-native';
import { formatCount, formatNumber } from '../../../core/formatNumber';
import { Icon, type IconName } from '../../../ui/icons';
import { useIsDark } from '../../../ui/theme';
import { ENGAGEMENT_TONES, type Engagement } from './mastery';

interface CardMetaProps {
  /** Null for no badge. */
  engagement: Engagement | null;
  /** Such as "3 Subtopics". */
  children?: string;
  questionCount?: number;
  color: string;
}

/** How many subtopics and questions an entry has, and whether it was practised or tested. */
export function CardMeta({ engagement, children, questionCount, color }: CardMetaProps) {
  return (
    <View className="min-h-4 flex-row flex-wrap items-center justify-center gap-x-2 gap-y-0.5">
      {engagement && <EngagementBadge engagement={engagement} />}
      {children && <Fact icon="layers" text={children} color={color} />}
      {typeof questionCount === 'number' && (
        <Fact
          icon="help-circle"
          text={formatNumber(questionCount)}
          spoken={formatCount(questionCount, 'question')}
          color={color}
        />
      )}
    </View>
  );
}

function EngagementBadge({ engagement }: { engagement: Engagement }) {
  const { short, soft, ...inks } = ENGAGEMENT_TONES[engagement];
  return (
    // On the card's own colour: on its fill, the badge would be hard to read.
    <View className="rounded bg-surface1">
      <Text
        className="rounded px-1 text-[10px]/4 font-bold"
        style={{ color: inks[useIsDark() ? 'dark' : 'light'], backgroundColor: soft }}
      >
        {short}
      </Text>
    </View>
  );
}

interface FactProps {
  icon: IconName;
  text: string;
  spoken?: string;
  color: string;
}

/** The icon is part of the text: with separate views, a long list would be slow. */
function Fact({ icon, text, spoken, color }: FactProps) {
  return (
    <Text
      role={spoken ? 'img' : undefined}
      aria-label={spoken}
      className="text-[11px]/4 font-medium"
      style={{ color }}
    >
      <Icon name={icon} size={11} color={color} />
      {` ${text}`}
    </Text>
  );
}
