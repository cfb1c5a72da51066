/*
 * Checks the pure functions behind the picker: searching and preselecting.
 */
import { offeredExams, preselectedExam, searchExams } from './examList';

const offered = [
  { country: 'India', exam: 'State Services', language: 'English', dataName: 'state' },
  { country: 'India', exam: 'राज्यसेवा परीक्षा', language: 'Marathi', dataName: 'state' },
  { country: 'Nepal', exam: 'Forest Service', language: 'Hindi', dataName: 'van_seva' },
];
const exams = offeredExams(offered);
const names = (found: typeof exams) => found.map(({ exam }) => exam);

// A search spans the joined fields: "marathi india" matches across language and country, and
// "van_" matches the data name, which isn't on screen.
test.each([
  ['  ', [0, 1, 2]],
  [' SERVICE', [0, 2]],
  ['सेवा', [1]],
  ['marathi india', [1]],
  ['van_', [2]],
  ['zzz', []],
])('a search for "%s" finds the exams %j, in the service’s order', (text, found) => {
  expect(names(searchExams(exams, text))).toEqual(found.map((index) => offered[index]!.exam));
});

test('the first exam of the chosen content set is selected beforehand', () => {
  // The Marathi exam shares the data name "state" with the English one before it, so the earlier
  // one is selected.
  expect(preselectedExam(exams, offered[1]!)).toBe(exams[0]);
  expect(preselectedExam(exams, { dataName: 'gone' })).toBeUndefined();
  expect(preselectedExam(exams, null)).toBeUndefined();
  // Two empty data names are equal, yet must not count as a match.
  expect(preselectedExam(offeredExams([{ ...offered[0]!, dataName: '' }]), { dataName: '' })).toBe(
    undefined,
  );
});
