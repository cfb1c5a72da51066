/*
 * Checks how exam names become short labels and how a key picks a hook. Where no exam is passed,
 * the label comes from what kv holds, so the last test depends on the order of its writes: the
 * signed-in user's exam, stored second, overrides the guest's.
 */
import { AUTH_USER_KEY, GUEST_EXAM_KEY } from '../core/examScope';
import { kv } from '../core/kv';
import { pickHook, resolveExamLabel } from './examHooks';

test.each([
  ['MPSC Rajyaseva', 'MPSC'],
  ['MPSC Civil Services', 'MPSC'],
  ['Civil Services Examination', 'UPSC'],
  ['UPSC CSE', 'UPSC'],
  ['UPPSC State Civil Services', 'UPPSC'],
  ['State Civil Services', 'State Civil Services'],
  ['IIT JEE', 'JEE'],
  ['MHT-CET', 'MHT-CET'],
  ['State Bank PO', 'IBPS/SBI'],
  ['B.Ed. entrance', 'TET'],
  // Without a detector, an exam keeps its own name if that is short.
  ['kvs_exam', 'KVS'],
  ['State Forest Service Exam', 'State Forest Service'],
  ['State Forest Services Exam', null],
  ['वनसेवा', null],
])('an exam named %s is called %s', (name, label) => {
  expect(resolveExamLabel(name)).toBe(label);
});

test('the exam is detected by its data name if its name says nothing', () => {
  // The Devanagari name leaves no Latin letters to match, but maha_state is split at the
  // underscore, and its first word meets the MPSC pattern.
  const exam = { country: 'India', exam: 'राज्यसेवा', language: 'Marathi', dataName: 'maha_state' };
  expect(resolveExamLabel(exam)).toBe('MPSC');
});

test('a key always gives the same hook, for the exam chosen on this phone', () => {
  // The hash of 'abc' is 96354, which leaves 4 when divided by the ten hooks and so picks the
  // fifth; 'a' is 97 and picks the eighth.
  expect(pickHook(null, 'abc')).toBe('💡 Do you know the answer?');
  expect(pickHook(null, 'a')).toBe('📌 Frequently asked in exams!');
  kv.setJSON(GUEST_EXAM_KEY, { exam: 'NEET' });
  expect(pickHook(null, 'a')).toBe('📌 Repeatedly asked in NEET exams!');
  kv.setJSON(AUTH_USER_KEY, { _id: '1', selectedExam: { exam: 'MPSC', dataName: 'one' } });
  expect(pickHook(null, 'a')).toBe('📌 Repeatedly asked in MPSC exams!');
  expect(pickHook('SSC CGL', 'a')).toBe('📌 Repeatedly asked in SSC exams!');
  // A hash that isn't truncated to 32 bits at every step would lose its last digits here.
  expect(pickHook('GATE', 'The Finance Commission is constituted every fifth year')).toBe(
    '⚡ 90% of GATE aspirants get this wrong!',
  );
});
