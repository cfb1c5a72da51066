import * as library from 'expo-speech';
import { speech } from './speech';

jest.mock('expo', () => ({ requireOptionalNativeModule: () => ({}) }));
jest.mock('expo-speech', () => ({ maxSpeechInputLength: 9, speak: jest.fn(), stop: jest.fn() }));

const speak = (text: string) => {
  const options = { language: 'mr-IN', rate: 1, onDone: jest.fn(), onError: jest.fn() };
  speech.speak(text, options);
  return options;
};
/** The library is loaded at the first use. */
const loaded = () => new Promise((resolve) => setTimeout(resolve));
const texts = () => jest.mocked(library.speak).mock.calls.map(([text]) => text);
/** The engine begins to read the nth requested text. */
const start = (nth: number) => {
  jest.mocked(library.speak).mock.calls[nth]?.[1]?.onStart?.();
  return loaded();
};

test('an engine that starts late reads only what is still wanted', async () => {
  speak('One');
  speech.stop();
  speak('Two');
  await loaded();
  await start(0);
  expect(library.stop).toHaveBeenCalledTimes(2);
  expect(texts()).toEqual(['One', 'Two', 'Two']);
  await start(2);
  expect(library.stop).toHaveBeenCalledTimes(2);
  speech.stop();
  await start(2);
  expect(library.stop).toHaveBeenCalledTimes(4);
  expect(texts()).toHaveLength(3);
});

test('a text too long for the engine fails', async () => {
  const { onError } = speak('ten letters');
  await loaded();
  expect(onError).toHaveBeenCalled();
});
