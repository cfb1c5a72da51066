import { z } from 'zod';
import type { Bank, BankQuestion } from '../bank';
import { commaList } from '../input';
import { shuffled } from '../random';
import type { ExamRecords } from '../state';

export const customTestAsked = z.object({
  /** All subjects when empty. */
  subjects: commaList,
  distribution: z.enum(['equal', 'perSubject']).default('equal'),
  /** For an equal share of each subject. */
  limit: z.coerce.number().int().positive().default(50),
  /** Else how many of each, in their order. */
  counts: commaList.pipe(z.array(z.coerce.number<string>().nonnegative())),
});

/** Only questions that the user never solved. */
export function dealCustomTest(
  bank: Bank,
  records: ExamRecords,
  { subjects, distribution, limit, counts }: z.output<typeof customTestAsked>,
): BankQuestion[] {
  const left = new Set(
    shuffled(
      [...bank.questionById.values()].filter(({ question }) => !records.questions[question._id]),
    ),
  );
  // The app names a subject twice that is also an exam: what is dealt once is gone.
  const take = (count: number, from: string[]) => {
    const taken = [...left]
      .filter(({ unit }) => from.includes(unit.place.mainTopic))
      .slice(0, count);
    for (const entry of taken) left.delete(entry);
    return taken;
  };

  const titles = subjects.length
    ? subjects
    : [...new Set([...left].map(({ unit }) => unit.place.mainTopic))];
  if (distribution === 'perSubject') {
    return shuffled(titles.flatMap((title, index) => take(counts[index] ?? 0, [title])));
  }
  const share = Math.floor(limit / titles.length);
  const dealt = titles.flatMap((title, index) =>
    take(share + (index < limit % titles.length ? 1 : 0), [title]),
  );
  return shuffled([...dealt, ...take(limit - dealt.length, titles)]);
}
