/*
 * Covers which exam counts for screens and for requests, how it travels in a header, and when a
 * change of exam deletes stored data. The functions keep their state in the phone's storage, so
 * the tests set it up there.
 */
import {
  examDataName,
  readExamContextHeader,
  readSessionDataName,
  syncActiveDataName,
  type ExamContext,
} from './examScope';
import { kv, storage } from './kv';

const exam = (dataName: string): ExamContext => ({
  country: 'India',
  exam: 'राज्यसेवा परीक्षा 📚',
  language: 'Marathi',
  dataName,
});

// A user stored for one row would otherwise decide the exam of the next.
beforeEach(() => storage.clearAll());

// The last row is where the two part: screens fall back on the default, requests on the guest's
// exam.
test.each([
  ['a guest who chose nothing', null, null, 'cvn_content', 'cvn_content'],
  ['a guest', null, exam('guest'), 'guest', 'guest'],
  ['a user', { selectedExam: exam('own') }, exam('guest'), 'own', 'own'],
  ['a user without an exam', { selectedExam: null }, exam('guest'), 'cvn_content', 'guest'],
])('the exam of %s', (_, user, guest, onScreens, ofRequests) => {
  if (user) kv.setJSON('cv_auth_user', user);
  if (guest) kv.setJSON('guestExamContext', guest);
  expect(examDataName(user)).toBe(onScreens);
  expect(readSessionDataName()).toBe(ofRequests);
});

test('an exam in any script fits into a header and arrives as it is', () => {
  expect(readExamContextHeader()).toBe('');
  kv.setJSON('guestExamContext', exam('guest'));
  expect(readExamContextHeader()).toMatch(/^[ -~]+$/);
  expect(JSON.parse(readExamContextHeader())).toEqual(exam('guest'));
});

test('another exam clears what belonged to the last, the first exam of all nothing', () => {
  kv.set('pl-quiz-sessions-v1', 'half a test');
  kv.set('cv_theme', 'dark');
  // With no earlier name, "one" is only recorded; the second call finds it unchanged and stops
  // early.
  expect(syncActiveDataName('one')).toBe(false);
  expect(syncActiveDataName('one')).toBe(false);
  expect(kv.getString('pl-quiz-sessions-v1')).toBe('half a test');
  expect(syncActiveDataName('two')).toBe(true);
  expect(kv.getString('pl-quiz-sessions-v1')).toBeNull();
  expect(kv.getString('cv_theme')).toBe('dark');
});
