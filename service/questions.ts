import type { BankQuestion, ServedQuestion } from './bank';
import type { ExamRecords } from './state';

/** Whether a question comes from a past paper, or doesn't, as wanted; either will do when nothing is. */
export const isFrom = (wanted: 'pyq' | 'practice' | undefined, { _pyq }: ServedQuestion) =>
  !wanted || (wanted === 'pyq') === (_pyq !== undefined);

/** A question of one subtopic's list, with what the user has done with it. */
export function serve({ sent }: BankQuestion, records?: ExamRecords): ServedQuestion {
  if (!records) return sent;
  const record = records.questions[sent._id];
  return {
    ...sent,
    _userStatus: {
      isSolved: record !== undefined,
      isCorrect: record?.last.isCorrect ?? false,
      isBookmarked: sent._id in records.bookmarks,
      attemptCount: record?.answers ?? 0,
      correctCount: record?.right ?? 0,
      wrongCount: record?.wrong ?? 0,
    },
  };
}

/** A question of a mixed list names its own place. */
export function servePlaced(entry: BankQuestion, records?: ExamRecords) {
  const { place, scope } = entry.unit;
  return {
    ...serve(entry, records),
    _subTopicId: place.subTopicId,
    _collectionName: place.collectionName,
    _mainTopic: place.mainTopic,
    _topic: place.topic,
    _subTopic: place.subTopic,
    _type: scope,
  };
}

/** The same place for lists that hold it beside the question. */
export const metaOf = ({ unit }: Pick<BankQuestion, 'unit'>) => ({
  ...unit.place,
  type: unit.scope,
});
