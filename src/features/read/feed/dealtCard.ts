import type { FeedItem } from '../../../api/shapes/feed';

/** The same content can be dealt twice: `uid` tells the copies apart. */
export type DealtCard = FeedItem & { uid: string };
