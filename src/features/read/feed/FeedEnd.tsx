/*
 * Draws what stands in for a card where there is none: a page behind the last card, or a message
 * instead of the whole deck. Both components are stateless. Their props pick the wording and the
 * button's label, and a press hands control back to the parent, which owns the deck and the
 * filters.
 */
import { View } from 'react-native';
import { EmptyState } from '../../../ui/EmptyState';
import { Sparkles } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';

interface FeedEndProps {
  /** The cards are those that the phone has saved for offline use. */
  isSaved: boolean;
  /**
   * Both buttons call it through an arrow function, so whatever a button passes on a press can't
   * arrive as `options`.
   */
  onReset: (options?: { forget: boolean }) => void;
}

/** Shown after the last card. */
export function FeedEnd({ isSaved, onReset }: FeedEndProps) {
  return (
    <View className="flex-1 justify-center">
      {isSaved ? (
        <EmptyState
          icon={Sparkles}
          title="That's everything saved offline"
          message="These are the cards already on your device. Reconnect and the feed picks up where it left off."
          actionLabel="Try again"
          onAction={() => onReset()}
        />
      ) : (
        <EmptyState
          icon={Sparkles}
          title="Nothing more to load"
          message="We couldn't draw any more cards for this exam right now."
          actionLabel="Fresh deck"
          onAction={() => onReset({ forget: true })}
        />
      )}
    </View>
  );
}

interface FeedMissingProps {
  /**
   * Outranks `isFiltered`: with an error, the text about filters is built but not shown.
   */
  error: string | null;
  isFiltered: boolean;
  /**
   * One handler serves both buttons. The parent decides between clearing the filters and loading
   * again, so its condition must agree with the label chosen here.
   */
  onAction: () => void;
}

/** Shown instead of the cards if there are none. */
export function FeedMissing({ error, isFiltered, onAction }: FeedMissingProps) {
  const why = isFiltered
    ? 'Nothing matches your filters in this exam. Widen them and the feed fills up again.'
    : "Your exam doesn't have any content loaded. Pick a different exam and the feed will fill up.";
  return (
    // Without `collapsable={false}`, Android drops the View, and its live region stays silent.
    <View className="grow justify-center" accessibilityLiveRegion="polite" collapsable={false}>
      {error ? (
        <LoadFailed
          icon={Sparkles}
          title="Couldn't load your feed"
          message={error}
          onRetry={onAction}
        />
      ) : (
        <EmptyState
          icon={Sparkles}
          title="Nothing to show yet"
          message={why}
          actionLabel={isFiltered ? 'Clear filters' : 'Try again'}
          onAction={onAction}
        />
      )}
    </View>
  );
}
