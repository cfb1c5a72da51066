import type { StudyBlock } from '../../api/shapes/blocks';
import type { BoxKind, FeedItem } from '../../api/shapes/feed';
import { feedItemToShareBlock, savedSnapshotToBlock } from './shareBlocks';

const card = (type: string, payload?: object) =>
  ({ type, payload, subTopic: ' Rivers ' }) as unknown as FeedItem;

const list: StudyBlock = { type: 'LIST', items: ['Krishna'] };
const mnemonic = { title: 'Planets', device: 'My very eager mother', explanation: 'Initials' };
const mnemonicBlock = {
  type: 'DEFINITION',
  shareLabel: 'Mnemonic',
  term: 'My very eager mother',
  meaning: 'Initials',
  note: 'Planets',
};
const table = { title: 'Rivers', headers: ['River'], rows: [['Krishna']] };
const tableBlock = { type: 'TABLE', shareLabel: 'Comparison', ...table };
const trapBlock = {
  type: 'FACT',
  shareLabel: 'Exam trap',
  tone: 'WARNING',
  title: 'Exam trap',
  text: 'Read twice',
};

it.each<[string, object | undefined, object | null]>([
  ['block', { block: list }, list],
  ['block', { block: { type: 'HEADING', text: 'Rivers' } }, null],
  ['block', { block: { type: 'TABLE' } }, null],
  ['block', undefined, null],
  ['aid', { kind: 'mnemonic', ...mnemonic }, mnemonicBlock],
  ['aid', { kind: 'trap', title: 'Trap', text: 'Read twice' }, trapBlock],
  ['aid', { kind: 'trap', text: '' }, null],
  ['aid', { kind: 'comparison', ...table }, tableBlock],
  ['aid', { kind: 'table', ...table }, null],
  [
    'flashcard',
    { concept: ' Doab ', detail: 'Land between two rivers', category: 7 },
    {
      type: 'DEFINITION',
      shareLabel: 'Flash card',
      term: 'Doab',
      meaning: 'Land between two rivers',
      note: '',
    },
  ],
  ['flashcard', { concept: '  ', detail: 'Land between two rivers' }, null],
  ['mcq', { question: ' ', options: ['A'] }, null],
  [
    'topic',
    { title: '', summary: [' It rises in the west ', ' ', 7], teaser: 'More' },
    { type: 'SUMMARY', shareLabel: 'Chapter', title: 'Rivers', points: ['It rises in the west'] },
  ],
  [
    'topic',
    { title: 'Krishna', summary: [], teaser: ' A long river\n=====\n' },
    { type: 'FACT', shareLabel: 'Chapter', tone: 'INFO', title: 'Krishna', text: 'A long river' },
  ],
  ['topic', { title: 'Krishna', teaser: ' ' }, null],
  ['advert', { title: 'Krishna', text: 'A long river' }, null],
])('shares a card of the feed: %s %j', (type, payload, block) => {
  expect(feedItemToShareBlock(card(type, payload))).toEqual(block);
});

it.each([
  [0, 0],
  [3, 3],
  [4, null],
  [-1, null],
  [1.5, null],
  ['1', 1],
  [undefined, null],
])('marks only an option that exists as right: %j', (answerIndex, marked) => {
  const payload = { question: 'Which?', options: [' A ', 'B', 3, 'D'], answerIndex };
  expect(feedItemToShareBlock(card('mcq', payload))).toEqual({
    type: 'QUESTION',
    shareLabel: 'Question',
    question: 'Which?',
    options: ['A', 'B', '3', 'D'],
    answerIndex: marked,
    explanation: '',
  });
});

it.each<[BoxKind, Record<string, unknown> | null, object | null]>([
  ['block', null, null],
  ['block', { ...list }, list],
  ['block', { text: 'Read twice' }, null],
  ['mnemonic', mnemonicBlock, mnemonicBlock],
  ['mnemonic', { kind: 'mnemonic', ...mnemonic }, mnemonicBlock],
  ['trap', { text: 'Read twice' }, trapBlock],
  ['comparison', table, tableBlock],
  [
    'topic',
    { teaser: 'A long river' },
    { type: 'FACT', shareLabel: 'Chapter', tone: 'INFO', title: '', text: 'A long river' },
  ],
  ['topic', {}, null],
])('draws a saved box: %s %j', (kind, snapshot, block) => {
  expect(savedSnapshotToBlock(kind, snapshot)).toEqual(block);
});
