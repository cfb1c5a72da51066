import type { FeedItem } from '../../../api/shapes/feed';

/** `uid` differs for each copy of a card. `bookmarked` is only true of `dealtTo`: a guest who signs in keeps the cards. */
export type DealtCard = FeedItem & { uid: string; dealtTo: string };
