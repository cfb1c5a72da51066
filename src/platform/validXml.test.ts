import { validXml } from './validXml';

test('half an emoji is left out, a whole one stays', () => {
  expect(validXml('<p>Goa\ud83d, 🌊\u0000 गोवा\n</p>')).toBe('<p>Goa, 🌊 गोवा\n</p>');
});
