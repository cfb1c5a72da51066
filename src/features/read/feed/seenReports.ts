import type { FeedItem, SeenReport } from '../../../api/shapes/feed';

export type SeenExtra = Partial<Pick<SeenReport, 'action' | 'dwellMs'>>;

/** Adds what the user did with a card to the pending reports. Each card has only one of them. */
export function addReport(
  pending: SeenReport[],
  { key, type, reason }: FeedItem,
  { action = 'seen', dwellMs = 0 }: SeenExtra = {},
): void {
  const report = pending.find((other) => other.key === key);
  if (!report) {
    pending.push({ key, type, reason, action, dwellMs });
    return;
  }
  report.dwellMs = Math.max(report.dwellMs, dwellMs);
  if (action !== 'seen') report.action = action;
}
