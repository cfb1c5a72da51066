import { displayText } from '../core/displayText';
import { currentExamContext, type ExamContext } from '../core/examScope';

type Exam = Partial<ExamContext> | string | null | undefined;

// The first match names the exam: by its label, or else by the word found. The patterns get lower-case words of a to
// z, digits and dots.
const DETECTORS: [label: string | null, words: RegExp][] = [
  ['NEET', /\bneet\b/],
  ['JEE', /\b(jee|iit)\b/],
  ['MHT-CET', /\b(mht ?)?cet\b/],
  ['GATE', /\bgate\b/],
  ['UPSC', /\b(upsc|ias|ips)\b/],
  ['MPSC', /\b(mpsc|maha\w*|rajyaseva|psi|sti|aso|talathi|combine)\b/],
  // Most states have a commission of their own, such as BPSC and UPPSC.
  [null, /\b[a-z]+psc\b/],
  // After the states: "civil service" without a state's name means the union's examination.
  ['UPSC', /(?<!\bstate )civil ?service/],
  ['SSC', /\b(ssc|cgl|chsl|mts)\b/],
  ['IBPS/SBI', /\b(ibps|sbi|rbi|bank\w*)\b/],
  ['RRB', /\b(rrb|railway\w*|ntpc)\b/],
  ['NDA/CDS', /\b(nda|cds|afcat|capf|defen[cs]e)\b/],
  ['TET', /\b(c?tet|d\.?ed|b\.?ed)\b/],
  ['Police Bharti', /\b(police|bharti)\b/],
];

const LONGEST_NAME = 20;
const LONGEST_ABBREVIATION = 5;

/** The short name by which candidates know the exam. Null if it can't be determined. */
export function resolveExamLabel(given?: Exam): string | null {
  const exam = given || currentExamContext();
  if (!exam) return null;
  const about =
    typeof exam === 'string'
      ? exam
      : [exam.exam, exam.dataName, exam.title, exam.name, exam.country].filter(Boolean).join(' ');
  const words = about.toLowerCase().replace(/[^a-z0-9.]+/g, ' ');
  for (const [label, pattern] of DETECTORS) {
    const found = pattern.exec(words);
    if (found) return label ?? found[0].toUpperCase();
  }

  const name = displayText(typeof exam === 'string' ? exam : exam.exam)
    .replace(/[_-]+/g, ' ')
    .replace(/\b(db|database|exams?)\b/gi, ' ')
    .replace(/\s+/g, ' ')
    .trim();
  if (name.length > LONGEST_NAME || !/[a-z]/i.test(name)) return null;
  return name.length <= LONGEST_ABBREVIATION ? name.toUpperCase() : name;
}

/** Lines that make people curious: one heads each share image. English, whatever the exam's language. */
function hooksFor(label: string | null): string[] {
  return [
    '🔥 Did you know this?',
    `⚡ 90% of ${label ? `${label} aspirants` : 'students'} get this wrong!`,
    `🎯 A must-know question for ${label || 'your exam'}!`,
    `🧠 Test your ${label ? `${label} preparation` : 'knowledge'}!`,
    '💡 Do you know the answer?',
    `🚀 Crucial for ${label ? `${label} aspirants` : 'every aspirant'}!`,
    '❓ Can you solve this?',
    `📌 ${label ? `Repeatedly asked in ${label} exams` : 'Frequently asked in exams'}!`,
    `🏆 Answer if you're a ${label ? `${label} topper` : 'topper'}!`,
    '⏱️ Answer in 10 seconds!',
  ];
}

/** Picks a hook: always the same one for the same key, a random one without a key. */
export function pickHook(exam?: Exam, key?: string | null): string {
  const hooks = hooksFor(resolveExamLabel(exam));
  let index = Math.floor(Math.random() * hooks.length);
  if (key) {
    let hash = 0;
    for (let i = 0; i < key.length; i++) hash = (Math.imul(31, hash) + key.charCodeAt(i)) >>> 0;
    index = hash % hooks.length;
  }
  return hooks[index] as string;
}
