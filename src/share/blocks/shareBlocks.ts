import { getAnswerIndex, getOptions } from '../../api/questionReaders';
import type { StudyBlock } from '../../api/shapes/blocks';
import type { BoxKind, FeedItem, SavedBox } from '../../api/shapes/feed';
import { listOf, trimmedText } from '../../core/fields';
import { withoutRules } from '../../core/ruleLines';
import { aidToShareBlock, isShareableBlock } from './studyBlockShare';

type Fields = Record<string, unknown>;

/** The block that is shared for a card of the feed. Null if the card can't be shared. */
export function feedItemToShareBlock(item: FeedItem | null | undefined): StudyBlock | null {
  if (!item) return null;
  const payload: Fields = { ...item.payload };
  switch (item.type) {
    case 'block':
      return isShareableBlock(payload.block) ? payload.block : null;
    case 'aid':
      return aidBlock(payload.kind, payload);
    case 'flashcard':
      return flashCardBlock(payload);
    case 'mcq':
      return questionBlock(payload);
    case 'topic':
      return chapterBlock(payload, trimmedText(payload.title) || trimmedText(item.subTopic));
    default:
      return null;
  }
}

/** The block that is drawn for a saved box. Null if only its preview can be shown. */
export function savedSnapshotToBlock(
  kind: BoxKind,
  snapshot: SavedBox['snapshot'] | undefined,
): StudyBlock | null {
  if (!snapshot) return null;
  // A box that was saved in the feed contains the card's payload, any other one a block.
  if (snapshot.type) return snapshot as StudyBlock;
  if (kind === 'topic') return chapterBlock(snapshot, trimmedText(snapshot.title));
  return aidBlock(kind, snapshot);
}

function aidBlock(kind: unknown, aid: Fields): StudyBlock | null {
  switch (kind) {
    case 'mnemonic':
      return aidToShareBlock('mnemonic', { ...aid, for: aid.title });
    case 'trap':
      return aidToShareBlock('trap', aid.text);
    case 'comparison':
      return aidToShareBlock('table', aid);
    default:
      return null;
  }
}

function flashCardBlock({ concept, detail, category }: Fields): StudyBlock | null {
  const term = trimmedText(concept);
  if (!term) return null;
  return {
    type: 'DEFINITION',
    shareLabel: 'Flash card',
    term,
    meaning: trimmedText(detail),
    note: trimmedText(category),
  };
}

function questionBlock(card: Fields): StudyBlock | null {
  const question = trimmedText(card.question);
  if (!question) return null;
  const answerIndex = getAnswerIndex(card);
  return {
    type: 'QUESTION',
    shareLabel: 'Question',
    question,
    options: getOptions(card),
    answerIndex: answerIndex < 0 ? null : answerIndex,
    explanation: trimmedText(card.explanation),
  };
}

function chapterBlock({ summary, teaser }: Fields, title: string): StudyBlock | null {
  const points = listOf(summary).map(trimmedText).filter(Boolean);
  if (points.length) return { type: 'SUMMARY', shareLabel: 'Chapter', title, points };
  const text = withoutRules(trimmedText(teaser));
  return text ? { type: 'FACT', shareLabel: 'Chapter', tone: 'INFO', title, text } : null;
}
