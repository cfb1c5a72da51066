import { GUEST_EXAM_KEY } from '../core/examScope';
import { kv } from '../core/kv';
import { appPitch, withAppPitch } from './brand';
import {
  languageTag,
  normalizeLanguageKey,
  resolveExamLanguage,
  type LanguageKey,
} from './language';

test.each([
  ['Hindi', 'hindi'],
  [' hi-IN ', 'hindi'],
  ['MR', 'marathi'],
  ['mr_IN', 'default'],
  ['Gujarati', 'default'],
  [null, 'default'],
])('the language %p is %s', (value, key) => {
  expect(normalizeLanguageKey(value)).toBe(key);
});

test('the language is that of the exam, for a guest of the exam chosen on this phone', () => {
  const exam = { country: 'India', exam: 'MPSC', language: 'Hindi', dataName: 'x' };
  expect(resolveExamLanguage(null)).toBe('default');
  kv.setJSON(GUEST_EXAM_KEY, { ...exam, language: 'Marathi' });
  expect(resolveExamLanguage(null)).toBe('marathi');
  expect(resolveExamLanguage({ _id: '1', selectedExam: exam })).toBe('hindi');
});

test.each<[string, LanguageKey, string]>([
  ['टिळक ने केसरी निकाला। वे लोकमान्य थे।', 'marathi', 'hi'],
  ['गोखले और टिळक', 'marathi', 'hi'],
  ['टिळक का जन्म रत्नागिरी', 'hindi', 'hi'],
  ['टिळक व लोकमान्य', 'marathi', 'mr'],
  ['टिळक कोण आहेत?', 'hindi', 'mr'],
  ['महाराष्ट्राच्या चळवळी', 'hindi', 'mr'],
  ['Tilak (टिळक) founded Kesari', 'marathi', 'en'],
])('"%s" in an exam with %s has the voice %s', (text, exam, voice) => {
  expect(languageTag(text, exam)).toBe(voice);
});

const pitch = appPitch('marathi');
test.each([
  ['Read this', `Read this\n\n${pitch}`],
  ['Read this\n\n🌐 https://www.corvanta.example/ ', `Read this\n\n${pitch}`],
  ['Read this at HTTP://Corvanta.example', `Read this at\n\n${pitch}`],
  ['https://corvanta.example first', `https://corvanta.example first\n\n${pitch}`],
  ['https://corvanta.example/deals', `https://corvanta.example/deals\n\n${pitch}`],
  ['https://www.corvanta.example', pitch],
  [undefined, pitch],
  [` Read this\n${pitch}\nNow `, `Read this\n${pitch}\nNow`],
  [
    `Read this\n\n${appPitch('hindi')}`,
    `Read this\n\n${appPitch('hindi').replace(' https://www.corvanta.example', '')}\n\n${pitch}`,
  ],
])('%p ends with the pitch once', (text, expected) => {
  expect(withAppPitch(text, 'Marathi')).toBe(expected);
});
