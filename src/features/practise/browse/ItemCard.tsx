import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { PinButton } from '../../../syllabus/PinButton';
import type { TickState } from '../../../syllabus/progress';
import { StudyTick } from '../../../syllabus/StudyTick';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { tints, useIsDark } from '../../../ui/theme';
import { CardButton } from './CardButtons';
import { CardFill } from './CardFill';
import { CardMeta } from './CardMeta';
import { masteryOf } from './itemMastery';
import type { CardLens } from './lenses';
import { ENGAGEMENT_TONES, engagementOfRow, type FiguresRow } from './mastery';
import { MasteryPanel } from './MasteryPanel';
import type { BrowseItem } from './openLevel';

/** What can be done with a card. */
export interface CardActions {
  onOpen: (item: BrowseItem) => void;
  onTick: (item: BrowseItem) => void;
  onPin: (item: BrowseItem) => void;
  onShare: (item: BrowseItem) => void;
  /** Opens the choice of questions. */
  onPractise: (item: BrowseItem) => void;
}

interface ItemCardProps {
  item: BrowseItem;
  /** What the entries below this one are called. */
  childLabel: string;
  isGuest: boolean;
  /** Null while it isn't known. */
  tick: TickState | null;
  isDone: boolean;
  isPinned: boolean | null;
  /** False until the figures are known. If they are, an entry without a `row` was never attempted. */
  hasFigures: boolean;
  row: FiguresRow | undefined;
  lens: CardLens;
  leastHeight: number;
  showsStatus: boolean;
  isHighlighted: boolean;
  isLastStudied: boolean;
  now: number;
  actions: CardActions;
}

const FRAMES = {
  highlighted: 'border-accent',
  lastStudied: 'border-emerald-500/50',
  plain: 'border-border',
};
/** Text colours that can be read on every fill. */
const INKS = {
  lastStudied: { light: '#047857', dark: '#6ee7b7' },
  plain: { light: '#525252', dark: '#d4d4d4' },
};

/**
 * One entry of the syllabus. Its buttons are siblings of the card's own: screen readers don't find a button
 * within a button.
 */
export function ItemCard({
  item,
  childLabel,
  isGuest,
  tick,
  isDone,
  isPinned,
  hasFigures,
  row,
  lens,
  leastHeight,
  showsStatus,
  isHighlighted,
  isLastStudied,
  now,
  actions,
}: ItemCardProps) {
  'use memo'; // Otherwise, each tap draws all mounted cards again.
  const scheme = useIsDark() ? 'dark' : 'light';
  const title = item.title || 'Untitled';
  const mastery = hasFigures ? masteryOf(item, row, { isStudied: isDone, now }) : null;
  const isJudged = mastery !== null && mastery.state !== 'unseen';
  const engagement = hasFigures ? engagementOfRow(row) : null;
  const accent = engagement && ENGAGEMENT_TONES[engagement].accent;
  const stripe = isLastStudied ? tints.emerald : accent;
  const frame = isHighlighted ? 'highlighted' : isLastStudied ? 'lastStudied' : 'plain';

  return (
    <View
      className={`flex-1 overflow-hidden rounded-2xl border bg-surface1 ${FRAMES[frame]}`}
      style={{ minHeight: leastHeight }}
    >
      {isJudged && <CardFill lens={lens} mastery={mastery} />}
      {isHighlighted && <View className="absolute inset-0 bg-accent/10" />}
      {showsStatus && accent && (
        <View className="absolute inset-0 opacity-[0.07]" style={{ backgroundColor: accent }} />
      )}
      {stripe && (
        <View className="absolute inset-x-0 top-0 h-[3px]" style={{ backgroundColor: stripe }} />
      )}
      {/* Reaches under the buttons at the top. */}
      <Tappable className="flex-1 pt-11 active:opacity-70" onPress={() => actions.onOpen(item)}>
        <View className="flex-1 justify-center gap-1.5 px-2 pb-2">
          <Text
            numberOfLines={4}
            className={`text-center text-sm/5 font-bold ${isLastStudied ? '' : 'text-text-strong'}`}
            style={isLastStudied ? { color: INKS.lastStudied[scheme] } : undefined}
          >
            {title}
          </Text>
          <CardMeta
            engagement={engagement === 'untouched' && !showsStatus ? null : engagement}
            questionCount={item.questionCount}
            color={INKS[isLastStudied ? 'lastStudied' : 'plain'][scheme]}
          >
            {item.childCount > 0 ? pluralize(item.childCount, childLabel) : undefined}
          </CardMeta>
        </View>
        {isJudged && <MasteryPanel lens={lens} mastery={mastery} />}
      </Tappable>
      {/* Catches taps on disabled buttons, which would open the card. */}
      <View className="absolute top-0 left-0 h-11 w-[88px] flex-row">
        {tick === null ? (
          <UnknownMark />
        ) : (
          <StudyTick
            entry={item}
            tick={tick}
            canTick={!isGuest}
            size={20}
            onTick={actions.onTick}
          />
        )}
        {isPinned === null ? (
          <UnknownMark />
        ) : (
          <PinButton isPinned={isPinned} isOff={isGuest} onPress={() => actions.onPin(item)} />
        )}
      </View>
      <Tappable
        label={`Share ${title}`}
        className="absolute top-0 right-0 size-11 items-center justify-center active:opacity-60"
        onPress={() => actions.onShare(item)}
      >
        <Icon name="share-2" size={16} color={INKS.plain[scheme]} />
      </Tappable>
      {!isGuest && (
        <View className="flex-row gap-1 p-1">
          <CardButton mode="Practice" title={title} onPress={() => actions.onPractise(item)} />
          <CardButton mode="Test" title={title} onPress={() => actions.onPractise(item)} />
        </View>
      )}
      {isHighlighted && (
        <View
          pointerEvents="none"
          className="absolute inset-0 rounded-[15px] border-2 border-accent"
        />
      )}
    </View>
  );
}

/** A placeholder for a tick or pin that isn't known yet: an empty one would mean "not set". */
const UnknownMark = () => (
  <View className="size-11 items-center justify-center">
    <View className="h-1 w-4 rounded-full bg-neutral-400/50" />
  </View>
);
