import type { AnswerParts } from './types';

const arriving = new Map<unknown, number>();

export const answerParts: AnswerParts = {
  arriving,

  async read(answer) {
    const parts = answer.body?.getReader();
    if (!parts) return '';
    const decoder = new TextDecoder();
    let text = '';
    try {
      for (let count = 1; ; count++) {
        arriving.set(answer, count);
        const { done, value } = await parts.read();
        if (done) return text + decoder.decode();
        text += decoder.decode(value, { stream: true });
      }
    } finally {
      arriving.delete(answer);
    }
  },
};
