import { speech } from './speech.web';

afterEach(() => jest.useRealTimers());

/** Speaks two texts, the second once the first has ended or failed. */
function speakTwo(voices: string[], speak: (utterance: SpeechSynthesisUtterance) => void) {
  jest.useFakeTimers();
  const synthesis = { speaking: false, getVoices: () => voices, speak, cancel: jest.fn() };
  Object.assign(globalThis, {
    speechSynthesis: synthesis,
    SpeechSynthesisUtterance: jest.fn(),
  });
  const ended: string[] = [];
  const next = (text: string, then = () => {}) => {
    const end = (how: string) => () => {
      ended.push(`${text} ${how}`);
      then();
    };
    const callbacks = { onDone: end('done'), onError: end('failed') };
    speech.speak(text, { language: 'en-IN', rate: 1, ...callbacks });
  };
  next('One', () => next('Two'));
  jest.advanceTimersByTime(3_000);
  return ended;
}

test('a text follows another where none may begin within an event', () => {
  let isInEvent = false;
  const ended = speakTwo(['Asha'], (utterance) => {
    if (isInEvent) return;
    setTimeout(() => {
      isInEvent = true;
      utterance.onend?.({} as SpeechSynthesisEvent);
      isInEvent = false;
    }, 100);
  });
  expect(ended).toEqual(['One done', 'Two done']);
});

test('each text fails without a voice, also where only the first is reported', () => {
  let isReported = false;
  const ended = speakTwo([], (utterance) => {
    if (!isReported) setTimeout(() => utterance.onerror?.({} as SpeechSynthesisErrorEvent));
    isReported = true;
  });
  expect(ended).toEqual(['One failed', 'Two failed']);
});
