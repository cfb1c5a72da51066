import type { FeedAsked, FeedItem } from '../../src/api/shapes/feed';
import type { StudyBlock } from '../../src/api/shapes/blocks';
import type { Bank, BankQuestion, Unit } from '../bank';
import { allows } from '../items';
import { isFrom } from '../questions';
import { shuffled } from '../random';
import type { ExamRecords } from '../state';
import { isDue } from './answers';
import { boxId } from './boxes';
import { chapterKey, practisedIn, weakChapters } from './chapters';

const EXCERPT_LENGTH = 280;
const WEAK_CHAPTERS = 8;

const REASONS = ['due', 'weak', 'fresh', 'discover'] as const;
const TYPES = ['mcq', 'flashcard', 'topic', 'block', 'aid'] as const;
/** Too little for a card of its own. */
const NO_CARD = new Set<StudyBlock['type']>(['HEADING', 'PARAGRAPH', 'LIST', 'QUESTION']);

type Card = Pick<FeedItem, 'key' | 'type' | 'payload' | 'difficulty'> & {
  /** Under which it can be saved; questions and flash cards are bookmarked instead. */
  box?: string;
};

/** A card that may be dealt, and why. */
interface Candidate {
  card: Card;
  unit: Unit;
  reason: FeedItem['reason'];
  recycled: boolean;
}

export function feedPage(
  bank: Bank,
  records: ExamRecords | undefined,
  { limit = 15, types = [], subjects = [], exclude = [], pyq }: FeedAsked,
  now: number,
): FeedItem[] {
  const excluded = new Set(exclude);
  const weak = new Set(
    (records ? weakChapters(practisedIn(bank, records), now) : [])
      .filter(({ mistakes, mastered }) => mistakes > mastered)
      .slice(0, WEAK_CHAPTERS)
      .map(chapterKey),
  );
  const boxes = new Set(records?.boxes.map(boxId));

  const candidates = bank.units
    .filter(({ place }) => allows(subjects, place.collectionName))
    .flatMap((unit) => {
      const isWeak = weak.has(chapterKey(unit.place));
      return cardsOf(unit, pyq)
        .filter(({ type }) => allows(types, type))
        .filter(({ key }) => !excluded.has(key))
        .map((card) => toCandidate(unit, card, isWeak));
    });
  return inTurn(candidates).slice(0, limit).map(toItem);

  function toCandidate(unit: Unit, card: Card, isWeak: boolean): Candidate {
    const recycled = records !== undefined && card.key in records.feedSeen;
    const record = records?.questions[itemIdOf(card)];
    const known = recycled || record ? 'discover' : 'fresh';
    const reason = record && isDue(record, now) ? 'due' : isWeak ? 'weak' : known;
    return { card, unit, reason, recycled };
  }

  function toItem({ card: { box, ...card }, unit, reason, recycled }: Candidate) {
    return {
      ...unit.place,
      ...card,
      reason,
      recycled,
      bookmarked: box ? boxes.has(box) : itemIdOf(card) in (records?.bookmarks ?? {}),
      contentType: unit.scope,
      context: contextOf(unit),
    } as FeedItem;
  }
}

/** The question's or flash card's own identifier. */
const itemIdOf = ({ key }: Card) => key.slice(key.indexOf(':') + 1);

/** The kinds of cards take turns, each by reason. What was seen before comes last, unless it is due. */
function inTurn(candidates: Candidate[]): Candidate[] {
  const isLast = ({ recycled, reason }: Candidate) => recycled && reason !== 'due';
  const mixed = shuffled(candidates).sort(
    (a, b) => REASONS.indexOf(a.reason) - REASONS.indexOf(b.reason),
  );
  return [false, true].flatMap((last) => {
    const piles = TYPES.map((type) =>
      mixed.filter((one) => one.card.type === type && isLast(one) === last),
    );
    const longest = Math.max(...piles.map((pile) => pile.length));
    return Array.from({ length: longest }, (_, turn) =>
      piles.flatMap((pile) => pile[turn] ?? []),
    ).flat();
  });
}

function cardsOf(unit: Unit, pyq: FeedAsked['pyq']): Card[] {
  const { subTopicId } = unit.place;
  const { material } = unit;
  const difficulty = material?.difficulty as FeedItem['difficulty'] | undefined;
  const ofMaterial = (
    type: 'topic' | 'block' | 'aid',
    kind: string,
    blockIndex: number,
    payload: unknown,
  ): Card => {
    const box = boxId({ kind, subTopicId, blockIndex });
    const keys = { topic: `topic:${subTopicId}`, block: box, aid: `aid:${box}` };
    return {
      key: keys[type],
      type,
      difficulty: difficulty ?? '',
      payload: payload as Card['payload'],
      box,
    };
  };

  const questions = unit.questions
    .filter(({ question }) => isFrom(pyq, question))
    .map(questionCard);
  const cards = unit.cards.map(({ _id, concept, detail, category = '' }): Card => ({
    key: `flashcard:${_id}`,
    type: 'flashcard',
    difficulty: '',
    payload: { cardId: _id, concept, detail, category },
  }));
  if (!material) return [...questions, ...cards];

  const { summary, excerpt, truncated, readMinutes } = contextOf(unit);
  const topic = {
    title: unit.place.subTopic,
    teaser: excerpt,
    truncated,
    summary,
    readMinutes,
    questionCount: unit.questions.length,
    flashCount: unit.cards.length,
  };
  return [
    ...questions,
    ...cards,
    ofMaterial('topic', 'topic', 0, topic),
    ...material.blocks.flatMap((block, index) =>
      NO_CARD.has(block.type) ? [] : [ofMaterial('block', 'block', index, { block, index })],
    ),
    ...material.mnemonics.map(({ for: title = '', device = '', explanation = '' }, index) =>
      ofMaterial('aid', 'mnemonic', index, { kind: 'mnemonic', title, device, explanation }),
    ),
    ...material.examTraps.map((text, index) =>
      ofMaterial('aid', 'trap', index, { kind: 'trap', title: unit.place.subTopic, text }),
    ),
    ...material.comparisonTables.map(({ title = '', headers = [], rows = [] }, index) =>
      ofMaterial('aid', 'comparison', index, { kind: 'comparison', title, headers, rows }),
    ),
  ];
}

function questionCard({ sent }: BankQuestion): Card {
  const { _id, type: format, difficulty, _pyq: pyq, ...payload } = sent;
  return {
    key: `mcq:${_id}`,
    type: 'mcq',
    difficulty,
    payload: { questionId: _id, ...payload, format, ...(pyq && { pyq }) },
  };
}

function contextOf({ material }: Unit): FeedItem['context'] {
  const text = material?.studyMaterial ?? '';
  const truncated = text.length > EXCERPT_LENGTH;
  const summary = material?.blocks.flatMap((block) =>
    block.type === 'SUMMARY' ? (block.points ?? []) : [],
  );
  return {
    summary: summary ?? [],
    // Cut between words: half a Devanagari syllable reads as another one.
    excerpt: truncated ? text.slice(0, EXCERPT_LENGTH).replace(/\s+\S*$/, '') : text,
    truncated,
    readMinutes: material?.estimatedReadMinutes ?? 0,
  };
}
