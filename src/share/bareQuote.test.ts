import { bareQuote } from './bareQuote';

test.each([
  [' "Arise! Awake!" ', 'Arise! Awake!'],
  ['“Arise!\nAwake!”', 'Arise!\nAwake!'],
  ['‘Don’t wait’', 'Don’t wait'],
  ['&ldquo;Arise!&rdquo;', 'Arise!'],
  ['"Arise" and "awake"', '"Arise" and "awake"'],
  ['He said: “Awake!”', 'He said: “Awake!”'],
  [undefined, ''],
])('%j without its own marks is %j', (text, bare) => {
  expect(bareQuote(text)).toBe(bare);
});
