import type { FeedItem } from '../../../api/shapes/feed';

/** The same card may be dealt twice: `uid` differs for each copy. */
export type DealtCard = FeedItem & { uid: string };
