/*
 * Pins down how text is prepared for a voice: which marks are removed or turned into pauses, and
 * where a long text may be cut. Numbers in Latin and Devanagari digits must survive both steps.
 */
import { chunkText, isSpeakable, sanitizeForSpeechSynthesis } from './speechText';

test.each([
  ['## Heading\nText here. Value 3.5 is ok...', 'Heading\nText here Value 3.5 is ok'],
  ['### Title ###', 'Title'],
  ['Rivers\n=====\nGodavari', 'Rivers Godavari'],
  ['Hello --- world', 'Hello , world'],
  ['Goa | 5', 'Goa, 5'],
  ['• Goa\n• Diu', 'Goa\nDiu'],
  ['Ports: • Goa • Diu', 'Ports:, Goa, Diu'],
  ['Mr. Rao said: yes!', 'Mr Rao said: yes!'],
  ['वाढ ३.५ टक्के. पुढे', 'वाढ ३.५ टक्के पुढे'],
  ['\u200eRight\u200b', 'Right'],
  ['----', ''],
  ['।।', ''],
  ['...', ''],
  [null, ''],
])('%j is spoken as %j', (text, spoken) => {
  expect(sanitizeForSpeechSynthesis(text)).toBe(spoken);
  // A text is speakable exactly when something is left after cleaning, so an empty expectation
  // also stands for unspeakable.
  expect(isSpeakable(text)).toBe(spoken !== '');
});

// Sentence ends are pieces of their own. With a limit of 10, "Hello world" (11) overflows, so its
// full stop opens the next chunk.
test.each([
  ['A. B.', 60, ['A. B.']],
  ['Hello world. Bye.', 10, ['Hello world', '. Bye.']],
  ['पहिले वाक्य। दुसरे वाक्य। तिसरे', 14, ['पहिले वाक्य।', 'दुसरे वाक्य।', 'तिसरे']],
  ['One\n----\nTwo', 4, ['One', 'Two']],
  // A decimal number is never split, even if the chunk gets too long.
  ['It grew by 3.1 percent. Then 2.', 12, ['It grew by 3.1 percent', '. Then 2.']],
  ['वाढ ३.१ टक्के', 6, ['वाढ ३.१ टक्के']],
  ['x'.repeat(200), 60, ['x'.repeat(200)]],
  [' \n ', 60, []],
  [5, 60, []],
])('%j in chunks of %i', (text, most, chunks) => {
  expect(chunkText(text, most)).toEqual(chunks);
});
