import { describeLastAttempt, type LastAttempt } from './lastAttempt';

test.each<[string, LastAttempt | null]>([
  [
    'You picked B · answer C · in Practice',
    { selectedAnswer: 1, correctAnswer: '2', source: 'practice' },
  ],
  ['You picked C', { selectedAnswer: '2', correctAnswer: 2, source: 'feed' }],
  [
    'Ran out of time · answer A · in Arena game',
    { selectedAnswer: null, correctAnswer: 0, isTimedOut: true, source: 'arena-game' },
  ],
  ['You picked A', { selectedAnswer: 0, correctAnswer: -1 }],
  // An empty position must not count as option 0.
  ['', { selectedAnswer: null, correctAnswer: 1, source: 'test' }],
  ['', { selectedAnswer: '', correctAnswer: 1 }],
  ['', { selectedAnswer: 7 }],
  ['', null],
])('"%s"', (told, attempt) => {
  expect(describeLastAttempt(attempt, { withSource: true })).toBe(told);
});

test('the source is named only on request', () => {
  const attempt = { selectedAnswer: 1, correctAnswer: 2, source: 'test' };
  expect(describeLastAttempt(attempt)).toBe('You picked B · answer C');
});
