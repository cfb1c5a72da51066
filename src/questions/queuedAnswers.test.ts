import { act, renderHook } from '@testing-library/react-native';
import { emptyQueue } from '../../jest/emptyQueue';
import { SAVE_ATTEMPTS } from '../api/questionsApi';
import { enqueueMutation } from '../core/offline/writeQueue';
import { useMissingAnswers } from './queuedAnswers';

const answer = (count: number) =>
  act(() => {
    const attempts = Array.from({ length: count }, (_, index) => ({ questionId: String(index) }));
    enqueueMutation({ url: SAVE_ATTEMPTS, method: 'POST', body: { attempts } });
  });

test('queued answers count as missing until a newer figure has come', () => {
  const { result, rerender } = renderHook(useMissingAnswers, { initialProps: 1 });
  expect(result.current).toBe(0);
  answer(3);
  answer(2);
  expect(result.current).toBe(5);
  act(emptyQueue);
  expect(result.current).toBe(5);
  rerender(2);
  expect(result.current).toBe(0);
});
