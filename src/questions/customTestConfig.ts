import { isRecord, textsOf } from '../core/fields';
import { kv } from '../core/kv';

const KEY = 'pl-custom-test-config';

/** The choices for a custom test, which several screens read and write. They are stored under these names. */
export interface CustomTestConfig {
  /** Subjects and exams in the order chosen; all subjects when empty. */
  subjects: string[];
  /** The total, which an equal distribution splits across the subjects. */
  questionCount: number;
  distribution: 'equal' | 'perSubject';
  /** By name; may have entries of subjects that are no longer chosen. */
  subjectCounts: Record<string, number>;
}

type Stored = Partial<Record<keyof CustomTestConfig, unknown>>;
const readStored = (): Stored => {
  const stored = kv.getJSON<Stored>(KEY);
  return isRecord(stored) ? stored : {};
};

const isNumber = (value: unknown) => typeof value === 'number';

export function readCustomTestConfig(usualCount = 50): CustomTestConfig {
  const { subjects, questionCount, distribution, subjectCounts } = readStored();
  const counts = isRecord(subjectCounts) ? Object.entries(subjectCounts) : [];
  return {
    subjects: textsOf(subjects),
    questionCount: isNumber(questionCount) ? questionCount : usualCount,
    distribution: distribution === 'perSubject' ? distribution : 'equal',
    subjectCounts: Object.fromEntries(counts.filter(([, count]) => isNumber(count))),
  };
}

/** Fields that are left out keep their stored value. */
export const saveCustomTestConfig = (changed: Partial<CustomTestConfig>): void =>
  kv.setJSON(KEY, { ...readStored(), ...changed });
