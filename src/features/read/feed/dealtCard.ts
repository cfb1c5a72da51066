import type { FeedItem } from '../../../api/shapes/feed';

/**
 * The same card may be dealt twice: `uid` differs for each copy. A guest who signs in keeps the cards: only for the
 * user `dealtTo` is `bookmarked` known.
 */
export type DealtCard = FeedItem & { uid: string; dealtTo: string };
